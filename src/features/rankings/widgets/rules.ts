import { ke } from '../../../framework';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import type { ShownUser } from '../../../ui';
import type { PartyOper } from '../party/lists';

/** The first stand above the rows of a list. */
export const PODIUM = 3;

const FROM_A_ROOM = 3;

/** Whoever looks from inside a room isn't led into another one. */
export const getAccountHeadEnable = (user?: ShownUser, oper?: PartyOper): boolean =>
  !!user?.voiceRoomBehave?.roomId && oper?.data.from_Index === FROM_A_ROOM;

export interface Place extends Partial<NonNullable<RankingItemCtrl['data']>> {
  /** 1 for the first. */
  sort?: number;
}
/** The best three as they stand on a podium: second, first, third. Whoever is missing leaves an empty record. */
export function resolveTopThreeData(rows: readonly object[]): [Place, Place, Place] {
  const place = (sort: number): Place => {
    const row = rows[sort - 1];
    return row ? { ...(row instanceof ke.Emitter ? row.data : row), sort } : sort === 2 && rows.length ? { sort } : {};
  };
  return [place(2), place(1), place(3)];
}

/** A place beyond the last that is shown. */
export function rankText(rank: number, last: number): string {
  if (rank > last) return `${last}+`;
  return rank > 0 ? String(rank) : '—';
}
