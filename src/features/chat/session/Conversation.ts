import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import { CIm_getRoomInfo } from '../conversations/lookup';
import type { ChatParams } from '../messaging/chatParams';
import { moderate } from '../messaging/moderation';
import { buildMessage, CIM_sendMsgByRoomCtrl, type Receiver } from '../messaging/privateMessage';
import { IMChatType, MediaAuditRes, type MessageKind, Sensitive } from '../vocabulary/enums';
import { isShielded } from './shield';
import { type Shown, shownMessages } from './shown';

interface State {
  messages: Shown[];
  /** 2 and 3: the other side wants to hear nothing. */
  shieldStatus: number;
  /** Nothing is known yet, not even that there is nothing. */
  isOpening: boolean;
  isLoadingOlder: boolean;
}

/** What a message says, and as what. */
interface Words {
  kind: MessageKind;
  value: string;
}
const STICKER = 'localGif:';
const PUSHED_AS: Partial<Record<MessageKind, number>> = { IMAGE: 0, SM_GIF: 3 };
const BAN_NOTICE = 4198;
/** Among the kinds of a ban. */
const CHATS_BANNED = '2';
const FEW_MESSAGES = 5;

/** A chat on the screen: what it shows, and how what the user writes gets away. */
export class Conversation extends ke.Emitter<State> {
  static override __className = 'G.Conversation';
  private readonly sending: Set<string>;
  /** Written while there was no connection; they leave with the next one. */
  private readonly waiting: Set<string>;
  /** Messages leave in the order in which they were written, however long each is looked at. */
  private outbox: Promise<void>;
  readonly room: ke.IM.RoomCtrl;
  /** The other side as the list knows them, so that a new name shows everywhere. */
  readonly account: AccountInfoCtrl;

  constructor(
    readonly user: ChatParams,
    private readonly isGaming = false,
  ) {
    super();
    this.sending = new Set();
    this.waiting = new Set();
    this.outbox = Promise.resolve();
    const room = user.roomCtrl ?? G.CIM_getRoomCtrl(user.roomId ?? user.uid ?? '', user.chatType);
    if (!room) throw new Error('A conversation needs somebody to talk to');
    this.room = room;
    const listed = G.CChatListMgr?.getCtrl(room.roomId)?.data.accountInfoCtrl;
    this.account = listed ?? new G.AccountInfoCtrl();
    const { roomCtrl: _room, ...person } = user;
    if (!listed) this.account.setData(person);
    this.setData({ messages: [], shieldStatus: 0, isOpening: true, isLoadingOlder: false });
  }

  openSettings(): void {
    const { account: accountInfoCtrl, user: targetUser, isAnonymous: isHide } = this;
    const chat = { chatMsgCtrl: this, chatType: Number(this.room.roomType), isHide };
    G.moduleMgr.push('Session_ChildView_More', { param: { accountInfoCtrl, targetUser, ...chat } });
  }

  private get isAnonymous(): boolean {
    return Number(this.room.roomType) === IMChatType.Hide;
  }
  private get receiver(): Receiver {
    const { accountId = '', sex = 1 } = this.user;
    return { uid: this.room.rid, accountId, sex, chatType: Number(this.room.roomType) };
  }
  get canLoadOlder(): boolean {
    return this.room.hasMore && !this.data.isLoadingOlder;
  }

  /** Listens until the answer is called; then the user has left. */
  follow(): () => void {
    const { room } = this;
    const show = () => this.show();
    const comeBack = () => this.comeBack();
    room.on('msgIdList', show);
    ke.emitter.on('WS_RECOONTED', comeBack);
    const shields = ke.listener('WS_SHIELD_NOTICE', ({ accountId, shieldStatus = 0 }) => {
      if (String(accountId) === String(this.user.accountId)) this.setData({ shieldStatus });
    });
    G.bizInfoCtrl.setData({ onChatState: true });
    this.publish();
    this.readShield();
    this.show();
    if (!room.isInRoom) room.enter(show);
    return () => {
      room.off('msgIdList', show);
      ke.emitter.off('WS_RECOONTED', comeBack);
      shields.remove();
      G.bizInfoCtrl.setData({ onChatState: false });
      G.currentSessionCtrl.setData({ roomCtrl: null });
      room.exitNoDeleteData();
      this.markRead();
    };
  }

  private publish(): void {
    G.currentSessionCtrl.setData({
      ...{ targetUser: this.user, roomCtrl: this.room, room: CIm_getRoomInfo(this.room.roomId) },
      ...{ isAnonymous: this.isAnonymous, isGaming: this.isGaming, lastRedCord: 0 },
    });
  }
  private readShield(): void {
    const { accountId } = this.user;
    if (accountId === undefined) return;
    G.APIClient.getShieldInfo<{ shieldStatus?: number }>(accountId, Number(this.isAnonymous)).then(
      ({ shieldStatus = 0 }) => this.setData({ shieldStatus }),
      () => {},
    );
  }
  private markRead(): void {
    this.room.setData({ redCount: 0, redCountListen: [1] });
    G.CChatListMgr?.notifyNewMessage();
  }
  /** The server has forgotten that the user is here, and what came meanwhile is still there. */
  private comeBack(): void {
    this.room.exitNoDeleteData();
    this.room.enter(() => {
      this.markRead();
      this.show();
      for (const id of this.waiting) this.resend(id);
    });
  }

  private show(): void {
    const records = (this.room.data.msgIdList ?? []).flatMap((id) => this.room.getMsgCtrl(id)?.data ?? []);
    const messages = shownMessages(records as ke.IM.MessageRecord[], (id) => this.sending.has(id));
    this.setData({ messages, isOpening: this.data.isOpening && !messages.length && !this.room.isInRoom });
  }

  loadOlder(): void {
    if (!this.canLoadOlder) return;
    this.setData({ isLoadingOlder: true });
    this.room.fetchHist(() => {
      this.setData({ isLoadingOlder: false });
      this.show();
    });
  }

  // Writing

  /** Says whether the text has left the input. */
  send(text: string): boolean {
    if (text.trim()) return this.write({ kind: 'TEXT', value: text });
    ke.MSG.show(G.LANG.cant_send_empty_msg_tips);
    return false;
  }
  sendSticker(name: string): void {
    this.write({ kind: 'SM_GIF', value: STICKER + name });
  }
  /** The picture is on the server before the message speaks of it. */
  sendPicture(): void {
    if (!this.mayWrite()) return;
    // The picker covers the app; the conversation stays connected meanwhile.
    G.bizInfoCtrl.setData({ onChatSlectPhotoOrVideo: 1 });
    G.ImagePickerUtil.openPicker({ imageCount: 1, freeStyleCropEnabled: true }, (error, [file] = []) => {
      G.bizInfoCtrl.setData({ onChatSlectPhotoOrVideo: 0 });
      if (ke.isError(error) || !file) return;
      G.ImagePickerUtil._uploadImage(file, G.UPLOAD.ENUM_SCENE.Chat_Image, true).then(
        (value) => this.write({ kind: 'IMAGE', value }),
        () => void ke.MSG.show(G.LANG.send_fail_retry),
      );
    });
  }
  private write(words: Words): boolean {
    const { mgr, roomType, rid } = this.room;
    if (!mgr || !this.mayWrite()) return false;
    this.post(mgr.$genMsgId(roomType, rid), words);
    return true;
  }
  resend(id: string): void {
    const [content] = (this.room.getMsgCtrl(id)?.data.contents ?? []) as { type?: MessageKind; value?: unknown }[];
    const { type: kind = 'TEXT', value } = content ?? {};
    if (typeof value === 'string' && !this.sending.has(id) && this.mayWrite()) this.post(id, { kind, value });
  }

  private mayWrite(): boolean {
    const { banType, banEndTimeStamp = 0, banTime: releasetime_5 } = G.accCtrl.data;
    if (String(banType ?? '').includes(CHATS_BANNED) && Date.now() <= Number(banEndTimeStamp)) {
      ke.MSG.show(BAN_NOTICE, { releasetime_5 });
      return false;
    }
    if (!isShielded(this.data.shieldStatus)) return true;
    ke.MSG.show(G.LANG.shield_cant_send_msg_tips);
    return false;
  }

  /** The message stands in the conversation at once; it keeps its id until the server has it. */
  private post(id: string, words: Words): void {
    this.sending.add(id);
    this.waiting.delete(id);
    this.keep(id, words);
    this.outbox = this.outbox
      .then(() => this.deliver(id, words))
      .finally(() => {
        this.sending.delete(id);
        this.show();
      });
  }
  private keep(id: string, { kind: msgType, value: msgValue }: Words): void {
    const data = buildMessage({ rec: this.receiver, msgType, msgValue });
    const pack: ke.IM.Pack = { id, type: ke.IM.PACK.message, cms: Date.now(), data };
    // Also what never leaves this phone is there after a new start.
    this.room.mgr?.$saveMsg(pack);
    this.room.updateMsgCtrlByPackList([pack], true);
  }
  private async deliver(id: string, words: Words): Promise<void> {
    const { kind, value: msgValue } = words;
    try {
      const { isAnonymous, user: peer } = this;
      const smRes = await moderate({ kind, content: msgValue, peer, peerUid: this.room.rid, isAnonymous });
      const isLimited = smRes === MediaAuditRes.Rejceted || smRes === MediaAuditRes.ChatLimited;
      const sensitive = isLimited ? Sensitive.Rejceted : Sensitive.Passed;
      const message = {
        rec: this.receiver,
        msgType: kind,
        msgValue,
        smRes,
        sendStatus: smRes,
        sensitive,
        earlierId: id,
      };
      await new Promise<void>((resolve, reject) =>
        CIM_sendMsgByRoomCtrl(this.room, message, (error) => (ke.isError(error) ? reject(error) : resolve())),
      );
      if (!isLimited) this.announce(words);
    } catch (error) {
      // It stays in the conversation, marked, with a way to send it again.
      G.log.info('A message did not leave', error);
      if (!G.CImMgr?.ws.connected || !G.NetInfoUtil.state.isConnected) this.waiting.add(id);
      if (error === ke.IM.IM_ERROR.timeout) G.CImMgr?.ws.close();
    }
  }
  /** Somebody whose app is closed hears of the message from the phone. */
  private announce({ kind, value }: Words): void {
    const { accountId: receiverAccountId } = this.user;
    const { star_mystery_man: somebody, star_received_new: title } = G.LANG;
    const text = kind === 'TEXT' ? value : null;
    const hidden = { isHide: 1, title, message: `${somebody}: ${text ?? `[${G.LANG.image}]`}` };
    const push = { receiverAccountId, messageType: PUSHED_AS[kind] ?? null, rid: this.room.rid };
    G.APIClient.pushMsg({ ...push, message: text, ...(this.isAnonymous && hidden) }).catch(() => {});
    if ((this.data.messages?.length ?? 0) < FEW_MESSAGES) {
      G.APIClient.postAddChatRecord({ accountId: G.accCtrl.data.id, chatUserId: receiverAccountId }).catch(() => {});
    }
    ke.emitter.emit('CHAT_MSG_SEND');
  }
}
