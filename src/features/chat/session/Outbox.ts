import type { MessageKind } from '../../../data/config/messageKinds';
import { SCENE } from '../../../data/config/scenes';
import { LABELS } from '../../../data/lang/labels';
import { CFG_ID } from '../../../data/messages';
import type { Letter } from '../../../data/requests/letters';
import { G, ke } from '../../../framework';
import { isChatBanned } from '../../../model/account/chatBan';
import { warnOfOutage } from '../../../model/rest/outage';
import { HIDDEN_FROM, MediaAuditRes, Sensitive } from '../../../model/social/chatKinds';
import { isShielded } from '../../../model/social/shields';
import { isUploadOld } from '../../../ui/media/uploadAge';
import { isUnusableFile, showUploadFailure } from '../../../ui/media/uploadFailure';
import { moderate } from '../messaging/moderation';
import { buildMessage, isRefusal, type PrivateMessageParams, sendPrivateMessage } from '../messaging/privateMessage';
import { sendUnsentSoon, unsent } from '../messaging/unsent';
import { fileIn, isCopy, isHere, unsentFiles } from '../messaging/unsentFiles';
import { writeToRoom } from '../messaging/withOpenRoom';
import type { WrittenKind } from '../vocabulary/kinds';
import type { Conversation } from './Conversation';
import { UNKNOWN, upload } from './media';
import { notifyReceiver } from './notifyReceiver';
import { MOST_FAILURES, type Outcome, type Ready, type SendQueue, sendQueueOf } from './SendQueue';

/** The content and kind of a message. */
export interface Words {
  kind: WrittenKind;
  value: unknown;
  /** The state of a question and its answer. */
  mark?: string;
}
/** A local picture or video; the message is sent after the upload. */
export interface LocalFile extends Words {
  value: string;
  size: { width: number; height: number };
}

/** How many messages are moderated ahead while the first one is being sent. */
const MODERATED_AHEAD = 5;
const { AUDIT_WORD_VIOLATION, USER_NOT_EXIST } = CFG_ID.c_msgCode;

/** The content of a message in the format of the moderation. */
function contentOf({ kind, value }: Words): string {
  if (kind === 'ANSWER_SWAP') return (value as { Answer: string }).Answer;
  if (kind === 'VIDEO') return fileIn(kind, value);
  return typeof value === 'string' ? value : kind;
}
const isWithheld = (verdict: number): boolean =>
  verdict === MediaAuditRes.Rejceted || verdict === MediaAuditRes.ChatLimited;

/** A connection on which a message got no answer has been closed by now; one that is open may still wait for its login. */
const wasOnline = (error: unknown): boolean =>
  error === ke.IM.IM_ERROR.timeout || (error !== ke.IM.IM_ERROR.disconnected && !!G.imMgr?.ws.connected);

/** Sends the user's messages of one conversation. */
export class Outbox {
  private readonly queue: SendQueue;
  /** The number of messages sent during this visit. */
  count = 0;

  constructor(private readonly chat: Conversation) {
    this.queue = sendQueueOf(chat.room);
  }
  /** Updates the conversation, if it is open on any page. */
  private show(): void {
    ke.send('ONFRESH_SEND_CHAT_MSG');
  }

  isSending(id: string): boolean {
    return this.queue.isSending(id);
  }
  private contentIn(id: string): Partial<LocalFile> & { type?: WrittenKind } {
    const { contents } = this.chat.room.getMsgCtrl(id)?.data ?? {};
    return (contents as object[] | undefined)?.[0] ?? {};
  }
  /** The size is known before the upload has returned an address. */
  sizeOf(id: string): LocalFile['size'] | undefined {
    return this.chat.room.getMsgCtrl(id)?.data.idx ? undefined : this.contentIn(id).size;
  }

  /** Returns whether the message was accepted for sending. */
  write(words: Words): boolean {
    const { mgr, roomType, rid } = this.chat.room;
    if (!mgr || !this.mayWrite()) return false;
    // The message stays in the conversation and is sent after the next connection.
    warnOfOutage();
    this.enqueue(mgr.$genMsgId(roomType, rid), words);
    return true;
  }
  /** Shows the file at once, and sends the message after the upload. */
  sendFile(file: LocalFile): void {
    const { mgr, roomType, rid } = this.chat.room;
    if (!mgr) return;
    const id = mgr.$genMsgId(roomType, rid);
    const { value, areKept } = unsentFiles.keep(id, file.kind, file.value);
    this.store(id, file, value);
    const keepCopy = () => this.queue.get(id) && void this.queue.put(id, { copy: { ...file, value } });
    this.upload(id, file, areKept.then(keepCopy, ke.quietly));
  }
  private upload(id: string, file: LocalFile, isCopied: Promise<unknown> = Promise.resolve()): void {
    const { queue } = this;
    queue.put(id, { state: 'uploading' });
    this.show();
    upload(file).then(
      async (value) => {
        await isCopied;
        // The user may have deleted the message meanwhile.
        if (!queue.get(id)) return void unsentFiles.forget(id);
        queue.put(id, { uploadedAt: ke.DATE.now() });
        this.enqueue(id, { kind: file.kind, value, size: file.size });
      },
      async (error) => {
        G.log.info('A file was not uploaded', error);
        const isGone = await unsentFiles.isGone(fileIn(file.kind, file.value));
        const entry = queue.get(id);
        if (!entry) return;
        const isFirst = !entry.isReported;
        queue.put(id, { state: 'failed', isReported: true });
        if (isGone) void unsent.delete(id);
        else sendUnsentSoon();
        if (isUnusableFile(error)) {
          this.forget(id);
          this.chat.room.delMsg([id]);
        }
        this.show();
        if (isFirst || isGone) showUploadFailure(error, isGone ? LABELS.fileGone : G.LANG.send_fail_retry);
      },
    );
  }

  resend(id: string): void {
    if (this.isSending(id) || !this.mayWrite(false)) return;
    // The user has seen it refused, and sends it like any text.
    if (this.queue.get(id)?.state === 'refused') this.queue.put(id, { how: undefined });
    this.repeat(id);
    const { state, words, how } = this.queue.get(id) ?? {};
    // Only messages that are still waiting are stored.
    if (state === 'waiting' && words && !how) this.store(id, words);
    void this.resendWaiting();
  }
  private repeat(id: string): void {
    const { type: kind = 'TEXT', value, size = UNKNOWN } = this.contentIn(id);
    const { otherStatus: mark } = (this.chat.room.getMsgCtrl(id)?.data.param ?? {}) as Letter['param'];
    if (!value) return;
    const { copy, uploadedAt } = this.queue.get(id) ?? {};
    const isLocal = isHere(fileIn(kind, value));
    const file = copy && isUploadOld(uploadedAt) ? copy : isLocal && { kind, value, size };
    if (file) {
      if (isCopy(fileIn(kind, file.value))) this.queue.put(id, { copy: file });
      this.store(id, file);
      this.upload(id, file);
    } else if (kind === 'VIDEO') this.enqueue(id, { kind, value, mark });
    else this.queue.put(id, { state: 'waiting', words: { kind, value, mark } });
  }
  /** Restores messages that the app had no time to store in the message database. */
  async restore(): Promise<string[]> {
    const { queue } = this;
    const { room } = this.chat;
    const ids = await unsent.in(room.roomId);
    for (const id of ids) {
      // If there are many, the database returns only the latest ones while the conversation is closed.
      const pack = queue.get(id) && room.getMsgCtrl(id) ? undefined : await unsent.read(id);
      if (!pack || room.getMsgCtrl(id)?.data.idx) continue;
      queue.put(id, { how: pack.how });
      room.updateMsgCtrlByPackList([pack], true);
      await room.mgr?.saveMsg(pack).catch(ke.quietly);
    }
    return ids;
  }
  /** Sends waiting messages after a reconnection or a restart; resolves when they have been sent. */
  resendWaiting(): Promise<void> {
    this.queue.run ??= this.sendAll();
    return this.queue.run;
  }
  /** Sends the oldest messages first, including those from earlier attempts, so that the order is kept. */
  private async sendAll(): Promise<void> {
    const { queue } = this;
    await this.queueWaiting().catch(ke.quietly);
    queue.endPause();
    this.show();
    for (let [entry, ...later] = queue.inOrder; entry; [entry, ...later] = queue.inOrder) {
      // A failed request is repeated when it is the message's turn.
      for (const follower of later.slice(0, MODERATED_AHEAD)) this.verdictOn(follower).catch(ke.quietly);
      const outcome = await this.deliver(entry);
      if (outcome === 'failed') {
        queue.pause(entry, () => this.show());
        sendUnsentSoon();
        break;
      }
      queue.end(entry, outcome);
      this.show();
    }
    queue.run = undefined;
  }
  private async queueWaiting(): Promise<void> {
    const { chat, queue } = this;
    const ids = await this.restore();
    const reachesNobody = isChatBanned(false) || isShielded(chat.data.shieldStatus);
    for (const id of ids) {
      const { state = 'failed', how } = queue.get(id) ?? {};
      if (chat.room.getMsgCtrl(id)?.data.idx) void unsent.delete(id);
      else if (reachesNobody && how?.prohibit !== HIDDEN_FROM.receiver) continue;
      else if (state === 'paused' || state === 'failed') this.repeat(id);
    }
  }
  forget(id: string): void {
    this.queue.forget(id);
    void unsent.delete(id);
    void unsentFiles.forget(id);
  }

  /** Repeating a message doesn't make it one more. */
  mayWrite(isNew = true): boolean {
    if (this.chat.isReadOnly || isChatBanned() || !G.CheckRealNameAuthentication(SCENE.speak, '私聊发送')) return false;
    if (isNew && !this.chat.mayWrite) {
      ke.MSG.show(G.LANG.star_waiting_reply);
      return false;
    }
    if (!isShielded(this.chat.data.shieldStatus)) return true;
    // The message is shown to the user only.
    ke.send('CLOSE_ANSWER_SWAP_DRAWER');
    this.say('SYSTEM_Msg', G.LANG.shield_cant_send_msg_tips, {
      sensitive: Sensitive.Rejceted,
      prohibit: HIDDEN_FROM.receiver,
    });
    return false;
  }

  /** Sends a message from the app itself, without moderation. */
  say(msgType: MessageKind, msgValue: unknown, how: Partial<PrivateMessageParams>): void {
    const { room, receiver: rec } = this.chat;
    writeToRoom(room, { rec, msgType, msgValue, ...how })
      .catch(ke.quietly)
      .finally(() => this.show());
  }

  /** Shows the message at once; its id stays the same until the server has it. */
  private enqueue(id: string, words: Words & Partial<Pick<LocalFile, 'size'>>): void {
    this.queue.put(id, { state: 'waiting', words });
    this.store(id, words);
    // A person may review a video, which takes a while: it doesn't hold up the others.
    if (words.kind === 'VIDEO') void this.sendAlone(id);
    else void this.resendWaiting();
  }
  private async sendAlone(id: string): Promise<void> {
    const entry = this.queue.inOrder.find((waiting) => waiting.id === id);
    if (!entry) return;
    const outcome = await this.deliver(entry);
    this.queue.end(entry, outcome);
    this.show();
    if (outcome === 'failed') sendUnsentSoon();
  }
  /**
   * Stores a message. After a restart it has the app's copy of its file, which is uploaded again: the server may have deleted
   * what no message has named.
   */
  private store(
    id: string,
    { kind: type, value, mark: param, size }: Words & Partial<Pick<LocalFile, 'size'>>,
    later = this.queue.get(id)?.copy?.value ?? value,
  ): void {
    const { room, receiver: rec, account } = this.chat;
    const cms = room.getMsgCtrl(id)?.data.cms ?? ke.DATE.now();
    const packOf = (said: unknown): ke.IM.Pack => {
      const data = buildMessage({ rec, msgType: type, msgValue: said, param });
      return { id, type: ke.IM.PACK.message, cms, data: { ...data, contents: [{ type, value: said, size }] } };
    };
    // Rejected messages are also stored, so that they are still there after a restart.
    void unsent.add(id, packOf(later));
    room.mgr?.$saveMsg(packOf(later));
    room.updateMsgCtrlByPackList([packOf(value)], true);
    G.chatListMgr?.addWaiting(room, account);
  }

  private verdictOn(entry: Ready): Promise<number> {
    if (entry.how) return Promise.resolve(MediaAuditRes.Passed);
    if (entry.verdict) return entry.verdict;
    const { kind } = entry.words;
    const { isAnonymous, user: peer, room } = this.chat;
    const verdict = moderate({ kind, content: contentOf(entry.words), peer, peerUid: room.rid, isAnonymous });
    entry.verdict = verdict;
    verdict.catch(() => {
      entry.verdict = undefined;
    });
    return verdict;
  }

  private async deliver(entry: Ready): Promise<Outcome> {
    const { id, words } = entry;
    const { kind, value: msgValue, mark: param } = words;
    const { room, receiver: rec } = this.chat;
    let smRes: number;
    entry.state = 'onItsWay';
    try {
      smRes = await this.verdictOn(entry);
      if (kind === 'ANSWER_SWAP' && smRes === MediaAuditRes.Rejceted) {
        // The question stays open for a better answer.
        void unsent.delete(id);
        ke.MSG.show(AUDIT_WORD_VIOLATION);
        room.delMsg([id]);
        this.chat.answerAgain(words);
        return 'refused';
      }
      const sensitive = isWithheld(smRes) ? Sensitive.Rejceted : Sensitive.Passed;
      const how = entry.how ?? { smRes, sendStatus: smRes, sensitive };
      const message = { rec, msgType: kind, msgValue, param, ...how, earlierId: id };
      await new Promise<void>((resolve, reject) =>
        sendPrivateMessage(room, message, (error) => (ke.isError(error) ? reject(error) : resolve())),
      );
    } catch (error) {
      return this.handleFailure(entry, error);
    } finally {
      entry.verdict = undefined;
    }
    void unsent.delete(id);
    if (entry.copy) void unsentFiles.forget(id);
    this.tellOthers(entry, isWithheld(smRes));
    return 'sent';
  }
  /** The message stays in the conversation, marked as failed, and can be sent again. */
  private handleFailure(entry: Ready, error: unknown): Outcome {
    G.log.info('A message was not sent', error);
    const isRefused = isRefusal(error);
    if (error === USER_NOT_EXIST) ke.MSG.show(error);
    if (isRefused) {
      void unsent.delete(entry.id);
      this.chat.room.settleMsg(entry.id);
    }
    // While offline, failures don't count. Only some servers may be out of reach: where none has answered, the message isn't the cause.
    else if (wasOnline(error) && !ke.OBJ.getValue(error, 'mayPass')) entry.failures++;
    // Each time without an answer the phone connects anew: what the app itself has written then waits for its next start.
    const isIgnored = !!entry.how && error === ke.IM.IM_ERROR.timeout && entry.failures >= MOST_FAILURES;
    return isRefused || isIgnored ? 'refused' : 'failed';
  }
  /** The message is on the server: whatever fails from now on, it isn't sent again. */
  private tellOthers({ id, words, how }: Ready, isHidden: boolean): void {
    try {
      if (how ? words.kind === 'GIFT' : !isHidden) notifyReceiver(this.chat, words);
      if (!how) this.chat.sent(id, words);
    } catch (error) {
      G.log.error('A message was sent, but not everybody was told', error);
    }
  }
}
