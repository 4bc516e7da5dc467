import type { SqlValue } from '../../host/contract';
import { Class, DATE, fromJson, genUk, LOG, MD5 } from '../core';
import { type Answered, both } from './answer';
import type { Columns, Condition, QueryOptions, Row } from './DbAdapter';
import { getRoomId, getRoomType, isParty, TALK } from './ids';
import { dbAdapter } from './SqliteAdapter';
import type { Range } from './sections';
import { Failure, IM_ERROR } from './types';

const log = LOG.create('ke.IM');
const TOKENS = 'im_device_token';
const DELETIONS = 'im_deletions';
const READINGS = 'im_readings';
const COMMUNITY = 'im_community';
const MOST_UNSENT = 20;

const MESSAGE_COLUMNS = {
  id: 'VARCHAR PRIMARY KEY',
  roomId: 'VARCHAR',
  roomType: 'VARCHAR',
  sid: 'VARCHAR',
  rid: 'VARCHAR',
  idx: 'INTEGER',
  cms: 'INTEGER',
  sms: 'INTEGER',
  recordMs: 'INTEGER',
  type: 'VARCHAR',
  sender: 'VARCHAR',
  header: 'VARCHAR',
  contents: 'VARCHAR',
  footer: 'VARCHAR',
  bubble: 'VARCHAR',
  ext: 'VARCHAR',
  param: 'VARCHAR',
  prohibit: 'INTEGER',
};
/** Tables for everything besides messages. */
const OTHER_TABLES: Readonly<Record<string, Columns>> = {
  [TOKENS]: { userId: 'VARCHAR PRIMARY KEY', value: 'VARCHAR', ms: 'INTEGER' },
  [COMMUNITY]: { id: 'VARCHAR PRIMARY KEY', value: 'VARCHAR' },
  [DELETIONS]: { id: 'VARCHAR PRIMARY KEY', userId: 'VARCHAR', deletion: 'VARCHAR' },
  [READINGS]: { id: 'VARCHAR PRIMARY KEY', userId: 'VARCHAR', roomId: 'VARCHAR', upTo: 'INTEGER' },
};

/** Messages that the user has deleted and whose deletion the server has not confirmed yet. */
export interface Deletion {
  id: string;
  roomId: string;
  msgIdList: readonly string[];
  sections: readonly Range[];
}

/** Up to which index the user has read a conversation without a connection. */
export interface Reading {
  roomId: string;
  upTo: number;
}

/** A message as stored; its parts are JSON text. */
export type MessageRow = Partial<Record<keyof typeof MESSAGE_COLUMNS, SqlValue>>;

/** The messages that this device stores for one user, in a table for each kind of conversation. */
export class DbOper extends Class {
  static override __className = 'ke.IM.DbOper';
  /** The client whose user owns the messages. */
  mgr?: { readonly userId: string };
  private made!: Map<string, Promise<void>>;
  private newToken?: string;
  private isForgetting?: boolean;
  private digests!: Map<string, string>;

  override ctor_b(): void {
    super.ctor_b();
    this.made = new Map();
    this.digests = new Map();
  }

  private get userId(): string {
    return this.mgr?.userId ?? '';
  }
  private digest(text: string): string {
    const digest = this.digests.get(text) ?? MD5.encode(text);
    this.digests.set(text, digest);
    return digest;
  }

  private get tables(): string {
    return `im_${this.digest(this.userId)}_msg_`;
  }
  /** The table of a message or conversation; nothing if the id's kind is invalid. */
  private tableOf(id: string): string | undefined {
    const type = getRoomType(id);
    const roomId = getRoomId(id);
    if (!type || !roomId || !/^\w+$/.test(type)) return undefined;
    const table = `${this.tables}${type}`;
    return isParty(type) ? `${table}_${this.digest(roomId)}` : table;
  }

  /** Tables are created at the first write. */
  private make(table: string): Promise<void> {
    const known = this.made.get(table);
    if (known) return known;
    const making = dbAdapter.create(table, OTHER_TABLES[table] ?? MESSAGE_COLUMNS).catch((error: unknown) => {
      this.made.delete(table);
      throw error;
    });
    this.made.set(table, making);
    return making;
  }
  private async exists(table: string): Promise<boolean> {
    await this.made.get(table);
    return this.made.has(table) || dbAdapter.exists(table);
  }

  private async find(roomId: string, tests: Condition, options: QueryOptions): Promise<MessageRow[]> {
    const table = this.tableOf(roomId);
    return table ? this.read(table, { roomId, ...tests }, options) : [];
  }
  /** A database that fails, on a full device say, counts as empty: the server has everything as well. */
  private async read(table: string, condition: Condition, options?: QueryOptions): Promise<Row[]> {
    try {
      return (await this.exists(table)) ? await dbAdapter.find(table, condition, options) : [];
    } catch (error) {
      log.warn('The stored messages can not be read', error);
      return [];
    }
  }

  /** The newest message that the server knows. Its time is no measure: it comes from the clock of its writer. */
  findLastMsg(roomId: string, done?: Answered<MessageRow | undefined>): Promise<MessageRow | undefined> {
    const newest = { orderBy: [{ name: 'idx', type: 'desc' }], limit: 1 } as const;
    return both(
      this.find(roomId, { idx: { $gte: 0 } }, newest).then(([last]) => last),
      done,
    );
  }
  /** The user's own messages that the server has never confirmed. */
  findMsgList_noIndex(roomId: string, done?: Answered<MessageRow[]>): Promise<MessageRow[]> {
    // Two queries, as the database can use an index for each but not for both at once.
    const found = [null, 0].map((idx) => this.find(roomId, { idx }, { limit: MOST_UNSENT }));
    return both(
      Promise.all(found).then((rows) => rows.flat().slice(0, MOST_UNSENT)),
      done,
    );
  }
  findMsgListBack(roomId: string, maxIdx: number, limit: number, done?: Answered<MessageRow[]>): Promise<MessageRow[]> {
    const highestFirst = { orderBy: [{ name: 'idx', type: 'desc' }], limit } as const;
    return both(this.find(roomId, { idx: { $gt: 0, $lte: maxIdx } }, highestFirst), done);
  }

  /** Updates the message with that id, or inserts it if requested. */
  saveMsg(row: MessageRow, insertIfMissing: boolean, done?: Answered<void>): Promise<void> {
    return both(this.save(row, insertIfMissing), done);
  }
  private async save(row: MessageRow, insertIfMissing: boolean): Promise<void> {
    const { id } = row;
    if (!id) throw new Failure(IM_ERROR.noId);
    const table = this.tableOf(String(id));
    if (!table || this.isForgetting) return;
    await this.make(table);
    const given = Object.fromEntries(Object.entries(row).filter(([, value]) => value !== undefined)) as Row;
    try {
      await (insertIfMissing ? dbAdapter.insert(table, given) : dbAdapter.update(table, { id }, given));
    } catch (error) {
      // A damaged database was replaced by an empty one: the next write creates the table again.
      this.made.delete(table);
      throw error;
    }
  }

  delMsg(ids: readonly string[], done?: Answered<void>): Promise<void> {
    return both(this.delete(ids.map((id) => [id, { id }])), done);
  }
  delMsgByRoomId(roomId: string, done?: Answered<void>): Promise<void> {
    return both(this.delete([[roomId, { roomId }]]), done);
  }
  private async delete(things: readonly [id: string, condition: { id: string } | { roomId: string }][]): Promise<void> {
    for (const [id, condition] of things) {
      const table = this.tableOf(id);
      if (table && (await this.exists(table))) await dbAdapter.del(table, condition);
    }
  }

  /** Deletes the user's messages from this device, and stores no more of them until the next login. */
  async forget(): Promise<void> {
    this.isForgetting = true;
    await dbAdapter.dropAll(this.tables);
    // As another device it gets them all again: the server leaves out what this one has.
    await dbAdapter.dropAll(TOKENS);
  }

  /** Drops the messages of a party, or of all: in a year they would fill the phone. */
  async dropParties(roomId?: string): Promise<void> {
    const start = roomId ? this.tableOf(roomId) : `${this.tables}${TALK.party}_`;
    if (!start) return;
    for (const table of this.made.keys()) if (table.startsWith(start)) this.made.delete(table);
    await dbAdapter.dropAll(start);
  }

  async delMsgInSections(roomId: string, sections: readonly Range[]): Promise<void> {
    const $or = sections.map(([from = 0, to]) => ({ $gte: from, $lte: to || from }));
    const rows = $or.length ? await this.find(roomId, { idx: { $or } }, {}) : [];
    await this.delMsg(rows.map(({ id }) => String(id)));
  }

  async keepDeletion(deletion: Deletion): Promise<void> {
    await this.make(DELETIONS);
    await dbAdapter.insert(DELETIONS, { id: deletion.id, userId: this.userId, deletion: JSON.stringify(deletion) });
  }
  async forgetDeletion(id: string): Promise<void> {
    await dbAdapter.del(DELETIONS, { id });
  }
  /** In the order in which the user deleted them. */
  async findDeletions(): Promise<Deletion[]> {
    const rows = await this.read(DELETIONS, { userId: this.userId });
    return rows.flatMap(({ deletion }) => fromJson<Deletion>(deletion) ?? []);
  }

  async keepReading({ roomId, upTo }: Reading): Promise<void> {
    await this.make(READINGS);
    await dbAdapter.insert(READINGS, { id: this.ownIdOf(roomId), userId: this.userId, roomId, upTo });
  }
  async forgetReading(roomId: string): Promise<void> {
    await dbAdapter.del(READINGS, { id: this.ownIdOf(roomId) });
  }
  async findReadings(): Promise<Reading[]> {
    const rows = await this.read(READINGS, { userId: this.userId });
    return rows.map(({ roomId, upTo }) => ({ roomId: String(roomId), upTo: Number(upTo) }));
  }
  /** Both users of a conversation may have logged in on this device. */
  private ownIdOf(roomId: string): string {
    return `${this.userId} ${roomId}`;
  }

  /** Notes to which community this device belongs. If it was another one, its messages are deleted, and this is true. */
  async moveTo(community: string): Promise<boolean> {
    const [known] = await this.read(COMMUNITY, {});
    if (known && String(known.value) === community) return false;
    if (known) {
      await dbAdapter.dropAll('im_');
      this.made.clear();
    }
    await this.make(COMMUNITY);
    await dbAdapter.insert(COMMUNITY, { id: 'current', value: community });
    return !!known;
  }

  /** Identifies this device among the user's devices; created once. */
  gocDeviceToken(done?: Answered<string>): Promise<string> {
    return both(this.readToken(), done);
  }
  private async readToken(): Promise<string> {
    const { userId } = this;
    const [known] = await this.read(TOKENS, { userId });
    if (known) return String(known.value);
    this.newToken ??= genUk(`deviceToken:${userId}`);
    try {
      await this.make(TOKENS);
      await dbAdapter.insert(TOKENS, { userId, value: this.newToken, ms: DATE.now() });
    } catch (error) {
      // Without storage the device is a new one after each start, but its user can still write.
      log.warn('The id of this device is not stored', error);
    }
    return this.newToken;
  }
}
