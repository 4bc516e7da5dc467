import { G, ke } from '../../../framework';
import type { MessageExt } from '../conversations/records';
import { ChatSource, IMChatType } from '../vocabulary/enums';
import { type Content, recordIn } from '../vocabulary/summary';
import { countForIntimacy } from './intimacyCounter';
import { reconnect, reconnectAfterClose } from './reconnect';
import { sendUnsent } from './unsent';

export interface PrivateMessage {
  contents?: Content[];
  ext?: MessageExt;
  footer?: { SendStatus?: number; SendAccountId?: string | number; prohibit?: number };
}

const PARTY = IMChatType.Group;
const TALKS: readonly number[] = [IMChatType.Private, IMChatType.Hide];
const LISTED = 1;

/** What a room's notices carry; the server writes it as JSON text. */
function dataIn(value: unknown): Record<string, unknown> | undefined {
  try {
    return recordIn(value).data as Record<string, unknown> | undefined;
  } catch {
    return undefined;
  }
}

function tellRoomChange({ type, value }: Content): void {
  if (type === 'MANAGE_UPDATE_ROOM_MUSIC') {
    ke.send('EMIT_PARTY_MUSIC_SWITCH', { isBanMusic: dataIn(value)?.isBanMusic });
  } else if (type === 'CHANGE_ROOM_TYPE') {
    ke.send('UPDATA_ROOM_GAMETYPE', JSON.stringify(dataIn(value)));
  }
}

/** An older message that changes is none: the user may have taken its conversation out of the list since. */
function isNews({ idx = 0, roomId }: ke.IM.Pack): boolean {
  const room = G.CImMgr?.getCtrlByRoomId(roomId ?? '');
  return !!room?.data.redCount || idx > (room?.highestIndex ?? 0);
}
/** A first message opens the conversation in the list, on the server too; so does what the server writes for the user. */
function listPeer(pack: ke.IM.Pack, ext: MessageExt): void {
  const isOwn = String(ext.sid) === String(G.accCtrl.data.uid);
  if (!isOwn && ext.chatSource === ChatSource.ExpandeSender) ext.chatSource = ChatSource.ExpandeRec;
  if (isNews(pack)) G.CChatListMgr?.updateServeChatlist(LISTED, ext);
}

function takePack(pack: ke.IM.Pack): void {
  const message = (pack.data ?? {}) as PrivateMessage;
  const { contents = [], ext } = message;
  contents.forEach(tellRoomChange);
  const type = Number(pack.roomType);
  if (type === PARTY && contents.length) {
    ke.send('PARTYMESSAGE_NOTI', { contents, timestamp: pack.sms, sid: null, id: pack.id });
  }
  if (!TALKS.includes(type)) return;
  G.CChatListMgr?.notifyUpdate();
  countForIntimacy(pack, message);
  if (ext) listPeer(pack, ext);
}

/** Joins the messages of a new login to the rest of the app. */
export function registerPackHooks(): void {
  const client = G.CImMgr;
  if (!client) return;
  const tell = (state: 'CONNECTED' | 'CLOSE') => ke.send('IM_CONNECT_EVENT', state);
  client.registerPackHandler(ke.IM.HOOK.pong, () => tell('CONNECTED'));
  client.registerPackHandler(ke.IM.HOOK.redCount, () => G.CChatListMgr?.notifyNewMessage());
  client.registerPackHandler(ke.IM.HOOK.incoming, takePack);
  client.onEmitter(client.ws, 'close', () => {
    tell('CLOSE');
    if (G.acInfo.token) reconnectAfterClose();
  });
  const catchUp = () => {
    G.CChatListMgr?.refresh();
    void sendUnsent();
  };
  client.onEmitter(client, ke.IM.IMMgr.ON_LOGIN_READY, catchUp);
  if (client.loginReady) catchUp();
  // The first connection may have failed while nobody listened.
  reconnect();
}
