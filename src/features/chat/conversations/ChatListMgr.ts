import type { Letter } from '../../../data/requests/letters';
import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import { debounce } from '../../../model/debounce';
import type { Id } from '../../../model/ids';
import { getMessageCount, updateChatlist } from '../../../model/rest/services';
import { redDotMgr } from '../../../model/shared/RedDotMgr';
import { ANONYMOUSE_ENTRANCE, IMChatType } from '../../../model/social/chatKinds';
import { halfWritten } from '../../../model/storage/halfWritten';
import { peersInArchive } from '../archive/peers';
import { unsent } from '../messaging/unsent';
import { unsentFiles } from '../messaging/unsentFiles';
import { type MessageCounts, type NoticeRow, noticeRows } from '../notices/rows';
import { sendQueueOf } from '../session/SendQueue';
import { messageSummary } from '../vocabulary/kinds';
import type { Content } from '../vocabulary/summary';
import { conversationWith, findListed, idOfEntry, isAnonymousRoom, isConversation, roomInfoOf } from './lookup';
import { countUnread, NOTHING_UNREAD, sortIds, type Unread } from './order';
import type { ConversationItem, Entry, Item, Row, RowData } from './records';

type Entries = Readonly<Record<string, Entry>>;

const UPDATE_MS = 1000;
const NEW_MESSAGE_MS = 500;
/** Many conversations may change one after another; the list is updated at least this often. */
const LONGEST_BURST_MS = 1000;
const RETRY_MS = 5000;
const ADD = 1;
const REMOVE = 0;

interface FirstMessage {
  rid: Id;
  recAccountId: Id;
  sex?: number;
  chatType: number;
  sensitive?: string;
  messageType?: string;
  message?: string;
  chatSource?: number;
}

interface ConversationList {
  redCount: Unread;
}

/** The conversations of one login, and the rows for notifications. */
export class ChatListMgr extends ke.Emitter<ConversationList> {
  static override __className = 'G.ChatListMgr';
  /** The order or the set of rows may have changed. */
  static readonly ON_UPDATE = 'ON_UPDATE';
  /** The unread counts may have changed. */
  static readonly ON_NEWMESSAGE = 'ON_NEWMESSAGE';
  static readonly ON_REDCOUNT = 'ON_REDCOUNT';

  /** The ids of notification rows come first, as objects list whole numbers before other keys. */
  _chatMap!: Record<string, Row>;
  /** In display order. */
  idlist!: string[];
  inited!: boolean;
  notifyUpdate!: ReturnType<typeof debounce>;
  notifyNewMessage!: ReturnType<typeof debounce>;
  /** What came before the list was known: additions, most of which it contains, and news of people in it. */
  private early!: (() => void)[];
  private retry?: ke.Timer;
  private reading?: Promise<void>;
  /** Changes to the list that the server has not confirmed yet. */
  private edits!: Set<Promise<unknown>>;
  /** Incremented by every change that makes running requests outdated. */
  private heard!: number;
  /** The answer to the latest request for unread notices. */
  private notices?: MessageCounts;

  override ctor_b(): void {
    super.ctor_b();
    this._chatMap = {};
    this.idlist = [];
    this.inited = false;
    this.early = [];
    this.edits = new Set();
    this.heard = 0;
    this.setData({ redCount: NOTHING_UNREAD });
    this.notifyUpdate = debounce(() => this.emit(ChatListMgr.ON_UPDATE), UPDATE_MS, false, LONGEST_BURST_MS);
    this.notifyNewMessage = debounce(
      () => this.emit(ChatListMgr.ON_NEWMESSAGE),
      NEW_MESSAGE_MS,
      false,
      LONGEST_BURST_MS,
    );
  }
  /** Nothing of this login may reach the next one. */
  override dtor_b(): void {
    ke.clearTimeout(this.retry);
    this.notifyUpdate.cancel();
    this.notifyNewMessage.cancel();
    super.dtor_b();
  }
  get roomIdList(): string[] {
    return Object.keys(this._chatMap);
  }
  getCtrl(id: Id): Row | undefined {
    return this._chatMap[id];
  }

  // The list on the server

  initList(done?: () => void): void {
    this.read()
      .catch((error: unknown) => {
        ke.quietly(error);
        G.log.warn('The conversations did not load', error);
        if (!this.destroyed) this.retry = ke.setTimeout(() => this.reInitList(), RETRY_MS);
      })
      .finally(() => done?.());
  }
  reInitList(): void {
    if (!this.inited) this.initList();
  }
  /** The user's other phones also change the list, so it is loaded again after each connection and when it is shown. */
  refresh(): void {
    this.heard++;
    if (this.inited) this.read().catch(ke.quietly);
  }
  private read(): Promise<void> {
    this.reading ??= this.load().finally(() => {
      this.reading = undefined;
    });
    return this.reading;
  }
  private async load(): Promise<void> {
    const { id: accountId, uid: sid = '' } = G.accCtrl.data;
    const peers = this.inited ? [] : await peersInArchive(sid);
    const request = {
      needAdd: this.inited ? 0 : (G.dataInfoCtrl.data.syscIm ?? 1),
      friends: peers.map((rid) => ({ accountId, sid, rid, chatType: IMChatType.Private })),
    };
    let isCurrent: boolean;
    do {
      await Promise.allSettled(this.edits);
      const { heard } = this;
      const question = ke.noteQuestion();
      const entries = await G.APIClient.pushImInfos(request);
      if (this.destroyed) return;
      isCurrent = heard === this.heard;
      // The first rows are shown even if the answer is already outdated.
      if (isCurrent || !this.inited) ke.applyVersion(undefined, () => this.take(entries), question);
    } while (!isCurrent);
  }
  private take(entries?: readonly Entry[]): void {
    const known = (entries ?? []).filter(({ rid }) => rid);
    const rows = Object.fromEntries(known.map((entry) => [idOfEntry(entry), entry]));
    // Without an answer, nothing is known about removed conversations.
    if (this.inited && entries)
      for (const id of this.roomIdList) if (!(id in rows) && !this.waits(id)) this.dropRow(id);
    const isFirst = !this.inited;
    this.inited = true;
    this.addRows(rows);
    // The start of the app asks for them once.
    if (isFirst) {
      this.showNotices();
      this.showUnsent().catch(ke.quietly);
    } else this.getSystemMsg();
    for (const add of this.early.splice(0)) add();
  }
  /** What still waits since the last run of the app is the newest of its conversation, unless that has gone on. */
  private async showUnsent(): Promise<void> {
    for (const id of await unsent.all()) {
      const [pack, room] = [await unsent.read(id), conversationWith(ke.IM.getRoomId(id) ?? '')];
      if (!pack || !room) continue;
      await room.getReady();
      if ((pack.cms ?? 0) > (room.getLastMsgCtrl()?.data.sms ?? 0)) room.updateMsgCtrlByPackList([pack], true);
    }
    this.notifyUpdate();
  }
  /** Registers a running change: until the server has answered, its list is outdated. */
  edit<Answer>(request: Promise<Answer>): Promise<Answer> {
    this.heard++;
    this.edits.add(request);
    const end = () => void this.edits.delete(request);
    request.then(end, end);
    return request;
  }
  /** Marks the notifications of a row as read. */
  readNotices(id: Id): void {
    const row = this.getCtrl(id);
    if (row?.data.itemData) row.setData({ itemData: { ...row.data.itemData, redCount: 0 } });
    this.notifyNewMessage();
  }
  private waits(id: string): boolean {
    const { isWaiting, roomCtrl } = this.getCtrl(id)?.data ?? {};
    return !!isWaiting && !!roomCtrl?.getNoIdxMsgCtrl().size;
  }
  private dropRow(id: string): void {
    this.getCtrl(id)?.destroy();
    delete this._chatMap[id];
    this.notifyNewMessage();
  }

  private addRows(entries: Entries): void {
    for (const [id, entry] of Object.entries(entries)) this.putRow(id, entry);
    this.notifyUpdate();
  }
  private putRow(id: string, given: Entry): void {
    const info = roomInfoOf(id);
    const roomCtrl = info && G.imMgr?.gocCtrl(String(info.type), info.rid);
    if (!roomCtrl) return;
    const { id: own } = G.accCtrl.data;
    const isOwn = given.accountId === undefined || String(given.accountId) === String(own);
    const entry = { ...given, headImage: given.rheadImg, accountId: isOwn ? given.recAccountId : given.accountId };
    // An open conversation shares the same record.
    const accountInfoCtrl = this._chatMap[id]?.data.accountInfoCtrl ?? new G.AccountInfoCtrl();
    accountInfoCtrl.setData(entry);
    this._chatMap[id] ??= new ke.Emitter<RowData>();
    this._chatMap[id].setData({ isWaiting: false, ...entry, roomCtrl, accountInfoCtrl });
    if (isConversation(id)) roomCtrl.prepare(() => this.notifyUpdate());
  }

  /** Shows a new conversation while its first message still waits, perhaps for a connection. */
  addWaiting({ roomId, rid }: ke.IM.RoomCtrl, { data: peer }: AccountInfoCtrl): void {
    if (this.getCtrl(roomId)) return;
    this.putRow(roomId, { ...peer, rid, recAccountId: peer.accountId, rheadImg: peer.headImage, isWaiting: true });
    this.notifyUpdate();
  }

  /** Adds a conversation to the user's list on the server, or removes it. */
  updateServeChatlist(status: number, ext: Letter['ext'], force = false): void {
    if (!this.inited) return void this.early.push(() => this.updateServeChatlist(status, ext, force));
    const { chatType = IMChatType.Private, chatSource = 0, sex = 1 } = ext;
    const { id: accountId, uid: sid } = G.accCtrl.data;
    const isSender = force || String(ext.senAccountId) === String(accountId);
    const [recAccountId, rid] = isSender ? [ext.recAccountId, ext.rid] : [ext.senAccountId, ext.sid];
    if (rid === undefined || findListed(rid, chatType).exist) return;
    const peer = { rid, recAccountId: String(recAccountId), ...(chatType !== IMChatType.Private && { sex }) };
    this.edit(updateChatlist({ accountId, sid, ...peer, status, chatType, chatSource }))
      .then((reply) => status === ADD && this.takeReply(reply))
      .catch(ke.quietly);
  }
  private takeReply(reply?: 1 | Entries): void {
    if (typeof reply === 'object' && !this.destroyed) this.addRows(reply);
  }
  /** Starts a conversation with a message that the server delivers. */
  updateRelationWithMsg(message: FirstMessage, done: () => void, fail: (error: unknown) => void): void {
    const { id: accountId, uid: sid } = G.accCtrl.data;
    const request = updateChatlist({ chatSource: 0, ...message, sid, accountId, status: ADD });
    this.edit(request).then((reply) => {
      // Without a new row, the conversation already existed.
      done();
      this.takeReply(reply);
    }, fail);
  }

  /** Removes a conversation; the messages of a private one are deleted too. */
  delListCtrl(id: string): void {
    const row = this.getCtrl(id);
    const room = conversationWith(id);
    if (!row || !room) return;
    const ext = { ...row.data } as Letter['ext'];
    const keeps = !!G.accCtrl.data.whileUser || isAnonymousRoom(room);
    if (!keeps) room.delAllMsg(room.highestIndex);
    // Entering a conversation marks its messages as read.
    room.enter(() => {
      if (!keeps) room.delMsg([...room.getNoIdxMsgCtrl()]);
      room.exit();
    });
    void unsent.in(room.roomId).then((ids) => ids.forEach(unsent.delete));
    void unsentFiles.forgetIn(room.roomId);
    void halfWritten.forget(room.roomId);
    this.dropRow(id);
    this.notifyUpdate();
    this.updateServeChatlist(REMOVE, ext, true);
  }

  /** Updates the rows for notifications. */
  getSystemMsg(): void {
    this.askNotices().catch(ke.quietly);
  }
  /** Asks for the unread notices, and updates their rows too. */
  async askNotices(): Promise<MessageCounts> {
    const counts = (await getMessageCount({})) ?? {};
    // The rows may not be there yet.
    this.notices = counts;
    this.showNotices();
    return counts;
  }
  private showNotices(): void {
    if (this.destroyed || !this.notices) return;
    const rows: Readonly<Record<string, NoticeRow | false>> = noticeRows(this.notices);
    for (const [id, row] of Object.entries(this._chatMap)) row.setData({ itemData: rows[id] });
    this.notifyNewMessage();
  }

  // The displayed list

  /** Until then the list may only seem to be empty. */
  get isComplete(): boolean {
    const talks = this.roomIdList.filter(isConversation);
    // On a new phone, the messages come only with the login to the message server.
    const hasMessages = !!G.imMgr?.loginReady || !talks.length;
    return this.inited && hasMessages && talks.every((id) => this.getCtrl(id)?.data.roomCtrl?.prepared);
  }
  getRoomIdList(isRaw = false): string[] {
    if (isRaw) return this.roomIdList;
    this.idlist = sortIds(this.roomIdList, (id) => this.getMsgByRoomId(id));
    return this.idlist;
  }
  getMsgByRoomId(id: Id): Item | undefined {
    if (Number(id) === ANONYMOUSE_ENTRANCE) return this.getAnonymousEntrance() ?? undefined;
    return (isConversation(id) ? this.getChatMgsItem(String(id)) : this.getSystemMsgItem(id)) || undefined;
  }
  getSystemMsgItem(id: Id): NoticeRow | false | undefined {
    return this.getCtrl(id)?.data.itemData;
  }
  getChatMgsItem(id: string): ConversationItem | undefined {
    const row = this.getCtrl(id)?.data;
    const roomCtrl = conversationWith(id);
    if (!row || !roomCtrl) return undefined;
    const message = roomCtrl.getLastMsgCtrl()?.data ?? {};
    const msgTime = message.sms ?? message.cms ?? 0;
    const { followed: isEachFllowed = 0, nickname: name, accountId, headImg, headImage, chatSource = 0 } = row;
    return {
      chatType: roomCtrl.roomType,
      isSystemMsg: false,
      isEachFllowed,
      name,
      accountId,
      chatSource,
      roomCtrl,
      newsContent: messageSummary(message.contents as Content[] | undefined, message as object),
      msgTime,
      hideTime: !msgTime,
      icon: headImg || headImage,
      rid: roomCtrl.rid,
      redCount: roomCtrl.data.redCount ?? 0,
      isUnsent: !!message.id && !message.idx && !sendQueueOf(roomCtrl).isSending(String(message.id)),
      giftOpen: (message.param as Letter['param'] | undefined)?.giftStatus ?? 1,
      isTop: row.accountInfoCtrl?.data.isTop ?? 0,
    };
  }
  /** Represents all anonymous conversations by the latest one. */
  getAnonymousEntrance(): ConversationItem | null {
    const ids = this.roomIdList.filter((id) => id.startsWith(`${IMChatType.Hide}:`));
    const [item] = ke.ARR.sort(
      ids.flatMap((id) => this.getChatMgsItem(id) ?? []),
      ['msgTime:desc'],
    );
    if (!item) return null;
    return { ...item, name: G.LANG.star_information, icon: 'message_star', chatType: IMChatType.Entrance };
  }

  /** Counts unread messages and updates the red dots. */
  getMsgs(): Item[] {
    const items = this.roomIdList.flatMap((id) => this.getMsgByRoomId(id) ?? []).filter(({ redCount }) => redCount);
    const redCount = countUnread(items);
    this.setData({ redCount });
    this.emit(ChatListMgr.ON_REDCOUNT);
    redDotMgr.setCount('chat', redCount.private);
    redDotMgr.setCount('anonymousChat', redCount.hide);
    redDotMgr.setCount('system', redCount.system);
    return items;
  }

  // Updates of users

  /** Excludes anonymous conversations, as a name would reveal who the other user is. */
  private namedRows(accountId: unknown): Row[] {
    return Object.entries(this._chatMap)
      .filter(([id, { data }]) => !id.startsWith(`${IMChatType.Hide}:`) && String(data.accountId) === String(accountId))
      .map(([, row]) => row);
  }
  updateUserInfo(info: Entry): void {
    if (info.accountId === undefined) return;
    const show = () => {
      for (const { data } of this.namedRows(info.accountId)) data.accountInfoCtrl?.setData(info);
    };
    if (this.inited) show();
    else this.early.push(show);
    ke.send('PERSON_CHANGED', info);
  }
  updateUserRemarkName({ accountId, remarkName }: { accountId?: Id; remarkName?: string }): void {
    for (const { data } of this.namedRows(accountId)) data.accountInfoCtrl?.setData({ remarkName });
  }

  // For code outside this repository

  get redCount(): Unread {
    return this.data.redCount ?? NOTHING_UNREAD;
  }
}

export interface Peer {
  uid: Id;
  accountId: Id;
  sex?: number;
  chatType?: number;
  chatSource?: number;
}
/** Asks the server to add the conversation with a user to the list. */
export function listConversation({ uid: rid, accountId: recAccountId, sex = 1, chatType, chatSource }: Peer): void {
  const senAccountId = G.accCtrl.data.id;
  const extra = chatType === IMChatType.Hide ? { sex } : {};
  G.chatListMgr?.updateServeChatlist(ADD, { senAccountId, recAccountId, rid, chatType, chatSource, ...extra });
}
