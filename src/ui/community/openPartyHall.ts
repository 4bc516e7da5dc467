import { G, ke } from '../../framework';
import type { Params } from '../screen';

/** Opens the list of voice rooms: a tab or, in builds without it, a page. */
export function openPartyHall(param: Params = {}): void {
  ke.send('SHOW_PARTIES');
  G.moduleMgr.navigate(G.isZirvol ? 'PartyIndex' : 'party', { param });
}
