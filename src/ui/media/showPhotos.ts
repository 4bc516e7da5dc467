import { G } from '../../framework';

type Preview = Parameters<typeof G.PreviewPanel.show>[0];
/** Options of the gallery, and the thumbnails from which it opens. */
type Look = Omit<Preview, 'param'> & Omit<Preview['param'], 'selfiePhotoVideoList'>;

const PHOTO = 1;

/** Shows pictures in full screen, to swipe through. */
export function showPhotos(photos: readonly string[], look: Look = {}): void {
  const { tray, entryContainerRef, entryContainerListRef, ...param } = look;
  const selfiePhotoVideoList = photos.map((photo) => ({ type: PHOTO, photo }));
  const preview = { param: { ...param, selfiePhotoVideoList }, tray, entryContainerRef, entryContainerListRef };
  G.PreviewPanel.show(preview);
}
