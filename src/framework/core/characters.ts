const MARKS = '(?:\\p{EMod}|\\uFE0F|[\\u{E0020}-\\u{E007F}])*';
const PICTURE = `\\p{Extended_Pictographic}${MARKS}`;
let character: RegExp | undefined;
/**
 * The visible characters: flags, keycaps, skin tones and joined emoji count as one, as do letters with their marks, such as
 * the vowels of Thai.
 */
export const charactersOf = (text: string): readonly string[] => {
  character ??= new RegExp(`\\p{RI}{2}|${PICTURE}(?:\\u200D${PICTURE})*|[0-9#*]\\uFE0F?\\u20E3|.\\p{M}*`, 'gsu');
  return text.match(character) ?? [];
};

/** The beginning of a text that fits into a field, with whole characters only. */
export function fitting(text: string, longest: number): string {
  if (text.length <= longest) return text;
  let fits = '';
  for (const character of charactersOf(text)) {
    if (fits.length + character.length > longest) break;
    fits += character;
  }
  return fits;
}
