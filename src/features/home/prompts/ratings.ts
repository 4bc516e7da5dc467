import { G, ke } from '../../../framework';

const VERSIONS = 'EVALUATE_VERSION';
const MAY_ASK = 'EVALUATE';
/** After this many new versions, the user may be asked for a rating again. */
const PATIENCE = 3;

type Seen = Record<string, string[]>;

/** Remembers the app versions that the user has seen, to decide when to ask for a rating. */
export async function countRatingVersions(): Promise<void> {
  const id = String(G.accCtrl.data.accountId);
  const version = String(ke.PROJ.rnVersion);
  const keep = (seen: Seen) => G.LocalStorage.setItem(VERSIONS, JSON.stringify(seen));
  const mayAsk = () => G.LocalStorage.setItem(MAY_ASK, '1');

  const stored = await G.LocalStorage.getItem(VERSIONS);
  if (!stored) {
    await mayAsk();
    return keep({ [id]: [version] });
  }
  const seen = JSON.parse(stored) as Seen;
  const own = seen[id];
  if (!own) return;
  const versions = [...new Set([...own, version])];
  const isDue = versions.length > PATIENCE;
  if (isDue) await mayAsk();
  await keep({ ...seen, [id]: isDue ? [] : versions });
}
