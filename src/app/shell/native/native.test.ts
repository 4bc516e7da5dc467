import { beforeEach, expect, it, vi } from 'vitest';
import { G, ke } from '../../../framework';
import { modal } from '../../../ui/panels/modal';
import { FakePhone, fillShell } from '../testing';
import { handleHostEvent } from './hostEvents';
import { NativeUtil } from './NativeUtil';
import { SystemShareUtil } from './shareResult';
import { VerCompatibilityUtil } from './versionGates';

const shown: string[] = [];
ke.MSG.register(1, (msg) => ({ msg, show: () => shown.push(msg.msg), close() {} }));
const showModal = vi.fn();
const createSharePost = vi.fn();

beforeEach(() => {
  shown.length = 0;
  vi.clearAllMocks();
  const bizInfoCtrl = new ke.Emitter();
  const event = () => {};
  Object.assign(modal, { show: showModal });
  fillShell({ bizInfoCtrl, postListMgr: { createSharePost }, biCommunity: { event } });
});

it('sends an event only to hosts that may know it', () => {
  const events = ['messageBadge', 'softInputResize', 'restartApp', 'getDeviceId', 'formatDisk'] as Parameters<
    typeof NativeUtil.callNative
  >[0][];
  const sent = (platform: 'ios' | 'android') => {
    const phone = new FakePhone({ platform });
    for (const event of events) NativeUtil.callNative(event, {});
    return phone.asked.map(([name]) => name);
  };
  expect(sent('ios')).toEqual(['messageBadge', 'restartApp', 'getDeviceId']);
  expect(sent('android')).toEqual(['softInputResize', 'restartApp', 'getDeviceId']);
});

it('offers an update for missing features that the user needs, and for no others', () => {
  const phone = new FakePhone();
  NativeUtil.listenCallRn();
  phone.emit('callRn', { event: 'noSuchFunction', data: { missingEventName: 'showUMP' } });
  expect(showModal).not.toHaveBeenCalled();
  phone.emit('callRn', { event: 'noSuchFunction', data: { missingEventName: 'txMedia' } });
  expect(showModal).toHaveBeenCalledWith('appUpdate', { type: 2 });
  expect(G.bizInfoCtrl.data.missEventName).toBe('txMedia');
});

it('passes a result to the share that was open when it arrived, not to a later one', () => {
  vi.useFakeTimers();
  new FakePhone({ platform: 'android' });
  const heard = vi.fn();
  ke.hear({ ShareResult_Game: heard });
  G.bizInfoCtrl.setData({ systemShareData: { id: 'game', isInviteGame: true } });
  handleHostEvent({ event: 'systemShare', data: { shareState: '1' } });
  const next = { id: 3, forwardCount: 1 };
  G.bizInfoCtrl.setData({ systemShareData: next });
  vi.advanceTimersByTime(5000);
  vi.useRealTimers();
  expect([heard.mock.calls, shown]).toEqual([[[true]], [G.LANG.post_shareType_state_success]]);
  expect(G.bizInfoCtrl.data.systemShareData).toBe(next);
});

it('says nothing more when a successful share could not be recorded', () => {
  vi.useFakeTimers();
  new FakePhone();
  G.bizInfoCtrl.setData({ systemShareData: { id: 3 } });
  createSharePost.mockImplementationOnce((_share, _onOk, onError) => ke.NET.fail({ code: ke.NO_ANSWER }, onError));
  SystemShareUtil.handlSystemShareState({ data: { shareState: '1' } });
  vi.runAllTimers();
  vi.useRealTimers();
  expect(shown).toEqual([G.LANG.post_shareType_state_success]);
});

it('counts a successful share of a post, and no failed one', () => {
  new FakePhone();
  const changed = vi.fn();
  ke.hear({ UPDATE_POST_LIST_ITEM: changed });
  G.bizInfoCtrl.setData({ systemShareData: { id: 3, forwardCount: 1 } });
  SystemShareUtil.handlSystemShareState({ data: { shareState: '0' } });
  expect([createSharePost.mock.calls.length, shown]).toEqual([0, [G.LANG.post_shareType_state_fail]]);
  SystemShareUtil.handlSystemShareState({ data: { shareState: '1' } });
  createSharePost.mock.calls[0]?.[1]();
  expect(changed).toHaveBeenCalledWith({ operation: 'forward', item: { id: 3, forwardCount: 2 } });
  expect(G.bizInfoCtrl.data.systemShareData).toBeNull();
});

it.each([
  ['ios', true, 1_001_008, false, true],
  ['ios', true, 1_001_009, true, true],
  ['ios', true, 9_009_008, false, false],
  ['ios', true, 9_009_009, true, true],
  ['android', false, 1_001_006, false, true],
  ['android', true, 1_001_004, false, false],
] as const)('%s, China %s, %i: media %s, payment %s', (platform, isCN, appVersionNum, media, pay) => {
  new FakePhone({ platform });
  Object.assign(G.appInfo, { isCN, appVersionNum });
  expect([VerCompatibilityUtil.checkTxMediaEnable(), VerCompatibilityUtil.checkPayEnable()]).toEqual([media, pay]);
});
