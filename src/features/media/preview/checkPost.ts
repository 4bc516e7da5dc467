import { POST_STATUS } from '../../../data/config/posts';
import { G, ke } from '../../../framework';
import { removeDeletedPost } from '../../../model/posts/deletedPosts';

const GONE: readonly number[] = [0, POST_STATUS.deleted, POST_STATUS.blocked];

/**
 * Whether the post was deleted or hidden while its pictures were open; `leave` is set if nothing can be shown any more.
 */
export async function checkPost(postId: number | string): Promise<{ isGone: boolean; leave: boolean }> {
  const status = await G.APIClient.postCheckStatus({ postId }).catch(ke.quietly);
  if (status === POST_STATUS.deleted) removeDeletedPost(postId);
  if (status === POST_STATUS.blocked) ke.MSG.show(G.LANG.chat_share_content_shield);
  return {
    isGone: GONE.includes(status ?? -1),
    leave: status === POST_STATUS.deleted || status === POST_STATUS.blocked,
  };
}
