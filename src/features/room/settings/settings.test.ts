import { expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { RoomBgInfoCtrl } from '../../../model/rooms/backgrounds';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { modal } from '../../../ui/panels/modal';
import { editPlayWay } from '../topics/topic';
import { expiryOf, offerOf } from './backgroundOffer';
import { PartySettings } from './PartySettings';

// Only needed for rendering.
vi.mock('../../../framework/rx', () => ({}));
vi.mock('../../../ui', () => ({ du: Number }));

it.each([
  [36 * 60, '2 days'],
  [25 * 60, '1 days'],
  [24 * 60, '24 hours'],
  [30, '1 hours'],
  [20, 'soon'],
  [-5, 'soon'],
])('a background with %i minutes left shows "%s"', (minutes, said) => {
  fillG({ LANG: { maturity_day: '${num} days', maturity_hour: '${num} hours', gift_maturity_comingsoon: 'soon' } });
  expect(expiryOf(Date.now() + minutes * 60_000 + 500)).toBe(said);
});

it('shows a price in its currency', () => {
  const LANG = { gold_text: 'Coin', bean_text: 'Bean', diamond_text: 'Diamond', day: 'Day' };
  fillG({ LANG, roomBgInfoMgr: { getBgInfo: () => ({ name: 'Neon City' }) } });
  const offer = (moneyType?: number) =>
    offerOf({ id: 51001, price: 60, moneyType, specification: 168 } as RoomBgInfoCtrl);
  expect([1, 3, 4, undefined].map((type) => offer(type).money)).toEqual(['Coin', 'Bean', 'Diamond', 'Diamond']);
  expect(offer()).toMatchObject({ num: 60, item: 'Neon City', time: '7 Days' });
});

it.each([
  ['the one that the room has', 50033, 50033],
  ['the plain one where the room had the same', 51001, 50032],
  ['the plain one for a new party', undefined, 50032],
])('replaces an expired background by %s', async (_case, bg, expected) => {
  const setItem = vi.fn(async () => {});
  fillG({
    LocalStorage: { getItem: async () => null, setItem },
    accCtrl: { id: 7 },
  });
  const settings = new PartySettings();
  settings.room = bg ? ({ bg } as RoomDetailCtrl) : undefined;
  settings.setData({ partyBackGround: { id: 51001 } });
  settings.replaceEnded({ id: 51001 } as RoomBgInfoCtrl);
  expect(settings.data.partyBackGround?.id).toBe(expected);
  // The next party must not start with it either.
  await expect.poll(() => setItem).toHaveBeenCalledWith(expect.anything(), expect.stringContaining(String(expected)));
});

it('waits for a purchase, so that nobody buys the same background twice', () => {
  let bought = (): void => {};
  const buyBg = (_good: object, onOk: () => void) => {
    bought = onOk;
  };
  const roomBgInfoMgr = { getBgInfo: () => ({ name: 'Neon City' }), buyBg };
  fillG({ LANG: { diamond_text: 'Diamond' }, canPay: () => true, roomBgInfoMgr } as never);
  const show = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  new PartySettings().buy({ id: 51001, price: 60, specification: 168 } as RoomBgInfoCtrl);
  const [, , confirm] = show.mock.calls[0] as unknown as [number, object, () => void];
  const isWaiting = () => ke.loading.getCtrl('default')?.isOpen;
  confirm();
  expect(isWaiting()).toBe(true);
  bought();
  expect(isWaiting()).toBe(false);
  show.mockRestore();
});

it("doesn't close the party for a user who has left its settings before they were saved", () => {
  let saved = (): void => {};
  const goBack = vi.fn();
  const isWaiting = () => ke.loading.getCtrl('default')?.isOpen;
  fillG({
    moduleMgr: { goBack },
    accCtrl: { id: 7 },
    LocalStorage: { getItem: async () => null, setItem: async () => {} },
    roomImageAudCtrl: { refresh() {} },
  });
  const settings = new PartySettings();
  const updateRoomSet = (_settings: object, onOk: () => void) => {
    saved = onOk;
  };
  settings.room = { updateRoomSet } as RoomDetailCtrl;
  settings.setData({ partyName: 'Late Night' });
  settings.save();
  // Otherwise a second press would close the party's page as well.
  expect(isWaiting()).toBe(true);
  settings.destroy();
  saved();
  expect(isWaiting()).toBe(false);
  expect(goBack).not.toHaveBeenCalled();
});

it('leaves as it is what only the other phone of the host has changed', async () => {
  const updateRoomSet = vi.fn();
  const room = { updateRoomSet, name: 'Late Night', bg: 50032, gameType: 1 } as unknown as RoomDetailCtrl;
  const settings = new PartySettings();
  await settings.open(room);
  Object.assign(room, { name: 'Early Morning', bg: 50033 });
  settings.setData({ partyBackGround: { id: 50034 } });
  settings.save();
  expect(updateRoomSet.mock.lastCall?.[0]).toMatchObject({ roomName: 'Early Morning', bg: 50034 });
});

it.each([
  [
    'cover',
    (room: RoomDetailCtrl) => {
      const settings = new PartySettings();
      settings.room = room;
      settings.setData({ partyName: 'Late Night', partyCover: 'new.jpg' });
      settings.save();
    },
  ],
  ['picture of a topic', editPlayWay],
])('shows at once that a new %s is being reviewed', (_case, save) => {
  Object.assign(modal, {
    show: (_name: string, { onPlayConfirm }: Editor) => onPlayConfirm({ bg: 'new.jpg' }, () => {}),
  });
  const refresh = vi.fn();
  const saved = (_given: object, onOk: () => void) => onOk();
  fillG({
    accCtrl: { id: 7 },
    biCommunity: { event() {} },
    LocalStorage: { getItem: async () => null, setItem: async () => {} },
    moduleMgr: { goBack() {} },
    roomImageAudCtrl: { refresh },
  } as never);
  save({ updateRoomSet: saved, updatePlayWay: saved } as never);
  expect(refresh).toHaveBeenCalledOnce();
});
interface Editor {
  onPlayConfirm(topic: object, done: () => void): void;
}
