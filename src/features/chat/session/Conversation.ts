import { G, ke } from '../../../framework';
import type { AccountInfoCtrl, PersonalInfoCtrl } from '../../../model';
import { isSame } from '../../../model/ids';
import { roomInfoOf } from '../conversations/lookup';
import type { ChatParams } from '../messaging/chatParams';
import type { Receiver } from '../messaging/privateMessage';
import { ChatRouteType, IMChatType, MsgStatus, MsgVisibility, SendStatus, Sensitive } from '../vocabulary/enums';
import { reportSent, reportVisit } from './analytics';
import { Reveal } from './anonymous/Reveal';
import { finishAnswerSwap, type Swap } from './answers/finish';
import { bringToFront, type CurrentSession, isInFront, leaveUnlessShown, takeAway } from './current';
import { giveGift } from './giveGift';
import { Outbox, type Words } from './Outbox';
import { type Shown, shownMessages } from './shown';
import { TalkStats } from './stats';

/** A message under the user's finger, and where that is on the screen. */
export interface Held {
  message: Shown;
  place: { pageX: number; pageY: number };
}
interface State {
  messages: Shown[];
  /** 2 and 3: the other side wants to hear nothing. */
  shieldStatus: number;
  /** Nothing is known yet, not even that there is nothing. */
  isOpening: boolean;
  isLoadingOlder: boolean;
  held: Held | undefined;
  /** How often both have written since both had last. */
  conversationCount: number;
}

const BURST_MS = 30;
/** So many messages may go to a stranger who hasn't answered. */
const BEFORE_ANSWER = 3;

/** A chat on the screen: what it shows, and what the user does there. */
export class Conversation extends ke.Emitter<State> {
  static override __className = 'G.Conversation';
  readonly outbox: Outbox;
  readonly reveal: Reveal;
  readonly room: ke.IM.RoomCtrl;
  readonly stats: TalkStats;
  /** The other side as the list knows them, so that a new name shows everywhere. */
  readonly account: AccountInfoCtrl;
  /** What was drawn last; a message that is still the same is not drawn again. */
  private drawn: Map<string, { message: Shown; text: string }>;
  readonly openedAt: number;

  constructor(
    readonly user: ChatParams,
    readonly isGaming = false,
  ) {
    super();
    this.drawn = new Map();
    this.stats = new TalkStats();
    this.openedAt = Date.now();
    const room = user.roomCtrl ?? G.CIM_getRoomCtrl(user.roomId ?? user.uid ?? '', user.chatType);
    if (!room) throw new Error('A conversation needs somebody to talk to');
    this.room = room;
    const listed = G.CChatListMgr?.getCtrl(room.roomId)?.data.accountInfoCtrl;
    this.account = listed ?? new G.AccountInfoCtrl();
    const { roomCtrl: _room, ...person } = user;
    if (!listed) this.account.setData(person);
    this.outbox = new Outbox(this);
    this.reveal = new Reveal(this);
    this.setData({ messages: [], shieldStatus: 0, isOpening: true, isLoadingOlder: false, conversationCount: 0 });
  }

  openSettings(): void {
    const param = { accountInfoCtrl: this.account, chatMsgCtrl: this, chatType: Number(this.room.roomType) };
    G.moduleMgr.push('Session_ChildView_More', { param });
  }

  get isAnonymous(): boolean {
    return Number(this.room.roomType) === IMChatType.Hide;
  }
  /** Both know by now who the other was, or it is long over. */
  get isReadOnly(): boolean {
    return this.user.routeType === ChatRouteType.HISTORY;
  }
  get receiver(): Receiver {
    const { accountId = '', sex = 1 } = this.user;
    return { uid: this.room.rid, accountId, sex, chatType: Number(this.room.roomType) };
  }
  /** They read another language than the app speaks here. */
  get needsTranslation(): boolean {
    const { lang } = this.user;
    return !!lang && lang !== G.sdkCfg.appConfigData.rnLang;
  }
  get canLoadOlder(): boolean {
    return this.room.hasMore && !this.data.isLoadingOlder;
  }
  /** Who answered somebody's star waits for their word after a few messages. */
  get mayWrite(): boolean {
    // Quick hands write faster than the list draws.
    this.count(this.records);
    const { opponentCountTotal, myCountTotal } = this.stats.totalStats;
    const ownsStar = this.data.messages?.some(({ kind, isOwn }) => kind === 'STAR_MSG' && !isOwn);
    // What is older than a page of messages holds an answer.
    const isAnswered = !!ownsStar || opponentCountTotal > 0 || this.room.hasMore;
    return !this.isAnonymous || isAnswered || myCountTotal < BEFORE_ANSWER;
  }

  /** Listens until the answer is called; then the user has left. */
  follow(): () => void {
    const { room } = this;
    const show = () => this.show();
    // Others may lie below, and are not meant.
    const give = () => {
      if (isInFront(this)) void giveGift(this);
    };
    const stop = ke.hear({
      WS_RECOONTED: () => this.comeBack(),
      ONFRESH_SEND_CHAT_MSG: show,
      NETWORK_CHANGE: (isConnected) => {
        if (!isConnected) ke.MSG.show(G.LANG.net_weak_retry_1);
      },
      OPEN_CHAT_GIFT_DRAWER: give,
      FOLLOW_NOTE: ({ accountId }) => this.hearOf(accountId),
      CChat_page_Remark: (accountId) => this.hearOf(accountId),
      // A first conversation has no row in the list that would know.
      PERSON_CHANGED: (info) => {
        if (!this.isAnonymous && isSame(info.accountId, this.user.accountId)) this.account.setData(info);
      },
      WS_SHIELD_NOTICE: ({ accountId, shieldStatus = 0 }) => {
        if (isSame(accountId, this.user.accountId)) this.setData({ shieldStatus });
      },
    });
    // Many may come at once, after a reconnection for example.
    const showSoon = G.debounce(show, BURST_MS, false);
    room.on('msgIdList', showSoon);
    if (!G.CWG_mgr.gameList.length) G.CWG_mgr.loadGameList();
    const endReveal = this.reveal.follow();
    this.show();
    return () => {
      room.off('msgIdList', showSoon);
      showSoon.cancel();
      stop();
      endReveal();
      takeAway(this);
      leaveUnlessShown(room);
      this.markRead();
      reportVisit(this);
    };
  }

  /** What others may have changed while something else was on the screen is read anew. */
  comeToFront(): void {
    const { room } = this;
    bringToFront(this);
    if (!room.isInRoom) {
      room.enter(() => {
        this.show();
        void this.outbox.recall();
      });
    }
    this.readShield();
    this.readPerson();
  }
  /** What stands beside the conversation on the screen knows it by this. */
  get description(): CurrentSession {
    const { room, user: targetUser, isAnonymous, isGaming } = this;
    const { withMessage } = this.stats.totalStats;
    const place = { roomCtrl: room, room: roomInfoOf(room.roomId), lastRedCord: 0 };
    return { ...place, targetUser, isAnonymous, isGaming, withMessage };
  }
  /** Whether the user is the first to write here at all, or the first time that they do. */
  private reportBeginning(): void {
    const { myCountTotal, opponentCountTotal } = this.stats.totalStats;
    if (myCountTotal > 1) return;
    const pair = { accountId: G.accCtrl.data.id, chatAccountId: this.user.accountId };
    G.APIClient.chatplayDto({ ...pair, playType: opponentCountTotal ? 0 : 1 }).catch(ke.quietly);
  }
  private readShield(): void {
    const { accountId } = this.user;
    if (accountId === undefined) return;
    G.APIClient.getShieldInfo<{ shieldStatus?: number }>(accountId, Number(this.isAnonymous)).then(
      ({ shieldStatus = 0 }) => this.setData({ shieldStatus }),
      ke.quietly,
    );
  }
  private hearOf(accountId: unknown): void {
    if (String(accountId) === String(this.user.accountId)) this.readPerson();
  }
  /** What their card shows; a name would tell who is behind an anonymous conversation. */
  readPerson(): void {
    const { accountId } = this.user;
    if (this.isAnonymous || accountId === undefined) return;
    const take = ({ data, accountInfoCtrl }: PersonalInfoCtrl) => {
      const { followStatus, userTags } = data;
      this.account.setData({ ...accountInfoCtrl.data, followStatus, userTags });
    };
    G.accCtrl.getUserInfo(accountId, 'normal', take, ke.quietly);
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
      void this.outbox.resendWaiting();
    });
  }

  get records(): ke.IM.MessageRecord[] {
    const { room } = this;
    return (room.data.msgIdList ?? []).flatMap((id) => (room.getMsgCtrl(id)?.data as ke.IM.MessageRecord) ?? []);
  }
  private count(records: readonly ke.IM.MessageRecord[]): void {
    for (const record of records) this.stats.doStat(record);
  }
  show(): void {
    const { room, outbox, records } = this;
    this.count(records);
    const messages = shownMessages(records, (id) => outbox.isSending(id)).map((message) => this.sameAsBefore(message));
    const { conversationCount, withMessage } = this.stats.totalStats;
    if (withMessage && isInFront(this)) G.currentSessionCtrl.setData({ withMessage });
    ke.send('ON_CHAT_STAT_UPDATE');
    const isOpening = this.data.isOpening && !messages.length && !room.isInRoom;
    this.setData({ messages, conversationCount, isOpening });
  }
  private sameAsBefore(message: Shown): Shown {
    const text = JSON.stringify(message);
    const before = this.drawn.get(message.id);
    if (before?.text === text) return before.message;
    this.drawn.set(message.id, { message, text });
    return message;
  }

  loadOlder(): void {
    if (!this.canLoadOlder) return;
    this.setData({ isLoadingOlder: true });
    this.room.fetchHist(() => {
      this.setData({ isLoadingOlder: false });
      this.show();
    });
  }

  hold(message: Shown, { pageX, pageY }: Held['place']): void {
    this.setData({ held: { message, place: { pageX, pageY } } });
  }
  letGo(): void {
    this.setData({ held: undefined });
  }
  delete({ id }: Shown): void {
    G.biCommunity.event('message_del');
    this.outbox.forget(id);
    // Without a connection the server hears of it with the next one.
    this.room.delMsg([id]);
    this.show();
  }
  /** Says on the server, and so on both phones, what has become of a message; false when it says so already. */
  async mark({ id }: Pick<Shown, 'id'>, param: { giftStatus: number } | { otherStatus: StatusText }): Promise<boolean> {
    const { room } = this;
    const isNew = Number(await G.APIClient.openGift<number>({ roomId: room.roomId, msgId: id, param })) === 1;
    // The line over which the news comes may be down.
    room.updateMsgCtrl({ id, param }, false);
    return isNew;
  }

  /** The place of the button is for the statistics. */
  askQuestion(position: string): void {
    if (!this.outbox.mayWrite()) return;
    const sendAnswerSwapCB = (answer: Swap) => {
      G.biCommunity.event('exchange_nswers_click', { position });
      this.swapAnswer(answer, MsgStatus.AnswerLocked);
    };
    G.Session_Drawer_AnswerSwap.show({ sendAnswerSwapCB });
  }
  swapAnswer(answer: Swap, mark: string): void {
    const value = { ...answer, isHide: this.isAnonymous, sex: G.accCtrl.data.sex };
    // From here on it stands in the conversation, like everything on its way.
    if (this.outbox.write({ kind: 'ANSWER_SWAP', value, mark })) ke.send('CLOSE_ANSWER_SWAP_DRAWER');
  }
  /** The moderation wants another answer to the same question. */
  answerAgain({ value, mark = MsgStatus.AnswerLocked }: Words): void {
    if (!isInFront(this)) return;
    const { Quesstion, Answer } = value as Swap;
    const sendAnswerSwapCB = (answer: Swap) => this.swapAnswer(answer, mark);
    const AnswerStatus = mark === MsgStatus.AnswerLocked ? 'ExchangeAnswer' : 'AnswerAnswer';
    G.Session_Drawer_AnswerSwap.show({ AnswerStatus, Quesstion, Answer, sendAnswerSwapCB });
  }
  /** The user follows an invitation; once for each, its sender reads so. */
  acceptParty(): void {
    const { records } = this;
    const isInvitation = ({ contents }: ke.IM.MessageRecord) =>
      (contents as { type?: string }[] | undefined)?.[0]?.type === 'VOICE_GAME_ROOM_INVITE';
    const isAnswer = ({ footer }: ke.IM.MessageRecord) =>
      (footer as { SendStatus?: number } | undefined)?.SendStatus === SendStatus.Tip;
    if (records.findLastIndex(isAnswer) > records.findLastIndex(isInvitation)) return;
    const quietly = { sensitive: Sensitive.NoNotify, prohibit: MsgVisibility.onlySender, sendStatus: SendStatus.Tip };
    this.outbox.say('SYSTEM_Msg', G.LANG.chat_party_share_entered, quietly);
  }

  /** One more of this visit, gifts among them. */
  countSent(): void {
    if (++this.outbox.count === 1) this.reportBeginning();
  }
  /** A message has arrived at the server. */
  sent(id: string, words: Words): void {
    const { records } = this;
    const before = records[records.findIndex((record) => record.id === id) - 1];
    reportSent(this, words, before);
    this.countSent();
    if (words.kind === 'ANSWER_SWAP') finishAnswerSwap(this, words);
  }
}
type StatusText = (typeof MsgStatus)[keyof typeof MsgStatus];
