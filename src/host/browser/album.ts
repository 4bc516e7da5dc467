/*
 * Stands in for the phone's photo library by talking to a server over HTTP: it lists items page by
 * page, copies one into the app's files and uploads one from there. An item's `uri` is its address
 * on that server, so what a query returns can be passed directly to the copy. On the way pictures
 * may be scaled and videos reduced to a still; a refused request rejects the whole operation.
 */
import type { FileStore } from '../contract';
import type { AskedWith } from '../requests';
import { drawn, pictureAt } from './drawing';

const STILL_AT_S = 0.1;

interface StoredItem {
  name: string;
  type: string;
  timestamp: number;
  fileSize: number;
  width: number;
  height: number;
  playableDuration?: number;
}

/** Fails if the album has no such item, for example because it was deleted. */
async function replyOf(asked: Promise<Response>): Promise<Response> {
  const reply = await asked;
  if (!reply.ok) throw new Error(`The album answers ${reply.status}`);
  return reply;
}
const answer = async <Data>(asked: Promise<Response>): Promise<Data> => (await replyOf(asked)).json();

/** The first frame of a video that isn't blank, as a picture. */
async function stillOf(address: string): Promise<Blob> {
  const video = document.createElement('video');
  Object.assign(video, { src: address, muted: true, currentTime: STILL_AT_S });
  // The handlers may follow the assignment of `src`, because the browser raises these events only
  // after the current code has finished. The size of the video is known once the seek is complete,
  // so it is read after this.
  await new Promise((resolve, reject) => {
    video.onseeked = resolve;
    video.onerror = reject;
  });
  const { videoWidth: width, videoHeight: height } = video;
  const still = await drawn(
    video,
    { left: 0, top: 0, width, height },
    { width, height, type: 'image/jpeg', quality: 0.92 },
  );
  if (!still) throw new Error('The browser cannot draw this video');
  return still;
}

/** The picture, made smaller where it doesn't fit into the box; as a JPEG it may lose some quality, too. */
async function smaller(item: Blob, { path, ...box }: AskedWith<'copyAlbumItem'>): Promise<Blob> {
  const type = path.endsWith('.jpg') ? 'image/jpeg' : item.type;
  const address = URL.createObjectURL(item);
  try {
    const picture = await pictureAt(address);
    const { naturalWidth: width, naturalHeight: height } = picture;
    // A side without a limit counts as 1, and nothing is enlarged. A picture of 4000 x 3000 in a
    // box of 1000 x 1000 gets min(1, 0.25, 0.33) = 0.25 and becomes 1000 x 750.
    const scale = Math.min(1, (box.width ?? width) / width, (box.height ?? height) / height);
    // Returns the original bytes if neither size, type nor quality would change, since encoding a
    // JPEG again costs quality.
    if (scale === 1 && type === item.type && (type !== 'image/jpeg' || (box.compress ?? 1) === 1)) return item;
    // At least 1 pixel remains, even where a very narrow side rounds to 0.
    const size = { width: Math.max(1, Math.round(width * scale)), height: Math.max(1, Math.round(height * scale)) };
    const part = { left: 0, top: 0, width, height };
    return (await drawn(picture, part, { ...size, type, quality: box.compress ?? 1 })) ?? item;
  } finally {
    URL.revokeObjectURL(address);
  }
}

/** Browsers have no photo library, so the community's server provides one at this address. */
export function createAlbum(address: string, files: FileStore) {
  const nodeOf = ({ name, type, timestamp, ...image }: StoredItem) => ({
    type,
    timestamp,
    image: { ...image, filename: name, uri: `${address}/${name}` },
  });
  return {
    async queryAlbum({ count, after = '', album = '' }: { count: number; after?: string; album?: string }) {
      // The cursor is a full address like an item's `uri`, but the server expects the bare name,
      // so the address and its slash are cut off here and added again to `next`.
      const query = new URLSearchParams({ count: String(count), after: after.slice(address.length + 1), album });
      const page = await answer<{ items: StoredItem[]; next?: string }>(fetch(`${address}/?${query}`));
      return { items: page.items.map(nodeOf), next: page.next && `${address}/${page.next}` };
    },
    queryAlbums: () => answer<{ title: string; count: number }[]>(fetch(`${address}/albums`)),
    async copyAlbumItem(copy: AskedWith<'copyAlbumItem'>) {
      const { uri, path } = copy;
      const item = await (await replyOf(fetch(uri))).blob();
      const isStill = item.type.startsWith('video/') && path.endsWith('.jpg');
      const isPicture = item.type.startsWith('image/') && item.type !== 'image/gif';
      // A GIF is copied unchanged, because drawing it would keep a single frame. A video is copied
      // whole unless the target ends in ".jpg".
      await files.write(path, isStill ? await stillOf(uri) : isPicture ? await smaller(item, copy) : item);
    },
    async saveToAlbum({ path }: { path: string }) {
      const data = await files.read(path);
      const name = `SAVED_${Date.now()}${path.slice(path.lastIndexOf('.'))}`;
      // `answer` also parses the reply, so the server has to send JSON after an upload, too.
      await answer(fetch(`${address}/${name}`, { method: 'POST', body: new Blob([new Uint8Array(data)]) }));
    },
  };
}
