import type { ConfigName, ConfigRow, ConfigValues, RecordOf } from '../data';
import { ke } from '../framework';

export type Amount = readonly [item: number, count: number];
type Amounts = readonly Amount[] | undefined;
type Reward = RecordOf<'IReward'>;

export const rowOf = <Name extends ConfigName>(table: Name, id?: number | string | null): ConfigRow<Name> | undefined =>
  ke.D.get<ConfigRow<Name>>(table, id);

const WHOLE = -1;
/** What a table says as a whole. */
export const valuesOf = <Name extends ConfigName>(table: Name): Partial<ConfigValues<Name>> =>
  ke.D.get<ConfigValues<Name>>(table, WHOLE) ?? {};

/** The amounts with the names of their items; items that the table lacks are left out. */
export const rewardsOf = (amounts: Amounts, times = 1): Reward[] =>
  (amounts ?? []).flatMap(([item, count]) => {
    const row = rowOf('c_item', item);
    return row ? [{ id: row.id, name: row.name, count: count * times }] : [];
  });

/** How much of one item there is; the last entry counts. */
export const countOf = (amounts: Amounts, item: number): number =>
  rewardsOf(amounts).findLast(({ id }) => id === item)?.count ?? 0;

/** The one amount of a list that holds a single kind of thing. */
export const onlyCount = (amounts: Amounts, times = 1): number => rewardsOf(amounts, times).at(-1)?.count ?? 0;

/** The price in one money. */
export function priceOf(amounts: Amounts, times = 1): RecordOf<'ITipPay'> {
  const price = rewardsOf(amounts, times).at(-1);
  return price ? { id: price.id, type: Number(price.id), name: price.name, money: price.count } : {};
}
