import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { G } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { lastHome } from '../../../model/storage/lastHome';
import { DeeplinkUtil } from './DeeplinkUtil';

const opened: unknown[] = [];
let token: string | null;
let screens: string[];

beforeEach(() => {
  vi.useFakeTimers();
  opened.length = 0;
  token = 'abc';
  screens = ['MyHome-1'];
  const note =
    (what: string) =>
    (...given: unknown[]): void =>
      void opened.push([what, ...given]);
  fillG({
    accCtrl: { teenagerModeOpen: 0, data: { uid: 'u1' } },
    findListed: (uid) => (uid === 'u8' ? { exist: true, roomId: '7:u8,u1' } : { exist: false, roomId: String(uid) }),
    LocalStorage: { getItem: async (key: string) => (key === 'USERINFO' ? '{"uid":"u1"}' : token) },
    moduleMgr: { navigate: note('navigate'), open: (...given) => void opened.push(given), openScreens: () => screens },
    openChat: (id, { cb: _, ...options } = {}) => void opened.push(['chat', id, options]),
    hofInfoCtrl: { initInfo: (_params: unknown, onOk: unknown) => (onOk as () => void)() },
    rankListInfoCtrl: { initInfo: note('ranking') },
    ChatMsgType: { onPress_rankingList: note('rankings') },
  });
});
afterEach(() => vi.useRealTimers());

const follow = async (place: object): Promise<void> => {
  await DeeplinkUtil.deeplink({ toPageType: 'customData', customData: JSON.stringify(place) });
  vi.advanceTimersByTime(500);
};
const STARS = { listType: 1, listDateType: 1, page_from: 2 };

test.each([
  [{ shiftCode: 'SHIFT_CIRCLE_INTRODUCE', circleId: 4 }, ['push', 'CircleInfo', { param: { circleId: 4 } }]],
  [{ shiftCode: 'SHIFT_CHAT_HIDE_BOX', uid: 'u9' }, ['chat', '7:u1,u9', { from: 'chatList', chatType: '7' }]],
  [{ shiftCode: 'SHIFT_CHAT_HIDE_BOX', uid: 'u8' }, ['chat', '7:u8,u1', { from: 'chatList', chatType: '7' }]],
  [{ shiftCode: 'SHIFT_CHAT_BOX', uid: 'u9' }, ['chat', 'u9', { from: 'chatList', chatType: '1' }]],
  [{ shiftCode: 'SHIFT_CHAT_BOX', roomId: '1:u1,u9' }, ['chat', '1:u1,u9', { from: 'chatList', chatType: '1' }]],
  [{ shiftCode: 'SHIFT_CHAT_BOX', roomId: '1:u8,u9' }, ['navigate', 'message']],
  [{ shiftCode: 'SHIFT_GIFT_START', type: 24 }, ['push', 'GiftStarList', { param: STARS }]],
  [{ shiftCode: 'SHIFT_GIFT_START', type: '24' }, ['navigate', 'message']],
  [{ shiftCode: 'RANKING_ROOM_HEROISM_YESTERDAY' }, ['rankings', 43, {}, true]],
  [{ shiftCode: 'RANKING_ROOM_HEROISM_STICK_CURRENT' }, ['rankings', 55, {}, true]],
  [{ shiftCode: 'RANKING_ROOM_HEROISM_BOTH' }, ['rankings', 59, {}, true]],
  [{ shiftCode: 'constructor' }, undefined],
])('%o', async (place, expected) => {
  await follow(place);
  expect(opened[0]).toEqual(expected);
});

test('requests a weekly circle ranking by number only', async () => {
  await follow({ shiftCode: 'SHIFT_CIRCLE_STAR', dateType: 2 });
  await follow({ shiftCode: 'SHIFT_CIRCLE_STAR', dateType: '2' });
  expect(opened.map((call) => (call as [string, object])[1])).toMatchObject([{ dateType: '2' }, { dateType: '1' }]);
});

test.each([
  ['for the user who logs in', 'u1', [['push', 'CExpandedCardWall', { param: {} }]]],
  ['not for somebody else', 'u2', []],
])('opens a notification that arrives before the login after the tabs are shown, %s', async (_case, uid, expected) => {
  screens = ['RootView-1'];
  G.accCtrl.data = {};
  await follow({ shiftCode: 'SHIFT_EXPAND_WALL' });
  expect(opened).toEqual([]);
  G.accCtrl.data = { uid };
  lastHome.followNow();
  expect(opened).toEqual(expected);
});

test('opens nothing while logged out, during a game, or in the teenager mode; a minimised game is no obstacle', async () => {
  token = null;
  await DeeplinkUtil.deeplink({ toPageType: 'default' });
  token = 'abc';
  screens = ['MyHome-1'];
  G.isMiniAppOpen = 1;
  await DeeplinkUtil.deeplink({ toPageType: 'default' });
  G.isMiniAppOpen = 0;
  Object.assign(G.accCtrl, { teenagerModeOpen: 1 });
  await DeeplinkUtil.deeplink({ toPageType: 'default' });
  expect(opened).toEqual([]);

  Object.assign(G, { isMiniAppOpen: 1, isMiniAppFloating: 1 });
  Object.assign(G.accCtrl, { teenagerModeOpen: 0 });
  await DeeplinkUtil.deeplink({ toPageType: 'default' });
  expect(opened).toEqual([['navigate', 'message']]);
});
