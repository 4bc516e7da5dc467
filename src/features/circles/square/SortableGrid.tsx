/*
 * Lays out cells at computed positions and lets one be moved after a long press. Each Cell turns
 * touches into start, move and end; SortableGrid turns the moves into places and passes a new
 * order to its owner during the drag, not only at its end. The owner must hand that order back as
 * items, or the other cells will not make room.
 */
import { type ReactNode, useRef, useState } from 'react';
import { Animated, PanResponder } from 'react-native';
import { ke } from '../../../framework';
import { screen, View } from '../../../framework/rx';
import { preventScrolling } from '../../../ui/device/preventScrolling';
import { SLOP } from '../../../ui/motion/slop';
import { moved, placeUnder } from './order';

interface SortableGridProps<Item> {
  items: readonly Item[];
  /**
   * Must be unique and stay the same through a change of order, since the dragged cell is found
   * again by it.
   */
  keyOf: (item: Item) => string;
  columns: number;
  cellHeight: number;
  renderItem: (item: Item) => ReactNode;
  onOrder: (items: readonly Item[]) => void;
  /** The page must not scroll during a drag. */
  onDragging: (isDragging: boolean) => void;
}

/** A grid whose cells can be sorted by a long press and drag; other touches scroll the page. */
export function SortableGrid<Item>({
  items,
  keyOf,
  columns,
  cellHeight,
  ...props
}: SortableGridProps<Item>): ReactNode {
  // Taken from the screen and not from the parent, so the grid must span the whole width.
  const width = screen.width / columns;
  // from is the place where the drag began, and it does not change while the items do.
  const [dragged, setDragged] = useState<{ key: string; from: number }>();
  const latest = useRef({ items, ...props });
  latest.current = { items, ...props };
  const grid = { columns, width, height: cellHeight, count: items.length };
  // Counts row by row: with 4 columns, index 5 is at left 1 * width and top 1 * cellHeight.
  const placeOf = (at: number) => ({ left: (at % columns) * width, top: Math.floor(at / columns) * cellHeight });
  return (
    <View style={{ height: Math.ceil(items.length / columns) * cellHeight }}>
      {items.map((item, at) => {
        const key = keyOf(item);
        // The dragged cell keeps its starting place as its base, because its transform already
        // holds the whole way of the finger; following the new order as well would make it jump.
        const isDragged = dragged?.key === key;
        return (
          <Cell
            key={key}
            isDragged={isDragged}
            style={{ width, height: cellHeight, ...placeOf(isDragged ? dragged.from : at) }}
            onStart={() => {
              setDragged({ key, from: at });
              latest.current.onDragging(true);
            }}
            onMove={(dx, dy) => {
              if (!dragged) return;
              const now = latest.current.items;
              // Looked up anew, as earlier moves may have shifted the item. If it was lifted at 1
              // and now stands at 2, a finger still over 2 changes nothing.
              const from = now.findIndex((other) => keyOf(other) === key);
              const to = placeUnder(dragged.from, dx, dy, grid);
              if (to !== from) latest.current.onOrder(moved(now, from, to));
            }}
            onEnd={() => {
              setDragged(undefined);
              latest.current.onDragging(false);
            }}
          >
            {props.renderItem(item)}
          </Cell>
        );
      })}
    </View>
  );
}

const HOLD_MS = 300;

interface CellProps {
  isDragged: boolean;
  style: { width: number; height: number; left: number; top: number };
  onStart: () => void;
  onMove: (dx: number, dy: number) => void;
  onEnd: () => void;
  children: ReactNode;
}
function Cell({ isDragged, style, children, ...handlers }: CellProps): ReactNode {
  // The responder is made once, so it reaches the handlers of the latest render through this ref.
  const latest = useRef(handlers);
  latest.current = handlers;
  // Kept for the cell's whole life: the renders that a drag causes must not replace the timer, the
  // offset or isHeld halfway through a touch.
  const [{ by, hands, keep }] = useState(() => {
    const offset = new Animated.ValueXY();
    let hold: ke.Timer | undefined;
    let isHeld = false;
    const lift = (): void => {
      isHeld = true;
      latest.current.onStart();
    };
    // Serves both a release and a loss of the touch. Clearing the timer keeps a short tap from
    // lifting the cell later, and a touch that never lifted it reports no end.
    const end = (): void => {
      ke.clearTimeout(hold);
      if (!isHeld) return;
      isHeld = false;
      offset.setValue({ x: 0, y: 0 });
      latest.current.onEnd();
    };
    const responder = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // Lets the native scroll view go on receiving the touch, so the page can scroll before the
      // cell is lifted.
      onShouldBlockNativeResponder: () => false,
      onPanResponderGrant() {
        hold = ke.setTimeout(lift, HOLD_MS);
      },
      onPanResponderMove(_event, { dx, dy }) {
        if (!isHeld) {
          // A finger that wanders before the time is up wants to scroll, so the lift is called
          // off. The distance is measured in a straight line: 3 across and 4 down count as 5.
          if (Math.hypot(dx, dy) > SLOP) ke.clearTimeout(hold);
          return;
        }
        offset.setValue({ x: dx, y: dy });
        latest.current.onMove(dx, dy);
      },
      // The scroll view may take over the touch until the cell is held, but not after that.
      onPanResponderTerminationRequest: () => !isHeld,
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    });
    return { by: offset, hands: responder.panHandlers, keep: (node: unknown) => preventScrolling(node, () => isHeld) };
  });
  // The shift comes before the scale; the other way round, a way of 100 would be drawn as 108 and
  // the cell would run ahead of the finger.
  const lifted = isDragged && { zIndex: 1, opacity: 0.85, transform: [...by.getTranslateTransform(), { scale: 1.08 }] };
  return (
    <Animated.View {...hands} ref={keep} style={[GRIP, style, lifted]}>
      {children}
    </Animated.View>
  );
}

/** Keeps browsers from selecting the text of the dragged cell. */
const GRIP = { position: 'absolute', userSelect: 'none' } as object;
