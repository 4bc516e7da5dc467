import { useEffect } from 'react';
import { ke } from '../../framework';
import { useData } from '../../framework/rx';

const reader = new ke.Emitter<{ readsOn: boolean }>();

/** Lists tell whether their reader goes on down. */
export function tellReading(readsOn: boolean): void {
  if (!!reader.data.readsOn !== readsOn) reader.setData({ readsOn });
}

/** Whether somebody reads on down a list. What floats over it is in their way then; each `page` begins without. */
export function useReadingOn(page?: unknown): boolean {
  useData(reader, ['readsOn']);
  // biome-ignore lint/correctness/useExhaustiveDependencies: nobody has read on in a new page.
  useEffect(() => tellReading(false), [page]);
  return !!reader.data.readsOn;
}
