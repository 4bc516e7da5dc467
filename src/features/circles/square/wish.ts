import { ke } from '../../../framework';

/** A feed, by number or name. */
type Wish = number | string | undefined;
let wish: Wish;

/** Remembers which feed tasks, notices and web pages want to open, as the square may not be mounted yet. */
export function keepWishes(): void {
  ke.hear({
    SQUARE_TAB(wanted) {
      wish = wanted;
    },
  });
}

/** Returns the last request that was not handled, and clears it. */
export function takeWish(): Wish {
  const taken = wish;
  wish = undefined;
  return taken;
}
