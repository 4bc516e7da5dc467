import { G } from '../../framework';

type Preview = Parameters<typeof G.CDraPreviewPhotoAndVideo.show>[0];
/** How they are shown, and the thumbnails out of which they fly. */
type Look = Omit<Preview, 'param'> & Omit<Preview['param'], 'selfiePhotoVideoList'>;

const PHOTO = 1;

/** Shows pictures over the whole screen, one after the other. */
export function showPhotos(photos: readonly string[], look: Look = {}): void {
  const { tray, entryContainerRef, entryContainerListRef, ...param } = look;
  const selfiePhotoVideoList = photos.map((photo) => ({ type: PHOTO, photo }));
  const preview = { param: { ...param, selfiePhotoVideoList }, tray, entryContainerRef, entryContainerListRef };
  G.CDraPreviewPhotoAndVideo.show(preview);
}
