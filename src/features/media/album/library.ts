import { G, ke } from '../../../framework';
import type { AlbumCover, AlbumImage, AlbumItem } from '../../../ui/media/album';

interface Page {
  items: AlbumItem[];
  /** The address of the last item, if there are more. */
  next?: string;
}

const KILOBYTE = 1024;
const SMALL_KB = 150;

export const isVideo = ({ type }: AlbumItem): boolean => !type.startsWith('image');
/** The picture that represents an item. */
export const pictureOf = ({ image }: Pick<AlbumItem, 'image'>): string => image.newUri ?? image.uri;

/**
 * Views and players can't read the photo library of iOS, so they get a full copy. It has to be given back: a film may have
 * hundreds of megabytes.
 */
export function borrowCopy({ uri, filename }: Pick<AlbumImage, 'uri' | 'filename'>) {
  if (!uri.startsWith('ph')) return { address: Promise.resolve(uri), giveBack() {} };
  const path = `cache/album/${`${uri}_${filename}`.replace(/[^\w.-]/g, '_')}`;
  const host = ke.host();
  const copy = async (): Promise<string> => {
    if (!(await host.files.exists(path))) await host.request('copyAlbumItem', { uri, path });
    return host.files.url(path);
  };
  const address = copy();
  return { address, giveBack: () => void address.then(() => host.files.remove(path)).catch(ke.quietly) };
}

function getImageCompressPlus(bytes: number, target: number): number {
  let size = bytes / KILOBYTE;
  let factor = 1;
  while (size / 2 > target) {
    size /= 2;
    factor /= 2;
  }
  return factor;
}
const getImageCompress = (bytes: number): number => getImageCompressPlus(bytes, SMALL_KB);

/** Several items in a library may have the same file name. */
const uniqueName = ({ timestamp, image }: AlbumItem, name: string): string => `${timestamp}_${image.fileSize}_${name}`;

/** The path for an item's copy; for a video, a still picture. */
function getImagePath(item: AlbumItem): string {
  const { filename } = item.image;
  const still = isVideo(item) ? filename.replace(/\.\w+$/, '.jpg') : filename;
  return `cache/album/${uniqueName(item, still).replace(/[^\w.-]/g, '_')}`;
}
async function copyIosAssets(item: AlbumItem, path: string): Promise<string> {
  const { uri, width, height, fileSize } = item.image;
  const compress = isVideo(item) ? 1 : getImageCompress(fileSize);
  await ke.host().request('copyAlbumItem', { uri, path, width, height, compress });
  return ke.host().files.url(path);
}

/** The copies that are being made, by their paths. */
const coming = new Map<string, Promise<string>>();

/** On iOS views can't read the photo library, so each item gets a small copy, created once. */
async function smallCopyOf(item: AlbumItem): Promise<string> {
  const path = getImagePath(item);
  const { files } = ke.host();
  if (await files.exists(path)) return files.url(path);
  const copy = coming.get(path) ?? copyIosAssets(item, path).finally(() => coming.delete(path));
  coming.set(path, copy);
  return copy;
}
const withCopy = <Item extends AlbumItem>(item: Item): Promise<Item> =>
  smallCopyOf(item).then(
    (newUri) => ({ ...item, image: { ...item.image, newUri } }),
    () => item,
  );

/** A picture that iOS has to load from the network first comes later than its page, or never. */
const PAGE_WAITS_MS = 1500;
const withCopies = (items: AlbumItem[]): Promise<AlbumItem[]> => {
  const enough = new Promise<void>((done) => void ke.setTimeout(done, PAGE_WAITS_MS));
  return Promise.all(items.map((item) => Promise.race([withCopy(item), enough.then(() => item)])));
};
/** Calls back with the copy of an item that came without one. */
export function awaitCopy(item: AlbumItem, show: (address: string) => void): void {
  if (ke.SYS.isIOS && !item.image.newUri) smallCopyOf(item).then(show, ke.quietly);
}

async function readPage(count: number, after?: string | null, album?: string): Promise<Page> {
  const page = await ke.host().request('queryAlbum', { count, after: after ?? '', album: album ?? '' });
  return ke.SYS.isIOS ? { ...page, items: await withCopies(page.items) } : page;
}

async function readAlbums(cover?: string): Promise<AlbumCover[]> {
  const albums = await ke.host().request('queryAlbums');
  const covered = albums.map(async (album) => {
    const { items } = await readPage(1, null, album.title);
    return items.map((item) => ({ ...album, cover: pictureOf(item) }));
  });
  return [{ title: G.LANG.recent_projects, cover }, ...(await Promise.all(covered)).flat()];
}

/** The phone's photos and videos, newest first. */
export const AlbumUtil = {
  getImageCompress,
  getImageCompressPlus,
  uniqueName,
  getImagePath,
  copyIosAssets,
  withCopy,
  /** The recent items, followed by all albums that aren't empty; an empty list if the library can't be read. */
  getAlbums(cover: string | undefined, done: (albums: AlbumCover[]) => void): void {
    readAlbums(cover).then(done, () => done([]));
  },
  /** One page with the cursor for the next, from all items or one album. */
  getPhotosByCursor(
    count: number,
    cursor: string | null | undefined,
    done: (items: AlbumItem[], next?: string) => void,
    album?: string,
  ): void {
    readPage(count, cursor, album).then(
      ({ items, next }) => done(items, next),
      () => done([]),
    );
  },
  /** Only the items of a page. */
  getAndroidPhotosByPlayableDuration(
    count: number,
    cursor: string | null | undefined,
    done: (items: AlbumItem[]) => void,
    album?: string,
  ): void {
    AlbumUtil.getPhotosByCursor(count, cursor, (items) => done(items), album);
  },
};
