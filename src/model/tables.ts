import type { ConfigName, ConfigRow, ConfigValues, RecordOf } from '../data';
import { ke } from '../framework';
import { isSame } from './ids';

export type Amount = readonly [item: number, count: number];
type Amounts = readonly Amount[] | undefined;
type Reward = RecordOf<'IReward'>;

export const rowOf = <Name extends ConfigName>(table: Name, id?: number | string | null): ConfigRow<Name> | undefined =>
  ke.D.get<ConfigRow<Name>>(table, id);

const WHOLE = -1;
/** Values that belong to the table as a whole. */
export const valuesOf = <Name extends ConfigName>(table: Name): Partial<ConfigValues<Name>> =>
  ke.D.get<ConfigValues<Name>>(table, WHOLE) ?? {};

/** The amounts with the names of their items; items that are missing in the table are left out. */
export const rewardsOf = (amounts: Amounts, times = 1): Reward[] =>
  (amounts ?? []).flatMap(([item, count]) => {
    const row = rowOf('c_item', item);
    return row ? [{ id: row.id, name: row.name, count: count * times }] : [];
  });

/** The amount of one item; the last entry counts. */
export const countOf = (amounts: Amounts, item: number): number =>
  rewardsOf(amounts).findLast(({ id }) => isSame(id, item))?.count ?? 0;

/** The amount in a list that has only one kind of item. */
export const onlyCount = (amounts: Amounts, times = 1): number => rewardsOf(amounts, times).at(-1)?.count ?? 0;

/** The price, in a single currency. */
export function priceOf(amounts: Amounts, times = 1): RecordOf<'ITipPay'> {
  const price = rewardsOf(amounts, times).at(-1);
  return price ? { id: price.id, type: Number(price.id), name: price.name, money: price.count } : {};
}
