import { G } from '../../../framework';
import { AccountInfoCtrl } from '../../../model';
import { PostInfoItemCtrl } from '../../../model/posts/PostListCtrl';
import type { Post, PostRecord } from '../post';

/** Returns the shared object of a post that was loaded separately, so that a like shows everywhere. */
export function postOf(record: PostRecord): Post {
  if (record instanceof PostInfoItemCtrl) return record;
  const { nickname, headImage, sex, voiceRoomBehave, ...fields } = record;
  const post = G.postListMgr.getShownPost(record.id ?? '') ?? new PostInfoItemCtrl();
  post.setData(fields);
  if (!post.accountInfoCtrl) {
    const { createAccountId: accountId = '', accountType } = record;
    post.accountInfoCtrl = G.postListMgr.getAccountInfoCtrl(accountId) ?? new AccountInfoCtrl();
    if (nickname) post.accountInfoCtrl.setData({ accountId, nickname, headImage, sex, accountType });
  }
  if (voiceRoomBehave !== undefined) post.accountInfoCtrl.setData({ voiceRoomBehave });
  return G.postListMgr.keepPost(post);
}
