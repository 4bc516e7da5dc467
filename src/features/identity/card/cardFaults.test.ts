import { expect, it } from 'vitest';
import { faultOf } from './cardFaults';

const NUMBER = '11010119900307123x';
it.each([
  ['no name', '', NUMBER, 'fill_in_name'],
  ['a blank in the name', '王 小明', NUMBER, 'Incorrect_name_format'],
  ['a cleared number', '阿依·努尔', null, 'enter_identity_number_1'],
  ['a number deleted letter by letter', '王小明', '', 'input_error_identity_number'],
  ['a letter within the number', '王小明', '1101011990030X1234', 'identity_number_limit'],
  ['nothing', '阿依·努尔', NUMBER, undefined],
])('rejects an identity card: %s', (_fault, name, number, text) => expect(faultOf(name, number)).toBe(text));
