import { ke } from '../../framework';
import { showUploadFailure } from '../../ui/media/uploadFailure';

/** For the picker: what the user chooses is published without another question. */
export const PUBLISHED = { isSentAtOnce: true };

/** Publishes a picture as soon as it is uploaded, unless the user goes back from the wait. */
export function publishUploaded(upload: Promise<string>, publish: (path: string) => void): void {
  let isWanted = true;
  const hideLoading = ke.showLoading('default', () => {
    isWanted = false;
  });
  upload.finally(hideLoading).then(
    (path) => isWanted && publish(path),
    (error) => (isWanted ? showUploadFailure(error) : ke.quietly(error)),
  );
}
