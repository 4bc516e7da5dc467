import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';

type Star = Pick<RecordOf<'IStarrySky'>, 'id' | 'content' | 'createAccountId' | 'uid' | 'sex' | 'lang'>;

const place = (): string => `caught_star_${G.accCtrl.data.accountId}`;

/** Stores the star that was caught last until it is answered or thrown back, also while the app is closed. */
export function keepStar(): void {
  const { id, content, createAccountId, uid, sex, lang } = G.starrySkyCtrl.data;
  const star: Star = { id, content, createAccountId, uid, sex, lang };
  void G.LocalStorage.setItem(place(), JSON.stringify(star));
}
export const forgetStar = (): void => void G.LocalStorage.removeItem(place());

/** Takes the stored star over into the record; resolves with whether there is one. */
export async function findKeptStar(): Promise<boolean> {
  const star = ke.recordFromJson<Star>(await G.LocalStorage.getItem(place()));
  if (star.id === undefined) return false;
  G.starrySkyCtrl.setData(star);
  return true;
}
