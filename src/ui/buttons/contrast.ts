import { DARK_VIOLET, GREY_900, INDIGO } from '../colours';
import { hexOf, sharesOf } from '../hexColours';

/** The minimum contrast for normal text to be easy to read. */
export const READABLE = 4.5;

/** Relative luminance, from 0 to 1. */
function brightness(hex: string): number {
  const [red = 0, green = 0, blue = 0] = sharesOf(hex).map((share) =>
    share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** Contrast ratio, from 1 (equal) to 21 (black on white). */
export function contrast(one: string, other: string): number {
  const [dark = 0, light = 0] = [brightness(one), brightness(other)].sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
}

/** Deep colours look harsh when fully saturated. */
const MOST_SATURATED = 0.72;
/** Halvings until the steps are finer than those of a colour. */
const HALVINGS = 8;

/** Violet, blue, pink and red can be darkened; yellow, green and cyan would lose their character. */
function mayDeepen(hex: string): boolean {
  const [red = 0, green = 0, blue = 0] = sharesOf(hex);
  return blue >= green && green < 0.75 * Math.max(red, blue);
}

function deepen(hex: string): string {
  if (contrast('#FFFFFF', hex) >= READABLE) return hex;
  const shares = sharesOf(hex);
  const [least, most] = [Math.min(...shares), Math.max(...shares)];
  const middle = (least + most) / 2;
  const range = (lightness: number): number => 1 - Math.abs(2 * lightness - 1);
  const saturation = Math.min(MOST_SATURATED, (most - least) / range(middle));
  const at = (lightness: number): string => {
    const scale = (saturation * range(lightness)) / (most - least);
    return hexOf(shares.map((share) => lightness + (share - middle) * scale));
  };
  let [dark, pale] = [0, middle];
  for (let halving = 0; halving < HALVINGS; halving++) {
    const half = (dark + pale) / 2;
    if (contrast('#FFFFFF', at(half)) < READABLE) pale = half;
    else dark = half;
  }
  return at(dark);
}

const deep = new Map<string, readonly string[]>();
/** The same hues, deep enough for white text; pale backgrounds stay as they are. */
export function deepened(ground: readonly string[]): readonly string[] {
  const key = ground.join();
  const known = deep.get(key) ?? (ground.every(mayDeepen) ? ground.map(deepen) : ground);
  deep.set(key, known);
  return known;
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
