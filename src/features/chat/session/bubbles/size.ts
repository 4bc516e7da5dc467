import { fitPicture } from '../../../../ui/media/fitPicture';

/** In points. */
const LONGEST_SIDE = 152;
const SHORTEST_SIDE = 64;

type Size = {
  width: number;
  height: number;
};
/** The size at which a picture is shown in a conversation. */
export const standardSize = (width: number, height: number): Size => fitPicture(width, height, LONGEST_SIDE);

/** The same for photographs, which fill their box: a long screenshot shows a part of itself, not a strip. */
export function photoSize(photo: Size): Size {
  const { width, height } = standardSize(photo.width, photo.height);
  return { width: Math.max(width, SHORTEST_SIDE), height: Math.max(height, SHORTEST_SIDE) };
}
