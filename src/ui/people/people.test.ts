import { expect, it } from 'vitest';
import { chosenBadges, formatHeadDistance } from './rules';

it.each([
  [99, '<100m'],
  [999, '999m'],
  [1000, '1km'],
  [1234, '1.3km'],
  [2001, '2.1km'],
  [1_315_500, '1,316km'],
])('%i m away reads %s', (metres, text) => {
  expect(formatHeadDistance(metres)).toBe(text);
});

it('shows two badges at most: levels in games first, then items', () => {
  const [second, first, best] = [
    { groupId: 2, vipLevel: 3, name: '翠湖宫宴2' },
    { groupId: 16, vipLevel: 3 },
    { groupId: 12, vipLevel: 5 },
  ];
  const items = [{ configDataId: 1 }, { configDataId: 2 }];
  expect(chosenBadges([second, first, best], items)).toEqual({ vips: [best, first], items: [] });
  expect(chosenBadges([second], items)).toEqual({ vips: [second], items: items.slice(0, 1) });
  expect(chosenBadges([], items).items).toEqual(items);
});
