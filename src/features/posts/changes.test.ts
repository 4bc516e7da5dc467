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

it('shows after a lost line what the authors are called now, and no party that has ended', async () => {
  new TestLogin();
  followChanges();
  const inParty = (roomId: number) => ({ nickname: 'Ivy', voiceRoomBehave: { roomId } });
  const post = postOf({ id: 7, createAccountId: 9, userUid: 'u9', ...inParty(5) });
  const other = postOf({ id: 8, createAccountId: 10, userUid: 'u10', ...inParty(6) });
  ke.send('PARTY_CLOSED', '6');
  expect([post, other].map(({ accountInfoCtrl }) => accountInfoCtrl?.roomId)).toEqual([5, undefined]);
  // Other servers know people only by their uid here, and may leave out their names.
  const people = [
    { uid: 'u9', accountId: '9', nickname: 'Iris' },
    { uid: 'u10', accountId: '10', nickname: '' },
  ];
  const getUsersInfo = async (uids: readonly unknown[]) => people.filter(({ uid }) => uids.includes(uid));
  Object.assign(G, { APIClient: { getUserRoomInfo: async () => [], getUsersInfo } });
  ke.send('WS_RECOONTED');
  await vi.waitFor(() => expect(post.accountInfoCtrl).toMatchObject({ nickname: 'Iris', roomId: undefined }));
  expect(other.accountInfoCtrl?.nickname).toBe('Ivy');
});
