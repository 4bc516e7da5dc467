import { ke } from '../../framework';
import type { PickedFile } from '../../ui/media/pickedFile';
import type { PickerOptions, Source } from './ImagePickerUtil';

/** The phone's own picker; undefined if the user cancels. */
export function openHostPicker(
  source: Source,
  { isSentAtOnce, ...options }: PickerOptions,
): Promise<PickedFile[] | undefined> {
  return new Promise((resolve, reject) => {
    // The user is back before all pictures are copied, and might send a text without them. A clip may take long: whoever
    // could choose again meanwhile would send both.
    const hideLoading = isSentAtOnce ? ke.showLoading('default', () => resolve(undefined)) : ke.showLoadingOutside();
    ke.host()
      .request('openPicker', { source, ...options })
      .finally(hideLoading)
      .then(resolve, reject);
  });
}
