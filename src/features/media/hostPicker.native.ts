import { ke } from '../../framework';
import type { PickedFile } from '../../ui/media/pickedFile';
import type { PickerOptions, Source } from './ImagePickerUtil';

/** The phone's own picker; undefined if the user cancels. */
export const openHostPicker = (source: Source, options: PickerOptions): Promise<PickedFile[] | undefined> =>
  ke.host().request('openPicker', { source, ...options });
