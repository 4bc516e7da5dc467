/** All lengths are points on the screen; places are told from the middle of the screen. */
export type Size = {
  width: number;
  height: number;
};
export type Point = {
  x: number;
  y: number;
};
/** Where a picture lies: how large it is drawn and where its middle is. */
export type Place = Point & {
  scale: number;
};
export type Frame = Size & {
  left: number;
  top: number;
};

const SMALLEST = 0.6;
const LARGEST = 10;
/** Faster than this a page turns, however short the way was; per second. */
const FLING = 500;

const between = (value: number, least: number, most: number): number => {
  'worklet';
  return Math.min(Math.max(value, least), most);
};

/** How far the middle may go until an edge of the picture would come into the screen. */
export function reach(picture: Size, screen: Size, scale: number): Point {
  'worklet';
  return {
    x: Math.max(0, (picture.width * scale - screen.width) / 2),
    y: Math.max(0, (picture.height * scale - screen.height) / 2),
  };
}

/** Whole; one that is taller than the screen shows its top. */
export function atRest(picture: Size, screen: Size): Place {
  'worklet';
  return { scale: 1, x: 0, y: reach(picture, screen, 1).y };
}

/** The nearest place in which a picture may stay when nobody holds it. */
export function settled(place: Place, picture: Size, screen: Size): Place {
  'worklet';
  const scale = Math.max(1, place.scale);
  const most = reach(picture, screen, scale);
  return { scale, x: between(place.x, -most.x, most.x), y: between(place.y, -most.y, most.y) };
}

/** Another size, with the part of the picture that was under `from` now under `to`. */
export function zoomed(place: Place, wanted: number, from: Point, to: Point = from): Place {
  'worklet';
  const scale = between(wanted, SMALLEST, LARGEST);
  const growth = scale / place.scale;
  return { scale, x: to.x - (from.x - place.x) * growth, y: to.y - (from.y - place.y) * growth };
}

/**
 * Divides a finger's way to the side: the picture moves up to its edge, then the pages do. On the way back the pages
 * come first. `away` is how far the pages are from where they lie at rest.
 */
export function share(way: number, x: number, most: number, away: number): { x: number; away: number } {
  'worklet';
  const pages = away + way;
  if (away !== 0 && pages * away >= 0) return { x, away: pages };
  const wanted = x + pages;
  const held = between(wanted, -most, most);
  return { x: held, away: wanted - held };
}

/** The page on which a released pager comes to rest. */
export function nextPage(page: number, pages: number, away: number, speed: number, width: number): number {
  'worklet';
  const isFling = Math.abs(speed) > FLING && speed * away > 0;
  const turns = isFling || Math.abs(away) > width / 2 ? -Math.sign(away) : 0;
  return between(page + turns, 0, pages - 1);
}

/** The part of the screen that a picture covers. */
export const frameOf = ({ scale, x, y }: Place, { width, height }: Size, screen: Size): Frame => ({
  left: screen.width / 2 + x - (width * scale) / 2,
  top: screen.height / 2 + y - (height * scale) / 2,
  width: width * scale,
  height: height * scale,
});
