import type { Database, SqlRow, SqlValue } from '../../host/contract';
import { genUk, host, MD5 } from '../core';
import { getRoomId, getRoomType } from './ids';
import { Failure, IM_ERROR } from './types';

const FILE = 'im_Sqlite.db';
const TOKENS = 'im_device_token';
const MOST_UNSENT = 20;
const PARTY = '2';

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
const TOKEN_COLUMNS = { userId: 'VARCHAR PRIMARY KEY', value: 'VARCHAR', ms: 'INTEGER' };
/** A conversation opens as fast with many messages as with few. */
const UNSENT = '(idx IS NULL OR idx = 0)';
const MESSAGE_INDEXES = {
  idx: '(roomId, idx)',
  cms: '(roomId, cms)',
  unsent: `(roomId) WHERE ${UNSENT}`,
};

/** A message as it is stored; its parts are JSON text. */
export type MessageRow = Partial<Record<keyof typeof MESSAGE_COLUMNS, SqlValue>>;

let opening: Promise<Database> | undefined;
function database(): Promise<Database> {
  opening ??= host()
    .openDatabase(FILE)
    .catch((error: unknown) => {
      opening = undefined;
      throw error;
    });
  return opening;
}

/** The messages that this device keeps for one user, each kind of conversation in a table of its own. */
export class DbOper {
  private readonly made = new Map<string, Promise<void>>();
  private readonly digests = new Map<string, string>();

  constructor(private readonly userId: () => string) {}

  private digest(text: string): string {
    const digest = this.digests.get(text) ?? MD5.encode(text);
    this.digests.set(text, digest);
    return digest;
  }

  /** The table that holds a message or a conversation; an id with a kind that is no word has none. */
  private tableOf(id: string): string | undefined {
    const type = getRoomType(id);
    const roomId = getRoomId(id);
    if (!type || !roomId || !/^\w+$/.test(type)) return undefined;
    const table = `im_${this.digest(this.userId())}_msg_${type}`;
    return type === PARTY ? `${table}_${this.digest(roomId)}` : table;
  }

  private async run(sql: string, values: readonly SqlValue[] = []): Promise<SqlRow[]> {
    return (await database()).execute(sql, values);
  }

  /** Tables are made when something is first written to them. */
  private make(table: string, columns: Record<string, string>, indexes: Record<string, string> = {}): Promise<void> {
    const known = this.made.get(table);
    if (known) return known;
    const list = Object.entries(columns).map(([name, type]) => `"${name}" ${type}`);
    const statements = [
      { sql: `CREATE TABLE IF NOT EXISTS "${table}" (${list.join(', ')})` },
      ...Object.entries(indexes).map(([name, on]) => ({
        sql: `CREATE INDEX IF NOT EXISTS "${table}_${name}" ON "${table}" ${on}`,
      })),
    ];
    const making = database()
      .then((open) => open.transaction(statements))
      .catch((error: unknown) => {
        this.made.delete(table);
        throw error;
      });
    this.made.set(table, making);
    return making;
  }
  private async exists(table: string): Promise<boolean> {
    if (this.made.has(table)) return this.made.get(table)?.then(() => true) ?? false;
    const rows = await this.run("SELECT name FROM sqlite_master WHERE type = 'table' AND name = ?", [table]);
    if (rows.length) await this.make(table, MESSAGE_COLUMNS, MESSAGE_INDEXES);
    return rows.length > 0;
  }

  private async select(roomId: string, rest: string, values: readonly SqlValue[] = []): Promise<MessageRow[]> {
    const table = this.tableOf(roomId);
    if (!table || !(await this.exists(table))) return [];
    return this.run(`SELECT * FROM "${table}" WHERE roomId = ? AND ${rest}`, [roomId, ...values]);
  }

  /** The newest message that the server knows. */
  async findLastMsg(roomId: string): Promise<MessageRow | undefined> {
    // The plus keeps the database from walking the other index and sorting what it finds.
    return (await this.select(roomId, '+idx >= 0 ORDER BY cms DESC LIMIT 1'))[0];
  }
  /** Own messages that never got their place in the conversation. */
  findMsgList_noIndex(roomId: string): Promise<MessageRow[]> {
    return this.select(roomId, `${UNSENT} LIMIT ?`, [MOST_UNSENT]);
  }
  findMsgListBack(roomId: string, maxIdx: number, limit: number): Promise<MessageRow[]> {
    return this.select(roomId, 'idx > 0 AND idx <= ? ORDER BY idx DESC LIMIT ?', [maxIdx, limit]);
  }

  /** Changes the message with that id, or adds it where that is wanted. */
  async saveMsg(row: MessageRow, insertIfMissing: boolean): Promise<void> {
    const { id } = row;
    if (!id) throw new Failure(IM_ERROR.noId);
    const table = this.tableOf(String(id));
    if (!table) return;
    await this.make(table, MESSAGE_COLUMNS, MESSAGE_INDEXES);
    const names = (Object.keys(row) as (keyof MessageRow)[]).filter((name) => row[name] !== undefined);
    const values = names.map((name) => row[name] ?? null);
    const rest = names.filter((name) => name !== 'id');
    if (!insertIfMissing) {
      const changes = rest.map((name) => `"${name}" = ?`);
      await this.run(`UPDATE "${table}" SET ${changes} WHERE id = ?`, [...rest.map((name) => row[name] ?? null), id]);
      return;
    }
    const columns = names.map((name) => `"${name}"`);
    const changes = rest.map((name) => `"${name}" = excluded."${name}"`);
    await this.run(
      `INSERT INTO "${table}" (${columns}) VALUES (${names.map(() => '?')}) ON CONFLICT (id) DO UPDATE SET ${changes}`,
      values,
    );
  }

  async delMsg(ids: readonly string[]): Promise<void> {
    for (const id of ids) {
      const table = this.tableOf(id);
      if (table && (await this.exists(table))) await this.run(`DELETE FROM "${table}" WHERE id = ?`, [id]);
    }
  }
  async delMsgByRoomId(roomId: string): Promise<void> {
    const table = this.tableOf(roomId);
    if (table && (await this.exists(table))) await this.run(`DELETE FROM "${table}" WHERE roomId = ?`, [roomId]);
  }

  /** Tells this device from the user's others; made once. */
  async gocDeviceToken(): Promise<string> {
    const userId = this.userId();
    await this.make(TOKENS, TOKEN_COLUMNS);
    const find = () => this.run(`SELECT value FROM ${TOKENS} WHERE userId = ?`, [userId]);
    const [known] = await find();
    if (known) return String(known.value);
    const fresh = [userId, genUk(`deviceToken:${userId}`), Date.now()];
    await this.run(`INSERT INTO ${TOKENS} (userId, value, ms) VALUES (?, ?, ?) ON CONFLICT DO NOTHING`, fresh);
    const [made] = await find();
    return String(made?.value);
  }
}
