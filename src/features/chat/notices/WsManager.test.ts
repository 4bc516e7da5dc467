import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LANG } from '../../../data';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { Host, HostSocket } from '../../../host/contract';
import { WsManager } from './WsManager';

class Line implements HostSocket {
  onopen = null;
  onmessage: HostSocket['onmessage'] = null;
  onclose: HostSocket['onclose'] = null;
  sent: { code: string; [field: string]: unknown }[] = [];
  isClosed = false;
  send(text: string): void {
    this.sent.push(JSON.parse(text));
  }
  close(): void {
    this.isClosed = true;
  }
  say(frame: unknown): void {
    this.onmessage?.(typeof frame === 'string' ? frame : JSON.stringify(frame));
  }
  tell(code: string, data?: unknown): void {
    this.say({ status: 1, data: { code, data } });
  }
  breakOff(): void {
    this.onclose?.({ code: 1006, reason: '' });
  }
}

let lines: Line[];
const last = (): Line => lines.at(-1) as Line;
const syscUserInfo = vi.fn();
const updateUserInfo = vi.fn();
const getSystemMsg = vi.fn();
const row = new ke.Emitter<{ itemData: { redCount: number } }>();

beforeEach(() => {
  vi.useFakeTimers();
  lines = [];
  const openSocket = () => {
    lines.push(new Line());
    return last();
  };
  ke.setHost({ openSocket } as unknown as Host);
  fillG({
    LANG,
    log: ke.LOG.create('test'),
    accCtrl: { syscUserInfo },
    chatListMgr: {
      getCtrl: (id: number) => (id === 100 ? row : undefined),
      notifyNewMessage: vi.fn(),
      updateUserInfo,
      getSystemMsg,
    },
  } as unknown as Parameters<typeof fillG>[0]);
});
afterEach(() => {
  for (const notices of used.splice(0)) notices.disconnect();
  vi.useRealTimers();
  vi.clearAllMocks();
});

const used: WsManager[] = [];
function logIn(): WsManager {
  const notices = new WsManager();
  used.push(notices);
  notices.init('TOKEN', { userInfo: 1 });
  last().say({ status: 0, msg: { code: 1401 } });
  last().tell('user_login_success');
  return notices;
}

it('logs in on request, reports the device, asks what it has missed, and sends pings, also after reconnecting', () => {
  logIn();
  vi.advanceTimersByTime(30_000);
  const [login, report, ping, next] = last().sent;
  expect(login).toEqual({ code: 'user_login_deal', token: 'TOKEN' });
  expect(report).toMatchObject({ code: 'user_device_info_report', userDeviceInfo: { userInfo: 1 } });
  expect(next).toEqual(ping);

  last().breakOff();
  vi.advanceTimersByTime(1000);
  last().tell('user_login_success');
  vi.advanceTimersByTime(15_000);
  expect([lines.length, last().sent.at(-1), getSystemMsg.mock.calls.length]).toEqual([2, ping, 2]);
});

it('retries less and less often while the server is down, and at once when the app comes to the front', () => {
  const notices = logIn();
  for (let second = 0; second < 60; second++) {
    if (!last().isClosed) last().breakOff();
    vi.advanceTimersByTime(1000);
  }
  expect(lines.length).toBeLessThan(9);
  const before = lines.length;
  notices.restart();
  expect(lines.length).toBe(before + 1);
});

it('connects at once when the network is back, also if the old connection still looks open', () => {
  const notices = logIn();
  for (const isConnected of [true, false, true, true]) ke.send('NETWORK_CHANGE', isConnected);
  expect([lines.length, lines[0]?.isClosed]).toEqual([2, true]);
  notices.disconnect();
  for (const isConnected of [false, true]) ke.send('NETWORK_CHANGE', isConnected);
  expect(lines.length).toBe(2);
});

it('connects for the next user at once, without pending work of the last one', () => {
  const notices = logIn();
  last().tell('user_info_sysc');
  notices.disconnect();
  notices.restart();
  expect(lines.length).toBe(1);
  notices.init('OTHER');
  last().say({ status: 0, msg: { code: 1401 } });
  vi.advanceTimersByTime(5000);
  expect(last().sent[0]).toMatchObject({ token: 'OTHER' });
  expect(syscUserInfo).not.toHaveBeenCalled();
});

it('takes null for missing data, and announces no level without its number', () => {
  logIn();
  const event = vi.fn();
  fillG({ biCommunity: { event } });
  const heard: unknown[] = [];
  const stop = ke.hear({ FOLLOW_CHANGED: (change) => heard.push(change) });
  last().tell('follow_note', { accountId: 2, status: 1, followStatus: null });
  for (const level of [undefined, null, {}, 4]) last().tell('level_up', level);
  stop();
  expect(heard).toEqual([{ accountId: 2, isFollowed: undefined, followsBack: true }]);
  expect(event.mock.calls).toEqual([['change_lv', { lv_current: 4, lv_before: 3 }]]);
});

it('shows news in the row of their category, and ignores invalid messages', () => {
  logIn();
  const heard: unknown[] = [];
  const stop = ke.hear({ WS_FAN_MSG: (event) => heard.push(event) });
  for (const frame of ['', '[', 'null', '7', '{}', '{"status":1}', '{"status":1,"data":{"code":"constructor"}}'])
    last().say(frame);
  last().tell('fan_notice', { anotherName: 'Anna', unreadNum: 4 });
  last().tell('G_CHANGE_NICKNAME', { accountId: 2, nickName: 'Ann' });
  stop();
  expect([row.data.itemData?.redCount, heard.length]).toEqual([4, 1]);
  expect(updateUserInfo).toHaveBeenCalledWith({ accountId: 2, nickname: 'Ann' });
});

it('reads moments like those in replies, whatever servers send for them', () => {
  logIn();
  vi.spyOn(ke.DS, 'readTime').mockImplementationOnce((seconds) => Number(seconds) * 1000);
  last().tell('fan_notice', { anotherName: 'Anna', date: 1_790_000_000 });
  expect(row.data.itemData).toMatchObject({ msgTime: 1_790_000_000_000 });
});

it("announces the user's new circle, but not replies, which come with the same status", () => {
  logIn();
  const created: unknown[] = [];
  const stop = ke.hear({ WS_CIRCLE_CREATE: (circle) => created.push(circle?.relName) });
  last().tell('interactive_notice', { status: 6, anotherName: 'Anna' });
  last().tell('interactive_notice', { status: 6, relName: 'Tea' });
  last().tell('system_notice', { status: 6, relName: 'Hikes' });
  stop();
  expect(created).toEqual(['Tea', 'Hikes']);
});
