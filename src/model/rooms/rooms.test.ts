/*
 * Feeds server-shaped data into the managers under `G` and reads back their state, their events
 * and the requests they sent. `login.receive` delivers data unasked, `login.answer` decides the
 * reply to later requests, and `login.asked` records each request as path and parameters. Replies
 * arrive before the call that asked for them returns, so a test overlaps two requests by starting
 * the second inside `login.answer`, or by queueing what `net.send` gets. Each test has a fresh
 * `TestLogin`, but `G` and the timers are global: whatever a test puts there it has to take away
 * at its end.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { RecordOf } from '../../data/records';
import { VISITS } from '../../data/requests/parties';
import { G, ke } from '../../framework';
import { fillTables, TestLogin } from '../testing';
import { RoomSeatCtrl } from './RoomSeatCtrl';

type Room = RecordOf<'IRoomDetail'>;
const ME = 1;

let login: TestLogin;
/**
 * The details come last and override the defaults. The owner is 9, so the user, account 1, is a
 * guest unless a test passes `ownerId: ME`.
 */
const room = (id: number, details: Room = {}): Room => ({ id, ownerId: 9, ownerUid: 'u9', chatRoomId: id, ...details });
/**
 * Without a `typeMap` the rooms become known but belong to no list; `list` below delivers both.
 */
const bring = (...rooms: Room[]) =>
  login.receive({ roomDetailTot: { map: Object.fromEntries(rooms.map((each) => [each.id, each])) } });
const list = (key: string, ...ids: number[]) => ({
  roomDetailTot: { typeMap: { [key]: ids }, map: Object.fromEntries(ids.map((id) => [id, room(id)])) },
});
const ids = (key: string) => G.roomDetailMgr.getSortList(key).map(({ id }) => id);
const paths = () => login.asked.map(([path]) => path);

beforeEach(() => {
  login = new TestLogin();
  login.receive({ accTot: { data: { id: ME, uid: 'u1' } } });
  // Requests from logging in are dropped, so the tests count just their own. The array is emptied
  // in place because `login` keeps writing to it.
  login.asked.length = 0;
});

describe('a room', () => {
  it('has one controller for each seat: taken, free or locked', () => {
    const seatInfoMap = { 9: { accountId: 9 }, 7: { accountId: 7 } };
    // Two taken seats and an `audienceNum` of 3 make the 5 people expected below. The list of
    // accounts names the seated ones first and leaves out the fourth listener.
    bring(room(5, { seats: [5, 0, 7, -1], audiences: [1, 2, 3, 4], audienceNum: 3, seatInfoMap }));
    const party = G.roomDetailMgr.getMb(5)!;
    const seats = party.getSeatInfoCtrlList();
    // The first seat shows 9, the `ownerId` from `room`, although `seats` begins with 5. A free
    // seat has a controller without an account, a locked one has -1.
    expect(seats.map(({ accountId }) => accountId)).toEqual([9, undefined, 7, -1]);
    expect(party.getSeatInfoCtrlList()).toEqual(seats);
    expect([party.peopleHere, party.getListShowAcc()]).toEqual([5, [5, 7, 1, 2, 3]]);
    // A partial record is merged into the room. Once the server reports `onlineNum`, it takes
    // precedence over the 5 that were counted.
    bring({ id: 5, onlineNum: 6 });
    expect(party.peopleHere).toBe(6);
    const changed = vi.fn();
    party.on('ON_ADD_OR_DEL_seatInfoMap', changed);
    // As other servers write it.
    bring({ id: 5, seats: ['5', '0', '', '-1'], seatInfoMap: { 9: { accountId: 9 } } });
    // Account 7 is missing from the new map, so it is reported as deleted, by its key, which is a
    // string.
    expect(changed.mock.calls).toEqual([[{ dels: ['7'] }]]);
    expect(seats[2]?.destroyed).toBe(true);
    // Both '0' and '' are free seats, so seat 1 is found first, and seat 2 when 1 is excluded;
    // '-1' stays locked. `getOnlineNum` expects one taken seat plus 3 listeners, not the
    // `onlineNum` of 6.
    expect([party.freeSeat(), party.freeSeat([1]), party.getOnlineNum()]).toEqual([1, 2, 4]);
  });

  it('ignores older answers about something that has changed', () => {
    // `asOf` is the version of an answer: a lower one is older, whenever it arrives.
    const tell = (asOf: number, details: Room, nickname: string) =>
      ke.applyVersion(asOf, () => bring(room(5, { ...details, accountInfoMap: { 7: { accountId: 7, nickname } } })));
    const shown = () => {
      const { seats, admins, name } = G.roomDetailMgr.getMb(5)!;
      const { nickname } = G.roomDetailMgr.getMb(5)!.getAccountInfoCtrl(7)!;
      return [seats, !!G.roomDetailMgr.getMb(5)!.getSeatInfoCtr(7), admins, name, nickname];
    };
    tell(1, { seats: [9, 0], admins: [], name: 'Tea' }, 'Ann');
    tell(3, { seats: [9, 7], admins: [7], seatInfoMap: { 7: { accountId: 7 } } }, 'Anna');
    // A local change has no version of its own. It has to outlast answer 2, which is older than
    // the latest one received, but not answer 4.
    G.roomDetailMgr.getMb(5)!.setData({ name: 'Coffee' });
    tell(2, { seats: [9, 0], admins: [], name: 'Tea' }, 'Ann');
    expect(shown()).toEqual([[9, 7], true, [7], 'Coffee', 'Anna']);
    // This answer has no `seatInfoMap`, yet the controller of seat 7 has to go, because `seats` no
    // longer names that account.
    tell(4, { seats: [9, 0], admins: [], name: 'Tea' }, 'Ann');
    expect(shown()).toEqual([[9, 0], false, [], 'Tea', 'Ann']);
  });

  it('emits an event only for the seat that has changed', () => {
    const seats = { 9: { accountId: 9, micDisabled: 0 }, 7: { accountId: 7, micDisabled: 0 } };
    bring(room(5, { seats: [9, 7], seatInfoMap: seats }));
    const told: unknown[] = [];
    // The listeners are attached after the first delivery, so creating the seats isn't counted.
    // The second delivery repeats seat 9 with equal values, which must stay silent.
    for (const seat of G.roomDetailMgr.getMb(5)?.getSeatInfoCtrlList() ?? [])
      seat.on(ke.Emitter.ON_DATA, () => told.push(seat.accountId));
    bring(room(5, { seats: [9, 7], seatInfoMap: { ...seats, 7: { accountId: 7, micDisabled: 1 } } }));
    expect(told).toEqual([7]);
  });

  it('marks a speaker only after some time', () => {
    vi.useFakeTimers();
    const seat = new RoomSeatCtrl();
    // The reports come after 0, 300 and 900 ms. The first one with speech, at 300 ms, still shows
    // 0; the one 600 ms later shows 1.
    const heard = [0, 1, 1].map((speaking, index) => {
      vi.advanceTimersByTime(index * 300);
      seat.updateSpeakingStatus(speaking);
      return seat.speaking;
    });
    expect(heard).toEqual([0, 0, 1]);
    vi.useRealTimers();
  });

  it('tells the owner once that the background expires soon, also after a renewal, and then shows the default one', () => {
    vi.useFakeTimers();
    const appendItem = vi.fn();
    // Warnings go to the chat as messages, so counting the calls of `appendItem` counts the
    // warnings.
    Object.assign(G, { chatMgr0: { getMb: () => ({ appendItem }), removeChat: () => {} } });
    bring(room(5, { ownerId: ME, bg: 51001, bgEndTime: Date.now() + 30 * 60_000 }));
    G.roomDetailMgr.enter({ roomId: 5, accountId: ME });
    // 25 of the 30 minutes are left, which is late enough for the first warning, while the rented
    // background still shows.
    vi.advanceTimersByTime(5 * 60_000);
    const open = G.roomDetailMgr.getMb(5);
    expect([appendItem.mock.calls.length, open?.bg]).toEqual([1, 51001]);
    // The new end is at minute 95. The next step leads to minute 65, with 30 minutes left, and has
    // to bring a second warning: the renewal makes the room ready to warn again.
    open?.setData({ bgEndTime: Date.now() + 90 * 60_000 });
    vi.advanceTimersByTime(60 * 60_000);
    expect([appendItem.mock.calls.length, open?.bg]).toEqual([2, 51001]);
    // Minute 100 is past the end at minute 95. The background changes without another message.
    vi.advanceTimersByTime(35 * 60_000);
    expect([appendItem.mock.calls.length, open?.bg]).toEqual([2, 50032]);
    Reflect.deleteProperty(G, 'chatMgr0');
    vi.useRealTimers();
  });
});

it('nobody hears a user from the press on that leaves their seat, even if they keep it because the line is lost', () => {
  // The key 1 in `seatInfoMap` is the user's account id; that the seat also has index 1 is a
  // coincidence.
  bring(room(5, { seats: [9, ME], seatInfoMap: { 1: { accountId: ME, micDisabled: 0 } } }));
  G.roomDetailMgr.enter({ roomId: 5, accountId: ME });
  const visit = G.roomDetailMgr.visit!;
  visit.come();
  expect(visit.microphone).toBe('open');
  // The request to leave the seat fails from here on, so the muting below can't depend on a
  // successful reply.
  login.answer = () => ({ code: ke.NO_ANSWER });
  visit.room.updateSeat({ accountId: ME, index: 1, type: 0 });
  expect(visit.microphone).toBe('muted');
});

describe('going from room to room', () => {
  it("shows the user's current room, and clears the last one and its messages", () => {
    const exit = vi.fn();
    Object.assign(G, { imMgr: { gocCtrl: (_type: string, id: number) => ({ exit: () => exit(id) }) } });
    bring(room(5, { seatInfoMap: { 1: { accountId: ME } } }), room(6));
    G.roomDetailMgr.enter({ roomId: 5, accountId: ME });
    // Room 5 lists the user in `seatInfoMap` and gives `roleType` 1; room 6 doesn't and gives 2.
    expect(G.accCtrl.voiceRoomBehave).toMatchObject({ roomId: 5, roleType: 1 });
    G.roomDetailMgr.enter({ roomId: 6, accountId: ME });
    expect(G.accCtrl.voiceRoomBehave).toMatchObject({ roomId: 6, roleType: 2 });
    // The audio connection of the first room closes late.
    G.roomDetailMgr.leaveDestroy({ roomId: 5, accountId: ME });
    expect(G.roomDetailMgr.getCurRoomCtrl()?.id).toBe(6);
    G.roomDetailMgr.leave({ roomId: 6, accountId: ME });
    expect([G.roomDetailMgr.getCurRoomCtrl(), G.accCtrl.voiceRoomBehave]).toEqual([undefined, {}]);
    // Room 5 is exited once, on entering room 6. Its late `leaveDestroy` adds no second exit.
    expect(exit.mock.calls).toEqual([[5], [6]]);
    Reflect.deleteProperty(G, 'imMgr');
  });

  it('stays in the latest room, however late the answers about the last one arrive', () => {
    bring(room(5), room(6));
    const onOk = vi.fn();
    // Runs `act` while the next request is underway. The answer is replaced before `act` runs,
    // because the requests in `act` would otherwise start it again without end; they get room 5 as
    // their reply.
    const during = (act: () => void) => {
      login.answer = () => {
        login.answer = () => ({ roomDetailTot: { map: { 5: room(5) } } });
        act();
        return {};
      };
    };
    // The status is asked for while the entry into room 6 is underway, and its reply names room 5.
    // That must neither move the user nor call `onOk`.
    during(() => G.roomDetailMgr.getUserRoomStatus({}, onOk));
    G.roomDetailMgr.enter({ roomId: 6, accountId: ME });
    during(() => G.roomDetailMgr.enter({ roomId: 6, accountId: ME }));
    // Room 6 is entered while the request for room 5 is still open, so the answer for room 5 is
    // outdated when it arrives, and its `onOk` isn't called.
    G.roomDetailMgr.enter({ roomId: 5, accountId: ME }, onOk);
    expect([G.roomDetailMgr.getCurRoomCtrl()?.id, onOk.mock.calls]).toEqual([6, []]);
    during(() => G.roomDetailMgr.leave({ roomId: 6, accountId: ME }));
    G.roomDetailMgr.enter({ roomId: 6, accountId: ME }, onOk);
    expect([G.roomDetailMgr.getCurRoomCtrl(), onOk.mock.calls]).toEqual([undefined, []]);
    // The server may have carried out the entry last.
    expect(login.asked.slice(-3).map(([path]) => path)).toEqual(
      [VISITS.enter, VISITS.leave, VISITS.leave].map(({ path }) => path),
    );
  });

  it('enters the next room although the answer about leaving the last one comes meanwhile', () => {
    bring(room(5));
    const net = login.root.netMgr.net!;
    const send = net.send.bind(net);
    const answers: (() => void)[] = [];
    // Holds each request back until its entry in `answers` is called, which sends it and delivers
    // the reply. The original `send` is bound beforehand, since the queue would otherwise call
    // itself.
    net.send = (...request) => void answers.push(() => send(...request));
    G.roomDetailMgr.leave({ roomId: 6, accountId: ME });
    G.roomDetailMgr.enter({ roomId: 5, accountId: ME });
    // The loop also reaches requests that are added while it runs.
    for (const answer of answers) answer();
    expect(G.roomDetailMgr.getCurRoomCtrl()?.id).toBe(5);
  });

  it('keeps a guest who comes back while a late entry is being undone', () => {
    bring(room(5));
    const net = login.root.netMgr.net!;
    const send = net.send.bind(net);
    const answers: (() => void)[] = [];
    net.send = (...request) => void answers.push(() => send(...request));
    const where = { roomId: 5, accountId: ME };
    G.roomDetailMgr.enter(where);
    G.roomDetailMgr.leave(where);
    // Request 0 is the entry and 1 the leaving. Answered in reverse, the entry succeeds after the
    // guest has left, so the model sends request 2 to leave again.
    for (const at of [1, 0]) answers[at]?.();
    G.roomDetailMgr.enter(where);
    // Request 3 is the new entry, and it is answered before request 2. The late answer about
    // leaving must not end the new visit, although it concerns the same room.
    for (const at of [3, 2]) answers[at]?.();
    expect([answers.length, G.roomDetailMgr.getCurRoomCtrl()?.id]).toEqual([4, 5]);
  });

  it('changes only when a match has led to another', () => {
    bring(room(5));
    G.roomDetailMgr.enter({ roomId: 5, accountId: ME });
    const match = () => {
      G.roomDetailMgr.partyMatch({ gameType: 3, accountId: ME });
      return G.roomDetailMgr.getCurRoomCtrl()?.id;
    };
    login.answer = () => ({ code: ke.NO_ANSWER });
    expect(match()).toBe(5);
    login.answer = () => ({ roomDetailTot: { map: { 6: room(6, { isMatch: 1 }) } } });
    expect(match()).toBe(6);
    // An update without a value for `isMatch` must not turn a matched room into an ordinary one
    // during the visit.
    bring(room(6, { isMatch: undefined }));
    expect(G.roomDetailMgr.getCurRoomCtrl()?.isMatch).toBe(1);
    // The mark lasts only as long as the visit: entering the same room in the ordinary way gives
    // 0.
    G.roomDetailMgr.leaveDestroy({ roomId: 6 });
    login.answer = () => ({ roomDetailTot: { map: { 6: room(6) } } });
    G.roomDetailMgr.enter({ roomId: 6 });
    const { id, isMatch } = G.roomDetailMgr.getCurRoomCtrl() ?? {};
    expect([id, isMatch]).toEqual([6, 0]);
  });

  it("opens a host's second party, neither the one that has ended nor a stranger's in the same answer", () => {
    let opened = 5;
    login.answer = (path) => {
      if (!path.includes('create')) return {};
      const id = opened++;
      // Room 4 belongs to account 9 and comes first, as numeric keys are iterated in ascending
      // order. Taking the first room of the answer would therefore open the wrong one; the owner
      // decides.
      return { roomDetailTot: { map: { 4: room(4), [id]: room(id, { ownerId: ME }) } } };
    };
    const open = () => {
      G.roomDetailMgr.createRoom({ accountId: ME, name: 'Mine', type: 1 });
      return G.roomDetailMgr.getCurRoomCtrl()?.id;
    };
    expect(open()).toBe(5);
    G.roomDetailMgr.leave({ roomId: 5, accountId: ME });
    // Room 5 also belongs to the user. It has to be forgotten on leaving, or it could be taken for
    // the new one.
    expect([G.roomDetailMgr.hasMb(5), open()]).toEqual([false, 6]);
  });

  it('sends no more requests after fifty visits than before', () => {
    vi.useFakeTimers();
    const perMinute = () => {
      login.asked.length = 0;
      vi.advanceTimersByTime(60_000);
      return login.asked.length;
    };
    const idle = perMinute();
    bring(room(4, { ownerId: ME, seatInfoMap: { 1: { accountId: ME } } }), room(5), room(6));
    // The visits go round rooms 4, 5 and 6, of which 4 is the user's own, so timers for owners and
    // for guests are both started and stopped. The last visit, number 49, is in room 5.
    for (let visit = 0; visit < 50; visit++) G.roomDetailMgr.enter({ roomId: 4 + (visit % 3), accountId: ME });
    // Being in a room does cause regular requests. Without this check, the comparison after
    // leaving could pass without proving anything.
    expect(perMinute()).toBeGreaterThan(idle);
    G.roomDetailMgr.leave({ roomId: G.roomDetailMgr.getCurRoomCtrl()?.id, accountId: ME });
    expect(perMinute()).toBe(idle);
    vi.useRealTimers();
  });

  it('reports a failure, also for a reply without the room', () => {
    const onOk = vi.fn();
    const codes: unknown[] = [];
    G.roomDetailMgr.enter({ roomId: 5 }, onOk, ({ code }) => codes.push(code));
    login.answer = () => ({ code: 4009, param: { roomId: 88 } });
    G.roomDetailMgr.enter({ roomId: 5 }, onOk, ({ code }) => codes.push(code));
    // The second callback gets the id of the room in the reply's `param`, here 88, and not an
    // error object as in `enter`.
    G.roomDetailMgr.createRoomCheck(onOk, (own) => codes.push(own));
    expect([codes, onOk.mock.calls]).toEqual([[ke.BAD_ANSWER, 4009, 88], []]);
  });
});

describe('the lists of rooms', () => {
  const next = (type = '1000') => G.roomDetailMgr.receiveAppendList({ type, pageSize: 12, status: '' });
  const pages = () => login.asked.map(([, { currentPage }]) => currentPage);

  it('load more pages independently, and contain each room once', () => {
    // Page n holds rooms n and n + 1, so room 2 is on pages 1 and 2 but may be listed once. Page 3
    // is empty and doesn't count as loaded: the next call asks for 3 again.
    login.answer = (path, { currentPage }) => {
      if (path.includes('Follow')) return list('2000', 8);
      return currentPage === 3 ? {} : list('1000', Number(currentPage), Number(currentPage) + 1);
    };
    next();
    next();
    next('2000');
    next();
    next();
    expect([pages(), ids('1000'), ids('2000')]).toEqual([[1, 2, 1, 3, 3], [1, 2, 3], [8]]);
  });

  it('are reloaded from their first page', () => {
    const lists = [
      { type: '1000', classificationId: '' },
      { type: '2000', classificationId: '', status: '1' },
    ];
    login.receive(list('1000', 1));
    // The key of this list is its type followed by the status: '2000' and '1'.
    login.receive(list('20001', 2));
    login.answer = (path) => (path.includes('Follow') ? list('20001', 3) : list('1000', 4));
    for (const page of lists) G.roomDetailMgr.refreshListNew(page);
    expect([pages(), ids('1000'), ids('20001')]).toEqual([[1, 1], [4], [3]]);
  });

  it.each([
    ['reload', () => G.roomDetailMgr.refreshListNew({ type: '1000' })],
    ['renewal', () => G.roomDetailMgr.getRefreshRoomListInfo('1000')],
    ['new beginning', () => G.roomDetailMgr.receiveInitListNew()],
  ])('keep showing their rooms during a %s', (_what, ask) => {
    login.receive(list('1000', 1, 2));
    const meanwhile: unknown[] = [];
    login.answer = () => {
      meanwhile.push(ids('1000'));
      return list('1000', 3);
    };
    ask();
    // An empty reply that succeeds does empty the list, unlike a failed request.
    login.answer = () => ({});
    ask();
    expect([meanwhile, ids('1000')]).toEqual([[[1, 2]], []]);
  });

  it('lose and mix nothing when their rooms are updated during another request', () => {
    const update = () => G.roomDetailMgr.getRefreshRoomListInfo('1000');
    const reload = () => G.roomDetailMgr.refreshListNew({ type: '1000' });
    /** The second request is sent while the first one is underway, and answered before it. */
    const during = (first: () => void, second: () => void): unknown[] => {
      // Only the first request starts `second`; without the flag, the nested request would start
      // it again.
      let isUnderway = false;
      login.answer = (path, { currentPage }) => {
        if (!isUnderway) {
          isUnderway = true;
          second();
        }
        // Room 2 has ended, so an update reports just 1 and 3 of the rooms 1, 2 and 3.
        if (path.includes('refresh')) return list('1000', 1, 3);
        return currentPage === 1 ? list('1000', 7, 8) : list('1000', 4, 5);
      };
      first();
      return ids('1000');
    };
    const start = () => {
      login.answer = () => list('1000', 1, 2, 3);
      reload();
    };
    start();
    // Page 2 adds 4 and 5 while the update is underway. The update knows nothing of them, so it
    // may remove room 2 but not these two.
    expect(during(update, next)).toEqual([1, 3, 4, 5]);
    start();
    expect(during(next, update)).toEqual([1, 3, 4, 5]);
    start();
    expect(during(reload, update)).toEqual([7, 8]);
    start();
    // The reload has already replaced the list by 7 and 8. The late update is about the former
    // rooms and must not bring back 1 and 3.
    expect(during(update, reload)).toEqual([7, 8]);
    // After a reload only page 1 counts as loaded, whatever was loaded before.
    next();
    expect(pages().at(-1)).toBe(2);
  });

  it.each([1, 2])('skip nobody after some rooms of %i pages have ended', (loaded) => {
    let open = Array.from({ length: 40 }, (_, at) => at + 1);
    login.answer = (path, { currentPage }) => {
      const end = Number(currentPage) * 12;
      const known = ids('1000');
      const isPage = !path.includes('refresh');
      return list('1000', ...(isPage ? open.slice(end - 12, end) : open.filter((id) => known.includes(id))));
    };
    for (let page = 0; page < loaded; page++) next();
    // 27 of 40 rooms stay open. Of the first page, 8 of 12 are left, and rooms 13, 14, 16 and 17
    // move up into it. Going straight on to page 2 would skip those four.
    open = open.filter((id) => id % 3);
    G.roomDetailMgr.getRefreshRoomListInfo('1000');
    expect(G.roomDetailMgr.fillsPage('1000')).toBe(true);
    next();
    next();
    expect(ids('1000')).toEqual(open);
  });

  it('keep their rooms when a reload fails', () => {
    login.receive(list('1000', 1, 2));
    login.answer = () => ({ code: 500 });
    const failed = vi.fn();
    G.roomDetailMgr.refreshListNew({ type: '1000' }, undefined, failed);
    G.roomDetailMgr.receiveInitListNew(undefined, failed);
    G.roomDetailMgr.getRefreshRoomListInfo('1000', undefined, failed);
    expect([failed.mock.calls.length, ids('1000')]).toEqual([3, [1, 2]]);
  });

  it("start again while the user's current room stays available", () => {
    login.receive(list('1000', 1, 2));
    G.roomDetailMgr.enter({ roomId: 2, accountId: ME });
    login.answer = () => list('1000', 3);
    const changed = vi.fn();
    G.roomDetailMgr.on('ON_ADD_OR_DEL_MB', changed);
    G.roomDetailMgr.receiveInitListNew();
    expect([ids('1000'), G.roomDetailMgr.hasMb(1), G.roomDetailMgr.hasMb(2)]).toEqual([[3], false, true]);
    // The same reply again still counts as a new beginning: two restarts, two events.
    G.roomDetailMgr.receiveInitListNew();
    expect(changed).toHaveBeenCalledTimes(2);
  });
});

describe('the music of a room', () => {
  const song = (musicId: string) => ({ roomId: 5, musicId });
  const play = (musicId: string | undefined, playType = 0) => G.musicPlayerInfoCtrl.setData({ musicId, playType });
  const next = (type = 0) => {
    let answer: { musicId?: unknown } | null = null;
    G.musicCtrl.switchNext({ type }, (found) => {
      answer = found;
    });
    // The cast is needed because TypeScript doesn't see the assignment inside the callback and
    // takes `answer` for null.
    return (answer as { musicId?: unknown } | null)?.musicId;
  };
  beforeEach(() => {
    login.answer = (path) =>
      path.includes('collect/list') ? { music: { musicList: ['a', 'b', 'c', 'd'].map(song) } } : {};
    G.musicCtrl.receiveList({ roomId: 5 });
  });

  it.each([
    ['goes on', 'c', undefined, 'd'],
    ['starts over', 'd', undefined, 'a'],
    ['begins', undefined, undefined, 'a'],
    ['goes on behind the playing song that was taken out', 'c', 'c', 'd'],
    ['goes on although another song was taken out', 'c', 'b', 'd'],
    ['starts over when the first song was taken out', 'a', 'a', 'b'],
  ])('%s', (_what, playing, removed, expected) => {
    play(playing);
    // Taking out the playing song c stores b as the previous one, so d follows in a, b, d. Nothing
    // comes before a, so after its removal the search finds no match and starts at b. Removing b
    // while c plays stores nothing, and c itself is found.
    if (removed) G.musicCtrl.musicCollect({ ...song(removed), isDelete: 1 });
    expect(next()).toBe(expected);
  });

  it('keeps existing songs when one is added before the list was opened, and is cleared in the next room', () => {
    const has = () => G.musicCtrl.collectList().map(({ musicId }) => musicId);
    // Clearing also forgets which room the songs belong to, so `musicCollect` has to load the list
    // before it adds e in front. Otherwise e would be the only song.
    G.musicCtrl.clearData();
    G.musicCtrl.musicCollect({ ...song('e'), isDelete: 0 });
    expect(has()).toEqual(['e', 'a', 'b', 'c', 'd']);
    login.answer = () => ({ music: { musicList: [] } });
    // Room 6 isn't the room of the loaded songs, so its own empty list is fetched first and
    // nothing from room 5 remains.
    G.musicCtrl.musicCollect({ roomId: 6, musicId: 'f', isDelete: 0 });
    expect(has()).toEqual(['f']);
  });

  it('can be changed while a list of songs is loaded again', () => {
    const songs = { map: { e: song('e') }, musicIds: ['e'] };
    const add = () => {
      const shown = G.musicRecMgr.getMb('e');
      shown?.setData({ isAdded: 1 });
      return shown?.isAdded;
    };
    let added: unknown;
    login.answer = () => ({ musicRecList: songs });
    G.musicRecMgr.getList({ currentPage: 1, roomId: 5 });
    login.answer = (path) => {
      // The change is made while the second request is open, and has to be readable at once.
      if (path.includes('recommend')) added = add();
      return { musicRecList: songs };
    };
    G.musicRecMgr.getList({ currentPage: 1, roomId: 5 });
    expect(added).toBe(1);
    // The list that arrives now is from before.
    expect(G.musicRecMgr.getMb('e')?.isAdded).toBeUndefined();
    login.answer = () => ({});
    // The songs of room 5 are already loaded, so the change is sent directly. Its success then
    // sets the mark in the recommended list too.
    G.musicCtrl.musicCollect({ ...song('e'), isDelete: 0 });
    expect(G.musicRecMgr.getMb('e')?.isAdded).toBe(1);
  });

  it("stops waiting for a song whose token doesn't arrive", () => {
    login.answer = () => ({ code: ke.NO_ANSWER });
    G.musicPlayerInfoCtrl.setData({ curDownloadMusicId: 'b' });
    const token = vi.fn();
    // No error callback is given. The waiting state has to end all the same, because
    // `getPlaytoken` clears it itself when the awaited song is this one.
    G.musicCtrl.getPlaytoken(song('b'), token);
    expect([G.musicPlayerInfoCtrl.curDownloadMusicId, token.mock.calls]).toEqual([undefined, []]);
  });

  it('is what the latest answer says, not the last one to arrive', () => {
    const { musicPlayerInfoCtrl: player } = G;
    const receive = (asOf: number, state: object) => ke.applyVersion(asOf, () => player.setData(state));
    receive(2, { musicId: 'b', volume: 60 });
    receive(1, { musicId: 'a', volume: 20 });
    // A removal can be late as well: version 1 must not stop song b, which version 2 reported.
    receive(1, { isRemove: 1 });
    expect(player.data).toMatchObject({ musicId: 'b', volume: 60 });
    receive(3, { isRemove: 1 });
    // Clearing the player records the version of the removal for the fields it had, so version 2
    // can't bring song b back.
    receive(2, { musicId: 'b', volume: 60 });
    expect(player.musicId).toBeUndefined();
  });

  it('repeats one song until another is chosen', () => {
    play('b', 1);
    // Play type 1 repeats b when the song ends by itself; type 1 in the call means that "next" was
    // pressed and moves on to c.
    expect([next(), next(1)]).toEqual(['b', 'c']);
  });

  it('has its whole list again after a token for one song has arrived', () => {
    // The reply holds song b alone and overwrites the stored list. `getPlaytoken` rebuilds it from
    // its own copy, with b exchanged for the version that has the token.
    login.answer = () => ({ music: { musicList: [{ ...song('b'), playToken: 't' }] } });
    const token = vi.fn();
    G.musicCtrl.getPlaytoken(song('b'), token);
    expect(token.mock.calls).toEqual([['t']]);
    expect(G.musicCtrl.collectList().map(({ musicId, playToken }) => [musicId, playToken])).toEqual([
      ['a', undefined],
      ['b', 't'],
      ['c', undefined],
      ['d', undefined],
    ]);
  });
});

it('a rented background shows its price from the shop, and returns there when it has expired', () => {
  vi.useFakeTimers();
  fillTables({
    c_item: { 51001: { name: 'Neon', party_Bg_Type: 1 } },
    c_shop: { 51001: { itemIds_sku: [51001], specification: [72], icon_Price: [[4, 600]] } },
  });
  login.receive({
    roomBgInfoTot: {
      list: [
        { id: 51001, type: 1, wasBuy: 1, endTime: Date.now() + 1000 },
        { id: 5, type: 1 },
      ],
    },
  });
  // The price pair [4, 600] becomes `moneyType` and `price`. Background 5 has no entry in the
  // tables, and the array has to match in length, so it must not be listed.
  expect(G.roomBgInfoMgr.getSortList().map(({ data }) => data)).toMatchObject([
    { moneyType: 4, price: 600, specification: 72, formatType: 1 },
  ]);
  // An answer from before the purchase arrives late.
  ke.applyVersion(-1, () => login.receive({ roomBgInfoTot: { list: [{ id: 51001, type: 1, wasBuy: 0 }] } }));
  expect(G.roomBgInfoMgr.getMb(51001)?.wasBuy).toBe(1);
  vi.advanceTimersByTime(30_000);
  expect(G.roomBgInfoMgr.getMb(51001)?.wasBuy).toBeUndefined();
  // The expiry is noticed by a local timer; no request was sent for it.
  expect(paths()).toEqual([]);
  vi.useRealTimers();
});

it('the rooms of a game are those in the language that was chosen last', () => {
  const answers: ((washed: ke.Washed) => void)[] = [];
  // Keeps the callbacks instead of answering, so both languages are requested before the first
  // reply arrives.
  const send = vi.spyOn(login.root.netMgr.net!, 'send').mockImplementation((_path, _page, done) => {
    answers.push(done);
  });
  const shown: unknown[] = [];
  for (const lang of ['en', 'fra']) {
    G.gameYYWZMgr.getListInfo({ currentPage: 1, lang }, () =>
      shown.push(G.gameYYWZMgr.getRoomList(1).map(({ roomId }) => roomId)),
    );
  }
  for (const [at, id] of [7, 8].entries()) {
    const gameYYWZTot = { map: { [id]: { roomId: id } }, typeMap: { 1: [id] } };
    answers[at]?.({ value: { gameYYWZTot }, dsName: 'G.ISyncData' });
  }
  // The second answer replaces the rooms of type 1 instead of adding to them: 8 alone, not 7 and
  // 8.
  expect(shown).toEqual([[7], [8]]);
  send.mockRestore();
});

it('players of a game join and leave one by one', () => {
  login.receive({ gameRoomDetailTot: { map: { 3: { id: 3, groupId: 8, memberVostaIdList: [1, '2'] } } } });
  const game = G.gameRoomDetailMgr.getGameRoomId('8');
  const members = () => [game?.memberVostaIdList, game?.onlineNum];
  game?.updateMemberInfo({ status: 1, memberVostaId: 3 });
  // Player 2 is already listed as the string '2', so nothing is added and the count stays at 3.
  game?.updateMemberInfo({ status: 1, memberVostaId: 2 });
  expect(members()).toEqual([[1, '2', 3], 3]);
  // An empty list in an answer leaves the known members alone; otherwise player 3 would be missing
  // below.
  login.receive({ gameRoomDetailTot: { map: { 3: { id: 3, memberVostaIdList: [] } } } });
  // Ids match across strings and numbers, and the unknown 9 has no effect on the count.
  game?.kickMemberInfo({ memberVostaIdList: ['1', 2, 9] });
  expect(members()).toEqual([[3], 1]);
});

it('users stay in the next room of their game when the answer about the last one comes late', () => {
  const { gameRoomDetailMgr: games } = G;
  login.receive({ gameRoomDetailTot: { map: { 3: { id: 3, groupId: 8 }, 4: { id: 4, groupId: 9 } } } });
  games.enterRoom({ groupId: 8 });
  login.answer = (path) => {
    // Group 9, which is room 4, is entered before the reply about leaving room 3 arrives. That
    // reply may only end the visit to room 3.
    if (path.includes('leave')) games.enterRoom({ groupId: 9 });
    return {};
  };
  games.leaveRoom();
  expect(games.getCurRoomCtrl()?.id).toBe(4);
});

it('keeps nothing of the previous event when a banner leads to one that no longer exists', () => {
  const { partyInfoCtrl } = G;
  login.answer = () => ({ partyInfo: { id: 1, title: 'Lanterns' } });
  partyInfoCtrl.getActivePartyDetail({ activeId: 1 });
  expect(partyInfoCtrl.id).toBe(1);
  login.answer = () => ({ partyInfo: {} });
  partyInfoCtrl.getActivePartyDetail({ activeId: 2 });
  // The empty reply has to replace the record: merging it would leave the title of event 1 on the
  // page of event 2.
  expect(partyInfoCtrl.data).toEqual({});
});
