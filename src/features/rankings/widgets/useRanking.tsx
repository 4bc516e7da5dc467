import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { useHear } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import type { RankingCtrl } from '../../../model/rankings/RankingMgr';
import { Failed, leaveToPage, SkeletonRows } from '../../../ui';
import { useReturn } from '../../../ui/pages/useReturn';

interface Query {
  type: number;
  /** For the rankings of a circle. */
  circleId?: Id;
}
interface State {
  /** The number of the list. */
  type: number;
  phase: 'idle' | 'asked' | 'failed' | 'unknown';
  code?: number | string;
}
export interface Ranking extends State {
  list?: RankingCtrl;
  /** Whether the list has been loaded. */
  isKnown: boolean;
  load: () => void;
}

const isFresh = ({ type, circleId }: Query): boolean =>
  !!(circleId ? G.rankingMgr.getMbByTypeAndCircleId(type, circleId) : G.rankingMgr.getMbByType(type));

/**
 * Loads a ranking when it first shows, and again when it has expired, on a return and in a new day; the old list stays
 * visible meanwhile.
 */
export function useRanking(query: Query, onLoaded?: () => void): Ranking {
  const { type } = query;
  const [last, setState] = useState<State>({ type, phase: 'idle' });
  const state: State = last.type === type ? last : { type, phase: 'idle' };
  const load = (): void => {
    // If the user has switched to another list, the answer is ignored.
    const turn = (next: Omit<State, 'type'>) =>
      setState((now) => (now.type === type || next.phase === 'asked' ? { type, ...next } : now));
    turn({ phase: 'asked' });
    const show = () => {
      turn({ phase: isFresh(query) ? 'idle' : 'unknown' });
      onLoaded?.();
    };
    G.rankingMgr.sync({ ...query }, show, (error) => turn({ phase: 'failed', code: leaveToPage(error) }));
  };
  const isDue = state.phase === 'idle' && !isFresh(query);
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads only when the list is due.
  useEffect(() => {
    if (isDue) load();
  }, [isDue, type]);
  useReturn(load);
  useHear({ DAY_BEGAN: load });
  const list = G.rankingMgr.getLast(query);
  return { ...state, list, isKnown: !!list || state.phase === 'unknown', load };
}

/** The text for an empty place on the podium, or for one that is still unknown. */
export const vacant = (isKnown = true): string => (isKnown ? G.LANG.leave_a_seat_vacant : '—');

/** Shown below a podium without further rows: nobody is listed, or the list has not been loaded. */
export function Unranked({ ranking, children }: { ranking: Ranking; children: ReactNode }): ReactNode {
  const { isKnown, phase, code, load } = ranking;
  if (isKnown) return children;
  return phase === 'failed' ? <Failed code={code} retry={load} /> : <SkeletonRows />;
}
