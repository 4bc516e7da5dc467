import { beforeEach, expect, it } from 'vitest';
import { TestLogin } from '../../../model/testing';
import { postOf } from './postOf';

const IVY = 9;
const SHARED = { id: 7, createAccountId: IVY, nickname: 'Ivy', headImage: 'ivy.jpg' };
const answer = {
  postListTot: { accountInfoMap: { [IVY]: { accountId: IVY, nickname: 'Ivy', sex: 2, accountType: 3 } } },
};

let login: TestLogin;
beforeEach(() => {
  login = new TestLogin();
});

it('completes the author of a post that was opened from a chat as soon as the server has answered', () => {
  const author = postOf(SHARED).accountInfoCtrl;
  login.receive(answer);
  expect(author).toMatchObject({ nickname: 'Ivy', headImage: 'ivy.jpg', sex: 2 });
});

it('shows the badges and the state of an author whom no feed has shown yet', () => {
  const author = { headFrame: '12', userBageList: [{ configDataId: 3 }], isOnline: 1 };
  expect(postOf({ ...SHARED, ...author }).accountInfoCtrl?.data).toMatchObject(author);
});

it('keeps what the feeds know of an author when an old post is opened from a chat', () => {
  login.receive(answer);
  expect(postOf({ ...SHARED, nickname: 'Iv' }).accountInfoCtrl).toMatchObject({
    nickname: 'Ivy',
    sex: 2,
    accountType: 3,
  });
});
