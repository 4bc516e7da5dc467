import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';

/** Whether the community has closed its parties for this user; tells them so. */
export function partiesAreClosed(isSilent?: boolean): boolean {
  const isClosed = G.dataInfoCtrl.data.isDisableRoom === 1;
  if (isClosed && !isSilent) ke.MSG.show(CFG_ID.c_msgCode.PARTY_CLOSED);
  return isClosed;
}
