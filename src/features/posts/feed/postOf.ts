import { G } from '../../../framework';
import { AccountInfoCtrl } from '../../../model';
import { PostInfoItemCtrl } from '../../../model/posts/PostListCtrl';
import type { Post, PostRecord } from '../post';

/** A post that came alone, as the feeds know it, or a new one: a like here shows there. */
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
