import { RANKING } from '../../../data/config/rankings';
import type { G } from '../../../framework';
import { steadyOrder } from '../../../ui/lists/steadyOrder';

export interface Row {
  accountId: number | string;
  rank: number;
  value: number;
  /** 0 the owner, 1 on a seat, 2 listening. */
  role?: number;
  /** Since the list was opened. */
  hasLeft?: boolean;
}

const idOf = ({ accountId }: Row) => accountId;
/** In a lively party a press would otherwise open somebody else's card. */
function inPlaces(rows: readonly Row[], before: readonly Row[]): Row[] {
  const left = before.map(({ role: _gone, ...row }) => ({ ...row, hasLeft: true }));
  const rowFor = new Map([...left, ...rows].map((row) => [String(row.accountId), row]));
  return steadyOrder(before.map(idOf), rows.map(idOf)).flatMap((id) => rowFor.get(String(id)) ?? []);
}

/** Each user once, at their best position. Unchanged rows stay the same objects, so that they aren't drawn again. */
export function rowsOf(rankings: typeof G.rankingMgr, type: number, before: readonly Row[] = []): Row[] {
  const drawn = new Map(before.map((row) => [JSON.stringify(row), row]));
  const rows = (rankings.getMbByType(type)?.getItemCtrlList() ?? []).map(
    ({ data: { accountId = '', index: rank = 0, value = 0, ext } }) => ({
      accountId,
      // Only the givers show it, and it changes for everybody behind a newcomer.
      rank: type === RANKING.contributors ? rank : 0,
      value: Number(value),
      role: ext?.roleType,
    }),
  );
  const seen = new Set<string>();
  const listed = rows.filter(({ accountId }) => {
    const isNew = accountId !== '' && !seen.has(String(accountId));
    seen.add(String(accountId));
    return isNew;
  });
  const shown = type === RANKING.online ? inPlaces(listed, before) : listed;
  return shown.map((row) => drawn.get(JSON.stringify(row)) ?? row);
}
