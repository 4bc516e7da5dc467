/*
 * Keeps the app's files below one folder of the browser's private file system and falls back to a
 * map in memory when a write there fails. Lookups try memory first and then the disk, so a copy
 * that could not be written hides an older one on disk. Writes go through a writable stream where
 * the browser offers one, else through a short-lived worker. Addresses handed out for files are
 * cached by path and revoked when that path is written or removed. Paths use slashes, and one that
 * contains `..` is refused.
 */
import type { FileInfo, FileStore } from '../contract';
import type { Writing } from './fileWriter';
import FileWriter from './fileWriter?worker&inline';

type Folder = FileSystemDirectoryHandle;

const DOWNLOAD_TIMEOUT_MS = 30_000;
/** The folder of the app's files. */
const HOME = 'files';

/** Before Safari 26 only workers may write. Their script comes with the app, as it may be needed first without a connection. */
function writeInWorker(writing: Writing): Promise<void> {
  // Each write has a worker of its own, so the one reply can only belong to this file.
  const worker = new FileWriter();
  const done = new Promise<void>((resolve, reject) => {
    // An answer of false becomes a rejection, which the `catch` in `write` below turns into a copy
    // in memory.
    worker.onmessage = ({ data: hasWorked }) => (hasWorked ? resolve() : reject(new Error('The file was not written')));
    worker.onerror = () => reject(new Error('The file writer did not start'));
    worker.postMessage(writing);
  });
  return done.finally(() => worker.terminate());
}

/**
 * Drops empty parts and `.`, so `a//./b.png` gives the folder `a` and the name `b.png`.
 */
const split = (path: string): { folders: string[]; name: string } => {
  const parts = path.split('/').filter((part) => part && part !== '.');
  if (parts.includes('..')) throw new Error(`"${path}" leaves the app's folder`);
  return { folders: parts.slice(0, -1), name: parts.at(-1) ?? '' };
};

/**
 * Walks the folder recursively. `path` is only the prefix of the reported paths: for `pics`, a
 * file `b.png` in the subfolder `a` is listed as `pics/a/b.png`.
 */
async function filesIn(folder: Folder, path: string): Promise<FileInfo[]> {
  const found: FileInfo[] = [];
  for await (const entry of folder.values()) {
    const at = `${path}/${entry.name}`;
    if (entry.kind === 'directory') {
      found.push(...(await filesIn(entry as Folder, at)));
    } else {
      const { size, lastModified } = await (entry as FileSystemFileHandle).getFile();
      found.push({ path: at, size, modified: lastModified });
    }
  }
  return found;
}

/** Files in the browser's private file system, or in memory during this visit if there is none. */
export function createFiles(): FileStore {
  const memory = new Map<string, { data: Blob; modified: number }>();
  const addresses = new Map<string, string>();
  // Opened once and awaited by each later call. A failure resolves to undefined instead of
  // rejecting, which `folderAt` passes on and `write` takes as its reason to use memory.
  const root: Promise<Folder | undefined> = (async () => {
    try {
      const top = await navigator.storage.getDirectory();
      return await top.getDirectoryHandle(HOME, { create: true });
    } catch {
      return undefined;
    }
  })();

  // Without `create` a missing folder rejects, so callers need a `catch`; undefined means that
  // there is no private file system.
  async function folderAt(folders: readonly string[], create = false): Promise<Folder | undefined> {
    let at = await root;
    for (const name of folders) at = await at?.getDirectoryHandle(name, { create });
    return at;
  }
  async function find(path: string): Promise<Blob | undefined> {
    const { folders, name } = split(path);
    const held = memory.get(path);
    if (held) return held.data;
    try {
      const file = await (await (await folderAt(folders))?.getFileHandle(name))?.getFile();
      // An empty file was created just before the app closed and must not count as existing.
      return file?.size ? file : undefined;
    } catch {
      return undefined;
    }
  }
  async function need(path: string): Promise<Blob> {
    const blob = await find(path);
    if (!blob) throw new Error(`There is no file "${path}"`);
    return blob;
  }
  function forgetAddress(path: string): void {
    const address = addresses.get(path);
    if (address) URL.revokeObjectURL(address);
    addresses.delete(path);
  }

  const files: FileStore = {
    read: async (path) => new Uint8Array(await (await need(path)).arrayBuffer()),
    async write(path, data) {
      // Stays outside the `try`, so that a path with `..` rejects instead of ending up in memory.
      const { folders, name } = split(path);
      forgetAddress(path);
      const blob = data instanceof Blob ? data : new Blob([new Uint8Array(data)]);
      try {
        const folder = await folderAt(folders, true);
        if (!folder) throw new Error('no private file system');
        const file = await folder.getFileHandle(name, { create: true });
        if ('createWritable' in file) {
          const writer = await file.createWritable();
          await writer.write(blob);
          await writer.close();
        } else await writeInWorker({ path: [HOME, ...folders, name], data: blob });
        // An older copy left in memory by a failed write would otherwise hide the new file from
        // `find`.
        memory.delete(path);
      } catch {
        memory.set(path, { data: blob, modified: Date.now() });
      }
    },
    async download(url, path, { timeoutMs = DOWNLOAD_TIMEOUT_MS } = {}) {
      // The signal also covers reading the body below, so the limit applies to the whole download,
      // not just to connecting.
      const response = await fetch(url, { signal: AbortSignal.timeout(timeoutMs) });
      const { ok, status } = response;
      if (!ok) throw { originCode: status, msg: `Download file failed with status[${status}]: ${url}` };
      await files.write(path, await response.blob());
    },
    exists: async (path) => (await find(path)) !== undefined,
    async remove(path) {
      const { folders, name } = split(path);
      // The keys are copied first, as the loop deletes from both maps. The added slash lets `a/b`
      // cover `a/b/c` but not `a/bc`.
      for (const held of [...memory.keys(), ...addresses.keys()]) {
        if (held !== path && !held.startsWith(`${path}/`)) continue;
        memory.delete(held);
        forgetAddress(held);
      }
      try {
        await (await folderAt(folders))?.removeEntry(name, { recursive: true });
      } catch {
        // The file didn't exist.
      }
    },
    async move(from, to) {
      // The source is removed only after the copy is stored; a missing source rejects before
      // anything is written.
      await files.write(to, await need(from));
      await files.remove(from);
    },
    async list(path) {
      const { folders, name } = split(path);
      const held = [...memory]
        .filter(([at]) => at.startsWith(`${path}/`))
        .map(([at, { data, modified }]) => ({ path: at, size: data.size, modified }));
      try {
        const folder = await folderAt([...folders, name]);
        return folder ? [...held, ...(await filesIn(folder, path))] : held;
      } catch {
        return held;
      }
    },
    async url(path) {
      const address = addresses.get(path) ?? URL.createObjectURL(await need(path));
      addresses.set(path, address);
      return address;
    },
  };
  return files;
}
