import { G } from '../../../framework';
import { authorNameOf, type ForwardNote, isHidden, isLong, notesOf, originOf, type PostRecord, wordsOf } from '../post';

/** The comments of everybody who forwarded the post, in one line. */
export function getForwardContent(notes: readonly ForwardNote[] = []): string {
  const textOf = ({ content = '', photo }: ForwardNote): string => content + (photo ? `[${G.LANG.image}]` : '');
  return notes.map((note, at) => (at ? `//@${note.userName}:` : '') + textOf(note)).join('');
}

/** The text of a post; of a forwarded one all comments, and then the original. */
export function summaryOf(post: PostRecord): string {
  const origin = originOf(post);
  if (!origin) return wordsOf(post) || (post.title ? '' : G.LANG.new_trend_tips);
  const words = isHidden(origin) ? G.LANG.post_invisible : (isLong(origin) && origin.title) || wordsOf(origin);
  return `${getForwardContent(notesOf(post))}//@${authorNameOf(origin)}：${words}`;
}
