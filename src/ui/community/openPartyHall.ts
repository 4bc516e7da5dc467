import { G, ke } from '../../framework';
import type { Params } from '../screen';

/** Opens the list of voice rooms: a tab or, in builds without it, a page. */
export function openPartyHall(param: Params = {}): void {
  if (!ke.mayOpen('parties')) return;
  ke.send('SHOW_PARTIES');
  G.moduleMgr.navigate(G.isZirvol ? 'PartyIndex' : 'party', { param });
}

/** Enters the user's own party with these options, or opens the list of parties if there is none. */
export async function openOwnParty(options?: object, param?: Params): Promise<void> {
  const asked = G.APIClient.getUserRoomInfo({ accountIds: [G.accCtrl.data.id] });
  const [own] = (await ke.whileWanted(asked).catch(ke.quietly)) ?? [];
  if (own?.roomId) G.enterParty(own.roomId, options);
  else openPartyHall(param);
}
