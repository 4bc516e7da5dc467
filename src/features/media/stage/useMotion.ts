import { cancelAnimation, Easing, type SharedValue, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { followed, initialPlace, type PicturePlace, SHRINKS_BY, type Size } from './geometry';
import { SCREEN } from './screen';

/** The distance between the left edges of two pages. */
export const PAGE_STEP = SCREEN.width + 16;

export const SETTLE = { duration: 220, easing: Easing.out(Easing.cubic) };
const NOTHING: Size = { width: 0, height: 0 };

export interface StagePage {
  /** The size of the picture; pages without one can't be zoomed and handle taps themselves. */
  picture?: Size;
  /** How far the page has to be pulled down to close. */
  closeAfter: number;
  /** The height of the controls at the bottom of the page, which are moved without the page. */
  controls?: number;
}
export interface Positions {
  /** The centred page, as a fraction during a change. */
  page: SharedValue<number>;
  away: SharedValue<number>;
  /** The scale and position of the visible picture. */
  scale: SharedValue<number>;
  x: SharedValue<number>;
  y: SharedValue<number>;
  /** How far the page has been pulled. */
  pullX: SharedValue<number>;
  pullY: SharedValue<number>;
}

interface Motion extends Positions {
  /** The size of the picture on the centred page. */
  picture: () => Size;
  /** Stops all movement. */
  hold: () => void;
  /** Stops all movement, and makes what a drag has moved the page by part of the picture's own place. */
  grasp: () => void;
  /** Moves the picture at once, or gradually. */
  put: (place: PicturePlace) => void;
  glide: (place: PicturePlace) => void;
  /** Changes to another page, or brings back this one. */
  turn: (target: number) => void;
  isTurning: () => boolean;
}

/** Where the pages and the visible picture are, and how they get to another place. Everything runs on the UI thread. */
export function useMotion(pages: readonly StagePage[], start: number, onPage: (page: number) => void): Motion {
  const first = initialPlace(pages[start]?.picture ?? NOTHING, SCREEN);
  const page = useSharedValue(start);
  const away = useSharedValue(0);
  const scale = useSharedValue(1);
  const x = useSharedValue(first.x);
  const y = useSharedValue(first.y);
  const pullX = useSharedValue(0);
  const pullY = useSharedValue(0);
  /** The page that comes next. */
  const next = useSharedValue(start);

  const picture = (): Size => {
    'worklet';
    return pages[page.value]?.picture ?? NOTHING;
  };
  const hold = (): void => {
    'worklet';
    for (const value of [away, scale, x, y, pullX, pullY]) cancelAnimation(value);
    next.value = page.value;
  };
  const put = (place: PicturePlace): void => {
    'worklet';
    scale.value = place.scale;
    x.value = place.x;
    y.value = place.y;
  };
  const grasp = (): void => {
    'worklet';
    hold();
    put({
      scale: scale.value * (1 - pullY.value * SHRINKS_BY),
      x: x.value + pullX.value + followed(page.value, pages.length, away.value),
      y: y.value + pullY.value,
    });
    for (const value of [away, pullX, pullY]) value.value = 0;
  };
  const glide = (place: PicturePlace): void => {
    'worklet';
    scale.value = withTiming(place.scale, SETTLE);
    x.value = withTiming(place.x, SETTLE);
    y.value = withTiming(place.y, SETTLE);
  };
  const turn = (target: number): void => {
    'worklet';
    scheduleOnRN(onPage, target);
    next.value = target;
    away.value = withTiming((page.value - target) * PAGE_STEP, SETTLE, (isThere) => {
      if (!isThere || target === page.value) return;
      page.value = target;
      away.value = 0;
      put(initialPlace(picture(), SCREEN));
    });
  };

  const isTurning = (): boolean => {
    'worklet';
    return next.value !== page.value;
  };

  return { page, away, scale, x, y, pullX, pullY, picture, hold, grasp, put, glide, turn, isTurning };
}
