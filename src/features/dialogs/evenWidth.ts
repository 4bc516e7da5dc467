/** The number of Chinese, Japanese and Korean signs in a text. */
export const signsIn = (text: string): number => text.match(/[\u3000-\u9fff\uac00-\ud7af\uff00-\uffef]/g)?.length ?? 0;

/** In font sizes. A letter takes about half as much as a sign. */
const widthOf = (text: string): number => (text.length + signsIn(text)) / 2;
/** Lines are rarely quite full. */
const FULL = 0.85;
/** For the words that don't end where the line does. */
const SPARE = 2;

/**
 * The width, in font sizes, in which a text that is too long for one line gets lines of about the same length. A box
 * around text that wraps by itself stays as wide as it can be, however short the lines are.
 */
export function evenWidth(text: string, room: number): number {
  const width = widthOf(text);
  if (width <= room || text.includes('\n')) return room;
  return Math.min(room, width / Math.ceil(width / (room * FULL)) + SPARE);
}
