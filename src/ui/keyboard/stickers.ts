/** A sticker of the app: the name of a small one stands in texts. */
export interface Sticker {
  name: string;
  category: string;
  resource: string;
  text?: string;
  /** Of a picture that no phone has: where it lies. */
  uri?: string;
}

const SMALL = 'small';
const TOKEN_AT_END = /\[\w+\]$/;

/** The text after a sticker has been picked: small ones go into it, any other stands alone. */
export const withSticker = (text: string | null | undefined, { name, category }: Sticker): string =>
  category === SMALL ? (text ?? '') + name : '';

/** The text without its last sign, which may be a whole sticker. */
export function withoutLast(text: string): string {
  if (TOKEN_AT_END.test(text)) return text.slice(0, text.lastIndexOf('['));
  // Signs beyond the basic plane are two units long: half of one would show as a box.
  return [...text].slice(0, -1).join('');
}
