/*
 * Gives the app its storage modules, all working on the maps of one shared `Memory`, so what they
 * store lasts as long as that object. Saving operations call `needSpace` before they change
 * anything, so a full phone fails them without a partial write. Writes to databases and to the
 * text library are also reported to `count`.
 */
import type { SqlValue } from '../../../src/host/contract';
import type { NativeSide } from '../../../src/host/nativeSide';
import { openInMemory } from '../../../src/host/testing';
import type { Memory } from '../Memory';
import type { Count } from '../Meter';
import { missing } from './refusals';

interface Entry {
  key: string;
  value: string | null;
}
/**
 * Looks only at the first word of a statement. A `select` or `delete` doesn't match, so both still
 * run on a full phone and aren't counted.
 */
const WRITES = /^\s*(insert|replace|update|create|alter)/i;

/** The modules that keep something on the phone: files, secrets, databases, and the library for single texts. */
export function createStorage(memory: Memory, count: Count) {
  const { entries, files, secrets, databases } = memory;
  // The index of a name is the id that `open` returns. Opening the same file twice gives two ids
  // for one database.
  const names: string[] = [];
  const databaseOf = async (id: number) => databases.get(names[id] ?? '') ?? missing(`database ${id}`);
  const needSpace = (): void => {
    if (memory.isFull) throw Object.assign(new Error('No space left on device'), { code: 'ENOSPC' });
  };
  // Counts one row and the length of its values as text: `['ab', 12, null]` adds 4 to `written`,
  // as null adds nothing.
  const note = (values: readonly SqlValue[] = []): void => {
    count('rows');
    count(
      'written',
      values.reduce<number>((sum, value) => sum + String(value ?? '').length, 0),
    );
  };
  return {
    VimboFiles: {
      read: async (path) => files.get(path) ?? missing(path),
      async write(path, data) {
        needSpace();
        files.set(path, data);
      },
      // Space is checked before the network is used. The content is kept as Base64 text, and a
      // failed reply throws its status without storing anything.
      async download(address, path) {
        needSpace();
        const reply = await fetch(address);
        if (!reply.ok) throw { originCode: reply.status };
        files.set(path, Buffer.from(await reply.arrayBuffer()).toString('base64'));
      },
      exists: async (path) => files.has(path),
      // Removes a file or a whole folder. The slash matters: removing `songs` takes `songs/1.mp3`
      // but leaves `songs2/1.mp3`.
      async remove(path) {
        for (const one of [...files.keys()]) if (one === path || one.startsWith(`${path}/`)) files.delete(one);
      },
      // A missing source is rejected before `set` runs, so the target keeps its content.
      async move(from, to) {
        files.set(to, files.get(from) ?? (await missing(from)));
        files.delete(from);
      },
      list: async (folder) =>
        [...files]
          .filter(([path]) => path.startsWith(`${folder}/`))
          .map(([path, { length: size }]) => ({ path, size, modified: 0 })),
      url: async (path) => `file:///${path}`,
    },
    VimboSecrets: {
      get: async (name) => secrets.get(name) ?? null,
      async set(name, secret) {
        needSpace();
        secrets.set(name, secret);
      },
      remove: async (name) => void secrets.delete(name),
    },
    VimboSqlite: {
      // A database that exists is reused, so its rows survive a reopening.
      async open(file) {
        if (!databases.has(file)) databases.set(file, openInMemory());
        return names.push(file) - 1;
      },
      async execute(id, sql, values) {
        if (WRITES.test(sql)) {
          needSpace();
          note(values);
        }
        return (await databaseOf(id)).execute(sql, values);
      },
      // Needs space whatever the statements do, but counts only insertions, so that a row isn't
      // counted twice.
      async transaction(id, statements) {
        needSpace();
        // An insertion of the app first tries to update the row.
        for (const { sql, values } of statements) if (/^insert/i.test(sql)) note(values);
        return (await databaseOf(id)).transaction(statements);
      },
      close: async () => {},
    },
    RNAsyncStorage: {
      getValues: async (_name: string, keys: string[]): Promise<Entry[]> =>
        keys.map((key) => ({ key, value: entries.get(key) ?? null })),
      async setValues(_name: string, given: Entry[]): Promise<Entry[]> {
        needSpace();
        for (const { key, value } of given) {
          entries.set(key, value ?? '');
          note([value]);
        }
        return given;
      },
      async removeValues(_name: string, keys: string[]) {
        for (const key of keys) entries.delete(key);
      },
      getKeys: async () => [...entries.keys()],
      clearStorage: async () => entries.clear(),
    },
  } satisfies NativeSide & Record<string, object>;
}
