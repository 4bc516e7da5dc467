import { expect, it, vi } from 'vitest';
import { fillG } from '../../../framework/testing';
import { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { PlayTogether } from './PlayTogether';

vi.mock('./FriendsPlaying', () => ({ isPlaying: () => true }));

/** Lists may name only the party. */
const listed = (accountId: number): AccountInfoCtrl => {
  const user = new AccountInfoCtrl();
  user.setData({ accountId, roomId: 5, playName: 'Old' });
  return user;
};

it('adds a late page to the list as it is after a refresh', () => {
  let answer = (): void => {};
  fillG({
    userListFriendCtrl: { getAccountInfoList: () => [] },
    userListPlayCtrl: {
      getAccountInfoList: () => [listed(3)],
      initPlayTogether: (_page: number, _size: number, take: () => void) => (answer = take),
    },
    biCommunity: { event() {} },
  } as never);
  const list = new PlayTogether();
  list.setData({ userList: [listed(1)] as never });
  list.more();
  list.setData({ userList: [listed(2)] as never });
  answer();
  expect(list.data.userList?.map(({ accountId }) => accountId)).toEqual([2, 3]);
});

it('keeps what the server tells while the parties of the users are looked up', async () => {
  const users = [1, 2, 3].map(listed);
  let answer = (_places: object[]): void => {};
  fillG({
    userListFriendCtrl: { getAccountInfoList: () => [] },
    APIClient: { getUserRoomInfo: () => new Promise<never>((resolve) => (answer = resolve as never)) },
  });
  const list = new PlayTogether();
  list.setData({ userList: users as never });
  const found = list.findParties();
  list.move({ accountId: 1, voiceRoomBehave: { roomId: 6, roomName: 'New' } });
  answer([1, 3].map((accountId) => ({ accountId, roomId: 5, name: 'Old' })));
  await found;
  expect(users.map(({ data }) => [data.roomId, data.playName])).toEqual([
    [6, 'New'],
    [undefined, undefined],
    [5, 'Old'],
  ]);
});

it('shows the first rows with the friends above them, and without those if their answer is late', async () => {
  vi.useFakeTimers();
  for (const isLate of [false, true]) {
    let answer = (): void => {};
    fillG({
      userListFriendCtrl: { getAccountInfoList: () => [], receiveList: (take: () => void) => (answer = take) },
      userListPlayCtrl: {
        getAccountInfoList: () => [listed(1)],
        clearPlayTogether() {},
        initPlayTogether: (_page: number, _size: number, take: () => void) => take(),
      },
      dataInfoCtrl: { data: { gameTypeList: [] } },
      accCtrl: { data: {} },
      LocalStorage: { removeItem: async () => {} },
    } as never);
    const list = new PlayTogether();
    list.load(true);
    await vi.advanceTimersByTimeAsync(1000);
    expect(list.data.userList).toEqual([]);
    if (isLate) await vi.advanceTimersByTimeAsync(1000);
    else answer();
    await vi.advanceTimersByTimeAsync(0);
    expect(list.data.userList).toHaveLength(1);
  }
  vi.useRealTimers();
});
