const MARKS = '(?:\\p{EMod}|\\uFE0F|[\\u{E0020}-\\u{E007F}])*';
const PICTURE = `\\p{Extended_Pictographic}${MARKS}`;
let character: RegExp | undefined;
/** One visible character: flags, keycaps, skin tones and joined emoji count as one. */
const charactersOf = (text: string): readonly string[] => {
  character ??= new RegExp(`\\p{RI}{2}|${PICTURE}(?:\\u200D${PICTURE})*|[0-9#*]\\uFE0F?\\u20E3|.`, 'gsu');
  return text.match(character) ?? [];
};

/** Counts and shortens texts without splitting an emoji. */
export const EmojiReader = {
  getTextLength: (text: string): number => charactersOf(text).length,
  subSequence: (text: string, start: number, end?: number): string => charactersOf(text).slice(start, end).join(''),
};
