import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import type { Id } from '../ids';

/** Whether nobody can read a post after this change, by its name in the event "UPDATE_POST_LIST_ITEM". */
export const isEnd = (operation: string): boolean => operation === 'del' || operation === 'shield';

/** Removes a deleted post from all lists and pages, and tells the user why. */
export function removeDeletedPost(postId: Id): void {
  G.postListMgr?.deletePostInfoItem(postId);
  ke.MSG.show(G.LANG.moment_has_been_delete);
  ke.send('POST_GONE', postId);
  ke.send('event_close_detail_page', postId);
}

/** Any action on a post or comment may reveal that it has been deleted meanwhile. */
export function checkForDeletedPost(failure: object, code: unknown, asked: unknown): void {
  const { POST_NOT_EXIST, POST_COMMENT_NOT_EXIST } = CFG_ID.c_msgCode;
  const { postId } = (asked ?? {}) as { postId?: Id };
  if (postId && Number(code) === POST_NOT_EXIST) ke.showFailureOnce(failure, () => removeDeletedPost(postId));
  // The user sees the failure; pages with comments reload them.
  if (Number(code) === POST_COMMENT_NOT_EXIST) ke.send('COMMENTS_CHANGED', postId);
}
