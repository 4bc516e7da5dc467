import { blocksOf, wordsOf } from '../../../../ui/html/blocks';

/** Types of posts with formatted text and inline pictures. */
const WRITTEN_IN_HTML: readonly (number | undefined)[] = [3, 4];
export const isHtml = ({ type }: { type?: number }): boolean => WRITTEN_IN_HTML.includes(type);

/** The text and the pictures of such a post. */
export function readHtml(html: string): { text: string; pictures: string[] } {
  const blocks = blocksOf(html);
  return {
    text: wordsOf(blocks),
    pictures: blocks.flatMap((block) => (block.kind === 'image' ? block.src : [])),
  };
}
