/*
 * Runs one calling link against a simulated connection and counts the offers that it sends.
 * Creating the link already starts the first call, so each test begins with one offer, and further
 * ones show a retry or a change. Time is simulated, and the waits are chosen to fall between the
 * link's own deadlines.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Link } from './Link';
import type { Signal } from './protocol';

/** A simulated browser connection whose progress the test controls. */
class Connection {
  static failures = 0;
  static last: Connection;
  connectionState = 'new';
  localDescription = { type: 'offer', sdp: '', toJSON: () => ({ type: 'offer' }) };
  onconnectionstatechange?: () => void;
  constructor() {
    // Every attempt counts down, so with 1 the first connection fails and the second opens. A
    // failed one never becomes the last.
    if (Connection.failures-- > 0) throw new Error('too many connections');
    Connection.last = this;
  }
  get(state: string): void {
    this.connectionState = state;
    this.onconnectionstatechange?.();
  }
  addTransceiver(): void {}
  getTransceivers = () => [];
  setLocalDescription = async () => {};
  setRemoteDescription = async () => {};
  close(): void {}
}

let offers: number;
let link: Link;
const call = () => {
  offers = 0;
  // Candidates and requests for a call carry no description and are not counted.
  const signal = ({ description }: Signal) => {
    if (description) offers++;
  };
  link = new Link(true, {}, { iceServers: [], canCall: () => true, signal, hear() {} });
};
/**
 * A link numbers its first call 1 and ignores answers with another number, so this answers only
 * the first call.
 */
const answer = () => link.take({ call: 1, description: { type: 'answer', sdp: '' } });
const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('RTCPeerConnection', Connection);
  vi.spyOn(console, 'warn').mockReturnValue();
  Connection.failures = 0;
});
afterEach(() => {
  link.close();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('keeps an answered call, however long the rest takes with many users', async () => {
  call();
  await answer();
  // Longer than the 4 seconds for an answer, but within the 20 seconds that an answered call has
  // to connect.
  await wait(15);
  expect(offers).toBe(1);
  Connection.last.get('connected');
  await wait(60);
  expect(offers).toBe(1);
});

it.each<[why: string, then: () => unknown]>([
  ['nobody answers', () => {}],
  ['it fails', () => answer().then(() => Connection.last.get('failed'))],
  ['the other phone has come back and knows nothing of it', () => answer().then(() => link.take({ call: 0 }))],
])('calls again when %s', async (_why, then) => {
  call();
  await wait(0);
  await then();
  // Without an answer the second call comes after 4 seconds and the third only 8 seconds later, so
  // exactly two fit in.
  await wait(5);
  expect(offers).toBe(2);
});

it('calls again at once after an interruption', async () => {
  call();
  // The first call is still on its way, so a plain request doesn't repeat it; one from a side that
  // was away does.
  await link.take({ call: 0 });
  await wait(0);
  expect(offers).toBe(1);
  await link.take({ call: 0, wasAway: true });
  await wait(0);
  expect(offers).toBe(2);
});

it('settles anew how a connected phone sends, without another connection', async () => {
  call();
  await answer();
  const { last } = Connection;
  // Not connected yet, so this must do nothing.
  link.renew();
  await wait(0);
  expect(offers).toBe(1);
  last.get('connected');
  link.renew();
  await wait(0);
  expect([offers, Connection.last]).toEqual([2, last]);
});

it("doesn't wait for an answer that was lost with the connection", async () => {
  call();
  // Calls have gone out at 0 and 4 seconds, and the next is due at 12. Reconnecting shortens that
  // to 0.3 seconds.
  await wait(5);
  link.reconnect();
  await wait(1);
  expect(offers).toBe(3);
});

it('calls again when the browser could not open another connection', async () => {
  Connection.failures = 1;
  call();
  // The failed attempt sent no offer, but its deadline was already running, so the call at 4
  // seconds is the first to count.
  await wait(5);
  expect(offers).toBe(1);
});
