import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { recordCtrl, to } from '../../../model/recordClass';
import { parseContent } from './content';
import { ImInfoRoute, RoomSocket, type RoomSocketOptions, type SendResult } from './RoomSocket';

/** A room's message on its way to whom it concerns. */
export interface RoomRecord {
  messageType?: string;
  messageContent?: unknown;
  messageSender?: string;
  messageRecipient?: Id;
  messageId?: string;
  timestamp?: number;
  data?: unknown;
}

/** What this phone sends gets its name and time here. */
function stamped(record: object): object {
  const timestamp = ke.DATE.now();
  return { ...record, messageStatus: 'CREATED', messageId: `${G.accCtrl.data.uid}_${timestamp}`, timestamp };
}

/** The rooms' own connection. Their messages come over everybody's; this one waits for a deployment that starts it. */
export abstract class RoomSender extends recordCtrl('imInfo', {
  joinGChat: to('/game/trtc/room/gChat'),
  roomChat: to('/game/trtc/room/chat/common'),
}) {
  private socket!: RoomSocket;

  override ctor_b(): void {
    super.ctor_b();
    this.socket = new RoomSocket({
      loggedIn: () => this.enterAgain(),
      received: (path, sender, data) => this.takeFrame(path, sender, data),
    });
  }
  override dtor_b(): void {
    super.dtor_b();
    this.disconnectWsServer();
  }
  abstract handlePvtChat(notice: RoomRecord): void;
  abstract handleImGroupChatMessage(record: RoomRecord, kind: string, sender: string | null, ownUid?: Id): void;

  init(options: RoomSocketOptions): void {
    this.socket.init(options);
  }
  restart(): void {
    this.socket.restart();
  }
  disconnectWsServer(): void {
    this.socket.disconnect();
  }
  private enterAgain(): void {
    const chatRoomId = G.roomDetailMgr.getCurRoomCtrl()?.chatRoomId;
    if (chatRoomId) this.userJoinRoom({}, chatRoomId).catch(() => {});
  }
  private takeFrame(path: string, sender: Id | undefined, data: RoomRecord): void {
    if (path === ImInfoRoute.SINGLE_MESSAGE_CLIENT_RECEIVE) return this.handlePvtChat(data);
    if (path !== ImInfoRoute.GROUP_MESSAGE_CLIENT_RECEIVE && path !== ImInfoRoute.BC_NODE_TO_CLIENT_MESSAGE) return;
    this.handleImGroupChatMessage(data, String(data.messageType), String(sender ?? ''), G.accCtrl.data.uid);
  }

  send(record: object): Promise<SendResult> {
    return this.socket.send(ImInfoRoute.SINGLE_MESSAGE, stamped(record), true);
  }
  groupSend(record: object): Promise<SendResult> {
    return this.sendToGroup(ImInfoRoute.GROUP_MESSAGE, record, true);
  }
  groupSendWithoutEncrypt(record: object): Promise<SendResult> {
    return this.sendToGroup(ImInfoRoute.GROUP_MESSAGE, record, false);
  }
  groupSendWithoutEncryptv2(record: object, recipient?: Id): Promise<SendResult> {
    return this.sendToGroup(ImInfoRoute.BC_CLIENT_TO_NODE_MESSAGE, record, false, recipient);
  }
  /** What has arrived stands on the own screen too. */
  private async sendToGroup(
    path: '/group/client/to/node/message' | '/bc/client/to/node/message',
    ...[given, isHidden, recipient]: [object, boolean, Id?]
  ) {
    const record: RoomRecord = stamped(given);
    const result = await this.socket.send(path, record, isHidden, recipient);
    this.msgBack(record);
    return result;
  }
  userJoinRoom(record: object, chatRoomId?: Id): Promise<SendResult> {
    return this.socket.send(ImInfoRoute.BC_USER_ENTER, stamped(record), false, chatRoomId);
  }
  userLeave(record: object, chatRoomId?: Id): Promise<SendResult> {
    return this.socket.send(ImInfoRoute.BC_USER_LEAVE, stamped(record), false, chatRoomId);
  }
  shutDowmRoom(record: object, chatRoomId?: Id): Promise<SendResult> {
    return this.socket.send(ImInfoRoute.BC_ROOM_SHUTDOWN, stamped(record), false, chatRoomId);
  }
  async pullOldMsg(query: object): Promise<{ status: number }> {
    if (!G.accCtrl.data.whileUser) return { status: 1 };
    return this.socket.send(ImInfoRoute.SINGLE_PULL_MSG_HISTORY, query, true);
  }
  read(notice: object): void {
    this.socket.send(ImInfoRoute.SINGLE_MESSAGE_CLIENT_READ, JSON.stringify(notice), true).catch(() => {});
  }
  getChatId(ownerUid: Id, chatRoomId: Id): string {
    return `${ownerUid}-3-${chatRoomId}`;
  }

  /** Onto the public screen. */
  msgBack(record: RoomRecord): void {
    const { messageId: msgId, messageContent: msgContent, timestamp: ms, messageSender: sender } = record;
    const { messageType: type, messageRecipient: recipient } = record;
    const { chatId = '' } = parseContent(msgContent) ?? {};
    G.chatMgr0.getMb(chatId)?.appendItem({ msgId, msgContent, ms, sender, recipient, type });
  }
}
