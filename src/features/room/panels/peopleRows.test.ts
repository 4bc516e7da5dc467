import { expect, it } from 'vitest';
import { RANKING } from '../../../data/config/rankings';
import { type Row, rowsOf } from './peopleRows';

it('nobody who is here changes places in the open list, and newcomers come last', () => {
  const renewed = (names: readonly string[], before?: readonly Row[]) => {
    const list = names.map((accountId) => ({ data: { accountId } }));
    return rowsOf({ getMbByType: () => ({ getItemCtrlList: () => list }) } as never, RANKING.online, before);
  };
  const shown = (rows: readonly Row[]) =>
    rows.map(({ accountId, hasLeft }) => (hasLeft ? `(${accountId})` : accountId));
  const open = renewed(['Ann', 'Ben', 'Cleo']);
  const later = renewed(['Dan', 'Ann', 'Cleo'], open);
  expect(shown(later)).toEqual(['Ann', '(Ben)', 'Cleo', 'Dan']);
  expect(shown(renewed(['Ben', 'Cleo'], later))).toEqual(['(Ann)', 'Ben', 'Cleo', '(Dan)']);
});
