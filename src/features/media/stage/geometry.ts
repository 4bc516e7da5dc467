/** All lengths are in points; positions are relative to the centre of the screen. */
export type Size = {
  width: number;
  height: number;
};
export type Point = {
  x: number;
  y: number;
};
/** The scale of a picture and the position of its centre. */
export type PicturePlace = Point & {
  scale: number;
};
export type Frame = Size & {
  left: number;
  top: number;
};

const SMALLEST = 0.6;
const LARGEST = 10;
/** How far the pages follow a drag beyond the first or last one. */
const BEYOND = 1 / 3;
/** By how much a page shrinks per point while it is pulled down. */
export const SHRINKS_BY = 1 / 1000;
/** A faster swipe changes the page whatever its length; in points per second. */
const FLING = 500;

const between = (value: number, least: number, most: number): number => {
  'worklet';
  return Math.min(Math.max(value, least), most);
};

/** How far the centre may move before an edge of the picture becomes visible. */
export function reach(picture: Size, screen: Size, scale: number): Point {
  'worklet';
  return {
    x: Math.max(0, (picture.width * scale - screen.width) / 2),
    y: Math.max(0, (picture.height * scale - screen.height) / 2),
  };
}

/** The initial position: the whole width, and the top of a picture that is taller than the screen. */
export function initialPlace(picture: Size, screen: Size): PicturePlace {
  'worklet';
  return { scale: 1, x: 0, y: reach(picture, screen, 1).y };
}

/** The nearest valid position after the picture was released. */
export function nearestPlace(place: PicturePlace, picture: Size, screen: Size): PicturePlace {
  'worklet';
  const scale = Math.max(1, place.scale);
  const most = reach(picture, screen, scale);
  return { scale, x: between(place.x, -most.x, most.x), y: between(place.y, -most.y, most.y) };
}

/** Changes the scale so that the point under `from` moves to `to`. */
export function zoomed(place: PicturePlace, wanted: number, from: Point, to: Point = from): PicturePlace {
  'worklet';
  const scale = between(wanted, SMALLEST, LARGEST);
  const growth = scale / place.scale;
  return { scale, x: to.x - (from.x - place.x) * growth, y: to.y - (from.y - place.y) * growth };
}

/**
 * Splits a horizontal movement: the picture moves up to its edge, then the pages do; on the way back the pages move
 * first. `away` is the distance of the pages from their resting position.
 */
export function share(distance: number, x: number, most: number, away: number): { x: number; away: number } {
  'worklet';
  const pages = away + distance;
  if (away !== 0 && pages * away >= 0) return { x, away: pages };
  const wanted = x + pages;
  const held = between(wanted, -most, most);
  return { x: held, away: wanted - held };
}

/** How far the pages have moved on the screen after a drag of `away`. */
export function followed(page: number, pages: number, away: number): number {
  'worklet';
  const isBeyond = (page === 0 && away > 0) || (page === pages - 1 && away < 0);
  return isBeyond ? away * BEYOND : away;
}

/** The page that is shown after the pages were released. */
export function nextPage(page: number, pages: number, away: number, speed: number, width: number): number {
  'worklet';
  const isFling = Math.abs(speed) > FLING && speed * away > 0;
  const turns = isFling || Math.abs(away) > width / 2 ? -Math.sign(away) : 0;
  return between(page + turns, 0, pages - 1);
}

/** The area of the screen that a picture covers. */
export const frameOf = ({ scale, x, y }: PicturePlace, { width, height }: Size, screen: Size): Frame => ({
  left: screen.width / 2 + x - (width * scale) / 2,
  top: screen.height / 2 + y - (height * scale) / 2,
  width: width * scale,
  height: height * scale,
});
