import { G, ke } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { ChatCtrl, ChatMgr } from './ChatMgr';
import { type Content, LINE } from './content';

type Id = number | string;
type Sent = (error?: unknown) => void;

const PARTY = '2';
const PAGE = 50;
const RETRY_MS = 600;
const RETRY_ENTRY_MS = 1000;
const DICE = 6;
const FINGERS = 3;

/** What the user says in the room that they are in. */
export class RoomIM {
  private chat?: ChatCtrl;
  private retry?: ke.Timer;

  init(room: RoomDetailCtrl): ChatCtrl | undefined {
    this.chat = (G.chatMgr0 as ChatMgr).open(room.chatId, room.id);
    return this.chat;
  }

  /** Goes into the room's conversation, however long that takes. */
  connect(room: RoomDetailCtrl, onJoined: () => void): void {
    if (G.roomDetailMgr.getCurRoomCtrl() !== room) return;
    const again = (ms: number) => {
      ke.clearTimeout(this.retry);
      this.retry = ke.setTimeout(() => this.connect(room, onJoined), ms);
    };
    const client = G.CImMgr;
    if (!client?.ws.connected) {
      G.CIM_socKetReconncet();
      return again(RETRY_MS);
    }
    const talk = client.gocCtrl(PARTY, room.chatRoomId ?? '');
    talk._pageSize = PAGE;
    talk.enter((error) => (ke.isError(error) ? again(RETRY_ENTRY_MS) : onJoined()));
  }
  disconnect(onLeft: (room?: RoomDetailCtrl) => void): void {
    ke.clearTimeout(this.retry);
    const room = G.roomDetailMgr.getCurRoomCtrl();
    if (room?.chatRoomId) G.CImMgr?.gocCtrl(PARTY, room.chatRoomId).exit();
    onLeft(room);
  }

  /** A line on this phone alone. */
  note(content: Content): void {
    this.chat?.appendItem({ msgContent: content, msgId: ke.genUk(String(G.accCtrl.id)) });
  }

  private send(room: RoomDetailCtrl, kind: string, own: Content, done: Sent = () => {}, isTold = true): void {
    const client = G.CImMgr;
    if (!G.NetInfoUtil.state.isConnected) return void ke.MSG.show(G.LANG.net_weak_retry_1);
    if (!client?.ws.connected) {
      if (isTold) ke.MSG.show(G.LANG.chat_service_unavailable);
      ke.clearTimeout(this.retry);
      this.retry = ke.setTimeout(() => this.send(room, kind, own, done, false), RETRY_MS);
      return;
    }
    const { id, uid = '', nickname, headImage, headFrame, sex, birthday } = G.accCtrl.data;
    const userInfo = { accountId: String(id), uid: String(uid), nickname, headImage, headFrame, sex, birthday };
    const content = { ...own, accountId: String(id), userInfo, chatId: room.chatId };
    const timestamp = ke.DATE.now();
    const value = {
      ...{ messageContent: JSON.stringify(content), messageSender: uid, messageRecipient: room.chatRoomId },
      ...{ messageStatus: 'CREATED', messageType: kind, messageId: `${uid}_${timestamp}`, timestamp },
    };
    client.gocCtrl(PARTY, room.chatRoomId ?? '').send({ contents: [{ type: kind, value }] }, (error) => {
      if (ke.isError(error)) ke.MSG.show(G.LANG.net_weak_retry);
      done(ke.isError(error) ? error : undefined);
    });
  }

  sendEntrance(room: RoomDetailCtrl): void {
    const text = ke.STR.placeholder(G.LANG.party_audience_join, { nickname: '' });
    this.send(room, 'VOICECHAT_GROUP_MESSAGE_JOIN', { type: LINE.entered, message: { text } });
  }
  sendText(
    room: RoomDetailCtrl,
    text: string,
    photo?: { uri?: string; name?: string; category?: string } | null,
  ): void {
    const image = photo && (photo.category === 'big' ? `localGif:${photo.name}` : photo.uri);
    const message = { text, ...(image && { attach: photo, image }) };
    this.send(room, 'VOICECHAT_GROUP_MESSAGE', { type: LINE.chat, message });
  }
  sendFollow(room: RoomDetailCtrl): void {
    this.send(room, 'VOICECHAT_GROUP_MESSAGE', { type: LINE.follow });
  }
  /** Luck decides: a throw of dice, or stone, paper and scissors. */
  sendThrow(room: RoomDetailCtrl, game: 'dice' | 'fingers'): void {
    const points = game === 'dice' ? 1 + Math.floor(Math.random() * DICE) : Math.floor(Math.random() * FINGERS);
    const msgId = `${G.accCtrl.data.uid}_${ke.DATE.now()}`;
    this.send(room, 'VOICECHAT_GROUP_MESSAGE', { type: LINE[game], points, msgId });
  }
  sendSilenced(room: RoomDetailCtrl, targetAccountId: Id): void {
    const isOwner = String(room.ownerId) === String(G.accCtrl.id);
    const content = { type: LINE.silenced, message: { text: null, isOwner }, targetAccountId: String(targetAccountId) };
    this.send(room, 'VOICECHAT_GROUP_BAN_SPEAK_MSG', content);
  }
}
