/**
 * How many words stay when only so many lines may show and a button has to fit behind the last of them. Nothing is cut
 * where all of them fit. Widths include the gap between two words.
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
