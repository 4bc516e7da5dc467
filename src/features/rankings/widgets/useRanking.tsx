import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { RankingCtrl } from '../../../model/rankings/RankingMgr';
import { Failed, Waiting } from '../../../ui';

interface Query {
  type: number;
  /** Circles have lists of their own. */
  circleId?: Id;
}
interface State {
  /** The list that this is about. */
  type: number;
  phase: 'idle' | 'asked' | 'failed' | 'unknown';
  code?: ke.NetError['code'];
}
export interface Ranking extends State {
  list?: RankingCtrl;
  /** Whether the server has said who is there. */
  isKnown: boolean;
  load: () => void;
}

const isFresh = ({ type, circleId }: Query): boolean =>
  !!(circleId ? G.rankingMgr.getMbByTypeAndCircleId(type, circleId) : G.rankingMgr.getMbByType(type));

/** A ranking as it stands. It is asked for when it first shows, and again where its time is over; the last one stays. */
export function useRanking(query: Query, onLoaded?: () => void): Ranking {
  const { type } = query;
  const [last, setState] = useState<State>({ type, phase: 'idle' });
  const state: State = last.type === type ? last : { type, phase: 'idle' };
  const load = (): void => {
    // Whoever has turned to another list meanwhile waits for that one.
    const turn = (next: Omit<State, 'type'>) =>
      setState((now) => (now.type === type || next.phase === 'asked' ? { type, ...next } : now));
    turn({ phase: 'asked' });
    const show = () => {
      turn({ phase: isFresh(query) ? 'idle' : 'unknown' });
      onLoaded?.();
    };
    G.rankingMgr.sync({ ...query }, show, (error) => {
      ke.quietly(error);
      turn({ phase: 'failed', code: error.code });
    });
  };
  const isDue = state.phase === 'idle' && !isFresh(query);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a list whose time has come is asked for.
  useEffect(() => {
    if (isDue) load();
  }, [isDue, type]);
  const list = G.rankingMgr.getLast(query);
  return { ...state, list, isKnown: !!list || state.phase === 'unknown', load };
}

/** On a step where nobody stands, or nobody knows yet who does. */
export const vacant = (isKnown = true): string => (isKnown ? G.LANG.leave_a_seat_vacant : '—');

/** Below a podium without rows: whether nobody is there, or nobody knows yet. */
export function Unranked({ ranking, children }: { ranking: Ranking; children: ReactNode }): ReactNode {
  const { isKnown, phase, code, load } = ranking;
  if (isKnown) return children;
  return phase === 'failed' ? <Failed code={code} retry={load} /> : <Waiting />;
}
