import type { SyncData } from '../../src/data/records';
import { G, ke } from '../../src/framework';
import { mgrOf } from '../../src/model/mgrClass';
import { recordCtrl } from '../../src/model/recordClass';
import { TestLogin } from '../../src/model/testing';

/** What was measured, how often the plain measure fits into it, and how often it should at most. */
export type Ratio = [what: string, ratio: number, limit: number];

const MEMBERS = 10_000;
const ROUNDS = 21;

class RoomCtrl extends recordCtrl('IRoomListInfo') {}
class RoomMgr extends mgrOf(RoomCtrl, 'id') {
  static __className = 'RoomMgr';
}
class Root extends ke.GMgr {
  rooms!: RoomMgr;
}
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

/** The best of several runs, in ms: whatever else the machine does only adds to it. */
function time<Given>(work: (given: Given) => void, prepare?: () => Given): number {
  const times = Array.from({ length: ROUNDS }, () => {
    const given = prepare?.() as Given;
    const start = performance.now();
    work(given);
    return performance.now() - start;
  });
  return Math.min(...times);
}

const UPDATES = 2000;
const SMALL = 100;
const keyed = (count: number, make: (id: number) => object): Record<string, object> =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [index + 1, make(index + 1)]));

/** The same changes, one by one, in a feed or a room that holds so many records. */
function updates(login: TestLogin, count: number): { feed: number; room: number } {
  const posts = keyed(count, (id) => ({ id, createAccountId: id, content: 'Hello' }));
  const people = keyed(count, (accountId) => ({ accountId, nickname: `Guest ${accountId}` }));
  const feed = (list: number[], map: object) =>
    login.receive({ postListTot: { map: { common_1: { id: 'common_1', list, map } } } } as SyncData);
  const party = (accountInfoMap: object) =>
    login.receive({ roomDetailTot: { map: { 5: { id: 5, accountInfoMap } } } } as SyncData);
  feed(Object.keys(posts).map(Number), posts);
  party(people);
  const each = (change: (id: number) => void) =>
    time(() => {
      for (let at = 0; at < UPDATES; at++) change(1 + (at % SMALL));
    });
  const result = {
    feed: each((id) => feed([id], { [id]: { id, likeCount: id } })),
    room: each((accountId) => party({ [accountId]: { accountId, vostaLvl: accountId } })),
  };
  G.postListMgr.removeMb('common_1');
  return result;
}

export function recordsBench(): Ratio[] {
  const login = new TestLogin();
  const list = Array.from({ length: MEMBERS }, (_, index) => room(index + 1));
  const text = JSON.stringify({ roomListInfoTot: { list } });
  const plain = time(() => JSON.parse(text));

  let heard = 0;
  const parse = (): unknown => JSON.parse(text);
  const receive = (rooms: RoomMgr, reply: unknown): void => {
    const sync = ke.DS.deCode(reply, 'G.ISyncData') as SyncData;
    rooms.updateTot(sync.roomListInfoTot);
  };
  const observed = (): RoomMgr => {
    const { rooms } = new Root();
    rooms.on('ON_UPDATE_MB_MAP', () => heard++);
    rooms.on('ON_ADD_OR_DEL_MB', () => heard++);
    return rooms;
  };
  const filled = observed();
  receive(filled, parse());
  for (const each of filled.getMbs()) each.on('onlineNum', () => heard++);

  const small = updates(login, SMALL);
  const many = updates(new TestLogin(), 5000);

  return [
    ['a change in a feed of 5000 posts, against one of 100', many.feed / small.feed, 1.2],
    ['a change in a room of 5000 people, against one of 100', many.room / small.room, 1.2],
    [
      `${MEMBERS} new members, decoded and applied, against JSON.parse`,
      time((reply) => receive(observed(), reply), parse) / plain,
      3,
    ],
    [
      `${MEMBERS} known members, each observed, against JSON.parse`,
      time((reply) => receive(filled, reply), parse) / plain,
      3,
    ],
  ];
}
