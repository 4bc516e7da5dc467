import { getText } from './html';

interface Part {
  text: string;
  /** The tag of a picture, in the place of words. */
  image?: string;
}
const IMAGE = /(<img\b[^>]*>)/gi;

/** A formatted text as words and the pictures between them. */
export const partsOf = (html: string): Part[] =>
  html
    .split(IMAGE)
    .map((piece) => (/^<img\b/i.test(piece) ? { text: '', image: piece } : { text: getText(piece).trim() }))
    .filter(({ text, image }) => text || image);
