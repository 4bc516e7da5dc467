import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { Host, HostSocket } from '../../../host/contract';
import { B64, ENCODE } from '../../../model/codecs';
import { RoomServer } from './RoomServer';
import { ImInfoRoute, RoomSocket } from './RoomSocket';

let line: HostSocket;
const received = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  const openSocket = (): HostSocket => {
    line = { onopen: null, onmessage: null, onclose: null, send() {}, close() {} };
    return line;
  };
  ke.setHost({ openSocket, deployment: { keys: {} } } as unknown as Host);
  fillG({ B64, ENCODE, log: { warn: () => {} } } as unknown as Parameters<typeof fillG>[0]);
});
afterEach(() => vi.useRealTimers());

it('reports a message as sent only when the server confirms it', async () => {
  const rooms = new RoomSocket({ loggedIn: () => {}, received });
  const send = (messageId: string) =>
    rooms.send(ImInfoRoute.SINGLE_MESSAGE, { messageId, messageContent: 'Hi' }, false).catch((refusal) => refusal);
  expect(await send('0')).toEqual({ status: 0, msg: '未登录' });

  const same = (text: string) => text;
  rooms.init({ imUrl: 'ws://rooms', uid: 'u1', appId: 'A', aesEncrypt: same, aesDecrypt: same, rsaEncrypt: same });
  line.onopen?.();
  const say = (path: string, data: unknown) => line.onmessage?.(`NER:${JSON.stringify({ path, data })}`);
  for (const junk of ['', 'PONG', 'NER:', 'NER:7', '%%', 'NER:{"data":"x"}']) line.onmessage?.(junk);
  say(ImInfoRoute.LOGIN, 'LOGIN_SUCCESS');

  const [one, two, three] = [send('1'), send('2'), send('3')];
  say(ImInfoRoute.SINGLE_MESSAGE_SEND_FAILED, { messageId: '2' });
  say(ImInfoRoute.SINGLE_MESSAGE_SEND_SUCCESS, JSON.stringify({ messageId: '1' }));
  expect([(await one).status, (await two).msg]).toEqual([1, '消息发送失败']);
  await vi.advanceTimersByTimeAsync(8000);
  expect((await three).msg).toBe('消息发送超时');
  expect(received).not.toHaveBeenCalled();
});

it('hands on what a message to a whole room contains', () => {
  const roomDetailMgr = { on() {}, off() {}, getCurRoomCtrl() {} };
  const app = { B64, ENCODE, roomDetailMgr, dataInfoCtrl: {}, accCtrl: { data: { uid: 'u1' } } };
  fillG(app as unknown as Parameters<typeof fillG>[0]);
  const rooms = new RoomServer();
  const taken = vi.spyOn(rooms, 'handleGrpChat').mockReturnValue();
  const same = (text: string) => text;
  rooms.init({ imUrl: 'ws://rooms', uid: 'u1', appId: 'A', aesEncrypt: same, aesDecrypt: same, rsaEncrypt: same });
  line.onopen?.();
  const message = { messageId: '1', messageContent: '{}' };
  const record = { data: JSON.stringify({ messageType: 'VOICECHATROOM_GIFT', data: message }) };
  const frame = { path: ImInfoRoute.GROUP_MESSAGE_CLIENT_RECEIVE, header: { senderId: 'u2' }, data: record };
  line.onmessage?.(`NER:${JSON.stringify(frame)}`);
  expect(taken).toHaveBeenCalledWith('VOICECHATROOM_GIFT', { messageType: 'VOICECHATROOM_GIFT', ...message });
});

it.each([
  ['2027-01-01T18:06:55.123', '2027-01-01 18:06:55'],
  ['2027-01-01 18:06:55 UTC', '2027-01-01 18:06:55 UTC'],
  ['2027-01-01 18:06:55 GMT+8', '2027-01-01 18:06:55 GMT+8'],
])('shows the end of a ban, "%s", as "%s"', (sent, shown) => {
  expect(new RoomServer().handTime(sent)).toBe(shown);
});
