import { G, type ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import { IMChatType } from '../../../model/social/chatKinds';
import { isWritten } from '../vocabulary/isWritten';
import type { PrivateMessage } from './packHooks';

const KEY = 'INTIMACY_LAST_IM_MESSAGE_INDEX';
const CHAT_TASK = 10002;

/** The index up to which messages have counted for the daily task of two friends, by conversation. */
let counted: Record<string, number | undefined> = {};

export async function restoreLastImIndex(): Promise<void> {
  counted = {};
  try {
    counted = JSON.parse((await G.LocalStorage.getItem(KEY)) ?? '{}') ?? {};
  } catch {
    G.log.info('The number of counted messages could not be read');
  }
}

/** Messages to a friend count for the daily task until it is completed. */
export function countForIntimacy({ idx, roomId, roomType }: ke.IM.Pack, message: PrivateMessage): void {
  if (!roomId || (idx !== undefined && idx < (counted[roomId] ?? -1))) return;
  counted[roomId] = idx;
  void G.LocalStorage.setItem(KEY, JSON.stringify(counted));

  const { ext, contents: [content] = [], footer } = message;
  const peer = ext?.recAccountId;
  const { id: own } = G.accCtrl.data;
  if (Number(roomType) !== IMChatType.Private || !peer || isSame(peer, own)) return;
  if (!isWritten(content, footer?.SendStatus)) return;
  const task = G.getIntimacyTaskFromCache(peer).find(({ id }) => Number(id) === CHAT_TASK);
  if (task && Number(task.actNumber) >= Number(task.maxNumber)) return;
  const { intimacyType } = G.getIntimacyRelationInfoFromCache(peer);
  const record = { otherAccountId: peer, accountId: Number(own), isInIntimacy: intimacyType ? 1 : 0 };
  G.intimacyTaskCtrl.sendMsgData(record);
}
