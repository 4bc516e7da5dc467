import { blocksOf, wordsOf } from '../../../../ui/html/blocks';

/** The text of a long post, without formatting. */
export const textOf = (html = ''): string => wordsOf(blocksOf(html));
