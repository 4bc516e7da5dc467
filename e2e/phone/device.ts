import type { Platform } from '../../scripts/phoneBundle';
import type { Size } from './screen/geometry';

/** What its user has set. */
export interface Settings {
  /** With its region, like "ar-EG". Keyboards have the digits that belong to it. */
  language: string;
  hasBoldText: boolean;
  /** 1 is the usual size. */
  textSize: number;
  hasLessMotion: boolean;
  /** Android's three buttons, instead of gestures from the edges. */
  hasButtons: boolean;
}
/** What can be chosen of a phone. */
export interface Choice extends Settings, Size {
  /** Of its system. */
  version: number;
}
/** A phone as it was sold, with the settings of its user: all that differs between phones follows from this. */
export interface Device extends Choice {
  platform: Platform;
  /** Pixels per point. */
  scale: number;
  /** What the system's bars cover: above the clock, below Android's buttons or the line on an iPhone. */
  bars: { top: number; bottom: number };
  /** The height of its keyboard, which covers the lower part of the window. */
  keyboard: number;
}

const USUAL: Choice = {
  width: 390,
  height: 844,
  version: 0,
  language: 'en-US',
  hasBoldText: false,
  textSize: 1,
  hasLessMotion: false,
  hasButtons: true,
};
const USUAL_VERSION = { android: 14, ios: 17 };
/** Android's numbers for programs, by its versions. */
const API_LEVELS: Readonly<Record<number, number>> = {
  7: 24,
  8: 26,
  9: 28,
  10: 29,
  11: 30,
  12: 31,
  13: 33,
  14: 34,
  15: 35,
  16: 36,
};
export const apiLevelOf = ({ version }: Device): number => API_LEVELS[version] ?? version + 20;

/** Pixels per point, by the rounded width in points. */
const ANDROID_SCALES: Readonly<Record<number, number>> = { 384: 2.8125, 393: 2.75, 411: 2.625, 432: 2.5, 480: 2.25 };
/** The bar above of iPhones without a home button, by their width. */
const IPHONE_TOPS: Readonly<Record<number, number>> = { 393: 59, 402: 62, 430: 59, 440: 62 };

function buildOf(
  platform: Platform,
  { width, height, hasButtons }: Choice,
): Pick<Device, 'scale' | 'bars' | 'keyboard'> {
  if (platform === 'android') {
    const scale = ANDROID_SCALES[Math.round(width)] ?? 3;
    return { scale, bars: { top: 24, bottom: hasButtons ? 48 : 24 }, keyboard: 300 };
  }
  const hasHomeButton = height < width * 2;
  if (hasHomeButton) return { scale: width < 414 ? 2 : 3, bars: { top: 20, bottom: 0 }, keyboard: 260 };
  return { scale: 3, bars: { top: IPHONE_TOPS[width] ?? 47, bottom: 34 }, keyboard: 336 };
}
/** The phone with these differences from a usual one. */
export function deviceOf(platform: Platform, choice: Partial<Choice> = {}): Device {
  const chosen = { ...USUAL, version: USUAL_VERSION[platform], ...choice };
  const build = buildOf(platform, chosen);
  // Windows are whole pixels wide: 411.43 points stand for 1080 of them.
  const whole = (points: number): number => Math.round(points * build.scale) / build.scale;
  return { ...chosen, ...build, platform, width: whole(chosen.width), height: whole(chosen.height) };
}
