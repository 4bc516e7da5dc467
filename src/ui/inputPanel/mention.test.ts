import { expect, it } from 'vitest';
import { replaceUserNameWithId, withoutBrokenMention } from './mention';

const BOB = { nickname: 'Bob', accountId: 123 };
const TEXT = 'hi @Bob hello';

it('sends the id of each mentioned user once', () => {
  expect(replaceUserNameWithId(`${TEXT} @Bob `, BOB)).toBe('hi @123 hello @Bob ');
  expect(replaceUserNameWithId('hi @Bobby', BOB)).toBe('hi @Bobby');
  expect(replaceUserNameWithId(TEXT, undefined)).toBe(TEXT);
});

const at = (place: number) => ({ start: place, end: place });
it.each([
  ['inside the name takes the whole mention', 'hi @Bb hello', at(6), 'hi hello'],
  ['over a part of it and the word before', 'b hello', { start: 0, end: 6 }, 'hello'],
  ['by typing over a part of it', 'hi xb hello', { start: 3, end: 6 }, 'hi xhello'],
  ['before it leaves it', 'hi@Bob hello', at(3), undefined],
  ['of the blank behind it leaves the rest', 'hi @Bobhello', at(8), undefined],
  ['after it leaves it', 'hi @Bob hell', at(13), undefined],
  ['that is none leaves it', 'hi @Boob hello', at(6), undefined],
])('a deletion %s', (_case, after, selection, left) => {
  expect(withoutBrokenMention(TEXT, after, selection, BOB)).toBe(left);
});
