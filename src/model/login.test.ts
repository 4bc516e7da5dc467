import { expect, it, vi } from 'vitest';
import { G } from '../framework';
import { bus } from '../framework/core/bus';
import { fillTables, TestLogin } from './testing';

fillTables({ c_item: { 1: { name: 'Gold' }, 4: { name: 'Diamond' } } });

it("passes every part of a reply to its owner before the caller's callback runs", () => {
  const login = new TestLogin();
  login.receive({ accTot: { data: { id: 1, nickname: 'Ann' } } });
  login.answer = () => ({
    walletTot: { list: [{ type: 4, money: 120 }] },
    dataInfoTot: { sysNowtime: 5 },
    roomUserFollow: { followStatus: 1 },
  });
  const heard: unknown[] = [];
  G.accCtrl.accountInfoCtrl.on('dmd', (now) => heard.push(now));
  G.taskMgr.receiveList({}, () => heard.push(G.accCtrl.dmd, G.walletMgr.getMb(4)?.name));
  expect(heard).toEqual([120, 120, 'Diamond']);
  expect([G.dataInfoCtrl.sysNowtime, G.roomUserFollowCtrl.followStatus]).toEqual([5, 1]);
});

it('clears all data and stops all activities of a user at the logout', () => {
  vi.useFakeTimers();
  new TestLogin();
  const timers = vi.getTimerCount();
  const listeners = bus.listenerCount;
  for (let count = 0; count < 100; count++) {
    const login = new TestLogin();
    login.receive({
      accTot: { data: { id: 7, headFrame: '1', headFramems: String(Date.now() + 60_000), voiceRoomBehave: {} } },
      roomDetailTot: { map: { 5: { id: 5, ownerId: 7, seats: [7], seatInfoMap: { 7: { accountId: 7 } } } } },
      postListTot: { map: { common_1: { id: 'common_1', list: [3], map: { 3: { id: 3 } } } } },
    });
    G.roomDetailMgr.enter({ roomId: 5, accountId: 7 });
    G.roomBgInfoMgr.getSortList();
    expect(vi.getTimerCount()).toBeGreaterThan(timers);
  }
  new TestLogin();
  expect([vi.getTimerCount(), bus.listenerCount]).toEqual([timers, listeners]);
  expect([G.accCtrl.data, G.roomDetailMgr.getMbs(), G.roomDetailMgr.getCurRoomCtrl(), G.postListMgr.getMbs()]).toEqual([
    expect.not.objectContaining({ id: 7 }),
    [],
    undefined,
    [],
  ]);
  vi.useRealTimers();
});
