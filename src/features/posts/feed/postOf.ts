import { G } from '../../../framework';
import { AccountInfoCtrl } from '../../../model';
import { PostInfoItemCtrl } from '../../../model/posts/PostListCtrl';
import type { Post, PostRecord } from '../post';

/** Returns the shared object of a post that was loaded separately, so that a like shows everywhere. */
export function postOf(record: PostRecord): Post {
  if (record instanceof PostInfoItemCtrl) return record;
  const { nickname, headImage, headFrame, sex, roleVipList, userBageList, isOnline, voiceRoomBehave, ...fields } =
    record;
  const post = G.postListMgr.getShownPost(record.id ?? '') ?? new PostInfoItemCtrl();
  post.setData(fields);
  if (!post.accountInfoCtrl) {
    const { createAccountId: accountId = '', accountType, isFollow: followStatus } = record;
    const authors = G.postListMgr.accountInfoCtrls;
    // The record may be older than what is known of its author. A new author is kept with those of the feeds, so that
    // the server's answer completes the one on the page.
    if (nickname && !authors[accountId]) {
      const shown = { nickname, headImage, headFrame, sex, roleVipList, userBageList, isOnline };
      const author = { ...shown, accountId, accountType, followStatus };
      AccountInfoCtrl.gocCtrls({ [accountId]: author }, authors, G.accCtrl);
    }
    post.accountInfoCtrl = authors[accountId] ?? new AccountInfoCtrl();
  }
  if (voiceRoomBehave !== undefined) post.accountInfoCtrl.setData({ voiceRoomBehave });
  return G.postListMgr.keepPost(post);
}
