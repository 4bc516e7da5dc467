/*
 * Keeps conversations and their messages in two tables of a local SQL database. An arriving
 * message goes through `insertNewMsg`, which drops known ids, stores the message, then updates the
 * conversation's last text and unread count and sends the row as a `CHAT_LIST` event. Statements
 * that go through the class's own `run` wait until the tables have been created. Reading a
 * conversation sends receipts for its unread messages and then sets the count to 0.
 */
import { G, ke } from '../../../framework';
import type { SqlValue } from '../../../host/contract';
import type { Id } from '../../../model/ids';
import { recordIn, sharedPost } from '../vocabulary/summary';
import { type OnDone, run, statements, told } from './statements';

const TALKS = 'user_msg';
const MESSAGES = 'msg_center';
/**
 * Table, sender column and recipient column, spread as the leading arguments of the paging and
 * counting statements.
 */
const PEOPLE = [MESSAGES, 'messageSender', 'messageRecipient'] as const;
const EVENT_STEP_MS = 150;
const QUIET_MS = 1500;
/**
 * Messages of these types count as unread even when the logged-in user sent them.
 */
const GIFTS = ['GIFT', 'GIFT_SYSTEM'];

/** A message as stored, sent by either user. */
export interface ArchivedMessage {
  messageId: string;
  messageSender: string;
  messageRecipient: string;
  messageContent: string;
  messageType: string;
  timestamp: number | string;
}
/** A conversation: here the other user is always the sender, and the logged-in user the recipient. */
export interface ArchivedTalk {
  messageRecipient: string;
  messageSender: string;
  accountId: Id;
  lastMessage: string;
  /**
   * The number of unread messages, not a position in the conversation; `readMsg` takes that many
   * from the newest.
   */
  finalRead: number;
  headImage: string;
  /**
   * `updateTalk` writes 0 for an unread gift whose content says it is unopened, otherwise 1.
   */
  giftOpen: number;
  headFrame: string;
  nickname: string;
  timestamp: string;
  messageType?: string;
}
/** The initial values before the first message is counted. */
const UNKNOWN_TALK = {
  accountId: '',
  headImage: '',
  headFrame: '',
  nickname: '',
  lastMessage: '',
  giftOpen: 1,
  timestamp: '',
};
/**
 * The two user ids identify the row and `messageType` has no column in `user_msg`, so none of them
 * can be updated.
 */
type PeerFields = Partial<Omit<ArchivedTalk, 'messageSender' | 'messageRecipient' | 'messageType'>>;

const SCHEMA = [
  `CREATE TABLE IF NOT EXISTS user_msg (id INTEGER PRIMARY KEY AUTOINCREMENT, accountId VARCHAR,
   messageRecipient VARCHAR, messageSender VARCHAR, lastMessage VARCHAR, finalRead INTEGER, headImage VARCHAR,
   giftOpen INTEGER, headFrame VARCHAR, image VARCHAR, nickname VARCHAR, timestamp VARCHAR)`,
  `CREATE TABLE IF NOT EXISTS msg_center (id INTEGER PRIMARY KEY AUTOINCREMENT, messageRecipient VARCHAR,
   messageContent VARCHAR, messageSender VARCHAR, messageType VARCHAR, messageId VARCHAR, timestamp VARCHAR)`,
];
/** Databases of older versions lack the column; in newer ones this statement fails. */
const GIFT_OPEN = "ALTER TABLE user_msg ADD COLUMN giftOpen INTEGER DEFAULT ''";
/**
 * The peer's id must be bound first, then the user's own.
 */
const OF_TALK = 'WHERE messageSender = ? AND messageRecipient = ?';

const WORDINGS: Readonly<Record<string, (content: string) => string>> = {
  IMAGE: () => `[${G.LANG.image}]`,
  SM_GIF: () => G.LANG.emoji_placeholder,
  VIDEO: () => `[${G.LANG.video}]`,
  VOICE_ROOM_INVITE: (content) => String(recordIn(content).description ?? ''),
  GIFT: () => G.LANG.chat_gift_information_remind,
  GIFT_SYSTEM: () => G.LANG.chat_gift_information_remind,
  SHARE_POST: sharedPost,
};
/**
 * The text for the conversation list. A type without an entry, an empty result and an entry that
 * throws all lead to the raw content.
 */
function wordingOf({ messageType, messageContent }: ArchivedMessage): string {
  try {
    return WORDINGS[messageType]?.(messageContent) || messageContent;
  } catch {
    return messageContent;
  }
}
/**
 * Only a `GIFT` whose content has `isOpenGift` 0 is unopened; a missing field or content that
 * throws counts as opened.
 */
function isGiftOpen({ messageType, messageContent }: ArchivedMessage): boolean {
  try {
    return messageType !== 'GIFT' || recordIn(messageContent).isOpenGift !== 0;
  } catch {
    return true;
  }
}

/** Tells the sender of a message that it was read. */
const read = (receipt: { messageId: string; messageStatus: 'READ' }): void => G.imInfoCtrl?.read(receipt);

type Rows<Row> = (rows: Row[]) => void;
/** For callbacks that are only called with results, not with errors. */
const found =
  <Row>(done?: Rows<Row>): OnDone =>
  (ok, rows) =>
    ok && done?.(rows as Row[]);

/**
 * The original message database of this device. New messages are stored by the IM client; old ones are still read from
 * here.
 */
export class ChatArchive {
  private ready?: Promise<void>;
  private target = '';
  /** Writes run one after another, as unread counts are read and written back. */
  private lastWrite: Promise<unknown> = Promise.resolve();
  /**
   * Announcements scheduled since the last pause; the number sets the delay of the next one.
   */
  private burst = 0;
  private quiet?: ke.Timer;

  sqLiteInit(): Promise<void> {
    // Concurrent callers share one promise, so the schema runs once. A failure clears it, so that
    // the next call tries again.
    this.ready ??= this.prepare().catch((error: unknown) => {
      this.ready = undefined;
      throw error;
    });
    return this.ready;
  }
  private async prepare(): Promise<void> {
    for (const sql of SCHEMA) await run(sql);
    // Has to follow the creation of the tables. Its failure is ignored, as it is normal where the
    // column already exists.
    await run(GIFT_OPEN).catch(() => {});
  }
  private async run<Row>(sql: string, values: readonly SqlValue[] = []): Promise<Row[]> {
    await this.sqLiteInit();
    // This is the imported `run`; the method of the same name only adds the wait for the tables.
    return run<Row>(sql, values);
  }

  getMsgList(own: string, done?: OnDone): Promise<ArchivedTalk[]> {
    return told(this.run<ArchivedTalk>('SELECT * FROM user_msg WHERE messageRecipient = ?', [own]), done);
  }
  getMsgs(uid: string, done?: OnDone): Promise<ArchivedMessage[]> {
    const sql = 'SELECT * FROM msg_center WHERE messageSender = ?1 OR messageRecipient = ?1';
    return told(this.run<ArchivedMessage>(sql, [uid]), done);
  }

  /**
   * Removes all messages that this user sent or received, but only the conversations that belong
   * to the user. Rows in which the user is another account's peer stay.
   */
  async forget(uid: string): Promise<void> {
    await this.run('DELETE FROM msg_center WHERE messageSender = ?1 OR messageRecipient = ?1', [uid]);
    await this.run('DELETE FROM user_msg WHERE messageRecipient = ?', [uid]);
  }

  async forgetAll(): Promise<void> {
    for (const table of [TALKS, MESSAGES]) await this.run(`DELETE FROM ${table}`);
  }

  async updateUserbyMap(peer: string, fields: PeerFields, own: string, done?: OnDone): Promise<void> {
    await statements.updateMap(TALKS, fields, peer, own, done);
  }

  // For code outside this repository

  /** New messages in the open conversation count as read at once. */
  setCurrentTarget(uid: string): void {
    this.target = uid;
  }
  /** Newest first. */
  getChatList(one: string, other: string, done?: Rows<ArchivedMessage>): Promise<ArchivedMessage[]> {
    // The column holds text, so this order is by time as long as the timestamps have equally many
    // digits.
    const sql = `SELECT * FROM msg_center WHERE (messageSender = ?1 AND messageRecipient = ?2)
      OR (messageSender = ?2 AND messageRecipient = ?1) ORDER BY timestamp DESC`;
    return told(this.run<ArchivedMessage>(sql, [one, other]), found(done));
  }
  /**
   * Only what the peer sent, to whichever account.
   */
  getSingleChat(peer: string, done?: Rows<ArchivedMessage>): Promise<ArchivedMessage[]> {
    const sql = 'SELECT * FROM msg_center WHERE messageSender = ? ORDER BY timestamp DESC';
    return told(this.run<ArchivedMessage>(sql, [peer]), found(done));
  }
  getChatListByPaging(one: string, other: string, offset: number, done?: Rows<ArchivedMessage>): void {
    statements.getAllMsgInfoFromTableByPaging(...PEOPLE, one, other, offset, found(done));
  }
  getMsgCount(one: string, other: string, done?: Rows<ArchivedMessage>): void {
    statements.getAllMsgInfoFromTableCount(...PEOPLE, one, other, found(done));
  }
  /**
   * Inserts without looking for a duplicate, which `insertNewMsg` does beforehand. Only the named
   * columns are taken, so additional fields of the message are left out, and the timestamp becomes
   * text.
   */
  async insertMsg(message: ArchivedMessage): Promise<void> {
    const { messageId, messageRecipient, messageContent, messageSender, messageType, timestamp } = message;
    const record = { messageRecipient, messageContent, messageSender, messageType, messageId };
    await this.sqLiteInit();
    await statements.insertDataToTable(MESSAGES, { ...record, timestamp: String(timestamp) });
  }
  /** Counts a message only once, however often it arrives. */
  insertNewMsg(messageId: string, message: ArchivedMessage, own: string, isRead = false): Promise<void> {
    // Waits for the previous write. Two messages handled at once could both read 3 unread and both
    // write 4, and a duplicate could pass the check before the first copy is stored.
    const write = this.lastWrite.then(async () => {
      // Without an id a repetition can't be recognised, so such a message is not stored.
      if (!messageId) return;
      const [known] = await this.run('SELECT id FROM msg_center WHERE messageId = ?', [messageId]);
      if (known) return;
      await this.insertMsg({ ...message, messageId });
      await this.updateTalk(message, own, isRead);
    });
    // The queue goes on after a failed write, while the caller still gets the rejection through
    // `write`.
    this.lastWrite = write.catch(() => {});
    return write;
  }
  /**
   * Adds one message to its conversation and creates the row if there is none. A late message
   * still counts but doesn't replace a newer text: if 10 arrives after 30, the unread count rises
   * by one and the text of 30 stays.
   */
  private async updateTalk(message: ArchivedMessage, own: string, isRead: boolean): Promise<void> {
    const isOwn = message.messageSender === own;
    const peer = isOwn ? message.messageRecipient : message.messageSender;
    const [stored] = await this.run<ArchivedTalk>(`SELECT * FROM user_msg ${OF_TALK}`, [peer, own]);
    // Own messages don't count, except gifts, nor does anything already read or belonging to the
    // open conversation.
    const counts = !isRead && peer !== this.target && (!isOwn || GIFTS.includes(message.messageType));
    // With equal timestamps, the message that arrives later wins.
    const isNewest = !stored || Number(message.timestamp) >= Number(stored.timestamp);
    // Later entries win: the defaults, then the stored row, then ids and count, and last the text,
    // state and time of a newest message.
    const talk: ArchivedTalk = {
      ...UNKNOWN_TALK,
      ...stored,
      messageRecipient: own,
      messageSender: peer,
      finalRead: (stored?.finalRead ?? 0) + Number(counts),
      ...(isNewest && {
        lastMessage: wordingOf(message),
        giftOpen: Number(isRead || isGiftOpen(message)),
        timestamp: String(message.timestamp),
      }),
    };
    const { lastMessage, finalRead, giftOpen, timestamp } = talk;
    // The order must match the placeholders of both statements below, which continue with the
    // peer's and the own id.
    const changed = [lastMessage, finalRead, giftOpen, timestamp];
    await this.run(
      stored
        ? `UPDATE user_msg SET lastMessage = ?, finalRead = ?, giftOpen = ?, timestamp = ? ${OF_TALK}`
        : `INSERT INTO user_msg (lastMessage, finalRead, giftOpen, timestamp, messageSender, messageRecipient,
           accountId, headImage, headFrame, nickname) VALUES (?, ?, ?, ?, ?, ?, '', '', '', '')`,
      [...changed, peer, own],
    );
    // A new conversation is announced at once, a change to a known one with a delay.
    if (stored) this.announceSoon(talk);
    else ke.send('CHAT_LIST', talk);
  }
  /** Passes a burst of messages to the screens one after the other. */
  private announceSoon(talk: ArchivedTalk): void {
    // The first message of a burst waits 150 ms, the third 450 ms. Each event restarts the 1500 ms
    // timer, so the steps begin again at 150 ms only after a pause.
    ke.setTimeout(
      () => {
        ke.send('CHAT_LIST', talk);
        ke.clearTimeout(this.quiet);
        this.quiet = ke.setTimeout(() => {
          this.burst = 0;
        }, QUIET_MS);
      },
      EVENT_STEP_MS * ++this.burst,
    );
  }
  /** Also tells the other user what has been read. */
  async readMsg(_from: unknown, talk: Pick<ArchivedTalk, 'messageSender' | 'messageRecipient' | 'finalRead'>) {
    const { messageSender: uid, messageRecipient: own, finalRead } = talk;
    const messages = (await this.getChatList(uid, own)).filter(({ messageSender }) => messageSender === uid);
    // The list is newest first, so its first `finalRead` entries are taken as the unread ones. Own
    // messages had to be filtered out before, or they would use up places in that number.
    for (const { messageId } of messages.slice(0, finalRead)) read({ messageId, messageStatus: 'READ' });
    await this.updateUserbyMap(uid, { finalRead: 0 }, own);
    ke.send('CHAT_LIST', { uid });
  }
  /**
   * Sends the receipt, marks the conversation's gift as opened, then stores the content exactly as
   * passed. Nothing here changes `isOpenGift` in it, so the caller must have done so.
   */
  async openGiftMsg(
    messageId: string,
    { messageSender: uid, messageRecipient: own, messageContent }: ArchivedMessage,
    ...[giftItem, sendUserInfo, user, done]: [object, object, object, OnDone?]
  ): Promise<void> {
    read({ messageId, messageStatus: 'READ' });
    await this.updateUserbyMap(uid, { giftOpen: 1 }, own);
    ke.send('CHAT_LIST', { uid });
    const insertParam = { messageId, giftItem, sendUserInfo, user };
    const write = this.run('UPDATE msg_center SET messageContent = ? WHERE messageId = ?', [messageContent, messageId]);
    // Both outcomes go to `done` together with `insertParam`, so a failed update doesn't by itself
    // reject the returned promise.
    await write.then(
      () => done?.(true, { insertParam }),
      (error: unknown) => done?.(false, { ...Object(error), insertParam }),
    );
  }
  updateUser(peer: string, column: string, value: SqlValue, done?: OnDone): void {
    statements.update(TALKS, column, value, peer, done);
  }
}

/**
 * The write queue, the open conversation and the burst count belong to the instance, so everything
 * that writes has to share this one.
 */
export const chatArchive = new ChatArchive();
