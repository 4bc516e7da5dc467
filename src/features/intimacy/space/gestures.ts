import { type GestureResponderEvent, type GestureResponderHandlers, PanResponder } from 'react-native';
import { ke } from '../../../framework';
import { SLOP } from '../../../ui/motion/slop';
import type { TaskPanel } from './TaskPanel';

const TAP_MS = 300;

const foldAfterTap = (tasks: TaskPanel): void => void ke.setTimeout(() => tasks.move('folded'), TAP_MS);

/** For the area above the tasks: a drag opens or collapses them, a tap collapses them. */
export const dragArea = (tasks: TaskPanel): GestureResponderHandlers =>
  PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dy) > Math.max(SLOP, Math.abs(dx)),
    onPanResponderRelease: (_event, { dx, dy }) => {
      if (Math.hypot(dx, dy) < SLOP) foldAfterTap(tasks);
      else tasks.move(dy < 0 ? 'open' : 'folded');
    },
  }).panHandlers;

type Touched = (event: GestureResponderEvent) => void;
type Watch = Record<'onTouchStart' | 'onTouchMove' | 'onTouchEnd', Touched>;
/** Only observes touches, so that a list can still scroll. */
function watch(onDrag: (dy: number) => void, onTap?: () => void): Watch {
  let from: { pageX: number; pageY: number } | undefined;
  return {
    onTouchStart({ nativeEvent: { touches } }) {
      const finger = touches[0];
      // Some browsers reuse and change the same touch object.
      from = finger && { pageX: finger.pageX, pageY: finger.pageY };
    },
    onTouchMove({ nativeEvent: { touches } }) {
      const finger = touches[0];
      if (!from || !finger) return;
      const [dx, dy] = [finger.pageX - from.pageX, finger.pageY - from.pageY];
      if (Math.hypot(dx, dy) < SLOP) return;
      from = undefined;
      if (Math.abs(dy) > Math.abs(dx)) onDrag(dy);
    },
    onTouchEnd() {
      if (from) onTap?.();
      from = undefined;
    },
  };
}

/** The same over a horizontally scrolling list. */
export const watchArea = (tasks: TaskPanel): Watch =>
  watch(
    (dy) => tasks.move(dy < 0 ? 'open' : 'folded'),
    () => foldAfterTap(tasks),
  );

/** For the list of tasks: pulling it down at its start collapses them. Browsers have no scroll event for that. */
export const watchPull = (tasks: TaskPanel, isAtStart: () => boolean): Watch =>
  watch((dy) => {
    if (dy > 0 && isAtStart()) tasks.move('folded');
  });
