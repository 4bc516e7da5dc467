import type { ke } from '../../framework';

export interface AlbumImage {
  uri: string;
  filename: string;
  /** In bytes. */
  fileSize: number;
  width: number;
  height: number;
  /** The length of a video in seconds. */
  playableDuration?: number;
  /** A small copy, for libraries whose files views can't show. */
  newUri?: string;
  videoUri?: string;
  /** It isn't in the library that the grid shows, as it was just taken or comes from the system's picker. */
  isPicked?: boolean;
  /** The path of the app's copy of it. */
  path?: string;
}
/** A picture or video in the phone's photo library. */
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

/** A selected item, in the order of selection; `position` is its index in the grid. */
export interface ChosenItem extends AlbumItem {
  position: number;
}

/** A placeholder: in the first place the camera button, elsewhere an item that is still loading. */
export type Gap = Record<string, never>;
export type AlbumEntry = AlbumItem | Gap;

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
  /** The application can't list the library: a button for the system's picker stands in its place. */
  isPickerOnly?: boolean;
  albumCoverList?: readonly AlbumCover[];
}
export type AlbumCtrl = ke.Emitter<AlbumState>;
