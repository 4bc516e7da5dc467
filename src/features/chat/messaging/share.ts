import type { MessageKind } from '../../../data/config/messageKinds';
import { G, ke } from '../../../framework';
import { HIDDEN_FROM, MediaAuditRes, SendStatus, Sensitive } from '../../../model/social/chatKinds';
import { isShielded } from '../../../model/social/shields';
import { conversationWith } from '../conversations/lookup';
import { moderate } from './moderation';
import { tryToWrite } from './withOpenRoom';

/** Content that is shared with a friend: a text, or a card as JSON text. */
export interface Share {
  messageContent: string;
  messageType: MessageKind;
}

/**
 * The messages whose sending has failed, by conversation and content. The friend may have received one of them: when the
 * user tries again, it keeps its id, so that nobody gets it twice.
 */
const failed = new Map<string, string>();

/** Sends the content, or tells the user why that isn't allowed. */
async function share(given: Share, peerUid: string, content: string, needAudit: boolean): Promise<boolean> {
  const room = conversationWith(peerUid);
  const [peer] = await G.APIClient.getUsersInfo([peerUid], false);
  if (!room || peer?.accountId === undefined) throw new Error('nobody to share with');
  const rec = { uid: peerUid, accountId: peer.accountId };
  const { shieldStatus } = await G.APIClient.getShieldInfo(peer.accountId);
  if (isShielded(shieldStatus)) {
    ke.MSG.show(G.LANG.chat_shield);
    await tryToWrite(room, {
      rec,
      msgType: 'SYSTEM_Msg',
      msgValue: G.LANG.shield_cant_send_msg_tips,
      sendStatus: SendStatus.Rejceted,
      sensitive: Sensitive.Rejceted,
      prohibit: HIDDEN_FROM.receiver,
    });
    return false;
  }
  const { messageType: kind, messageContent: msgValue } = given;
  const friend = { ...peer, followed: peer.followStatus };
  const smRes = needAudit ? await moderate({ kind, content, peer: friend, peerUid }) : MediaAuditRes.Passed;
  const isWithheld = smRes === MediaAuditRes.Rejceted || smRes === MediaAuditRes.ChatLimited;
  const sensitive = isWithheld ? Sensitive.Rejceted : Sensitive.Passed;
  const attempt = JSON.stringify([room.roomId, kind, msgValue]);
  const earlierId = failed.get(attempt) ?? room.mgr?.$genMsgId(room.roomType, room.rid);
  if (earlierId) failed.set(attempt, earlierId);
  await tryToWrite(room, { rec, msgType: kind, msgValue, smRes, sendStatus: smRes, sensitive, earlierId });
  failed.delete(attempt);
  if (isWithheld) ke.MSG.show(G.LANG.post_shareType_state_fail);
  return !isWithheld;
}

/** Resolves with whether the friend has received it; only then should the caller report success. */
export async function sendShare(given: Share, peerUid: string, content: string, needAudit = false): Promise<boolean> {
  try {
    return await share(given, peerUid, content, needAudit);
  } catch (error) {
    ke.quietly(error);
    ke.MSG.show(G.LANG.post_shareType_state_fail);
    return false;
  }
}

/** Opens the page of a shared post. */
export const openSharedPost = (data: object): void => void G.moduleMgr.push('PostDetail', { param: { data } });
