import { G } from '../../../framework';
import { isLong, type PostRecord, picturesOf, wordsOf } from '../post';

type Pieces = ReturnType<typeof G.splitStickers>;
/** The content of a post, prepared for other components. */
interface Prepared {
  hasText: boolean;
  titleContentArr?: Pieces;
  trendContentArr?: Pieces;
  subTitle?: string;
  photo?: string;
}

export function handlePostItem<Item extends PostRecord>(post: Item): Item & Prepared {
  const { title = '', content = '' } = post;
  const words = wordsOf(post);
  if (!isLong(post)) {
    return Object.assign(post, { hasText: !!content, ...(content && { trendContentArr: G.splitStickers(content) }) });
  }
  return Object.assign(post, {
    hasText: !!(title || content),
    titleContentArr: G.splitStickers(title),
    photo: picturesOf(post).join(','),
    ...(words && { subTitle: words }),
  });
}

/** The number of characters that fit into the first line, beside a name. */
const FIRST_LINE = 24;
export function stringToContentArray(text = '', isSplit = false): Pieces {
  const pieces = G.splitStickers(text);
  if (!isSplit || text.length < FIRST_LINE || pieces.length > 1) return pieces;
  return [{ Content: text.slice(0, FIRST_LINE) }, { Content: text.slice(FIRST_LINE) }];
}
