import { beforeEach, expect, it, vi } from 'vitest';
import type { SyncData } from '../../data/records';
import { G } from '../../framework';
import { TestLogin } from '../testing';
import type { PostInfoItemCtrl } from './PostListCtrl';

const page = (name: string, ...ids: number[]): SyncData => ({
  postListTot: {
    map: {
      [name]: { id: name, list: ids, map: Object.fromEntries(ids.map((id) => [id, { id, createAccountId: 9 }])) },
    },
    accountInfoMap: { 9: { accountId: 9, nickname: 'Ivy' } },
  },
});
const ids = (name: string) =>
  G.postListMgr
    .getMb(name)
    ?.getItemCtrlList()
    .map(({ id }) => id);

let login: TestLogin;
beforeEach(() => {
  login = new TestLogin();
});

it('feeds share their posts and list each once', () => {
  login.receive(page('common_1', 7, 8));
  login.receive(page('common_1', 8, 9));
  login.receive(page('common_2', 7));
  expect([ids('common_1'), ids('common_2')]).toEqual([[7, 8, 9], [7]]);
  G.postListMgr.updatePostLikeCount(7, true);
  expect(G.postListMgr.getMb('common_2')?.getItemCtrl('7')?.commentLikeCount).toBe(1);
  expect(G.postListMgr.getMb('common_2')?.getItemCtrlList()[0]?.accountInfoCtrl?.nickname).toBe('Ivy');
  G.postListMgr.removeMb('common_1');
  expect(Object.keys(G.postListMgr.getPostInfoItemMap())).toEqual(['7']);
});

it('the post that the reader came for leads the feed', () => {
  const shown = vi.fn();
  login.answer = () => {
    const sync = page('common_5', 7, 8);
    Object.assign(sync.postListTot?.map?.common_5 ?? {}, { topPostInfo: { id: 8, createAccountId: 9 } });
    return sync;
  };
  G.postListMgr.sync({ currentPage: 1, topPostId: 8 }, 5, (posts) => shown(...posts.map(({ id }) => id)));
  expect([shown.mock.lastCall, ids('common_5')]).toEqual([
    [8, 7],
    [8, 7],
  ]);
});

it('a failed reload keeps a feed, but not the page of a user who hides their posts', () => {
  const failed = vi.fn();
  login.receive(page('common_1', 7, 8));
  login.receive(page('common_13_9', 7, 5));
  login.answer = () => ({ code: 500 });
  G.postListMgr.sync({ currentPage: 1 }, 1, undefined, undefined, failed);
  G.postListMgr.sync({ currentPage: 1 }, 13, undefined, 9, failed);
  expect([failed.mock.calls.length, ids('common_1'), ids('common_13_9')]).toEqual([2, [7, 8], undefined]);
  login.answer = () => page('common_1', 3);
  G.postListMgr.sync({ currentPage: 1 }, 1);
  expect([ids('common_1'), Object.keys(G.postListMgr.getPostInfoItemMap())]).toEqual([[3], ['3']]);
});

it('shows the post that was opened last, however late the answers arrive', () => {
  const found: unknown[] = [];
  const open = (postId: number) =>
    G.postListMgr.postDetail({ postId }, (posts) => found.push(postId, ...posts.map(({ id }) => id)));
  login.answer = () => {
    login.answer = () => page('common_9', 8);
    open(8);
    return page('common_9', 7);
  };
  open(7);
  expect(found).toEqual([8, 8, 7, 7]);
  // Both are on the screen at the same time.
  expect(Object.keys(G.postListMgr.getPostInfoItemMap())).toEqual(['7', '8']);
});

it('continues the posts of a page below, although another page has used the same list', () => {
  const shown: PostInfoItemCtrl[] = [];
  for (const id of [7, 8]) {
    login.answer = () => page('common_6_1', id);
    G.postListMgr.sync({ currentPage: 1 }, 6, (posts) => shown.push(...posts), 1);
  }
  expect(Object.keys(G.postListMgr.getPostInfoItemMap())).toEqual(['8']);
  login.answer = () => page('common_9', 7);
  G.postListMgr.postDetail({ postId: 7 }, ([post]) => post?.setData({ commentCount: 3 }));
  expect(shown.map(({ commentCount }) => commentCount)).toEqual([3, undefined]);
});

it('no longer quotes a deleted post in its reposts', () => {
  const sync = page('common_1', 6, 7, 8);
  Object.assign(sync.postListTot?.map?.common_1?.map?.[8] ?? {}, { originPostId: 7, originPost: { id: 7, status: 1 } });
  login.receive(sync);
  G.postListMgr.deletePostInfoItem('7');
  const [other, repost] = [6, 8].map((id) => G.postListMgr.getPostInfoItemCtrl(id)?.originPost);
  expect([other, repost]).toEqual([undefined, { status: 2 }]);
});

it.each([
  ['like while a page loads', { isLike: 1 }, () => G.postListMgr.sync({ currentPage: 1 }, 1)],
  ['bookmark while a like is on its way', { isCollection: 1 }, () => G.postListMgr.postLike({ postId: 7, status: 1 })],
])('keeps a %s, which the answer may not include yet', (_what, change, ask) => {
  login.receive(page('common_1', 7));
  const post = G.postListMgr.getPostInfoItemCtrl(7)!;
  const stale = () => {
    const sync = page('common_1', 7);
    Object.assign(sync.postListTot?.map?.common_1?.map?.[7] ?? {}, { isLike: 0, isCollection: 0, commentCount: 2 });
    return sync;
  };
  login.answer = () => {
    post.setData(change);
    return stale();
  };
  ask();
  expect(post.data).toMatchObject({ ...change, commentCount: 2 });
  login.answer = stale;
  ask();
  expect(post.data).toMatchObject({ isLike: 0, isCollection: 0 });
});

it('counts a like on a reply for the reply, not for the comment above it', () => {
  login.receive({
    postCommentsTot: { list: [{ id: 1, isLike: 0, likeCount: 4, replyVoList: [{ id: 2, isLike: 1, likeCount: 3 }] }] },
  });
  G.postCommentMgr.postCommentLike({ commentId: '2', parentCommentId: 1 });
  G.postCommentMgr.postCommentLike({ commentId: 1 });
  expect(G.postCommentMgr.getMb(1)?.data).toMatchObject({
    isLike: 1,
    likeCount: 5,
    replyVoList: [{ id: 2, isLike: 0, likeCount: 2 }],
  });
});
