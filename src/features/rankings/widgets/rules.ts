import { ke } from '../../../framework';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import type { ShownUser } from '../../../ui';
import type { PartyOper } from '../party/lists';

/** The number of users on the podium. */
export const PODIUM = 3;

const FROM_A_ROOM = 3;

/** If the ranking was opened from a room, avatars don't lead to another room. */
export const getAccountHeadEnable = (user?: ShownUser, oper?: PartyOper): boolean =>
  !!user?.voiceRoomBehave?.roomId && oper?.data.from_Index === FROM_A_ROOM;

export interface Place extends Partial<NonNullable<RankingItemCtrl['data']>> {
  /** 1 for the first. */
  sort?: number;
}
/** The top three in the order of a podium: second, first, third. An empty place is an empty record. */
export function resolveTopThreeData(rows: readonly object[]): [Place, Place, Place] {
  const place = (sort: number): Place => {
    const row = rows[sort - 1];
    return row ? { ...(row instanceof ke.Emitter ? row.data : row), sort } : sort === 2 && rows.length ? { sort } : {};
  };
  return [place(2), place(1), place(3)];
}

/** The text for a position, which may be beyond the last one in the list. */
export function rankText(rank: number, last: number): string {
  if (rank > last) return `${last}+`;
  return rank > 0 ? String(rank) : '—';
}
