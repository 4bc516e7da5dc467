import { useEffect } from 'react';
import { G, ke } from '../../framework';
import { useData, useListener } from '../../framework/rx';

const reader = new ke.Emitter<{ isScrollingDown: boolean }>();
/** The list of a page that was left may still be moving for this time. */
const SETTLE_MS = 500;
let frontSince = Number.NEGATIVE_INFINITY;

/** Lists report whether the user is scrolling down. */
export function reportScrollDirection(isScrollingDown: boolean): void {
  if (isScrollingDown && performance.now() - frontSince < SETTLE_MS) return;
  if (!!reader.data.isScrollingDown !== isScrollingDown) reader.setData({ isScrollingDown });
}

/**
 * Whether the user is scrolling down a list, so that floating buttons can make room; reset with each new `page`, and
 * when another screen comes to the front, as the list was on the last one.
 */
export function useIsScrollingDown(page?: unknown): boolean {
  useData(reader, ['isScrollingDown']);
  useListener(G.moduleMgr, ['FRONT_CHANGED'], () => {
    frontSince = performance.now();
    reportScrollDirection(false);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new page starts unscrolled.
  useEffect(() => reportScrollDirection(false), [page]);
  return !!reader.data.isScrollingDown;
}
