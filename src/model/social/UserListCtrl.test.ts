import { expect, it } from 'vitest';
import { G, ke } from '../../framework';
import { TestLogin } from '../testing';

it('keeps the users that pages still show, until a new list has arrived', () => {
  const login = new TestLogin();
  const listed = (accountId: number) => ({ accountInfoMap: { [accountId]: { accountId } } });
  const shown = () =>
    [G.userListPlayCtrl, G.userListFriendCtrl].map((list) => list.getAccountInfoList().map((user) => user.accountId));
  login.receive({ userList_play: listed(7), userList: listed(8) });
  login.answer = () => ({ code: 500 });
  G.userListPlayCtrl.chatPageDrainage(undefined, ke.quietly);
  G.userListFriendCtrl.receiveList(undefined, ke.quietly);
  expect(shown()).toEqual([[7], [8]]);
  login.answer = () => ({ userList: listed(9) });
  G.userListFriendCtrl.receiveList();
  expect(shown()).toEqual([[7], [9]]);
});
