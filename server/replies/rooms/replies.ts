import type { RecordOf, SyncData } from '../../../src/data/records';
import type { RequestWith } from '../../../src/data/requests/request';
import { amongParties, type GameRoom } from '../../community/gameRooms';
import type { Party } from '../../community/parties';
import { partyRecord } from '../../community/partyRecords';
import type { Id } from '../../ids';
import type { Call, Router } from '../../router';
import type { Arrived } from '../../rowTypes';
import type { Page } from '../lists';

export interface Body extends Page {
  roomId?: Id;
  accountId?: Id;
  targetAccountId?: Id;
  searchLang?: string;
  [field: string]: unknown;
}
export type Visit = Call<Body>;

/** As many listeners as fit on a card. */
const FACES = 5;
/** What lists show of a party: they would load the profiles of hundreds of people for each. */
function asCard(room: RecordOf<'IRoomDetail'>) {
  const { ownerId, seats = [], audiences = [], accountInfoMap = {} } = room;
  const shown = new Set([ownerId, ...seats, ...audiences.slice(0, FACES)].map(String));
  const people = Object.entries(accountInfoMap).flatMap(([id, person]) => {
    if (!person || !shown.has(id)) return [];
    const { accountId, uid, nickname, sex, headImage, headFrame, accountType } = person;
    return [[id, { accountId, uid, nickname, sex, headImage, headFrame, accountType }] as const];
  });
  return { ...room, accountInfoMap: Object.fromEntries(people) };
}

/** Rooms from the reader's point of view, and the lists that contain them; `lang` is the language searched for. */
export const roomsOf = (
  { world, me }: Pick<Visit, 'world' | 'me'>,
  rooms: readonly (Party | GameRoom)[],
  typeMap?: Record<string, Id[]>,
  lang?: string,
) => {
  const record = (room: Party | GameRoom) => {
    if ('faces' in room) return amongParties(room);
    const party = partyRecord(world, room, me, lang);
    return typeMap ? asCard(party) : party;
  };
  const map = Object.fromEntries(rooms.map((room) => [room.id, record(room)]));
  return { roomDetailTot: { map, typeMap } } satisfies SyncData;
};

export const mark = (set: Set<number>, id: unknown, isMarked: boolean): unknown =>
  isMarked ? set.add(Number(id)) : set.delete(Number(id));

/** Helpers that register replies. */
export function answers(router: Router) {
  const { on, reads } = router.community();
  return {
    on,
    reads,
    /**
     * A request that changes a room: `find` checks the user's rights; everybody inside gets the new state, which is
     * also the answer.
     */
    change<Sent extends object>(
      request: RequestWith<Sent>,
      find: (call: Visit) => Party,
      run: (call: Call<Arrived<Sent>>, room: Party) => unknown,
    ): void {
      on(request, (call) => {
        const room = find(call as Visit);
        run(call, room);
        call.world.parties.announceState(room);
        return roomsOf(call, [room]);
      });
    },
  };
}

/** Who may make a change. */
export const by = {
  anybodyInside: ({ world, me, body }: Visit): Party => world.parties.visited(body.roomId, me),
  keepers: ({ world, me, body }: Visit): Party => world.parties.managed(body.roomId, me),
  owner: ({ world, me, body }: Visit): Party => world.parties.owned(body.roomId, me),
};
