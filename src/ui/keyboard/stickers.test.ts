import { expect, test } from 'vitest';
import { withoutLast, withSticker } from './stickers';

test('the delete key takes a sticker or a sign at a time', () => {
  const after = {
    'abc[ccut]': 'abc',
    abc: 'ab',
    '[ccut]x': '[ccut]',
    '[ccut][dmad]': '[ccut]',
    'hi 😀': 'hi ',
    '': '',
  };
  for (const [text, rest] of Object.entries(after)) expect(withoutLast(text)).toBe(rest);
});

test('a small sticker joins the text, a big one replaces it', () => {
  const sticker = { name: '[ccut]', category: 'small', resource: '' };
  expect(withSticker(null, sticker)).toBe('[ccut]');
  expect(withSticker('so', sticker)).toBe('so[ccut]');
  expect(withSticker('so', { ...sticker, category: 'big' })).toBe('');
});
