import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import type { Id } from '../ids';

/** Every list and page that shows the post lets go of it, and the user hears why. */
export function tellGonePost(postId: Id): void {
  G.postListMgr?.deletePostInfoItem(postId);
  ke.MSG.show(G.LANG.moment_has_been_delete);
  ke.send('event_refresh', postId);
  ke.send('event_close_detail_page', postId);
}

/** Whatever somebody wanted to do with a post or a comment may be what finds out that it was deleted meanwhile. */
export function noticeGone(failure: object, code: unknown, asked: unknown): void {
  const { POST_NOT_EXIST, POST_COMMENT_NOT_EXIST } = CFG_ID.c_msgCode;
  const { postId } = (asked ?? {}) as { postId?: Id };
  if (postId && Number(code) === POST_NOT_EXIST) ke.tellFailure(failure, () => tellGonePost(postId));
  // The failure tells the user; whoever shows the comments asks for them again.
  if (Number(code) === POST_COMMENT_NOT_EXIST) ke.send('forceRefresh');
}
