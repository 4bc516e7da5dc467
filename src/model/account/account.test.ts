/*
 * Checks that the account, its public record, the open profile and the lists of other managers
 * stay in step. Each test starts with a fresh login as user 1; `receive` plays data from the
 * server and `answer` supplies the reply to a request, which arrives at once, so results are
 * checked without waiting.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { G, ke } from '../../framework';
import { TestLogin } from '../testing';
import { AccountInfoCtrl, type AccountInfoMap } from './AccountInfoCtrl';

let login: TestLogin;
beforeEach(() => {
  login = new TestLogin();
  login.receive({ accTot: { data: { id: 1, accountId: 1, nickname: 'Ann', headFrame: '20001' } } });
});

it("the user's entry in a map of users follows the account, not the reverse", () => {
  const users: AccountInfoMap = {};
  // The user's own entry is the bound public record, so `stale` is ignored, while Bob gets a new
  // one whose id 7 comes from the key.
  AccountInfoCtrl.gocCtrls({ 1: { nickname: 'stale' }, 7: { nickname: 'Bob' } }, users, G.accCtrl);
  G.accCtrl.setData({ nickname: 'Anna' });
  expect([users[1]?.nickname, users[7]?.nickname, users[7]?.accountId]).toEqual(['Anna', 'Bob', 7]);
  // Null takes both out of the map, but the bound record survives the call to `destroy`.
  AccountInfoCtrl.gocCtrls({ 1: null, 7: null }, users, G.accCtrl);
  expect([users, G.accCtrl.accountInfoCtrl.destroyed]).toEqual([{}, false]);
});

it('an avatar frame disappears when it expires', () => {
  vi.useFakeTimers();
  login.receive({ accTot: { data: { headFrame: '20001', headFramems: String(Date.now() + 20_000) } } });
  // The check at 15 seconds comes before the end at 20. The record that follows has no frame and
  // must leave the timer running, so that the check at 30 seconds removes the frame.
  vi.advanceTimersByTime(16_000);
  login.receive({ accTot: { data: { matchCount: 3 } } });
  expect(G.accCtrl.headFrame).toBe('20001');
  vi.advanceTimersByTime(15_000);
  expect([G.accCtrl.headFrame, G.accCtrl.accountInfoCtrl.headFrame]).toEqual([undefined, undefined]);
  vi.useRealTimers();
});

it('a follow shows wherever the user appears', () => {
  // The owner's id is text here and a number elsewhere; both have to count as the same user.
  login.receive({
    postListTot: { accountInfoMap: { 7: { accountId: 7 } } },
    rankingTot: { accountInfoMap: { 7: { accountId: 7 } } },
    roomDetailTot: { map: { 5: { id: 5, ownerId: '7', personInfo: { followed: 0 } } } },
  });
  G.roomDetailMgr.enter({ roomId: 5, accountId: 1 });
  const shown = () => [
    G.postListMgr.getAccountInfoCtrl(7)?.followStatus,
    G.rankingMgr.getAccountInfoCtrl(7)?.followStatus,
    G.roomDetailMgr.getCurRoomCtrl()?.data.personInfo?.followed,
  ];
  G.accCtrl.followOwner({ followedUserId: 7 });
  expect(shown()).toEqual([1, 1, 1]);
  G.accCtrl.unFollowOwner({ followedUserId: 7 });
  expect(shown()).toEqual([0, 0, 0]);
});

it('the profile of a banned user only shows a message', () => {
  const show = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} } as never);
  const onOk = vi.fn();
  login.answer = () => ({ userInfoGet: { id: 7, isBlockedUser: 1 } });
  G.accCtrl.getUserInfo(7, 'normal', onOk);
  expect([show.mock.calls, onOk.mock.calls]).toEqual([[[4242]], []]);
  show.mockRestore();
});

it("the user's own profile says whether they are in a party on another phone", () => {
  const elsewhere = { roomId: 6, roomName: 'Radio' };
  const look = (voiceRoomBehave?: object, meanwhile = () => {}) => {
    // `meanwhile` runs after the request has gone out and before its reply is taken.
    login.answer = () => {
      meanwhile();
      return { userInfoGet: { id: 1, accountInfo: { accountId: 1, voiceRoomBehave } } };
    };
    G.accCtrl.getUserInfo(1, 'normal');
    return G.accCtrl.voiceRoomBehave;
  };
  // Outside a party, a reply that names none clears the old one.
  expect([look(elsewhere), look()]).toEqual([elsewhere, {}]);

  login.receive({ roomDetailTot: { map: { 5: { id: 5, ownerId: 7 } } } });
  login.answer = () => ({});
  G.roomDetailMgr.enter({ roomId: 5, accountId: 1 });
  expect(look()).toMatchObject({ roomId: 5 });
  // Leaving during the request makes the reply outdated, so its party 6 is dropped.
  expect(look(elsewhere, () => G.roomDetailMgr.leaveDestroy({ roomId: 5 }))).toEqual({});
});

it("the user's own profile brings the tags that were chosen on another phone, and takes away those removed there", () => {
  const look = (userInfo: object) => {
    login.answer = () => ({ userInfoGet: { id: 1, ...userInfo } });
    G.accCtrl.getUserInfo(1, 'normal');
    return G.accCtrl.userTags?.map(({ id }) => id);
  };
  // A reply without the key keeps the tags; the key with undefined empties them.
  expect([look({ userTags: [{ id: 3 }] }), look({}), look({ userTags: undefined })]).toEqual([[3], [3], []]);
});
