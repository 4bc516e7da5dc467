import { G, ke } from '../../../framework';

interface AlbumImage {
  uri: string;
  filename: string;
  /** In bytes. */
  fileSize: number;
  width: number;
  height: number;
  /** In seconds, of videos. */
  playableDuration?: number;
  /** A small copy that views can draw, where they can't draw the library's own. */
  newUri?: string;
  videoUri?: string;
}
/** A picture or a video of the phone's library. */
export interface AlbumItem {
  /** "image/png", "video" ... */
  type: string;
  timestamp: number;
  image: AlbumImage;
}
export interface AlbumCover {
  title: string;
  count?: number;
  cover?: string;
}

interface Page {
  items: AlbumItem[];
  /** Address of the last item, when there are more behind it. */
  next?: string;
}

const KILOBYTE = 1024;
const SMALL_KB = 150;

export const isVideo = ({ type }: AlbumItem): boolean => !type.startsWith('image');
/** The picture that stands for an item. */
export const pictureOf = ({ image }: Pick<AlbumItem, 'image'>): string => image.newUri ?? image.uri;

/** Views and players can't read the library of iOS: they get a copy, whole. */
export async function readableCopy({ uri, filename }: Pick<AlbumImage, 'uri' | 'filename'>): Promise<string> {
  if (!uri.startsWith('ph')) return uri;
  const path = `cache/album/${`${uri}_${filename}`.replace(/[^\w.-]/g, '_')}`;
  const host = ke.host();
  if (!(await host.files.exists(path))) await host.request('copyAlbumItem', { uri, path });
  return host.files.url(path);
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

/** Many items of a library share a file name. */
const uniqueName = ({ timestamp, image }: AlbumItem, name: string): string => `${timestamp}_${image.fileSize}_${name}`;

/** Where the copy of an item is kept; of a video, a still. */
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

/** iOS keeps its library to itself: views draw small copies, each made once. */
async function withCopy(item: AlbumItem): Promise<AlbumItem> {
  const path = getImagePath(item);
  const { files } = ke.host();
  try {
    const newUri = (await files.exists(path)) ? await files.url(path) : await copyIosAssets(item, path);
    return { ...item, image: { ...item.image, newUri } };
  } catch {
    return item;
  }
}

async function readPage(count: number, after?: string | null, album?: string): Promise<Page> {
  const page = await ke.host().request('queryAlbum', { count, after: after ?? '', album: album ?? '' });
  return ke.SYS.isIOS ? { ...page, items: await Promise.all(page.items.map(withCopy)) } : page;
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
  /** The recent items first, then every album that holds something; nothing when the library can't be read. */
  getAlbums(cover: string | undefined, done: (albums: AlbumCover[]) => void): void {
    readAlbums(cover).then(done, () => done([]));
  },
  /** A page and what to ask for the next one with; of all items, or of one album. */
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
  /** The items of a page alone. */
  getAndroidPhotosByPlayableDuration(
    count: number,
    cursor: string | null | undefined,
    done: (items: AlbumItem[]) => void,
    album?: string,
  ): void {
    AlbumUtil.getPhotosByCursor(count, cursor, (items) => done(items), album);
  },
};
