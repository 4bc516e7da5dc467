/*
 * Measures what it costs to apply server data to records. `growth` sends the same small changes to
 * a large and a small feed and room, whose durations should hardly differ. `recordsBench` then
 * decodes and applies a list of 10,000 rooms, once as new and once as known members, against
 * parsing the same text. The result type here is also that of the other benches.
 */
import type { SyncData } from '../../src/data/records';
import { G, ke } from '../../src/framework';
import { mgrOf } from '../../src/model/mgrClass';
import { recordCtrl } from '../../src/model/recordClass';
import { TestLogin } from '../../src/model/testing';
import { median } from './built/pages';
import { timesAsLong } from './built/turns';

/** The name, the ratio to the minimum, and the maximum allowed ratio. */
export type Ratio = [what: string, ratio: number, limit: number];

const MEMBERS = 10_000;

class RoomCtrl extends recordCtrl('IRoomListInfo') {}
class RoomMgr extends mgrOf(RoomCtrl, 'id') {
  static __className = 'RoomMgr';
}
class Root extends ke.GMgr {
  rooms!: RoomMgr;
}
// Gives each new `Root` its `rooms`, which is why the field is declared without a value.
Root.register(RoomMgr, 'rooms');

const room = (id: number) => ({
  id,
  code: 1_000_000 + id,
  name: `Room of friends number ${id}`,
  onlineNum: id % 90,
  ownerId: 10_000 + id,
  ownerHeadImage: `/custom/face/200x200/${id}.webp`,
  playWayName: 'Karaoke',
  playWayDesc: 'Everybody sings, nobody judges',
  accountInfos: [{ accountId: id, nickname: `Guest ${id}`, sex: 1 + (id % 2), headImage: `/custom/${id}.webp` }],
});

const UPDATES = 2000;
/**
 * Unmeasured runs before the measured one. With 2,000 changes each, they use the values 0 to 7999,
 * and the measured run 8000 to 9999.
 */
const CLEARING = 4;
const SMALL = 100;
const MANY = 5000;
/**
 * Ids start at 1: a count of 2 gives the keys 1 and 2.
 */
const keyed = (count: number, make: (id: number) => object): Record<string, object> =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [index + 1, make(index + 1)]));

/** The duration of the same changes in a feed or room with that many records. */
function updates(count: number): { feed: number; room: number } {
  const login = new TestLogin();
  const posts = keyed(count, (id) => ({ id, createAccountId: id, content: 'Hello' }));
  const people = keyed(count, (accountId) => ({ accountId, nickname: `Guest ${accountId}` }));
  const feed = (list: number[], map: object) =>
    login.receive({ postListTot: { map: { common_1: { id: 'common_1', list, map } } } } as SyncData);
  const party = (accountInfoMap: object) =>
    login.receive({ roomDetailTot: { map: { 5: { id: 5, accountInfoMap } } } } as SyncData);
  feed(Object.keys(posts).map(Number), posts);
  party(people);
  const each = (change: (id: number, value: number) => void): number => {
    const run = (from: number) => {
      // Only ids 1 to 100 change, whatever the count, so the two sizes differ just in the records
      // around them. Therefore a count must be at least `SMALL`. The value keeps rising, so every
      // change is a real one: id 1 gets 8000, then 8100.
      for (let at = from; at < from + UPDATES; at++) change(1 + (at % SMALL), at);
    };
    // The first rounds pay for clearing up after the records that were just made.
    for (let round = 0; round < CLEARING; round++) run(round * UPDATES);
    const start = performance.now();
    run(CLEARING * UPDATES);
    return performance.now() - start;
  };
  // Each reply carries one record with its id and a single changed field.
  const result = {
    feed: each((id, likeCount) => feed([id], { [id]: { id, likeCount } })),
    room: each((accountId, vostaLvl) => party({ [accountId]: { accountId, vostaLvl } })),
  };
  // The next call uses the same id for its feed, so this one is removed from the shared manager.
  G.postListMgr.removeMb('common_1');
  return result;
}

const TURNS = 15;
/** Alternately, as this machine's speed changes. The first rounds are a warm-up. */
function growth(): Ratio[] {
  // Two of the 15 turns are dropped, and the median is the seventh of the 13 sorted ratios. Each
  // ratio compares runs of the same turn.
  const turns = Array.from({ length: TURNS }, () => ({ many: updates(MANY), small: updates(SMALL) })).slice(2);
  const ratio = (kind: 'feed' | 'room') => median(turns.map(({ many, small }) => many[kind] / small[kind]));
  return [
    [`a change in a feed of ${MANY} posts, against one of ${SMALL}`, ratio('feed'), 1.2],
    [`a change in a room of ${MANY} people, against one of ${SMALL}`, ratio('room'), 1.2],
  ];
}

export async function recordsBench(): Promise<Ratio[]> {
  const grown = growth();
  new TestLogin();
  const list = Array.from({ length: MEMBERS }, (_, index) => room(index + 1));
  const text = JSON.stringify({ roomListInfoTot: { list } });

  let heard = 0;
  const parse = (): unknown => JSON.parse(text);
  // Takes a reply that is already parsed. `timesAsLong` gets `parse` as its preparation too, so
  // each round has a fresh object and its parsing isn't counted here.
  const receive = (rooms: RoomMgr, reply: unknown): void => {
    const sync = ke.DS.deCode(reply, 'G.ISyncData') as SyncData;
    rooms.updateTot(sync.roomListInfoTot);
  };
  // A new root without members, so that every room in the reply has to be created. The listeners
  // make the manager's notifications part of the cost.
  const observed = (): RoomMgr => {
    const { rooms } = new Root();
    rooms.on('ON_UPDATE_MB_MAP', () => heard++);
    rooms.on('ON_ADD_OR_DEL_MB', () => heard++);
    return rooms;
  };
  const filled = observed();
  receive(filled, parse());
  // These members stay for all rounds. They receive the same text again, so this case measures
  // recognising known rooms and unchanged values.
  for (const each of filled.getMbs()) each.on('onlineNum', () => heard++);

  return [
    ...grown,
    [
      `${MEMBERS} new members, decoded and applied, against JSON.parse`,
      await timesAsLong((reply) => receive(observed(), reply), parse, parse),
      3,
    ],
    [
      `${MEMBERS} known members, each observed, against JSON.parse`,
      await timesAsLong((reply) => receive(filled, reply), parse, parse),
      3,
    ],
  ];
}
