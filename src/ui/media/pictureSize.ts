import { G, ke } from '../../framework';
import type { PickedFile } from './pickedFile';

const MOST_MEGABYTES = 5;

export const isOverSize = (bytes: number): boolean => bytes > MOST_MEGABYTES * 1024 * 1024;

/** Returns whether the picture is too large to be uploaded, and tells the user if so. */
export function tellIfTooLarge({ size = 0 }: PickedFile): boolean {
  const isTooLarge = isOverSize(size);
  if (isTooLarge) ke.MSG.show(ke.STR.placeholder(G.LANG.image_size_more_than_5m, { size: `${MOST_MEGABYTES}M` }));
  return isTooLarge;
}
