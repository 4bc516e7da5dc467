import type { RefObject } from 'react';
import type { View } from 'react-native';
import { G } from '../../../framework';
import { du, type ENUM_IMG_SCENE, getSizeFromImgUrlByPattern } from '../../../ui';
import { stickerAt } from '../../../ui/media/stickerNames';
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
  /** The page that was tapped. */
  index?: number;
  scene?: ENUM_IMG_SCENE;
  /** Pictures show smaller at first; the user may ask for the original. */
  isShowBtnSeeBig?: boolean;
  /** The post that the pages belong to. */
  postId?: number | string;
  /** The face on voice pages. */
  headImage?: string;
}

const MARGIN = du(10);

/** A picture fills the width of the screen, whatever height that gives it. */
export function sizeOnScreen(photo: string): Size {
  const { width, height } = getSizeFromImgUrlByPattern(photo);
  const drawn = SCREEN.width - 2 * MARGIN;
  return { width: drawn, height: width && height ? (drawn * height) / width : drawn };
}

/** The still that stands for a page while it flies. */
export const stillOf = ({ photo, video }: PreviewPage): string | undefined => photo ?? video?.coverPhotoUrl;

/** The name under which the app itself has the picture: a big sticker. */
export function stickerOf(photo: string): string | undefined {
  const named = stickerAt(photo);
  if (named !== undefined) return named;
  if (photo.includes('picture_webp') || G.getFileExtFromUri(photo) === 'gif') return undefined;
  const names = G.StickerManagerColumn?.getInstance().getAllBigStickersDict() ?? {};
  const isSticker = photo in names || `[${photo}]` in names || Number.parseInt(photo, 10) > 0;
  return isSticker ? photo : undefined;
}

export type ViewRef = RefObject<View | null> | View | null | undefined;

/** Where a view is on the screen; nothing when it is gone. */
export function measure(ref: ViewRef): Promise<Frame | undefined> {
  const view = ref && 'current' in ref ? ref.current : ref;
  return new Promise((resolve) => {
    if (!view) return resolve(undefined);
    view.measureInWindow((left, top, width, height) =>
      resolve(width && height ? { left, top, width, height } : undefined),
    );
  });
}
