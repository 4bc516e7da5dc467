import { expect, it } from 'vitest';
import { maskPayoutAccount } from './account';
import { judge } from './withdrawal/judge';

it.each([
  ['13800138000', '138****8000'],
  ['sunflower1234@home.example', 'sunflower****@home.example'],
  ['mia_42@home.example', 'mia_**@home.example'],
  ['sunshine@home.example', 'sunshine@home.example'],
  ['mia@138001380001.example', 'mia@138001380001.example'],
  [undefined, ''],
])('shows the payout account %s as "%s"', (account, shown) => expect(maskPayoutAccount(account)).toBe(shown));

const [ADULT, MINOR] = [true, false];
it.each([
  ['who may', { isPass: 1, code: 0 }, ADULT, 50, 'confirm'],
  ['a minor who may', { isPass: 1, code: 0 }, MINOR, 500, 4102],
  ['a minor without a name', { isPass: 0, code: 1 }, MINOR, 500, 'proveName'],
  ['nobody without an account', { isPass: 0, code: '2' }, ADULT, 500, 'bindAccount'],
  ['a second time in a week', { isPass: 0, code: 3 }, ADULT, 50, 4106],
  ['a wrong day', { isPass: 0, code: 4 }, ADULT, 500, 4103],
  ['a penalty with too little money', { isPass: 0, code: 6 }, ADULT, 50, 4104],
  ['a penalty', { isPass: 0, code: 6 }, ADULT, 500, 4105],
])('answers a withdrawal of %s', (_who, answer, isAdult, amount, expected) => {
  const verdict = judge(answer, isAdult, amount);
  expect(typeof verdict === 'object' ? verdict.message : verdict).toBe(expected);
});
