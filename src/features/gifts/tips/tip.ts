import type { RecordOf } from '../../../data/records';

export type TipItem = RecordOf<'IPostTip'>;

/** Gifts to guarded characters have their own kind of points. */
export const ROLE_GUARDIAN = 5;

export interface Tip {
  price: number;
  /** The number of gifts. */
  count: number;
}

export function tipOf(item: TipItem, quantity: number): Tip {
  const { tipPay, tipNumber = 1 } = item;
  return { price: (tipPay?.money ?? 0) * quantity, count: tipNumber * quantity };
}

/** The names on the banner; if it is full, they end with "etc.". */
export function receivers(users: readonly { nickname?: string }[] = []): { names: string[]; isMore: boolean } {
  const names = users.flatMap(({ nickname }) => nickname || []).slice(0, 2);
  return { names, isMore: names.length === 2 };
}
