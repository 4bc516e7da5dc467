import { G, ke } from '../../framework';

type Query = Parameters<typeof G.rankingMgr.sync>[0];

/** Pages of a ranking open with their list, or not at all. */
export const withRanking = (query: Query, open: () => void): void =>
  ke.waitToSee<void>((onOk, onError) => G.rankingMgr.sync(query, onOk, onError), open);
