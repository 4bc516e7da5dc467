/*
 * Keeps strings under prefixed keys in local storage, with a map in memory for values that it
 * refuses. Reads look in the map first, because a value there is newer than the stored one.
 */
import type { KeyValueStore } from '../contract';

/**
 * The browser's local storage. Where it is blocked or full, new values are kept in memory during this visit; stored
 * ones stay.
 */
export function createStorage(prefix = 'vimbo:'): KeyValueStore {
  const memory = new Map<string, string | null>();
  const store = open();

  function open(): Storage | undefined {
    try {
      const storage = globalThis.localStorage;
      // A trial read, so that storage that throws on access is given up here and not in a later
      // getItem.
      storage.getItem(prefix);
      return storage;
    } catch {
      return undefined;
    }
  }

  return {
    async getItem(key) {
      return memory.has(key) ? (memory.get(key) ?? null) : (store?.getItem(prefix + key) ?? null);
    },
    async setItem(key, value) {
      try {
        if (!store) throw new Error('blocked');
        store.setItem(prefix + key, value);
        // Otherwise an older value in memory would hide this one.
        memory.delete(key);
      } catch {
        memory.set(key, value);
      }
    },
    async removeItem(key) {
      memory.delete(key);
      store?.removeItem(prefix + key);
    },
    async getAllKeys() {
      const stored = store ? Object.keys(store).filter((key) => key.startsWith(prefix)) : [];
      // A key can be in both places after a failed write; the set lists it once.
      return [...new Set([...stored.map((key) => key.slice(prefix.length)), ...memory.keys()])];
    },
  };
}
