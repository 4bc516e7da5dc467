/// <reference lib="webworker" />

/** A file for the private file system, by its folders and its name. */
export interface Writing {
  path: readonly string[];
  data: Blob;
}

async function write({ path, data }: Writing): Promise<void> {
  let folder = await navigator.storage.getDirectory();
  for (const name of path.slice(0, -1)) folder = await folder.getDirectoryHandle(name, { create: true });
  const file = await folder.getFileHandle(path[path.length - 1] ?? '', { create: true });
  const access = await file.createSyncAccessHandle();
  try {
    access.truncate(0);
    access.write(new Uint8Array(await data.arrayBuffer()), { at: 0 });
    access.flush();
  } finally {
    access.close();
  }
}

/** Writes one file, and answers whether that has worked. */
self.onmessage = ({ data }: MessageEvent<Writing>) =>
  write(data).then(
    () => self.postMessage(true),
    () => self.postMessage(false),
  );
