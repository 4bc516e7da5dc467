import { expectTypeOf, it } from 'vitest';
import type { SyncData } from '../src/data/records';
import type { Promised } from './rowTypes';

interface Song {
  name: string;
  singer?: string;
}
/** Whether a reply may contain that. */
type Fits<Given, Reply> = [Given] extends [Promised<Given, Reply>] ? true : false;

/** Carried out by the type checker (`npm run check`). */
it('a reply keeps to its row', () => {
  expectTypeOf<Fits<{ name: string }[], readonly Song[]>>().toEqualTypeOf<true>();
  expectTypeOf<Fits<Promise<{ name: string; singer: string }>, Song>>().toEqualTypeOf<true>();
  // A renamed field: a required one, an optional one in a list, one of several forms of the reply, and one in a record.
  expectTypeOf<Fits<{ title: string }, Song>>().toEqualTypeOf<false>();
  expectTypeOf<Fits<Promise<{ name: string; by: string }[]>, readonly Song[]>>().toEqualTypeOf<false>();
  expectTypeOf<Fits<{ name: string } | { name: string; by: string }, Song>>().toEqualTypeOf<false>();
  expectTypeOf<Fits<{ circleListTot: { map: Record<string, { fans: number }> } }, SyncData>>().toEqualTypeOf<false>();
  expectTypeOf<Fits<{ circles: object }, SyncData>>().toEqualTypeOf<false>();
});
