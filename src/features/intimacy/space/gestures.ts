import { type GestureResponderEvent, type GestureResponderHandlers, PanResponder } from 'react-native';
import { ke } from '../../../framework';
import type { TaskPanel } from './TaskPanel';

const TAP_MS = 300;
/** Movements shorter than this, in points, count as a tap. */
const SLOP = 10;

const foldAfterTap = (tasks: TaskPanel): void => void ke.setTimeout(() => tasks.move('folded'), TAP_MS);

/** For the area above the tasks: a drag opens or collapses them, a tap collapses them. */
export const dragArea = (tasks: TaskPanel): GestureResponderHandlers =>
  PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dy) > Math.abs(dx),
    onPanResponderRelease: (_event, { dx, dy }) => {
      if (Math.hypot(dx, dy) < SLOP) foldAfterTap(tasks);
      else tasks.move(dy < 0 ? 'open' : 'folded');
    },
  }).panHandlers;

type Touched = (event: GestureResponderEvent) => void;
/** The same over a horizontally scrolling list: it only observes touches, so that the list can still scroll. */
export function watchArea(tasks: TaskPanel): Record<'onTouchStart' | 'onTouchMove' | 'onTouchEnd', Touched> {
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
      if (Math.abs(dy) > Math.abs(dx)) tasks.move(dy < 0 ? 'open' : 'folded');
    },
    onTouchEnd() {
      if (from) foldAfterTap(tasks);
      from = undefined;
    },
  };
}
