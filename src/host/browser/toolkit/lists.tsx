import {
  memo,
  type ReactElement,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import * as toolkit from 'react-native-web';
import { type ScrollGestures, Scrolling } from './Scrolling';

// Newer lists on phones don't wait for animations either. Here an endless animation would keep them from adding rows.
Object.assign(toolkit.InteractionManager, { createInteractionHandle: () => -1, clearInteractionHandle: () => {} });
/** Rows are also rendered while the browser is busy; after this time they let it draw. */
const ROWS_MS = 8;
toolkit.InteractionManager.setDeadline(ROWS_MS);

interface Row {
  item: unknown;
  index: number;
}
type DrawRow = (row: Row) => ReactNode;

interface RowsProps {
  data?: readonly unknown[] | null;
  horizontal?: boolean;
  initialNumToRender?: number;
  maxToRenderPerBatch?: number;
  numColumns?: number;
}
interface ScrollerProps extends ScrollGestures, Omit<RowsProps, 'horizontal'> {
  ref?: Ref<object>;
  refreshControl?: ReactElement<ScrollGestures> | null;
  renderItem?: DrawRow;
  children?: ReactNode;
}
/** The methods of the toolkit's scrolling components. */
interface Scroller {
  getScrollableNode?(): HTMLElement | null;
  recordInteraction?(): void;
}

/** Adds a phone's gestures to the component; the toolkit itself never sees their props. */
function withGestures(Component: unknown): (props: ScrollerProps) => ReactNode {
  const List = Component as (props: { ref: Ref<Scroller> }) => ReactNode;
  return ({ ref, refreshControl, onRefresh, refreshing, ...props }) => {
    const view = useRef<Scroller>(null);
    const scrolling = useRef<Scrolling>(null);
    const gestures = useRef<ScrollGestures>(props);
    const { onRefresh: onPull = onRefresh, refreshing: isReloading = refreshing } = refreshControl?.props ?? {};
    gestures.current = { ...props, onRefresh: onPull, refreshing: isReloading };

    useImperativeHandle(ref, () => view.current as object);
    useEffect(() => {
      const node = view.current?.getScrollableNode?.();
      if (!(node instanceof HTMLElement)) return;
      const made = new Scrolling(node, () => ({
        ...gestures.current,
        onScrollBeginDrag(event) {
          view.current?.recordInteraction?.();
          gestures.current.onScrollBeginDrag?.(event);
        },
      }));
      scrolling.current = made;
      return () => made.end();
    }, []);
    const canPull = !!onPull;
    useEffect(() => scrolling.current?.settle(canPull, isReloading), [canPull, isReloading]);

    return <List {...props} ref={view} />;
  };
}

const RowView = memo(
  ({ row, draw }: { row: Row; draw: DrawRow }) => draw(row),
  (last, next) => last.draw === next.draw && last.row.item === next.row.item && last.row.index === next.row.index,
);

/** At most this many rows are visible when a list opens. */
const IN_SIGHT = 6;
/**
 * The toolkit renders all visible rows at once, even if a list asks for smaller batches. Here such a list gets its
 * first rows one by one, so that the phone can draw each and handle presses in between.
 */
function useFirstRows({ data, horizontal, initialNumToRender = 1, maxToRenderPerBatch, numColumns = 1 }: RowsProps) {
  const [count, setCount] = useState(initialNumToRender * numColumns);
  const isOneByOne = maxToRenderPerBatch === 1 && !horizontal;
  const isPart = isOneByOne && !!data && count < Math.min(data.length, IN_SIGHT * numColumns);
  useEffect(() => {
    if (isPart) requestAnimationFrame(() => void setTimeout(() => setCount(count + numColumns)));
  }, [isPart, count, numColumns]);
  // The footer and the next page have to wait for the last row.
  return (
    isPart && { data: data.slice(0, count), ListEmptyComponent: null, ListFooterComponent: null, onEndReached: null }
  );
}

/** The toolkit renders every row again when some are added; here they are cached until the list's owner renders. */
function withStillRows(List: typeof ScrollView): typeof ScrollView {
  return ({ renderItem, ...props }) => {
    const draw: DrawRow = (row) => renderItem?.(row);
    return <List {...props} {...useFirstRows(props)} renderItem={(row) => <RowView row={row} draw={draw} />} />;
  };
}

export const ScrollView = withGestures(toolkit.ScrollView);
export const FlatList = withStillRows(withGestures(toolkit.FlatList));
export const SectionList = withGestures(toolkit.SectionList);
export const VirtualizedList = withGestures(toolkit.VirtualizedList);

/** Only carries its props: the list that receives it draws the indicator. */
export const RefreshControl = (_props: ScrollGestures): ReactNode => null;

const { createAnimatedComponent } = toolkit.Animated;
/** Animated events need every scroll event. */
const everyStep = (List: (props: ScrollerProps) => ReactNode) =>
  createAnimatedComponent((props: ScrollerProps & { scrollEventThrottle?: number }) => (
    <List scrollEventThrottle={0.0001} {...props} />
  ));

export const Animated = {
  ...toolkit.Animated,
  View: createAnimatedComponent(toolkit.View),
  ScrollView: everyStep(ScrollView),
  FlatList: everyStep(FlatList),
  SectionList: everyStep(SectionList),
};
