import { G, ke } from '../../framework';

const OLD_ENOUGH_DAYS = 3;
const PAUSE_MS = 500;

/** Somebody who has just been given something, and knows the app by now, may be asked what they think of it. */
export async function inviteRating(actio_type: string): Promise<void> {
  if (!(Number(G.accCtrl.data.days) > OLD_ENOUGH_DAYS)) return;
  const state = await G.LocalStorage.getItem('EVALUATE');
  if (state && state !== '1') return;
  ke.setTimeout(() => {
    G.modal.show('evaluate');
    G.biCommunity.event('score_invite', { actio_type });
  }, PAUSE_MS);
}
