import { G, ke } from '../../../framework';
import type { ChosenItem } from './choice';
import { type AlbumCover, type AlbumItem, AlbumUtil, pictureOf } from './library';

/** A placeholder: in the first place the camera button, elsewhere an item that is still loading. */
type Gap = Record<string, never>;
export type AlbumEntry = AlbumItem | Gap;
export const isItem = (entry: AlbumEntry): entry is AlbumItem => 'image' in entry;

/** The state of a grid, which survives when the grid is unmounted. */
export interface AlbumState {
  [field: string]: unknown;
  dataAlbumList?: readonly AlbumEntry[];
  selectList?: readonly ChosenItem[];
  /** The cursor of the next page; empty if there is none or it is loading. */
  end_cursor?: string;
  /** The number of loaded entries. */
  lastIndex?: number;
  /** The selected album; empty for recent items. */
  groupName?: string;
  noPermissions?: boolean;
  albumCoverList?: readonly AlbumCover[];
}
export type AlbumCtrl = ke.Emitter<AlbumState>;

const FIRST_PAGE = 31;
/** Further placeholders fill the last row. */
const ROW = 4;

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
      const known = new Set(list.map((entry) => isItem(entry) && entry.image.uri));
      const longer = [...list, ...items.filter(({ image }) => !known.has(image.uri))];
      ctrl.setData({ dataAlbumList: longer, end_cursor: next, lastIndex: longer.length });
    },
    groupName,
  );
}

/** Loads the first recent items and the albums, which are cached for the next grid. */
export function loadRecent(ctrl: AlbumCtrl): void {
  AlbumUtil.getPhotosByCursor(FIRST_PAGE, null, (items, end_cursor = '') => {
    G.bizInfoCtrl.setData({ albumPhotos: items, end_cursor });
    ctrl.setData({ dataAlbumList: [{}, ...items], lastIndex: FIRST_PAGE, end_cursor });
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

export async function mayRead(): Promise<boolean> {
  const { albumState } = await ke.host().request('requestAlbumReject');
  return albumState === '1';
}
