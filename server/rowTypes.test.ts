import { expectTypeOf, it } from 'vitest';
import type { SyncData } from '../src/data/records';
import type { PLATFORM } from '../src/data/requests/community';
import type { ReplyTo } from '../src/data/requests/request';
import type { ORDER } from '../src/data/requests/wallet';
import type { Delivered } from '../src/framework/sdkFacade/Delivery';
import type { CreatedOrder } from '../src/framework/sdkFacade/recharge';
import type { LoginReply } from '../src/framework/sdkFacade/Sdk';
import type { Exactly, Promised } from './rowTypes';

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

it('the framework, which can not read the rows, names the fields of these replies as they do', () => {
  expectTypeOf<LoginReply>().toExtend<Exactly<LoginReply, ReplyTo<typeof PLATFORM.enter>>>();
  expectTypeOf<CreatedOrder>().toExtend<Exactly<CreatedOrder, ReplyTo<typeof ORDER.create>>>();
  expectTypeOf<Delivered>().toExtend<Exactly<Delivered, ReplyTo<typeof ORDER.sendItem>>>();
});
