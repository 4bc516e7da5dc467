import { ke } from '../../framework';

/** Folders with files that can all be downloaded again. */
const FOLDERS = { ios: ['cache'], android: ['cache', 'documents/kecache'] } as const;
/** On iOS, recorded and chosen media are stored beside the app's documents. */
const MEDIA = /^documents\/[^/]+\.(jpg|png|heic|aac|mp4|mov)$/i;

interface Cached {
  size: number;
  paths: readonly string[];
}

/** The size of the cache. An unreadable folder counts as empty. */
export async function measureCache(): Promise<Cached> {
  const { files } = ke.host();
  const folders = FOLDERS[ke.SYS.isIOS ? 'ios' : 'android'];
  const listed = await Promise.all(folders.map((folder) => files.list(folder).catch(() => [])));
  const media = ke.SYS.isIOS ? await files.list('documents').catch(() => []) : [];
  const loose = media.filter(({ path }) => MEDIA.test(path));
  const size = [...listed.flat(), ...loose].reduce((sum, file) => sum + file.size, 0);
  return { size, paths: [...folders, ...loose.map(({ path }) => path)] };
}

/** Rejects if a folder can't be deleted; single files that are in use stay until the next time. */
export async function clearCache({ paths }: Cached): Promise<void> {
  const { files } = ke.host();
  for (const path of paths) {
    const removal = files.remove(path);
    await (MEDIA.test(path) ? removal.catch(() => {}) : removal);
  }
}

const MB = 1024 ** 2;
const GB = 1024 ** 3;

export function sizeLabel(bytes: number): string {
  if (bytes < GB) return `${Math.floor(bytes / MB)}M`;
  return bytes / GB < 1024 ? `${Math.round((bytes / GB) * 10) / 10}G` : '0M';
}
