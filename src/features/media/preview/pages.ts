import type { RefObject } from 'react';
import type { View } from 'react-native';
import { G } from '../../../framework';
import { du, type ENUM_IMG_SCENE, getSizeFromImgUrlByPattern } from '../../../ui';
import { stickerAt } from '../../../ui/media/stickerNames';
import { getFileExtFromUri } from '../../../ui/texts/shorten';
import type { Frame, Size } from '../stage/geometry';
import { SCREEN } from '../stage/screen';

export enum PageKind {
  photo = 1,
  video = 2,
  voice = 3,
}
export interface PreviewPage {
  type: PageKind;
  photo?: string;
  video?: { videoUrl: string; timeLength?: number; coverPhotoUrl?: string };
  /** `timeLength` in seconds. */
  voiceSign?: { voiceUrl: string; timeLength: number; voiceImg?: string };
}

export interface PreviewParams {
  selfiePhotoVideoList: readonly PreviewPage[];
  /** The index of the pressed page. */
  index?: number;
  scene?: ENUM_IMG_SCENE;
  /** Shows smaller pictures first, with a button for the original. */
  isShowBtnSeeBig?: boolean;
  /** The id of the post that contains the pages. */
  postId?: number | string;
  /** The avatar on pages with voice recordings. */
  headImage?: string;
}

const MARGIN = du(10);

/** No phone can draw a page of a million points, as a line of pixels would be. */
const LONGEST_SHAPE = 100;

/** Pictures fill the width of the screen, at any height. */
export function sizeOnScreen(photo: string): Size {
  const { width, height } = getSizeFromImgUrlByPattern(photo);
  const drawn = SCREEN.width - 2 * MARGIN;
  const shape = width && height ? height / width : 1;
  return { width: drawn, height: drawn * Math.min(LONGEST_SHAPE, Math.max(1 / LONGEST_SHAPE, shape)) };
}

/** The picture that represents a page during the opening animation. */
export const stillOf = ({ photo, video }: PreviewPage): string | undefined => photo ?? video?.coverPhotoUrl;

/** The name of the large sticker behind an address, if it is one. */
export function stickerOf(photo: string): string | undefined {
  const named = stickerAt(photo);
  if (named !== undefined) return named;
  if (photo.includes('picture_webp') || getFileExtFromUri(photo) === 'gif') return undefined;
  const names = G.StickerManagerColumn?.getInstance().getAllBigStickersDict() ?? {};
  const isSticker = photo in names || `[${photo}]` in names || Number.parseInt(photo, 10) > 0;
  return isSticker ? photo : undefined;
}

export type ViewRef = RefObject<View | null> | View | null | undefined;

/** A view's position on the screen; undefined if it is unmounted. */
export function measure(ref: ViewRef): Promise<Frame | undefined> {
  const view = ref && 'current' in ref ? ref.current : ref;
  return new Promise((resolve) => {
    if (!view) return resolve(undefined);
    view.measureInWindow((left, top, width, height) =>
      resolve(width && height ? { left, top, width, height } : undefined),
    );
  });
}
