import type { Letter } from '../../../data/requests/letters';
import { G, ke } from '../../../framework';
import { isOwnUid } from '../../../model/account/own';
import { reconnectAfterClose, reconnectChat } from '../../../model/rest/reconnect';
import { ChatSource, IMChatType } from '../../../model/social/chatKinds';
import { type Content, recordIn } from '../vocabulary/summary';
import { countForIntimacy } from './intimacyCounter';
import { findLostNews } from './lostNews';
import { sendUnsent } from './unsent';

export interface PrivateMessage {
  contents?: Content[];
  ext?: Letter['ext'];
  footer?: { SendStatus?: number; SendAccountId?: string | number; prohibit?: number };
}

const PARTY = IMChatType.Group;
const TALKS: readonly number[] = [IMChatType.Private, IMChatType.Hide];
const LISTED = 1;

/** The data in a room's notices, which the server sends as JSON text. */
function dataIn(value: unknown): Record<string, unknown> | undefined {
  try {
    return recordIn(value).data as Record<string, unknown> | undefined;
  } catch {
    return undefined;
  }
}

function announceRoomChange({ type, value }: Content): void {
  if (type === 'MANAGE_UPDATE_ROOM_MUSIC') {
    ke.send('EMIT_PARTY_MUSIC_SWITCH', { isBanMusic: dataIn(value)?.isBanMusic });
  } else if (type === 'CHANGE_ROOM_TYPE') {
    ke.send('UPDATA_ROOM_GAMETYPE', JSON.stringify(dataIn(value)));
  }
}

/** Changes to an older message don't count as new: the user may have removed the conversation since. */
function isNews({ idx = 0, roomId }: ke.IM.Pack): boolean {
  const room = G.imMgr?.getCtrlByRoomId(roomId ?? '');
  return !!room?.data.redCount || idx > (room?.highestIndex ?? 0);
}
/** A first message, including one from the server, adds the conversation to the list on the server too. */
function listPeer(pack: ke.IM.Pack, ext: Letter['ext']): void {
  const isOwn = isOwnUid(ext.sid);
  if (!isOwn && ext.chatSource === ChatSource.ExpandeSender) ext.chatSource = ChatSource.ExpandeRec;
  if (isNews(pack)) G.chatListMgr?.updateServeChatlist(LISTED, ext);
}

function takePack(pack: ke.IM.Pack): void {
  const message = (pack.data ?? {}) as PrivateMessage;
  const { contents = [], ext } = message;
  contents.forEach(announceRoomChange);
  const type = Number(pack.roomType);
  if (type === PARTY && contents.length) {
    ke.send('PARTYMESSAGE_NOTI', { contents, timestamp: pack.sms, sid: null, id: pack.id });
  }
  if (!TALKS.includes(type)) return;
  G.chatListMgr?.notifyUpdate();
  countForIntimacy(pack, message);
  if (ext) listPeer(pack, ext);
}

/** Connects the messages of a new login with the rest of the app. */
export function registerPackHooks(): void {
  const client = G.imMgr;
  if (!client) return;
  const tell = (state: 'CONNECTED' | 'CLOSE') => ke.send('IM_CONNECT_EVENT', state);
  client.registerPackHandler(ke.IM.HOOK.pong, () => tell('CONNECTED'));
  // Several lines a second may come from a party, which has no row in the list.
  const isListed = ({ roomId }: ke.IM.Pack) => !roomId?.startsWith(`${PARTY}:`);
  client.registerPackHandler(ke.IM.HOOK.redCount, (pack) => isListed(pack) && G.chatListMgr?.notifyNewMessage());
  client.registerPackHandler(ke.IM.HOOK.incoming, takePack);
  client.onEmitter(client.ws, 'close', () => {
    tell('CLOSE');
    if (G.acInfo.token) reconnectAfterClose();
  });
  if (G.chatListMgr) findLostNews(G.chatListMgr);
  const begin = () => {
    G.chatListMgr?.notifyUpdate();
    void sendUnsent();
  };
  client.onEmitter(client, ke.IM.IMMgr.ON_LOGIN_READY, begin);
  if (client.loginReady) begin();
  // The first connection may have failed before anybody listened.
  reconnectChat();
}
