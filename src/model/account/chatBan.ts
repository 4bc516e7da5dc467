import { G, ke } from '../../framework';

const NO_PRIVATE_CHAT = '2';

/** Whether the user may not write to people now; who may not is told until when. */
export function isChatBanned(): boolean {
  const { banType, banEndTimeStamp } = G.accCtrl.data;
  const end = Number(banEndTimeStamp);
  if (!String(banType ?? '').includes(NO_PRIVATE_CHAT) || ke.DATE.now() > end) return false;
  // The Swedish way to write a time is also ours: 2026-12-24 18:00:00.
  const releasetime_5 = new Date(end).toLocaleString('sv-SE');
  ke.MSG.show(G.CFG_ID.c_msgCode.CHAT_PERMISSION_CLOSED_NOTICE, { releasetime_5 });
  return true;
}
