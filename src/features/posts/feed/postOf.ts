import { G } from '../../../framework';
import { AccountInfoCtrl } from '../../../model';
import { PostInfoItemCtrl } from '../../../model/posts/PostListCtrl';
import type { Id, Post, PostRecord } from '../post';

/** A post that came alone, as the feeds know it, or a new one: a like here shows there. */
export function postOf(record: PostRecord): Post {
  if (record instanceof PostInfoItemCtrl) return record;
  const { nickname, headImage, ...fields } = record;
  const post = G.postListMgr.getPostInfoItemCtrl((record.id ?? '') as Id) ?? new PostInfoItemCtrl();
  post.setData(fields);
  if (!post.accountInfoCtrl) {
    const { createAccountId: accountId = '' } = record;
    post.accountInfoCtrl = G.postListMgr.getAccountInfoCtrl(accountId) ?? new AccountInfoCtrl();
    if (nickname) post.accountInfoCtrl.setData({ accountId, nickname, headImage });
  }
  return post;
}
