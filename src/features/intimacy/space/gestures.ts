import { type GestureResponderEvent, type GestureResponderHandlers, PanResponder } from 'react-native';
import { ke } from '../../../framework';
import { TASKS } from './panelEvents';

const TAP_MS = 300;
/** A finger that has moved less, in points, has tapped. */
const SLOP = 10;

const move = (to: 'open' | 'close'): void => ke.emitter.emit(TASKS, to);
const foldAfterTap = (): void => void ke.setTimeout(() => move('close'), TAP_MS);

/** What stands above the tasks: a drag opens or folds them, a tap folds them. */
export const dragArea = (): GestureResponderHandlers =>
  PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dy) > Math.abs(dx),
    onPanResponderRelease: (_event, { dx, dy }) => {
      if (Math.hypot(dx, dy) < SLOP) foldAfterTap();
      else move(dy < 0 ? 'open' : 'close');
    },
  }).panHandlers;

type Touched = (event: GestureResponderEvent) => void;
/** The same over a list that scrolls sideways: it only watches, so the list goes on scrolling. */
export function watchArea(): Record<'onTouchStart' | 'onTouchMove' | 'onTouchEnd', Touched> {
  let from: { pageX: number; pageY: number } | undefined;
  return {
    onTouchStart({ nativeEvent: { touches } }) {
      const finger = touches[0];
      // Some browsers move the same touch along.
      from = finger && { pageX: finger.pageX, pageY: finger.pageY };
    },
    onTouchMove({ nativeEvent: { touches } }) {
      const finger = touches[0];
      if (!from || !finger) return;
      const [dx, dy] = [finger.pageX - from.pageX, finger.pageY - from.pageY];
      if (Math.hypot(dx, dy) < SLOP) return;
      from = undefined;
      if (Math.abs(dy) > Math.abs(dx)) move(dy < 0 ? 'open' : 'close');
    },
    onTouchEnd() {
      if (from) foldAfterTap();
      from = undefined;
    },
  };
}
