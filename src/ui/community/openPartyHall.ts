import { G } from '../../framework';
import type { Params } from '../screen';

/** Opens the list of voice rooms: a tab or, in builds without it, a page. */
export const openPartyHall = (param: Params = {}): void =>
  G.moduleMgr.navigate(G.isZirvol ? 'PartyIndex' : 'party', { param });
