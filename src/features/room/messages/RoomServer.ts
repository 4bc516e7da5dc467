import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { ImInfoCtrl, type RoomRecord, SERVICE_NOTICE } from './ImInfoCtrl';
import { ImInfoRoute, RoomSocket, type RoomSocketOptions, type SendResult } from './RoomSocket';

/** Adds an id and a time to an outgoing message. */
function stamped(record: object): object {
  const timestamp = ke.DATE.now();
  return { ...record, messageStatus: 'CREATED', messageId: `${G.accCtrl.data.uid}_${timestamp}`, timestamp };
}

/** What a record to a whole room contains. */
interface GroupMessage {
  messageType?: string;
  data?: RoomRecord;
}

/**
 * The client of a separate server for room messages, for deployments that have one and call `init`. Without it this
 * class is idle, and room messages use the connection of all chats.
 */
export class RoomServer extends ImInfoCtrl {
  private socket!: RoomSocket;
  private room?: RoomDetailCtrl;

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

  init(options: RoomSocketOptions): void {
    this.socket.init(options);
    G.roomDetailMgr.off('ON_MOVE', this.followUser, this);
    G.roomDetailMgr.on('ON_MOVE', this.followUser, this);
  }
  restart(): void {
    this.socket.restart();
  }
  disconnectWsServer(): void {
    this.socket.disconnect();
  }
  private followUser(): void {
    if (this.room) this.userLeave({}, this.room.chatRoomId).catch(() => {});
    this.enterAgain();
  }
  private enterAgain(): void {
    this.room = G.roomDetailMgr.getCurRoomCtrl();
    if (this.room) this.userJoinRoom({}, this.room.chatRoomId).catch(() => {});
  }
  private takeFrame(path: string, sender: Id | undefined, data: RoomRecord): void {
    if (path === ImInfoRoute.SINGLE_MESSAGE_CLIENT_RECEIVE) {
      this.handlePvtChat(data);
      if (data.messageType === SERVICE_NOTICE) this.read(data);
      return;
    }
    if (path !== ImInfoRoute.GROUP_MESSAGE_CLIENT_RECEIVE && path !== ImInfoRoute.BC_NODE_TO_CLIENT_MESSAGE) return;
    const { data: inner } = data;
    const { messageType = '', data: record } =
      (typeof inner === 'string' ? ke.fromJson<GroupMessage>(inner) : (inner as GroupMessage | undefined)) ?? {};
    this.handleImGroupChatMessage({ messageType, ...record }, messageType, String(sender ?? ''), G.accCtrl.data.uid);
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
  /** A delivered message is also shown on the sender's screen. */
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
}
