import {
  type ComposedGesture,
  usePanGesture,
  usePinchGesture,
  useSimultaneousGestures,
  useTapGesture,
} from 'react-native-gesture-handler';
import { cancelAnimation, ReduceMotion, useSharedValue, withDecay, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { initialPlace, nearestPlace, nextPage, type PicturePlace, type Point, reach, share, zoomed } from './geometry';
import { SCREEN } from './screen';
import { type Positions, SETTLE, type StagePage, useMotion } from './useMotion';

const DOUBLE_TAP_MS = 300;
/** It counts time and moves nothing, so it lasts as long for users who want less motion. */
const PATIENCE = { duration: DOUBLE_TAP_MS, reduceMotion: ReduceMotion.Never };
/** A longer movement isn't a tap. */
const TAP_WAY = 10;
const DOUBLE_TAP_SCALE = 2;

/** What a drag moves, decided by its first movements. */
type Drag = 'undecided' | 'pages' | 'column' | 'picture' | 'pull' | 'zoom';

/** The place of the picture when two fingers took it, their middle, and by how much the gesture had zoomed until then. */
type Grip = PicturePlace & { focus: Point; growth: number };

interface StageOptions {
  pages: readonly StagePage[];
  start: number;
  /** The visible page, if there are several. */
  current?: number;
  onPage: (page: number) => void;
  onTap: () => void;
  onPulled: () => void;
}

export interface Stage extends Positions {
  gesture: ComposedGesture;
  /** Changes the page like a swipe. */
  turnBy: (step: number) => void;
}

/** The gestures on a row of pictures. They are handled on the UI thread; React only gets the results. */
export function useStage({ pages, start, current = start, onPage, onTap, onPulled }: StageOptions): Stage {
  const { picture, hold, grasp, put, glide, turn, isTurning, ...positions } = useMotion(pages, start, onPage);
  const { page, away, scale, x, y, pullX, pullY } = positions;
  const drag = useSharedValue<Drag>('undecided');
  const finger = useSharedValue<Point>({ x: 0, y: 0 });
  const isPinched = useSharedValue(false);
  /** A pinch may move its centre so little that it would count as a tap. */
  const isTap = useSharedValue(false);
  const tappedAt = useSharedValue(0);
  const isSecondTap = useSharedValue(false);
  /** Expires if no second tap has followed the first. */
  const patience = useSharedValue(0);
  const grip = useSharedValue<Grip | undefined>(undefined);

  const dragOf = (changeX: number, changeY: number): Drag => {
    'worklet';
    if (scale.value > 1) return 'picture';
    if (Math.abs(changeX) > Math.abs(changeY) || away.value !== 0) return 'pages';
    const isAtTop = y.value >= reach(picture(), SCREEN, 1).y - 1;
    return changeY > 0 && isAtTop ? 'pull' : 'column';
  };

  /** The movement since the last position, including the first one, in which the gesture was recognised. */
  const follow = (to: Point): void => {
    'worklet';
    const [changeX, changeY] = [to.x - finger.value.x, to.y - finger.value.y];
    finger.value = to;
    if (drag.value === 'zoom' || (changeX === 0 && changeY === 0)) return;
    if (drag.value === 'undecided') drag.value = dragOf(changeX, changeY);
    if (drag.value === 'pull') {
      pullX.value += changeX;
      pullY.value = Math.max(0, pullY.value + changeY);
      return;
    }
    const most = reach(picture(), SCREEN, scale.value);
    if (drag.value !== 'column') {
      const shared = share(changeX, x.value, most.x, away.value);
      x.value = shared.x;
      away.value = shared.away;
    }
    if (drag.value !== 'pages') y.value = Math.min(Math.max(y.value + changeY, -most.y), most.y);
  };

  const pan = usePanGesture({
    maxPointers: 1,
    hitSlop: { bottom: -(pages[current]?.controls ?? 0) },
    onBegin(event) {
      isTap.value = true;
      isSecondTap.value = performance.now() - tappedAt.value < DOUBLE_TAP_MS;
      cancelAnimation(patience);
      finger.value = { x: event.x, y: event.y };
    },
    onActivate(event) {
      if (isPinched.value) return;
      hold();
      drag.value = 'undecided';
      follow({ x: event.x, y: event.y });
    },
    onUpdate(event) {
      follow({ x: event.x, y: event.y });
    },
    onDeactivate({ canceled, velocityX, velocityY }) {
      if (drag.value === 'zoom') return;
      if (drag.value === 'pull') {
        if (!canceled && pullY.value > (pages[page.value]?.closeAfter ?? 0)) return scheduleOnRN(onPulled);
        pullX.value = withTiming(0, SETTLE);
        pullY.value = withTiming(0, SETTLE);
        return;
      }
      if (away.value !== 0) {
        return turn(canceled ? page.value : nextPage(page.value, pages.length, away.value, velocityX, SCREEN.width));
      }
      if (canceled) return;
      const most = reach(picture(), SCREEN, scale.value);
      if (drag.value === 'picture') x.value = withDecay({ velocity: velocityX, clamp: [-most.x, most.x] });
      if (drag.value !== 'pages') y.value = withDecay({ velocity: velocityY, clamp: [-most.y, most.y] });
    },
  });

  const pinch = usePinchGesture({
    onActivate() {
      isTap.value = false;
      if (!pages[page.value]?.picture || isTurning()) return;
      // The first finger may have dragged the page already.
      grasp();
      isPinched.value = true;
      drag.value = 'zoom';
      grip.value = undefined;
    },
    onUpdate({ scale: growth, focalX, focalY, numberOfPointers }) {
      if (!isPinched.value) return;
      if (numberOfPointers < 2) {
        grip.value = undefined;
        return;
      }
      const focus = { x: focalX - SCREEN.width / 2, y: focalY - SCREEN.height / 2 };
      const from = grip.value ?? { scale: scale.value, x: x.value, y: y.value, focus, growth };
      grip.value = from;
      put(zoomed(from, (from.scale * growth) / from.growth, from.focus, focus));
    },
    onFinalize() {
      if (!isPinched.value) return;
      isPinched.value = false;
      glide(nearestPlace({ scale: scale.value, x: x.value, y: y.value }, picture(), SCREEN));
    },
  });

  const zoomAt = (point: Point): void => {
    'worklet';
    if (scale.value !== 1) return glide(initialPlace(picture(), SCREEN));
    const place = { scale: 1, x: x.value, y: y.value };
    glide(nearestPlace(zoomed(place, DOUBLE_TAP_SCALE, point), picture(), SCREEN));
  };
  const tap = useTapGesture({
    maxDeltaX: TAP_WAY,
    maxDeltaY: TAP_WAY,
    onActivate(event) {
      if (!isTap.value || !pages[page.value]?.picture) return;
      tappedAt.value = isSecondTap.value ? 0 : performance.now();
      if (isSecondTap.value) return zoomAt({ x: event.x - SCREEN.width / 2, y: event.y - SCREEN.height / 2 });
      patience.value = 1;
      patience.value = withTiming(0, PATIENCE, (isOver) => {
        if (isOver) scheduleOnRN(onTap);
      });
    },
  });
  const gesture = useSimultaneousGestures(pan, pinch, tap);
  const turnBy = (step: number): void => {
    const target = page.value + step;
    if (away.value === 0 && pages[target]) turn(target);
  };
  return { gesture, turnBy, ...positions };
}
