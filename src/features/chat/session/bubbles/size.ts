import { fitPicture } from '../../../../ui/media/fitPicture';

/** In points. */
const LONGEST_SIDE = 152;

/** The size at which a picture is shown in a conversation. */
export const standardSize = (width: number, height: number): { width: number; height: number } =>
  fitPicture(width, height, LONGEST_SIDE);
