import { ke } from '../../framework';

/** Counts and shortens texts without splitting an emoji. */
export const EmojiReader = {
  getTextLength: (text: string): number => ke.charactersOf(text).length,
  subSequence: (text: string, start: number, end?: number): string => ke.charactersOf(text).slice(start, end).join(''),
};
