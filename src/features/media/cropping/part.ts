import type { Size } from '../stage/geometry';

export interface Part extends Size {
  left: number;
  top: number;
}
interface Place {
  scale: number;
  positionX: number;
  positionY: number;
}

/** The scale at which the picture just fills the frame. */
export const fillingScale = (picture: Size, frame: Size): number =>
  Math.max(frame.width / picture.width, frame.height / picture.height);

/** The visible part of a picture in its frame, in pixels, after moving and scaling it. */
export function visiblePart(frame: Size, picture: Size, { scale, positionX, positionY }: Place): Part {
  const pixel = fillingScale(picture, frame);
  const width = frame.width / scale / pixel;
  const height = frame.height / scale / pixel;
  const within = (start: number, most: number) => Math.min(Math.max(start, 0), most);
  const left = within((picture.width - width) / 2 - positionX / pixel, picture.width - width);
  const top = within((picture.height - height) / 2 - positionY / pixel, picture.height - height);
  return { left, top, width, height };
}
