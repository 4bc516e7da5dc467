import { EmojiReader } from '../texts/emoji';

/** A sticker; texts contain the names of small ones. */
export interface Sticker {
  name: string;
  category: string;
  resource: string;
  text?: string;
  /** The address of a custom picture. */
  uri?: string;
}

const SMALL = 'small';
const TOKEN_AT_END = /\[\w+\]$/;

/** The text after a sticker was chosen: small ones are appended, others replace the text. */
export const withSticker = (text: string | null | undefined, { name, category }: Sticker): string =>
  category === SMALL ? (text ?? '') + name : '';

/** The text without its last character, which may be a whole sticker. */
export function withoutLast(text: string): string {
  if (TOKEN_AT_END.test(text)) return text.slice(0, text.lastIndexOf('['));
  return EmojiReader.subSequence(text, 0, -1);
}
