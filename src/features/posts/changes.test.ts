import { expect, it, vi } from 'vitest';
import { G, ke } from '../../framework';
import { TestLogin } from '../../model/testing';
import { followChanges } from './changes';
import { postOf } from './feed/postOf';

it('shows on the posts of an author that the user has unfollowed them on their profile', () => {
  new TestLogin();
  followChanges();
  const post = postOf({ id: 7, createAccountId: 9, nickname: 'Ivy', isFollow: 1 });
  G.accCtrl.unFollowOwner({ followedUserId: '9' });
  expect(post.isFollow).toBe(0);
});

it('shows after a lost line what the author is called now, and no party that has ended meanwhile', async () => {
  new TestLogin();
  followChanges();
  const post = postOf({ id: 7, createAccountId: 9, nickname: 'Ivy', voiceRoomBehave: { roomId: 5 } });
  const APIClient = { getUserRoomInfo: async () => [], getUsersInfo: async () => [{ accountId: 9, nickname: 'Iris' }] };
  Object.assign(G, { APIClient });
  ke.send('WS_RECOONTED');
  await vi.waitFor(() => expect(post.accountInfoCtrl).toMatchObject({ nickname: 'Iris', roomId: undefined }));
});
