import { G } from '../../framework';
import type { Params } from '../screen';

/** Where the voice rooms are: a tab of its own or, in builds without one, a page. */
export const openPartyHall = (param: Params = {}): void =>
  G.moduleMgr.navigate(G.isZirvol ? 'PartyIndex' : 'party', { param });
