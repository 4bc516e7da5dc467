import { useEffect } from 'react';
import { ke } from '../../framework';
import { useData } from '../../framework/rx';

const reader = new ke.Emitter<{ readsOn: boolean }>();

/** Lists report whether the user is scrolling down. */
export function tellReading(readsOn: boolean): void {
  if (!!reader.data.readsOn !== readsOn) reader.setData({ readsOn });
}

/** Whether the user is scrolling down a list, so that floating buttons can make room; reset with each new `page`. */
export function useReadingOn(page?: unknown): boolean {
  useData(reader, ['readsOn']);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new page starts unscrolled.
  useEffect(() => tellReading(false), [page]);
  return !!reader.data.readsOn;
}
