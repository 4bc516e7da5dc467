import { G } from '../../../framework';
import { mayReadAlbum } from '../../../ui/device/permissions';
import type { AlbumCover, AlbumCtrl, AlbumEntry, AlbumItem, Gap } from '../../../ui/media/album';
import { AlbumUtil, pictureOf } from './library';

export const isItem = (entry: AlbumEntry): entry is AlbumItem => 'image' in entry;

const FIRST_PAGE = 31;
/** Further placeholders fill the last row. */
const ROW = 4;

/** The camera, and the system's picker for photos and for a video, where the library can't be shown. */
export const PICKER_BUTTONS: readonly Gap[] = [{}, {}, {}];

/** The camera button and what has arrived, without the placeholders of items that are still loading. */
export const arrivedOf = (list: readonly AlbumEntry[]): readonly AlbumEntry[] =>
  list.filter((entry, index) => !index || isItem(entry));

/** The cursor after a list that the caller has loaded. */
export function cursorOf(list: readonly AlbumEntry[]): string {
  const last = list.at(-1);
  return last && isItem(last) ? last.image.uri : '';
}

/** Adds placeholders at once, and replaces them when the library has answered. */
export function loadNext(ctrl: AlbumCtrl, count: number): void {
  const { dataAlbumList: list = [], end_cursor: cursor, groupName } = ctrl.data;
  if (!cursor) return;
  const gaps = Array.from({ length: count + ROW }, (): Gap => ({}));
  ctrl.setData({ dataAlbumList: [...list, ...gaps], end_cursor: '' });
  AlbumUtil.getPhotosByCursor(
    count,
    cursor,
    (items, next = '') => {
      // Another album was selected meanwhile.
      if (ctrl.data.groupName !== groupName) return;
      // The user may have taken photos meanwhile.
      const now = arrivedOf(ctrl.data.dataAlbumList ?? []);
      const known = new Set(now.map((entry) => isItem(entry) && entry.image.uri));
      const longer = [...now, ...items.filter(({ image }) => !known.has(image.uri))];
      ctrl.setData({ dataAlbumList: longer, end_cursor: next, lastIndex: longer.length });
    },
    groupName,
  );
}

/** Loads the first recent items and the albums, which are cached for the next grid. */
export function loadRecentAlbum(ctrl: AlbumCtrl): void {
  const wasEmpty = !ctrl.data.dataAlbumList?.length;
  AlbumUtil.getPhotosByCursor(FIRST_PAGE, null, (items, end_cursor = '') => {
    G.bizInfoCtrl.setData({ albumPhotos: items, end_cursor });
    // The user may have taken photos meanwhile.
    const taken = wasEmpty ? (ctrl.data.dataAlbumList ?? []).slice(1) : [];
    const lastIndex = FIRST_PAGE + taken.length;
    ctrl.setData({ dataAlbumList: [{}, ...taken, ...items], lastIndex, end_cursor });
    const [first] = items;
    if (!first) return;
    const known = G.bizInfoCtrl.data.albumCovers as AlbumCover[] | undefined;
    if (known?.length) return void ctrl.setData({ albumCoverList: known });
    AlbumUtil.getAlbums(pictureOf(first), (albumCovers) => {
      G.bizInfoCtrl.setData({ albumCovers });
      ctrl.setData({ albumCoverList: albumCovers });
    });
  });
}

/** Resolves with whether the grid can show the library. */
export async function askForAlbum(ctrl: AlbumCtrl): Promise<boolean> {
  try {
    const may = await mayReadAlbum();
    ctrl.setData({ noPermissions: !may });
    return may;
  } catch {
    const taken = (ctrl.data.dataAlbumList ?? []).filter(isItem);
    ctrl.setData({ isPickerOnly: true, dataAlbumList: [...PICKER_BUTTONS, ...taken] });
    return false;
  }
}

/** The same once the user allows it; resolves with whether they do. */
export async function openRecentAlbum(ctrl: AlbumCtrl): Promise<boolean> {
  const may = await askForAlbum(ctrl);
  if (may) loadRecentAlbum(ctrl);
  return may;
}
