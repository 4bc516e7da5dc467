import { expect, it } from 'vitest';
import { cutAtMentions } from './mentions';

const leo = { accountId: 2, nickname: 'Leo' };
const ali = { accountId: 4, nickname: 'علي' };
const leona = { accountId: 3, nickname: 'Leona' };

it.each([
  ['nobody', 'just words', [], ['just words']],
  ['one of two places', '@Leo and @Leo', [leo], ['[@Leo]', ' and @Leo']],
  ['both places', '@Leo and @Leo', [leo, leo], ['[@Leo]', ' and ', '[@Leo]']],
  ['a name that begins like another', 'hi @Leona, @Leo!', [leona, leo], ['hi ', '[@Leona]', ', ', '[@Leo]', '!']],
  ['a name from the right, which leaves the text as it is', '@علي 你好', [ali], ['[\u2068@علي\u2069]', ' 你好']],
  ['somebody who is not there', 'hi @Tom', [leo], ['hi @Tom']],
])('finds %s', (_case, text, mentions, pieces) => {
  expect(cutAtMentions(text, mentions).map((piece) => (piece.mention ? `[${piece.text}]` : piece.text))).toEqual(
    pieces,
  );
});
