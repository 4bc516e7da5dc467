import { ke } from '../../framework';
import type { PickedFile } from '../../ui/media/pickedFile';
import type { PickerOptions, Source } from './ImagePickerUtil';

/** The phone's own picker; undefined if the user cancels. */
export function openHostPicker(source: Source, options: PickerOptions): Promise<PickedFile[] | undefined> {
  // The user is back before all pictures are copied, and might send a text without them.
  const hideLoading = ke.showLoadingOutside();
  return ke
    .host()
    .request('openPicker', { source, ...options })
    .finally(hideLoading);
}
