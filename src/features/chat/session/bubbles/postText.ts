import type { RecordOf } from '../../../../data/records';
import { G } from '../../../../framework';
import type { Id } from '../../../../model/ids';

/** Posts of an activity are identified by the id of their content. */
export type Post = RecordOf<'IPostInfoItem'> & { isActivity?: boolean; contentId?: Id };

/** A post in one line: its text and a mention of its other content. */
export function excerptOf(post: Post): string {
  const { title, content = '', video, voice } = post;
  if (title) return title;
  const { image, video: film, audio } = G.LANG;
  const marks = [...G.picturesOf(post).map(() => image), ...(video ? [film] : voice ? [audio] : [])];
  return content + marks.map((mark) => `[${mark}]`).join('');
}
