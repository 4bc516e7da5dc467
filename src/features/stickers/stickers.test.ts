import { expect, test } from 'vitest';
import { UI_MANIFEST } from '../../data/generated/pictures';
import { StickerManagerColumn, StickerManagerSmall } from './managers';
import { StickerEventManager, splitStickers } from './text';

const ccut = { Resources: 'ccut', attr: { Type: '0' } };

test.each([
  ['hi[ccut]', [{ Content: 'hi' }, ccut]],
  ['[ccut][ccut]', [ccut, ccut]],
  ['[ccut/]', [ccut]],
  ['[word/]', [{ Content: '[word]' }]],
  ['[CCUT]', [{ Content: '[CCUT]' }]],
  ['[[ccut]]', [{ Content: '[' }, ccut, { Content: ']' }]],
  ['[a b] []', [{ Content: '[a b] []' }]],
  ['', [{ Content: '' }]],
  [undefined, [{ Content: '' }]],
])('reads the stickers of %j', (text, items) => {
  expect(splitStickers(text)).toEqual(items);
});

test('draws the stickers of any text that the app can send, and keeps the rest of a flood as words', () => {
  expect(splitStickers('a[ccut]'.repeat(285))).toHaveLength(570);
  const flood = splitStickers('[ccut]'.repeat(37_000));
  expect(flood.length).toBeLessThan(1000);
  expect(flood.at(-1)).toEqual({ Content: '[ccut]'.repeat(37_001 - flood.length) });
});

test('inserts and deletes at the cursor', () => {
  const edit = StickerEventManager.getInstance();
  expect(edit.insertSmallPicker('ab', '[ccut]', 1)).toBe('a[ccut]b');
  expect(edit.insertSmallPicker('@', 'Luna ', 0)).toBe('@Luna ');
  expect(edit.insertSmallPicker(undefined, '[ccut]', 0)).toBe('[ccut]');
  for (const [text, cursor, rest] of [
    ['ab[ccut]', 8, 'ab'],
    ['ab[ccut]', 7, 'ab[ccu]'],
    ['ab[word]', 8, 'ab[word'],
    ['[ccut]x', 7, '[ccut]'],
    ['hi 😀!', 5, 'hi !'],
    ['hi 👩‍🚀', 8, 'hi '],
    ['ab', 0, 'ab'],
  ] as const)
    expect(edit.deleteSticker(text, cursor)).toBe(rest);
});

test('has a picture and a page for every sticker', () => {
  const small = StickerManagerSmall.getInstance();
  const big = StickerManagerColumn.getInstance();
  const stickers = [...small.getAllStickers(), ...big.getAllStickersColumn().flat()];
  const missing = stickers.filter(({ resource, uri }) => !uri && !(`${resource}.gif` in UI_MANIFEST.ui));
  expect(missing).toEqual([]);
  expect([small.getAllSmallStickersName().length, small.getCagegoryPageCount()]).toEqual([98, 4]);
  expect([0, 3, 9].map((page) => big.getCategoryOrderByIndex(page))).toEqual([0, 3, 0]);
  expect([big.getIndexByCategory('DogGIF'), big.getIndexByCategory('none')]).toEqual([2, 0]);
});
