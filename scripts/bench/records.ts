import { registerRecords, type SyncData } from '../../src/data/records';
import { ke } from '../../src/framework';
import { mgrOf } from '../../src/model/mgrClass';
import { recordCtrl } from '../../src/model/recordClass';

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
function time(work: () => void): number {
  const times = Array.from({ length: ROUNDS }, () => {
    const start = performance.now();
    work();
    return performance.now() - start;
  });
  return Math.min(...times);
}

export function recordsBench(): Ratio[] {
  registerRecords();
  ke.registerCoreMembers();
  const list = Array.from({ length: MEMBERS }, (_, index) => room(index + 1));
  const text = JSON.stringify({ roomListInfoTot: { list } });
  const plain = time(() => JSON.parse(text));

  let heard = 0;
  const receive = (rooms: RoomMgr): void => {
    const sync = ke.DS.deCode(JSON.parse(text), 'G.ISyncData') as SyncData;
    rooms.updateTot(sync.roomListInfoTot);
  };
  const observed = (): RoomMgr => {
    const { rooms } = new Root();
    rooms.on('ON_UPDATE_MB_MAP', () => heard++);
    rooms.on('ON_ADD_OR_DEL_MB', () => heard++);
    return rooms;
  };
  const filled = observed();
  receive(filled);
  for (const each of filled.getMbs()) each.on('onlineNum', () => heard++);

  return [
    [`${MEMBERS} new members, decoded and applied, against JSON.parse`, time(() => receive(observed())) / plain, 3],
    [`${MEMBERS} known members, each observed, against JSON.parse`, time(() => receive(filled)) / plain, 3],
  ];
}
