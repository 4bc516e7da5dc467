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

/** What was inserted into a text, and what stands before and behind it. */
export function insertionInto(old: string, text: string): readonly [before: string, inserted: string, behind: string] {
  const [was, is] = [charactersOf(old), charactersOf(text)];
  const most = Math.min(was.length, is.length);
  let start = 0;
  while (start < most && was[start] === is[start]) start++;
  let rest = 0;
  while (rest < most - start && was.at(-1 - rest) === is.at(-1 - rest)) rest++;
  const end = is.length - rest;
  return [is.slice(0, start).join(''), is.slice(start, end).join(''), is.slice(end).join('')];
}
