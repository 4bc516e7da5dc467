import type { Letter } from '../../../data/requests/letters';
import { G, ke } from '../../../framework';
import type { AccountInfoCtrl, PersonalInfoCtrl } from '../../../model';
import { debounce } from '../../../model/debounce';
import { isSame } from '../../../model/ids';
import { reconnectChat } from '../../../model/rest/reconnect';
import { runningGame } from '../../../model/rooms/RunningGame';
import {
  ChatRouteType,
  HIDDEN_FROM,
  IMChatType,
  MsgStatus,
  SendStatus,
  Sensitive,
} from '../../../model/social/chatKinds';
import { type CurrentSession, currentSessionCtrl } from '../../../model/social/currentSession';
import { CommCacheKey } from '../../../model/storage/keys';
import { conversationWith, roomInfoOf } from '../conversations/lookup';
import { type ChatParams, roomIn } from '../messaging/chatParams';
import type { Receiver } from '../messaging/privateMessage';
import { reportSent, reportVisit } from './analytics';
import { Reveal } from './anonymous/Reveal';
import { AnswerDrawer } from './answers/AnswerDrawer';
import { finishAnswerSwap, type Swap } from './answers/finish';
import { bringToFront, isInFront, isOpen, leaveUnlessShown, removeConversation } from './current';
import { giveGift } from './giveGift';
import { Outbox, type Words } from './Outbox';
import { type Shown, shownMessages } from './shown';
import { TalkStats } from './stats';

/** The message under a long press, with its position on the screen. */
export interface Held {
  message: Shown;
  place: { pageX: number; pageY: number };
}
interface State {
  messages: Shown[];
  /** 2 and 3 mean that the other user has blocked this one. */
  shieldStatus: number;
  /** The messages are still being loaded. */
  isOpening: boolean;
  isLoadingOlder: boolean;
  held: Held | undefined;
  /** How many rounds of messages there were, in which both users have written. */
  conversationCount: number;
}

const BURST_MS = 30;
/** How long the list waits after a page of older messages didn't load, unless the connection returns earlier. */
const RETRY_MS = 5000;
/** How many messages a user may send to a stranger who hasn't answered. */
const BEFORE_ANSWER = 3;

/** Calls at each midnight. Returns a function that stops it. */
function eachDay(call: () => void): () => void {
  let timer: ke.Timer;
  const wait = (): void => {
    const now = ke.DATE.now();
    timer = ke.setTimeout(
      () => {
        call();
        wait();
      },
      new Date(now).setHours(24, 0, 0, 0) - now,
    );
  };
  wait();
  return () => ke.clearTimeout(timer);
}

/** The state and the actions of an open conversation. */
export class Conversation extends ke.Emitter<State> {
  static override __className = 'G.Conversation';
  readonly outbox: Outbox;
  readonly reveal: Reveal;
  readonly room: ke.IM.RoomCtrl;
  readonly stats: TalkStats;
  /** The other user's record, shared with the list, so that a new name shows everywhere. */
  readonly account: AccountInfoCtrl;
  /** The last rendered messages; unchanged ones keep their object, so that they don't render again. */
  private drawn: Map<string, { message: Shown; text: string }>;
  readonly openedAt: number;
  private retry?: ke.Timer;
  /** How many of the user's messages to a stranger have arrived and were deleted; after an answer they don't count. */
  private deleted: number;

  constructor(
    readonly user: ChatParams,
    readonly isGaming = false,
  ) {
    super();
    this.drawn = new Map();
    this.deleted = 0;
    this.stats = new TalkStats();
    this.openedAt = ke.DATE.now();
    const room = user.roomCtrl ?? conversationWith(roomIn(user) ?? '', user.chatType);
    if (!room) throw new Error('A conversation needs another user');
    this.room = room;
    const listed = G.chatListMgr?.getCtrl(room.roomId)?.data.accountInfoCtrl;
    this.account = listed ?? new G.AccountInfoCtrl();
    const { roomCtrl: _room, ...person } = user;
    if (!listed) this.account.setData(person);
    this.outbox = new Outbox(this);
    this.reveal = new Reveal(this);
    this.setData({ messages: [], shieldStatus: 0, isOpening: true, isLoadingOlder: false, conversationCount: 0 });
    if (this.isAnonymous) void this.recallDeleted();
  }

  openSettings(): void {
    const param = { accountInfoCtrl: this.account, chatMsgCtrl: this, chatType: Number(this.room.roomType) };
    G.moduleMgr.push('Session_ChildView_More', { param });
  }

  get isAnonymous(): boolean {
    return Number(this.room.roomType) === IMChatType.Hide;
  }
  /** An anonymous conversation ends when the users have revealed their identities, or after a long time. */
  get isReadOnly(): boolean {
    return this.user.routeType === ChatRouteType.HISTORY;
  }
  get receiver(): Receiver {
    const { accountId = '', sex = 1 } = this.user;
    return { uid: this.room.rid, accountId, sex, chatType: Number(this.room.roomType) };
  }
  /** Whether the other user's language differs from the app's. */
  get needsTranslation(): boolean {
    const { lang } = this.user;
    return !!lang && lang !== G.sdkCfg.appConfigData.rnLang;
  }
  get canLoadOlder(): boolean {
    return this.room.hasMore && !this.data.isLoadingOlder;
  }
  private get isAnswered(): boolean {
    const ownsStar = this.data.messages?.some(({ kind, isOwn }) => kind === 'STAR_MSG' && !isOwn);
    // If there are more messages than one page, the other user has answered.
    const hasOtherPages = this.room.hasMore && this.room.highestIndex > this.room._pageSize;
    return !!ownsStar || this.stats.totalStats.opponentCountTotal > 0 || hasOtherPages;
  }
  /** After answering a star, only a few messages are allowed until its author replies. */
  get mayWrite(): boolean {
    // Fast typists send messages before the list has been updated.
    const { records } = this;
    this.count(records);
    // One that failed and was deleted leaves its place to another.
    const written = TalkStats.of(records).myCountTotal + this.deleted;
    return !this.isAnonymous || this.isAnswered || written < BEFORE_ANSWER;
  }
  private get deletedKey(): string {
    return CommCacheKey.DELETED_UNANSWERED + this.room.roomId;
  }
  private async recallDeleted(): Promise<void> {
    this.deleted += Number(await G.LocalStorage.getItem(this.deletedKey));
  }

  /** Subscribes to events; the returned function ends the visit. */
  follow(): () => void {
    const { room } = this;
    const show = () => this.show();
    // Other conversations may be open below and must not react.
    const give = () => {
      if (isInFront(this)) void giveGift(this);
    };
    const stop = ke.hear({
      WS_RECOONTED: () => isOpen(this) && this.comeBack(),
      ONFRESH_SEND_CHAT_MSG: show,
      NETWORK_CHANGE: (isConnected) => {
        if (!isConnected) ke.MSG.show(G.LANG.net_weak_retry_1);
      },
      OPEN_CHAT_GIFT_DRAWER: give,
      FOLLOW_NOTE: ({ accountId }) => this.updateUser(accountId),
      CChat_page_Remark: (accountId) => this.updateUser(accountId),
      // For a new conversation there is no row in the list that would handle this event.
      PERSON_CHANGED: (info) => {
        if (!this.isAnonymous && isSame(info.accountId, this.user.accountId)) this.account.setData(info);
      },
      // The notice doesn't say which conversation with this user is meant, the private or the anonymous one.
      WS_SHIELD_NOTICE: ({ accountId }) => {
        if (isSame(accountId, this.user.accountId)) this.readShield();
      },
    });
    // Many messages may arrive at once, for example after reconnecting.
    const showSoon = debounce(show, BURST_MS, false);
    room.on('msgIdList', showSoon);
    const endDays = eachDay(show);
    // The user may give names on another phone.
    const takeName = (names: Readonly<Record<string, string>> = {}) => {
      const { accountId = '' } = this.user;
      if (!this.isAnonymous) this.account.setData({ remarkName: names[accountId] ?? '' });
    };
    const { dataInfoCtrl } = G;
    dataInfoCtrl.on('remarkMap', takeName);
    if (!runningGame.gameList.length) runningGame.loadGameList();
    const endReveal = this.reveal.follow();
    this.show();
    return () => {
      room.off('msgIdList', showSoon);
      dataInfoCtrl.off('remarkMap', takeName);
      showSoon.cancel();
      stop();
      endReveal();
      endDays();
      this.leave();
      this.markRead();
      reportVisit(this);
    };
  }
  /** From now on new messages are unread. */
  leave(): void {
    removeConversation(this);
    leaveUnlessShown(this.room);
  }

  /** Reloads what may have changed while another page was in front. */
  comeToFront(): void {
    const { room } = this;
    bringToFront(this);
    reconnectChat();
    if (!room.isInRoom) {
      room.enter(() => {
        this.markRead();
        this.show();
        void this.outbox.restore();
      });
    }
    this.readShield();
    this.readPerson();
  }
  /** Describes the conversation for other components on the screen. */
  get description(): CurrentSession {
    const { room, user: targetUser, isAnonymous, isGaming } = this;
    const { withMessage } = this.stats.totalStats;
    const place = { roomCtrl: room, room: roomInfoOf(room.roomId), lastRedCord: 0 };
    return { ...place, targetUser, isAnonymous, isGaming, withMessage };
  }
  /** Reports to the statistics whether this is the first message of the conversation or of this user. */
  private reportBeginning(): void {
    const { myCountTotal, opponentCountTotal } = this.stats.totalStats;
    if (myCountTotal > 1) return;
    const pair = { accountId: G.accCtrl.data.id, chatAccountId: this.user.accountId };
    G.APIClient.chatplayDto({ ...pair, playType: opponentCountTotal ? 0 : 1 }).catch(ke.quietly);
  }
  private readShield(): void {
    const { accountId } = this.user;
    if (accountId === undefined) return;
    G.APIClient.getShieldInfo(accountId, Number(this.isAnonymous)).then(
      ({ shieldStatus = 0 }) => this.setData({ shieldStatus }),
      ke.quietly,
    );
  }
  private updateUser(accountId: unknown): void {
    if (String(accountId) === String(this.user.accountId)) this.readPerson();
  }
  /**
   * Loads the data on the other user's card; not for anonymous conversations, where a name would reveal who they are.
   */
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
    G.chatListMgr?.notifyNewMessage();
  }
  /** After a reconnection: enters the conversation again, and loads what was missed. `catchUp` sends what was written. */
  private comeBack(): void {
    this.room.exitNoDeleteData();
    this.room.enter(() => {
      this.markRead();
      this.show();
      this.endLoading();
    });
    this.readShield();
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
    if (withMessage && isInFront(this)) currentSessionCtrl.setData({ withMessage });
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

  /** Resolves with whether there may be more. */
  async loadOlder(): Promise<boolean> {
    if (!this.canLoadOlder) return false;
    this.setData({ isLoadingOlder: true });
    const error = await new Promise((loaded) => this.room.fetchHist(loaded));
    this.show();
    const hasFailed = ke.isError(error);
    // The list asks again as soon as the sign goes.
    if (hasFailed) this.retry = ke.setTimeout(() => this.endLoading(), RETRY_MS);
    else this.endLoading();
    return !hasFailed && this.canLoadOlder;
  }
  private endLoading(): void {
    ke.clearTimeout(this.retry);
    this.setData({ isLoadingOlder: false });
  }

  hold(message: Shown, { pageX, pageY }: Held['place']): void {
    this.setData({ held: { message, place: { pageX, pageY } } });
  }
  release(): void {
    this.setData({ held: undefined });
  }
  delete({ id }: Shown): void {
    G.biCommunity.event('message_del');
    this.outbox.forget(id);
    const { data } = this.room.getMsgCtrl(id) ?? {};
    if (data?.idx && this.isAnonymous) {
      // Whoever was answered may always write, even if they delete the answer.
      if (this.isAnswered) this.deleted = Number.NEGATIVE_INFINITY;
      this.deleted += TalkStats.of([data as ke.IM.MessageRecord]).myCountTotal;
      void G.LocalStorage.setItem(this.deletedKey, String(this.deleted));
    }
    // Without a connection, the server is told after the next one.
    this.room.delMsg([id]);
    this.show();
  }
  /** Sets a message's state on the server, and thereby on both phones; false if it already had that state. */
  async mark({ id }: Pick<Shown, 'id'>, param: { giftStatus: number } | { otherStatus: StatusText }): Promise<boolean> {
    const { room } = this;
    const isNew = Number(await G.APIClient.openGift({ roomId: room.roomId, msgId: id, param })) === 1;
    room.markMsg(id, param);
    return isNew;
  }

  /** `position` is the button's place, for the statistics. */
  askQuestion(position: string): void {
    if (!this.outbox.mayWrite()) return;
    const sendAnswerSwapCB = (answer: Swap) => {
      G.biCommunity.event('exchange_nswers_click', { position });
      this.swapAnswer(answer, MsgStatus.AnswerLocked);
    };
    AnswerDrawer.show({ sendAnswerSwapCB });
  }
  swapAnswer(answer: Swap, mark: string): void {
    const value = { ...answer, isHide: this.isAnonymous, sex: G.accCtrl.data.sex };
    // From now on it is shown in the conversation like any unsent message.
    if (this.outbox.write({ kind: 'ANSWER_SWAP', value, mark })) ke.send('CLOSE_ANSWER_SWAP_DRAWER');
  }
  /** The moderation has rejected the answer, so the user has to change it. */
  answerAgain({ value, mark = MsgStatus.AnswerLocked }: Words): void {
    if (!isInFront(this)) return;
    const { Quesstion, Answer } = value as Swap;
    const sendAnswerSwapCB = (answer: Swap) => this.swapAnswer(answer, mark);
    const AnswerStatus = mark === MsgStatus.AnswerLocked ? 'ExchangeAnswer' : 'AnswerAnswer';
    AnswerDrawer.show({ AnswerStatus, Quesstion, Answer, sendAnswerSwapCB });
  }
  /** The user accepts an invitation; its sender is told once. */
  acceptParty(): void {
    const { records } = this;
    const isInvitation = ({ contents }: ke.IM.MessageRecord) =>
      (contents as { type?: string }[] | undefined)?.[0]?.type === 'VOICE_GAME_ROOM_INVITE';
    const isAnswer = ({ footer }: ke.IM.MessageRecord) =>
      (footer as Letter['footer'] | undefined)?.SendStatus === SendStatus.Tip;
    if (records.findLastIndex(isAnswer) > records.findLastIndex(isInvitation)) return;
    const quietly = { sensitive: Sensitive.NoNotify, prohibit: HIDDEN_FROM.sender, sendStatus: SendStatus.Tip };
    this.outbox.say('SYSTEM_Msg', G.LANG.chat_party_share_entered, quietly);
  }

  /** Counts the messages of this visit, including gifts. */
  countSent(): void {
    if (++this.outbox.count === 1) this.reportBeginning();
  }
  /** A message has reached the server. */
  sent(id: string, words: Words): void {
    const { records } = this;
    const before = records[records.findIndex((record) => record.id === id) - 1];
    reportSent(this, words, before);
    this.countSent();
    if (words.kind === 'ANSWER_SWAP') finishAnswerSwap(this, words);
  }
}
type StatusText = (typeof MsgStatus)[keyof typeof MsgStatus];
