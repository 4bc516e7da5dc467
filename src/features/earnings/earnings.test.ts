import { expect, it } from 'vitest';
import { fillG } from '../../framework/testing';
import { maskPayoutAccount } from './account';
import { checkNameIsFormat } from './gates/rules';
import { faultOf } from './identity/cardFaults';
import { judge } from './withdrawal/judge';

it.each([
  ['13800138000', '138****8000'],
  ['sunflower1234@home.example', 'sunflower****@home.example'],
  ['mia_42@home.example', 'mia_**@home.example'],
  ['sunshine@home.example', 'sunshine@home.example'],
  ['mia@138001380001.example', 'mia@138001380001.example'],
  [undefined, ''],
])('shows the payout account %s as "%s"', (account, shown) => expect(maskPayoutAccount(account)).toBe(shown));

const NUMBER = '11010119900307123x';
it.each([
  ['no name', '', NUMBER, 'fill_in_name'],
  ['a blank in the name', '王 小明', NUMBER, 'Incorrect_name_format'],
  ['a cleared number', '阿依·努尔', null, 'enter_identity_number_1'],
  ['a number deleted letter by letter', '王小明', '', 'input_error_identity_number'],
  ['a letter within the number', '王小明', '1101011990030X1234', 'identity_number_limit'],
  ['nothing', '阿依·努尔', NUMBER, undefined],
])('rejects an identity card: %s', (_fault, name, number, text) => {
  fillG({ checkNameIsFormat });
  expect(faultOf(name, number)).toBe(text);
});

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
