import { ke } from '../../framework';
import type { PickedFile, PickerOptions, Source } from './ImagePickerUtil';

/** The phone's own picker; nothing when the user leaves it without a choice. */
export const openHostPicker = (source: Source, options: PickerOptions): Promise<PickedFile[] | undefined> =>
  ke.host().request('openPicker', { source, ...options });
