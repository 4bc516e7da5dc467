import { G, ke } from '../../../framework';
import type { Database, SqlValue } from '../../../host/contract';
import { recordIn, sharedPost } from '../vocabulary/summary';

const FILE = 'kesu.db';
const PAGE = 20;
const EVENT_STEP_MS = 150;
const QUIET_MS = 1500;
const GIFTS = ['GIFT', 'GIFT_SYSTEM'];

/** A message as it is kept, whichever of the two wrote it. */
export interface ArchivedMessage {
  messageId: string;
  messageSender: string;
  messageRecipient: string;
  messageContent: string;
  messageType: string;
  timestamp: number | string;
}
/** A conversation: the peer is always the sender, the own user the recipient. */
export interface ArchivedTalk {
  messageRecipient: string;
  messageSender: string;
  accountId: string;
  lastMessage: string;
  finalRead: number;
  headImage: string;
  giftOpen: number;
  headFrame: string;
  nickname: string;
  timestamp: string;
}
export type PeerFields = Partial<Pick<ArchivedTalk, 'accountId' | 'headImage' | 'headFrame' | 'nickname'>>;

const SCHEMA = [
  `CREATE TABLE IF NOT EXISTS user_msg (id INTEGER PRIMARY KEY AUTOINCREMENT, accountId VARCHAR,
   messageRecipient VARCHAR, messageSender VARCHAR, lastMessage VARCHAR, finalRead INTEGER, headImage VARCHAR,
   giftOpen INTEGER, headFrame VARCHAR, image VARCHAR, nickname VARCHAR, timestamp VARCHAR)`,
  `CREATE TABLE IF NOT EXISTS msg_center (id INTEGER PRIMARY KEY AUTOINCREMENT, messageRecipient VARCHAR,
   messageContent VARCHAR, messageSender VARCHAR, messageType VARCHAR, messageId VARCHAR, timestamp VARCHAR)`,
];
/** Files of older versions lack them; others refuse to get them twice. */
const ADDED_COLUMNS = [
  "ALTER TABLE user_msg ADD COLUMN headFrame VARCHAR DEFAULT '' NOT NULL",
  "ALTER TABLE user_msg ADD COLUMN giftOpen INTEGER DEFAULT ''",
];
const BETWEEN = `FROM msg_center WHERE (messageSender = ?1 AND messageRecipient = ?2)
  OR (messageSender = ?2 AND messageRecipient = ?1)`;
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
function wordingOf({ messageType, messageContent }: ArchivedMessage): string {
  try {
    return WORDINGS[messageType]?.(messageContent) || messageContent;
  } catch {
    return messageContent;
  }
}
function isGiftOpen({ messageType, messageContent }: ArchivedMessage): boolean {
  try {
    return messageType !== 'GIFT' || recordIn(messageContent).isOpenGift !== 0;
  } catch {
    return true;
  }
}

/** The first store of chats on this device. What is written now lives with the IM client; this one is still read. */
export class ChatArchive {
  private opening?: Promise<Database>;
  private target = '';
  /** Writes wait for each other: unread counts are read and written back. */
  private lastWrite: Promise<unknown> = Promise.resolve();
  private burst = 0;
  private quiet?: ke.Timer;

  sqLiteInit(): Promise<Database> {
    this.opening ??= this.open().catch((error: unknown) => {
      this.opening = undefined;
      throw error;
    });
    return this.opening;
  }
  private async open(): Promise<Database> {
    const database = await ke.host().openDatabase(FILE);
    for (const sql of SCHEMA) await database.execute(sql);
    for (const sql of ADDED_COLUMNS) await database.execute(sql).catch(() => {});
    return database;
  }
  private async run<Row>(sql: string, values: readonly SqlValue[] = []): Promise<Row[]> {
    return (await (await this.sqLiteInit()).execute(sql, values)) as Row[];
  }

  /** What is written by the peer whose conversation is open is read at once. */
  setCurrentTarget(uid: string): void {
    this.target = uid;
  }

  getMsgList(own: string): Promise<ArchivedTalk[]> {
    return this.run('SELECT * FROM user_msg WHERE messageRecipient = ?', [own]);
  }
  getMsgs(uid: string): Promise<ArchivedMessage[]> {
    return this.run('SELECT * FROM msg_center WHERE messageSender = ?1 OR messageRecipient = ?1', [uid]);
  }
  getChatList(one: string, other: string): Promise<ArchivedMessage[]> {
    return this.run(`SELECT * ${BETWEEN} ORDER BY timestamp DESC`, [one, other]);
  }
  getChatListByPaging(one: string, other: string, offset: number): Promise<ArchivedMessage[]> {
    return this.run(`SELECT * ${BETWEEN} ORDER BY timestamp DESC LIMIT ${PAGE} OFFSET ?3`, [one, other, offset]);
  }

  /** A message counts once, however often it arrives. */
  insertNewMsg(message: ArchivedMessage, own: string, isRead = false): Promise<void> {
    const write = this.lastWrite.then(async () => {
      const { messageId, messageRecipient, messageContent, messageSender, messageType, timestamp } = message;
      if (!messageId) return;
      const [known] = await this.run('SELECT id FROM msg_center WHERE messageId = ?', [messageId]);
      if (known) return;
      await this.run(
        `INSERT INTO msg_center (messageRecipient, messageContent, messageSender, messageType, messageId, timestamp)
         VALUES (?, ?, ?, ?, ?, ?)`,
        [messageRecipient, messageContent, messageSender, messageType, messageId, String(timestamp)],
      );
      await this.updateTalk(message, own, isRead);
    });
    this.lastWrite = write.catch(() => {});
    return write;
  }

  private async updateTalk(message: ArchivedMessage, own: string, isRead: boolean): Promise<void> {
    const isOwn = message.messageSender === own;
    const peer = isOwn ? message.messageRecipient : message.messageSender;
    const [stored] = await this.run<ArchivedTalk>(`SELECT * FROM user_msg ${OF_TALK}`, [peer, own]);
    const counts = !isRead && peer !== this.target && (!isOwn || GIFTS.includes(message.messageType));
    const isNewest = !stored || Number(message.timestamp) >= Number(stored.timestamp);
    const talk: ArchivedTalk = {
      ...{ accountId: '', headImage: '', headFrame: '', nickname: '', lastMessage: '', giftOpen: 1, timestamp: '' },
      ...stored,
      ...{ messageRecipient: own, messageSender: peer, finalRead: (stored?.finalRead ?? 0) + Number(counts) },
      ...(isNewest && {
        lastMessage: wordingOf(message),
        giftOpen: Number(isRead || isGiftOpen(message)),
        timestamp: String(message.timestamp),
      }),
    };
    const { lastMessage, finalRead, giftOpen, timestamp } = talk;
    const changed = [lastMessage, finalRead, giftOpen, timestamp];
    await this.run(
      stored
        ? `UPDATE user_msg SET lastMessage = ?, finalRead = ?, giftOpen = ?, timestamp = ? ${OF_TALK}`
        : `INSERT INTO user_msg (lastMessage, finalRead, giftOpen, timestamp, messageSender, messageRecipient,
           accountId, headImage, headFrame, nickname) VALUES (?, ?, ?, ?, ?, ?, '', '', '', '')`,
      [...changed, peer, own],
    );
    if (stored) this.tellSoon(talk);
    else ke.emit('CHAT_LIST', talk);
  }
  /** A burst of messages reaches the screens one after the other. */
  private tellSoon(talk: ArchivedTalk): void {
    ke.setTimeout(
      () => {
        ke.emit('CHAT_LIST', talk);
        ke.clearTimeout(this.quiet);
        this.quiet = ke.setTimeout(() => {
          this.burst = 0;
        }, QUIET_MS);
      },
      EVENT_STEP_MS * ++this.burst,
    );
  }

  async updateUserbyMap(peer: string, fields: PeerFields, own: string): Promise<void> {
    const { accountId = '', headImage = '', headFrame = '', nickname = '' } = fields;
    const values = [String(accountId), headImage, headFrame, nickname, peer, own];
    await this.run(`UPDATE user_msg SET accountId = ?, headImage = ?, headFrame = ?, nickname = ? ${OF_TALK}`, values);
  }
  async readMsg(peer: string, own: string): Promise<void> {
    await this.run(`UPDATE user_msg SET finalRead = 0 ${OF_TALK}`, [peer, own]);
    ke.emit('CHAT_LIST', { uid: peer });
  }
  async openGiftMsg({ messageId, messageSender, messageContent }: ArchivedMessage, own: string): Promise<void> {
    await this.run(`UPDATE user_msg SET giftOpen = 1 ${OF_TALK}`, [messageSender, own]);
    ke.emit('CHAT_LIST', { uid: messageSender });
    await this.run('UPDATE msg_center SET messageContent = ? WHERE messageId = ?', [messageContent, messageId]);
  }
}

export const sqLite = new ChatArchive();
