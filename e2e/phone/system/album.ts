import { createCanvas, loadImage } from '@napi-rs/canvas';
import { fileTypeOf } from '../../../server/fileTypes';
import { pictureSize } from '../../../server/pictureSize';
import type { AskedWith, HostRequests } from '../../../src/host/requests';

/** The phone's first pictures, the newest at the end: single pixels, as Base64. */
export const PICTURES: Readonly<Record<string, string>> = {
  'library/sea.png': 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR42mOI2rIKAAMkAbllrNCeAAAAAElFTkSuQmCC',
  'library/cat.png': 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR42mP4sCAKAARuAevJzMhaAAAAAElFTkSuQmCC',
  'library/me.png': 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mOoL3v0HwAGJgLXRYW62QAAAABJRU5ErkJggg==',
};
const LIBRARY = /^library\//;

type AlbumPage = ReturnType<HostRequests['queryAlbum']>;
type Files = ReadonlyMap<string, string>;

function describe(path: string, file: string) {
  const data = Buffer.from(file, 'base64');
  const [width, height] = pictureSize(data) ?? [0, 0];
  return { type: fileTypeOf(path), width, height, fileSize: data.length };
}

/** All pictures, newest first. iOS gives identifiers instead of paths, so the app has to copy the pictures first. */
export function listAlbum(files: Files, isIOS: boolean): AlbumPage['items'] {
  const taken = [...files].filter(([path]) => LIBRARY.test(path));
  return taken.reverse().map(([path, file], index) => {
    const filename = path.replace(LIBRARY, '');
    const uri = isIOS ? `ph://${filename}` : `file:///${path}`;
    const { type, ...image } = describe(path, file);
    return { type, timestamp: taken.length - index, image: { uri, filename, ...image } };
  });
}
export const pathInAlbum = (uri: string): string => uri.replace('ph://', 'library/').replace('file:///', '');

/** The picture, made smaller where it doesn't fit into the box. */
export async function smaller(file: string, { path, ...box }: AskedWith<'copyAlbumItem'>): Promise<string> {
  if (!path.endsWith('.jpg') || !(box.width || box.height || box.compress)) return file;
  const picture = await loadImage(Buffer.from(file, 'base64'));
  const { width, height } = picture;
  const scale = Math.min(1, (box.width ?? width) / width, (box.height ?? height) / height);
  const canvas = createCanvas(Math.max(1, Math.round(width * scale)), Math.max(1, Math.round(height * scale)));
  canvas.getContext('2d').drawImage(picture, 0, 0, canvas.width, canvas.height);
  return (await canvas.encode('jpeg', 100 * (box.compress ?? 1))).toString('base64');
}

const PICKED = 'documents/picked/';
let picked = 0;
/** What the user takes in the system's own picker, or with its camera: the application answers with a copy. */
export function pick(files: Map<string, string>): ReturnType<HostRequests['openPicker']> {
  // No name returns, also once the copy is deleted.
  const path = `${PICKED}${++picked}.png`;
  const file = files.get('library/me.png') ?? '';
  files.set(path, file);
  const { fileSize: size, ...picture } = describe(path, file);
  return [{ uri: `file:///${path}`, filename: 'me.png', size, ...picture }];
}
export function forgetPicked(files: Map<string, string>): void {
  for (const path of files.keys()) if (path.startsWith(PICKED)) files.delete(path);
}
