import { G, ke } from '../../../framework';
import type { ChosenItem } from './choice';
import { type AlbumCover, type AlbumItem, AlbumUtil, pictureOf } from './library';

/** Nothing yet: the tile of the camera in the first place, elsewhere an item that is being loaded. */
type Gap = Record<string, never>;
export type AlbumEntry = AlbumItem | Gap;
export const isItem = (entry: AlbumEntry): entry is AlbumItem => 'image' in entry;

/** What a grid shows; its owner keeps it while grids come and go. */
export interface AlbumState {
  [field: string]: unknown;
  dataAlbumList?: readonly AlbumEntry[];
  selectList?: readonly ChosenItem[];
  /** Where the next page begins; empty when there is none or it is on its way. */
  end_cursor?: string;
  /** How many entries have been loaded. */
  lastIndex?: number;
  /** The album shown; empty for the recent items. */
  groupName?: string;
  noPermissions?: boolean;
  albumCoverList?: readonly AlbumCover[];
}
export type AlbumCtrl = ke.Emitter<AlbumState>;

const FIRST_PAGE = 31;
/** Gaps beyond the page fill its last row. */
const ROW = 4;

/** What follows a list that its owner has loaded. */
export function cursorOf(list: readonly AlbumEntry[]): string {
  const last = list.at(-1);
  return last && isItem(last) ? last.image.uri : '';
}

/** The list grows by gaps at once, and by what the library has as soon as it answers. */
export function loadNext(ctrl: AlbumCtrl, count: number): void {
  const { dataAlbumList: list = [], end_cursor: cursor, groupName } = ctrl.data;
  if (!cursor) return;
  const gaps = Array.from({ length: count + ROW }, (): Gap => ({}));
  ctrl.setData({ dataAlbumList: [...list, ...gaps], end_cursor: '' });
  AlbumUtil.getPhotosByCursor(
    count,
    cursor,
    (items, next = '') => {
      // Another album has been chosen meanwhile.
      if (ctrl.data.groupName !== groupName) return;
      const known = new Set(list.map((entry) => isItem(entry) && entry.image.uri));
      const longer = [...list, ...items.filter(({ image }) => !known.has(image.uri))];
      ctrl.setData({ dataAlbumList: longer, end_cursor: next, lastIndex: longer.length });
    },
    groupName,
  );
}

/** The first page of the recent items, and the albums; both are kept for the next grid. */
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
