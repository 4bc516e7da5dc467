import { blocksOf, wordsOf } from '../../../../ui/html/blocks';

/** Kinds of posts that are written with pictures between their words. */
const WRITTEN_IN_HTML: readonly (number | undefined)[] = [3, 4];
export const isHtml = ({ type }: { type?: number }): boolean => WRITTEN_IN_HTML.includes(type);

/** The words of such a post, and its pictures. */
export function readHtml(html: string): { text: string; pictures: string[] } {
  const blocks = blocksOf(html);
  return {
    text: wordsOf(blocks),
    pictures: blocks.flatMap((block) => (block.kind === 'image' ? block.src : [])),
  };
}
