import { inFigures } from '../../data/locale/times';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';

const NO_PRIVATE_CHAT = '2';

/** Tells the user until when they may not send messages. */
export function showChatBan(): void {
  const { banEndTimeStamp } = G.accCtrl.data;
  ke.MSG.show(CFG_ID.c_msgCode.CHAT_PERMISSION_CLOSED_NOTICE, { releasetime_5: inFigures(banEndTimeStamp) });
}

/** Whether the user may not send messages at the moment; by default also tells them until when. */
export function isChatBanned(isTold = true): boolean {
  const { banType, banEndTimeStamp } = G.accCtrl.data;
  if (!String(banType ?? '').includes(NO_PRIVATE_CHAT) || ke.DATE.now() > Number(banEndTimeStamp)) return false;
  if (isTold) showChatBan();
  return true;
}
