import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import type { Id } from '../ids';

/** Every list and page that shows the post lets go of it, and the user hears why. */
export function tellGonePost(postId: Id): void {
  G.postListMgr?.deletePostInfoItem(postId);
  ke.MSG.show(G.LANG.moment_has_been_delete);
  G.emitter.emit('event_refresh', postId);
  G.emitter.emit('event_close_detail_page', postId);
}

/** Whatever somebody wanted to do with a post may be what finds out that it was deleted meanwhile. */
export function noticeGonePost(failure: object, code: unknown, asked: unknown): void {
  const { postId } = (asked ?? {}) as { postId?: Id };
  if (postId && Number(code) === CFG_ID.c_msgCode.POST_NOT_EXIST) ke.tellFailure(failure, () => tellGonePost(postId));
}
