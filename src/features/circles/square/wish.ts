import { ke } from '../../../framework';

/** A feed by its number or name. */
type Wish = number | string | undefined;
let wish: Wish;

/** Tasks, notices and web pages say which feed they want in front; the square may not have been open yet. */
export function keepWishes(): void {
  ke.hear({
    SQUARE_TAB(wanted) {
      wish = wanted;
    },
  });
}

/** The last wish that nobody has fulfilled. */
export function takeWish(): Wish {
  const taken = wish;
  wish = undefined;
  return taken;
}
