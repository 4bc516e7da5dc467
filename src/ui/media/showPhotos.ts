import type { Modals } from '../../app/modals';
import type { PropsOf } from '../door';
import { modal } from '../panels/modal';

type Preview = PropsOf<Modals['photos']>;
/** Options of the gallery, and the thumbnails from which it opens. */
type Look = Omit<Preview, 'param'> & Omit<Preview['param'], 'selfiePhotoVideoList'>;

const PHOTO = 1;

/** Shows pictures in full screen, to swipe through. */
export function showPhotos(photos: readonly string[], look: Look = {}): void {
  const { tray, entryContainerRef, entryContainerListRef, ...param } = look;
  const selfiePhotoVideoList = photos.map((photo) => ({ type: PHOTO, photo }));
  modal.show('photos', {
    param: { ...param, selfiePhotoVideoList },
    tray,
    entryContainerRef,
    entryContainerListRef,
  });
}
