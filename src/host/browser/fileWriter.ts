/// <reference lib="webworker" />

/** A file for the private file system, by its folders and its name. */
export interface Writing {
  path: readonly string[];
  data: Blob;
}

/** Answers whether it has worked. The file is released with the worker. */
async function write({ path, data }: Writing): Promise<boolean> {
  try {
    let folder = await navigator.storage.getDirectory();
    for (const name of path.slice(0, -1)) folder = await folder.getDirectoryHandle(name, { create: true });
    const file = await folder.getFileHandle(path[path.length - 1] ?? '', { create: true });
    const access = await file.createSyncAccessHandle();
    access.truncate(0);
    access.write(new Uint8Array(await data.arrayBuffer()), { at: 0 });
    access.flush();
    access.close();
    return true;
  } catch {
    return false;
  }
}

self.onmessage = ({ data }: MessageEvent<Writing>) => void write(data).then((hasWorked) => self.postMessage(hasWorked));
