import { expect, test } from 'vitest';
import { fillG } from '../../framework/testing';
import { History } from './History';

test('lists previous searches once each, the latest first', async () => {
  const stored: Record<string, string> = {};
  const getItem = async (key: string) => stored[key] ?? null;
  const setItem = async (key: string, text: string) => {
    stored[key] = text;
  };
  fillG({ accCtrl: { data: { accountId: 7 } }, LocalStorage: { getItem, setItem } });
  const history = new History(false);
  for (const word of ['cats', 'well-known', '100%2D', ' cats ', '  ']) history.add(word);

  const later = new History(false);
  await later.load();
  expect(later.words).toEqual(['cats', '100%2D', 'well-known']);
  const inCircles = new History(true);
  await inCircles.load();
  expect(inCircles.words).toEqual([]);
});
