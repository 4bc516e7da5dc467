import { expect, test } from 'vitest';
import { withoutLast, withSticker } from './stickers';

test('deletes one sticker or character at a time', () => {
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

test('inserts small stickers into the text, and replaces it by a large one', () => {
  const sticker = { name: '[ccut]', category: 'small', resource: '' };
  expect(withSticker(null, sticker)).toBe('[ccut]');
  expect(withSticker('so', sticker)).toBe('so[ccut]');
  expect(withSticker('so', { ...sticker, category: 'big' })).toBe('');
});
