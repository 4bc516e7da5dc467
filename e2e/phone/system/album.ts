import type { HostRequests } from '../../../src/host/requests';

/** The phone's first pictures, the newest at the end: single pixels, as Base64. */
export const PICTURES: Readonly<Record<string, string>> = {
  'library/sea.png': 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR42mOI2rIKAAMkAbllrNCeAAAAAElFTkSuQmCC',
  'library/cat.png': 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR42mP4sCAKAARuAevJzMhaAAAAAElFTkSuQmCC',
  'library/me.png': 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mOoL3v0HwAGJgLXRYW62QAAAABJRU5ErkJggg==',
};
const LIBRARY = /^library\//;
const SIZE = { type: 'image/png', width: 1, height: 1 };

type AlbumPage = ReturnType<HostRequests['queryAlbum']>;
type Files = ReadonlyMap<string, string>;

/** All pictures, newest first. iOS gives identifiers instead of paths, so the app has to copy the pictures first. */
export function listAlbum(files: Files, isIOS: boolean): AlbumPage['items'] {
  const paths = [...files.keys()].filter((path) => LIBRARY.test(path));
  return paths.reverse().map((path, index) => {
    const filename = path.replace(LIBRARY, '');
    const uri = isIOS ? `ph://${filename}` : `file:///${path}`;
    const { type, ...size } = SIZE;
    return { type, timestamp: paths.length - index, image: { uri, filename, fileSize: 0, ...size } };
  });
}
export const pathInAlbum = (uri: string): string => uri.replace('ph://', 'library/').replace('file:///', '');

const PICKED = 'documents/picked/';
let picked = 0;
/** What the user takes in the system's own picker, or with its camera: the application answers with a copy. */
export function pick(files: Map<string, string>): { uri: string; filename: string }[] {
  // No name returns, also once the copy is deleted.
  const path = `${PICKED}${++picked}.png`;
  files.set(path, files.get('library/me.png') ?? '');
  return [{ uri: `file:///${path}`, filename: 'me.png', ...SIZE }];
}
export function forgetPicked(files: Map<string, string>): void {
  for (const path of files.keys()) if (path.startsWith(PICKED)) files.delete(path);
}
