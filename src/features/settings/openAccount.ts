import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';

/** Opens the page about the account's safety, unless the account is restricted. */
export function openAccount(): void {
  if (G.accCtrl.data.greyUser) ke.MSG.show(CFG_ID.c_msgCode.GRAY_LIST);
  else G.moduleMgr.push('Account');
}
