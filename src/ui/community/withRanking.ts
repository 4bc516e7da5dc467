import { G, ke } from '../../framework';

type Query = Parameters<typeof G.rankingMgr.sync>[0];

/** Loads a ranking's list before its page opens; if that fails, the page stays closed. */
export const withRanking = (query: Query, open: () => void): void =>
  ke.waitToSee<void>((onOk, onError) => G.rankingMgr.sync(query, onOk, onError), open);
