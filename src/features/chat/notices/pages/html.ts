import { blocksOf, wordsOf } from '../../../../ui/html/blocks';

/** The text and the pictures of a long post. */
export function readHtml(html: string): { text: string; pictures: string[] } {
  const blocks = blocksOf(html);
  return {
    text: wordsOf(blocks),
    pictures: blocks.flatMap((block) => (block.kind === 'image' ? block.src : [])),
  };
}
