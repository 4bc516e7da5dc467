import type { FileInfo, FileStore } from '../contract';

type Folder = FileSystemDirectoryHandle;

const split = (path: string): { folders: string[]; name: string } => {
  const parts = path.split('/').filter((part) => part && part !== '.');
  if (parts.includes('..')) throw new Error(`"${path}" leaves the app's folder`);
  return { folders: parts.slice(0, -1), name: parts.at(-1) ?? '' };
};

/** Files in the browser's private file system, or in memory for this visit where there is none. */
export function createFiles(): FileStore {
  const memory = new Map<string, { data: Blob; modified: number }>();
  const addresses = new Map<string, string>();
  const root: Promise<Folder | undefined> = (async () => {
    try {
      const top = await navigator.storage.getDirectory();
      return await top.getDirectoryHandle('files', { create: true });
    } catch {
      return undefined;
    }
  })();

  async function folderOf(path: string, create: boolean): Promise<Folder | undefined> {
    let at = await root;
    for (const name of split(path).folders) at = await at?.getDirectoryHandle(name, { create });
    return at;
  }
  async function find(path: string): Promise<Blob | undefined> {
    const held = memory.get(path);
    if (held) return held.data;
    try {
      const file = await (await folderOf(path, false))?.getFileHandle(split(path).name);
      return await file?.getFile();
    } catch {
      return undefined;
    }
  }
  function forget(path: string): void {
    const address = addresses.get(path);
    if (address) URL.revokeObjectURL(address);
    addresses.delete(path);
  }
  async function need(path: string): Promise<Blob> {
    const blob = await find(path);
    if (!blob) throw new Error(`There is no file "${path}"`);
    return blob;
  }

  const files: FileStore = {
    read: async (path) => new Uint8Array(await (await need(path)).arrayBuffer()),
    async write(path, data) {
      forget(path);
      const blob = data instanceof Blob ? data : new Blob([new Uint8Array(data)]);
      try {
        const folder = await folderOf(path, true);
        if (!folder) throw new Error('no private file system');
        const writer = await (await folder.getFileHandle(split(path).name, { create: true })).createWritable();
        await writer.write(blob);
        await writer.close();
        memory.delete(path);
      } catch {
        memory.set(path, { data: blob, modified: Date.now() });
      }
    },
    exists: async (path) => (await find(path)) !== undefined,
    async remove(path) {
      forget(path);
      memory.delete(path);
      try {
        await (await folderOf(path, false))?.removeEntry(split(path).name, { recursive: true });
      } catch {
        // It was not there.
      }
    },
    async move(from, to) {
      await files.write(to, await need(from));
      await files.remove(from);
    },
    async list(folder) {
      const found: FileInfo[] = [...memory]
        .filter(([path]) => path.startsWith(`${folder}/`))
        .map(([path, { data, modified }]) => ({ path, size: data.size, modified }));
      try {
        const handle = await folderOf(`${folder}/x`, false);
        for await (const entry of handle?.values() ?? []) {
          if (entry.kind !== 'file') continue;
          const { size, lastModified } = await (entry as FileSystemFileHandle).getFile();
          found.push({ path: `${folder}/${entry.name}`, size, modified: lastModified });
        }
      } catch {
        // The folder has not been made yet.
      }
      return found;
    },
    async url(path) {
      const address = addresses.get(path) ?? URL.createObjectURL(await need(path));
      addresses.set(path, address);
      return address;
    },
  };
  return files;
}
