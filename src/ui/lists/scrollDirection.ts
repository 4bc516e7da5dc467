import { useEffect } from 'react';
import { ke } from '../../framework';
import { useData } from '../../framework/rx';

const reader = new ke.Emitter<{ isScrollingDown: boolean }>();

/** Lists report whether the user is scrolling down. */
export function reportScrollDirection(isScrollingDown: boolean): void {
  if (!!reader.data.isScrollingDown !== isScrollingDown) reader.setData({ isScrollingDown });
}

/** Whether the user is scrolling down a list, so that floating buttons can make room; reset with each new `page`. */
export function useIsScrollingDown(page?: unknown): boolean {
  useData(reader, ['isScrollingDown']);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new page starts unscrolled.
  useEffect(() => reportScrollDirection(false), [page]);
  return !!reader.data.isScrollingDown;
}
