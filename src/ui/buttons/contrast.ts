import { DARK_VIOLET, GREY_900, INDIGO } from '../colours';

/** The minimum contrast for normal text to be easy to read. */
export const READABLE = 4.5;

/** Relative luminance, from 0 to 1. */
function brightness(hex: string): number {
  const short = hex.length < 7;
  const [red = 0, green = 0, blue = 0] = [0, 1, 2].map((at) => {
    const digits = short ? (hex[at + 1] ?? '0').repeat(2) : hex.slice(2 * at + 1, 2 * at + 3);
    const share = Number.parseInt(digits, 16) / 255;
    return share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** Contrast ratio, from 1 (equal) to 21 (black on white). */
export function contrast(one: string, other: string): number {
  const [dark = 0, light = 0] = [brightness(one), brightness(other)].sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
}

const INKS = ['#FFFFFF', INDIGO, DARK_VIOLET, GREY_900] as const;
const known = new Map<string, string>();

/** The text colour that is readable on all of these background colours. */
export function textColourOn(ground: readonly string[] = ['#FFFFFF']): string {
  const key = ground.join();
  let ink = known.get(key);
  if (!ink) {
    const worst = (words: string) => Math.min(...ground.map((colour) => contrast(words, colour)));
    ink = INKS.find((words) => worst(words) >= READABLE) ?? INKS.reduce((a, b) => (worst(b) > worst(a) ? b : a));
    known.set(key, ink);
  }
  return ink;
}
