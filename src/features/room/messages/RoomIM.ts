import { ITEM_TYPE } from '../../../data/config/items';
import { VOICE_ROOM_MESSAGE_TYPE as LINE } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { useListener } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { type Id, isSame } from '../../../model/ids';
import { warnOfOutage } from '../../../model/rest/outage';
import { reconnectChat } from '../../../model/rest/reconnect';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { stickerAddress } from '../../../ui/media/stickerNames';
import type { ChatCtrl, Line } from './ChatMgr';
import type { Content } from './content';
import { logOperation } from './operationLog';

type Sent = (error?: unknown) => void;
type Room = RoomDetailCtrl | undefined;
/** A picture or sticker that is sent with a text. */
export interface Attachment {
  uri?: string;
  name?: string;
  category?: string;
  resource?: string;
  width?: number;
  height?: number;
}
interface Words {
  text: string;
  photo?: Attachment | null;
  /** The party's new type, if that is what the line is about: everybody reads it in their own language. */
  gameType?: Id;
}
/** A message on its way to the server. */
interface Post {
  chatRoomId: Id;
  content: Content;
  kind: string;
  done?: Sent;
  /** False if it is being sent again. */
  isNew?: boolean;
  /** The id of an earlier attempt, by which the server recognises a message that it already has. */
  earlierId?: string;
}
interface RoomGift {
  recipientUsersArr?: readonly { accountId?: Id }[];
  itemId?: Id;
  itemType?: number;
  icon?: Id;
  giftCount?: number;
}

/** The screen has its own lines; the history is only used for missed messages. */
const ENTRY = { waits: true, pageSize: 50, mostKept: 200 };
const RETRY_MS = 600;
const RETRY_ENTRY_MS = 1000;
const DICE = 6;
const FINGERS = 3;
const SPEAK = 'VOICECHAT_GROUP_MESSAGE';

const own = () => G.accCtrl.data;
const isIn = (chatRoomId: Id): boolean => isSame(G.roomDetailMgr.getCurRoomCtrl()?.chatRoomId, chatRoomId);
const stamped = () => {
  const { uid } = own();
  const ms = ke.DATE.now();
  return { ms, msgId: `${uid}_${ms}` };
};

/** Passes every new chat line to a component while it is mounted. */
export function useNewLines(chat: ChatCtrl | undefined, take: (line: ke.Emitter<Line>) => void): void {
  useListener(chat, ['ON_LAST_MSG_CTRL'], (id: string) => {
    const line = chat?.getItemCtrl(id);
    if (line && G.roomDetailMgr.getCurRoomCtrl()) take(line);
  });
}

/** Sends messages to the current room. */
export class RoomIM {
  chatRoomId?: Id;
  roomOwnerId?: Id;
  chatRoomCtrl?: ke.IM.RoomCtrl;
  /** The next attempt to enter the chat or to send waiting messages. */
  timer?: ke.Timer;
  private retry?: ke.Timer;
  /** The latest attempt to enter; those before have no effect any more. */
  private entry?: object;
  private waiting: (() => void)[] = [];

  get chatId(): string {
    return `${this.roomOwnerId}-3-${this.chatRoomId}`;
  }

  init(chatRoomId: Id | undefined, ownerUid: Id | undefined, roomId?: Id): void {
    this.chatRoomId = chatRoomId;
    this.roomOwnerId = ownerUid;
    if (roomId !== undefined) G.chatMgr0.open(this.chatId, roomId);
  }
  get chatCtrl(): ChatCtrl | undefined {
    return G.chatMgr0.getMb(this.chatId);
  }
  getChatCtrl(): ChatCtrl | undefined {
    return this.chatCtrl;
  }

  /** Enters the room's chat, also after each lost connection, with retries until the user leaves the room. */
  connect(chatRoomId: Id, onJoined: (talk: ke.IM.RoomCtrl) => void): boolean {
    if (!this.chatRoomId || !this.roomOwnerId) return false;
    const entry = {};
    this.entry = entry;
    const enter = (): void => {
      if (this.entry !== entry || !isIn(chatRoomId)) return;
      const again = (ms: number) => {
        ke.clearTimeout(this.retry);
        this.retry = ke.setTimeout(enter, ms);
      };
      const client = G.imMgr;
      if (!client?.ws.connected) {
        reconnectChat();
        return again(RETRY_MS);
      }
      const talk = client.gocCtrl(ke.IM.TALK.party, chatRoomId);
      this.chatRoomCtrl = talk;
      talk.enter((error) => {
        if (!isIn(chatRoomId)) return talk.exit();
        if (this.entry !== entry) return;
        if (ke.isError(error)) again(RETRY_ENTRY_MS);
        else onJoined(talk);
      }, ENTRY);
    };
    enter();
    return true;
  }

  /** Adds a line on this phone only. */
  addLine(content: Content, chatId = this.chatId, recipient = this.chatRoomId): void {
    const { uid, id } = G.accCtrl;
    const chat = G.chatMgr0.getMb(chatId);
    chat?.appendItem({ msgContent: content, uid, chatId, recipient, msgId: ke.genUk(String(id)) });
  }

  /** While offline, messages wait in order; those for a room that was left are dropped. */
  private wait(chatRoomId: Id, send: () => void, isTold: boolean): void {
    if (isTold) warnOfOutage();
    this.waiting.push(() => isIn(chatRoomId) && send());
    ke.clearTimeout(this.timer);
    this.timer = ke.setTimeout(() => {
      for (const next of this.waiting.splice(0)) next();
    }, RETRY_MS);
  }
  send(post: Post): void {
    const { chatRoomId, content, kind, done, isNew = true, earlierId } = post;
    const client = G.imMgr;
    // The field keeps a new message; one that is already on its way must not be lost.
    if (isNew && !G.NetInfoUtil.state.isConnected) return void ke.MSG.show(G.LANG.net_weak_retry_1);
    const talk = client?.gocCtrl(ke.IM.TALK.party, chatRoomId);
    const tryLater = (id = earlierId) => {
      const again = { ...post, isNew: false, earlierId: id };
      this.wait(chatRoomId, () => this.send(again), isNew && !client?.ws.connected);
    };
    // After reconnecting, the chat has to be entered again first.
    if (!client?.ws.connected || !talk?.isLetIn) return tryLater();
    const id = earlierId ?? client.$genMsgId(ke.IM.TALK.party, chatRoomId);
    const { uid = '' } = own();
    const timestamp = ke.DATE.now();
    const value = {
      messageContent: JSON.stringify(content),
      messageSender: String(uid),
      messageRecipient: chatRoomId,
      messageStatus: 'CREATED',
      messageType: kind,
      messageId: `${uid}_${timestamp}`,
      timestamp,
    };
    const body = { contents: [{ type: kind || 'TEXT', value }], ext: { sid: uid }, sensitive: '0' };
    const sent = (error: unknown) => {
      const { timeout, disconnected } = ke.IM.IM_ERROR;
      if (error === timeout || error === disconnected) return tryLater(id);
      const hasFailed = ke.isError(error);
      done?.(hasFailed ? error : undefined);
      if (hasFailed) ke.MSG.show(G.LANG.net_weak_retry);
      this.note(hasFailed ? '公屏消息发送失败' : '公屏消息发送成功', value, chatRoomId);
    };
    talk.send(body, sent, undefined, id);
  }
  private note(type: string, record: object, chatRoomId: Id): void {
    const now = ke.DATE.now();
    const { uid } = own();
    logOperation({ type, content: JSON.stringify(record), uid, chatRoomId, messageId: `${uid}_${now}` }, now);
  }

  private say(room: Room, kind: string, said: Content, done?: Sent): void {
    if (!room?.chatRoomId) return;
    const { id, uid = '', nickname, headImage, headFrame, userBageList, sex, birthday } = own();
    const userInfo = { headImage, nickname, headFrame, userBageList, uid, accountId: String(id), sex, birthday };
    const content = { accountId: String(id), userInfo, chatId: room.chatId, ...said } as Content;
    this.send({ chatRoomId: room.chatRoomId, content, kind, done });
  }

  send_entance_msg(room: Room, done?: Sent): void {
    const text = ke.STR.placeholder(G.LANG.party_audience_join, { nickname: '' });
    this.say(room, 'VOICECHAT_GROUP_MESSAGE_JOIN', { type: LINE.ENTER_ROOM_MESSAGE_V2, message: { text } }, done);
  }
  speak(room: Room, { text, photo, gameType }: Words, done?: Sent): void {
    const image = photo && (photo.category === 'big' ? stickerAddress(photo.name ?? '') : photo.uri);
    const change = gameType === undefined ? {} : { isChangeGame: true, gameType };
    const message = { text, ...(image && { attach: photo, image }), ...change };
    this.say(room, SPEAK, { type: LINE.CHAT_MESSAGE, message }, done);
  }
  send_ban_msg(room: Room, { accountId }: { accountId?: Id }, done?: Sent): void {
    const message = { text: null, isOwner: isOwnId(room?.ownerId) };
    const banned = { type: LINE.BAN_SPEAK_MSG, message, targetAccountId: String(accountId) };
    this.say(room, 'VOICECHAT_GROUP_BAN_SPEAK_MSG', banned, done);
  }
  send_follow_owner_msg(room: Room, done?: Sent): void {
    this.say(room, SPEAK, { type: LINE.FOLLOW_MSG }, done);
  }
  send_dice_msg(room: Room, done?: Sent): void {
    const points = 1 + Math.floor(Math.random() * DICE);
    this.say(room, SPEAK, { type: LINE.DICE_MSG, points, ...stamped() }, done);
  }
  send_guess_msg(room: Room, done?: Sent): void {
    const points = Math.floor(Math.random() * FINGERS);
    this.say(room, SPEAK, { type: LINE.SYS_MORA, points, ...stamped() }, done);
  }
  send_super_warn_msg(room: Room, done?: Sent): void {
    const message = { text: G.LANG.warning_party1 };
    this.say(room, 'VOICECHAT_SUPER_WARNING_MESSAGE', { type: LINE.WARNING_MSG, message }, done);
  }
  send_system_notice_msg(room: Room): void {
    const content = { type: LINE.SYSTEM_MESSAGE, message: { text: G.LANG.party_violation } };
    if (room) this.addLine(content, room.chatId, room.chatRoomId);
  }
  /** The server announces gifts in the room; here they are only logged. */
  send_gift_msg(room: Room, gift: RoomGift): void {
    if (!room?.chatRoomId) return;
    const { uid, id: accountId } = G.accCtrl;
    const content = {
      itemId: gift.itemType === ITEM_TYPE.giftRoll ? gift.icon : gift.itemId,
      number: gift.giftCount,
      accountId,
      receiveAccountIds: (gift.recipientUsersArr ?? []).map((user) => Number(user.accountId)),
      type: LINE.CHAT_MESSAGE,
    };
    const kind = 'VOICECHATROOM_GIFT';
    const record = { type: kind, messageType: kind, msgContent: JSON.stringify(content), uid, chatId: room.chatId };
    const { msgId } = stamped();
    this.note('公屏礼物消息发送成功', { ...record, recipient: room.chatRoomId, msgId }, room.chatRoomId);
  }

  // For code outside this repository

  readonly on_message = useNewLines;
  disconnect(onLeft: (room?: RoomDetailCtrl) => void): void {
    ke.clearTimeout(this.retry);
    ke.clearTimeout(this.timer);
    this.waiting = [];
    const room = G.roomDetailMgr.getCurRoomCtrl();
    if (room?.chatRoomId) G.imMgr?.gocCtrl(ke.IM.TALK.party, room.chatRoomId).exit();
    onLeft(room);
  }
}
