import { beforeEach, expect, it } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { Writing } from './Writing';

const told: string[] = [];
ke.MSG.register(1, (msg) => ({ msg, show: () => void told.push(msg.msg), close() {} }));
beforeEach(() => {
  told.length = 0;
  fillG({
    LANG: { aite_you_maxUserCount: 'five', aite_you_repeat: 'twice' },
  });
});
const friend = (nickname: string) => ({ accountId: nickname.length, nickname });

it('suggests friends after an @, and replaces the typed text by the chosen name', () => {
  const writing = new Writing();
  writing.change('Hi @Le, look');
  writing.moveTo(6);
  expect(writing.data.query).toBe('Le');
  writing.mention(friend('Leo (1)'));
  expect([writing.text, writing.data.query, writing.caret]).toEqual(['Hi @Leo (1) , look', undefined, 12]);
  // The cursor moves back into the name, which must not open the suggestions.
  writing.moveTo(6);
  expect(writing.data.query).toBeUndefined();
  writing.change('Hi , look');
  expect(writing.mentions).toEqual([]);
});

it('inserts at the cursor also on phones that report its new position before the new text', () => {
  const writing = new Writing();
  writing.change('Hello world');
  writing.moveTo(6);
  writing.change('Hello, world');
  writing.insert('@');
  expect(writing.text).toBe('Hello,@ world');
  // Other phones and browsers report it later.
  writing.change('Hello, world');
  writing.moveTo(6);
  writing.insert('!');
  expect(writing.text).toBe('Hello,! world');
});

it.each([
  ['a blank', '@Le ', 4],
  ['a new line', '@\n', 2],
  ['the start of the text', '@Le', 0],
])('suggests nobody after %s', (_case, text, caret) => {
  const writing = new Writing();
  writing.change(text);
  writing.moveTo(caret);
  expect(writing.data.query).toBeUndefined();
});

it('suggests users whose names begin like that of a mentioned one, but nobody inside of a mention', () => {
  const writing = new Writing();
  writing.change('@');
  writing.mention(friend('Leo'));
  writing.change('@Leo @Le');
  expect(writing.data.query).toBe('Le');
  writing.change('@Leo @Leon');
  expect(writing.data.query).toBe('Leon');
  writing.moveTo(3);
  expect(writing.data.query).toBeUndefined();
});

it('forgets a removed name, though a longer one begins with it', () => {
  const writing = new Writing();
  for (const name of ['Leo', 'Leona']) writing.mention(friend(name));
  writing.change('@Leona ');
  expect(writing.mentions).toEqual([friend('Leona')]);
});

it('mentions each user once, and five at most', () => {
  const writing = new Writing();
  for (const name of ['A', 'B', 'B', 'C', 'D', 'E', 'F']) {
    writing.insert('@');
    writing.mention(friend(name));
  }
  expect(writing.mentions.map(({ nickname }) => nickname).join('')).toBe('ABCDE');
  expect(told).toEqual(['twice', 'five']);
});

it('limits the length of the text', () => {
  const writing = new Writing();
  writing.longest = 8;
  writing.change('1234567');
  writing.insert('[ccut]');
  expect(writing.text).toBe('1234567');
});

it('counts as the same after a lost answer, also after a restart, and as a new one once it was sent', async () => {
  fillG({ log: { info() {} } as never });
  const ids: string[] = [];
  const send = (writing: Writing, isLost = false) =>
    writing.send(async () => {
      ids.push(writing.onceId);
      if (isLost) throw new Error('lost');
    });
  const writing = new Writing();
  writing.change('Me too');
  expect(await send(writing, true)).toBe(false);
  const restored = new Writing();
  restored.kept = writing.kept;
  expect([await send(restored), restored.text, restored.kept]).toEqual([true, '', '']);
  restored.change('Me too');
  await send(restored);
  const [lost, again, onPurpose] = ids;
  expect([again === lost, onPurpose === again]).toEqual([true, false]);
});
