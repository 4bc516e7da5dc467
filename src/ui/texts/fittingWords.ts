/**
 * How many words to show when the number of lines is limited and a button has to fit after the last word; undefined if
 * all fit. All widths include the gap behind the word or button.
 */
export function fittingWords(widths: readonly number[], room: number, button: number, lines = 3): number | undefined {
  let line = 1;
  let used = 0;
  for (const [index, width] of widths.entries()) {
    if (used && used + width > room) {
      if (line === lines) return used + button > room ? index - 1 : index;
      line++;
      used = 0;
    }
    used += width;
  }
  return undefined;
}
