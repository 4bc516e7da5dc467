/** Red, green and blue, from 0 to 1. */
export function sharesOf(hex: string): number[] {
  const short = hex.length < 7;
  return [0, 1, 2].map((at) => {
    const digits = short ? (hex[at + 1] ?? '0').repeat(2) : hex.slice(2 * at + 1, 2 * at + 3);
    return Number.parseInt(digits, 16) / 255;
  });
}

/** The two digits of a share from 0 to 1. */
export const digitsOf = (share: number): string =>
  Math.round(255 * share)
    .toString(16)
    .padStart(2, '0');
export const hexOf = (shares: readonly number[]): string => `#${shares.map(digitsOf).join('')}`;

/** The colour at a place of an even gradient, from 0 to 1. */
export function colourAt(gradient: readonly string[], place: number): string {
  const steps = gradient.length - 1;
  const before = Math.min(Math.floor(place * steps), steps - 1);
  const [from = [], to = []] = gradient.slice(before, before + 2).map(sharesOf);
  const way = Math.min(place * steps - before, 1);
  return hexOf(from.map((share, at) => share + way * ((to[at] ?? share) - share)));
}
