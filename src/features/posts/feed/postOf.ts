import { G } from '../../../framework';
import { AccountInfoCtrl } from '../../../model';
import type { Id } from '../../../model/ids';
import { PostInfoItemCtrl } from '../../../model/posts/PostListCtrl';
import type { Post, PostRecord } from '../post';

/** Posts that a screen shows though no feed holds them (any more); whoever shows them keeps them alive. */
const alone = new Map<string, WeakRef<Post>>();

export function keep(post: Post): Post {
  alone.set(String(post.id), new WeakRef(post));
  return post;
}
export const shownPost = (id: Id): Post | undefined =>
  G.postListMgr?.getPostInfoItemCtrl(id) ?? alone.get(String(id))?.deref();
export function shownPosts(): Set<Post> {
  const found = new Set(Object.values(G.postListMgr.getPostInfoItemMap()));
  for (const [id, held] of alone) {
    const post = held.deref();
    if (post) found.add(post);
    else alone.delete(id);
  }
  return found;
}

/** A post that came alone, as the feeds know it, or a new one: a like here shows there. */
export function postOf(record: PostRecord): Post {
  if (record instanceof PostInfoItemCtrl) return record;
  const { nickname, headImage, sex, voiceRoomBehave, ...fields } = record;
  const post = shownPost(record.id ?? '') ?? new PostInfoItemCtrl();
  post.setData(fields);
  if (!post.accountInfoCtrl) {
    const { createAccountId: accountId = '', accountType } = record;
    post.accountInfoCtrl = G.postListMgr.getAccountInfoCtrl(accountId) ?? new AccountInfoCtrl();
    if (nickname) post.accountInfoCtrl.setData({ accountId, nickname, headImage, sex, accountType });
  }
  if (voiceRoomBehave !== undefined) post.accountInfoCtrl.setData({ voiceRoomBehave });
  return keep(post);
}
