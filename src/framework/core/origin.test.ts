import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { ke } from '..';

let front: string;
ke.readPageInFront(() => front);
const ANSWER_MS = 5;
const server = createServer((_request, response) => void setTimeout(() => response.end('{}'), ANSWER_MS));
let url: string;
beforeAll(async () => {
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => void server.close());

const nextTask = () => new Promise((done) => setTimeout(done, ANSWER_MS));
/** A test begins behind an `await` of the last one, so its answer has to be over. */
beforeEach(async () => {
  front = 'Home';
  await nextTask();
});

const ask = (): Promise<void> => new Promise((done) => void ke.NET.requestHttp(url, {}, {}, () => done()));
const pause = (ms: number): Promise<void> => new Promise((done) => void ke.setTimeout(done, ms));

it.each<[string, boolean, () => Promise<unknown>]>([
  ['an answer, behind several promises', false, () => ask().then(() => Promise.resolve())],
  ['the answer to a second request', false, () => ask().then(ask)],
  ['a timer that the answer has started', false, () => ask().then(() => pause(5))],
  [
    'an endless timer',
    true,
    () =>
      ask()
        .then(() => pause(5))
        .then(() => pause(5)),
  ],
  ['what may open anywhere', true, () => ask().then(ke.allowAnywhere).then(ask)],
  ['what has opened the page itself', true, () => ask().then(() => ke.followUser())],
  [
    'what has opened the page itself while it read from storage',
    true,
    () =>
      ask().then(() => {
        const read = ke.keepPage(Promise.resolve());
        ke.followUser();
        return read;
      }),
  ],
])('%s opens something on another page: %s', async (_what, isAllowed, run) => {
  const mayOpen = run().then(() => ke.mayOpen('page'));
  front = 'Chat';
  expect(await mayOpen).toBe(isAllowed);
});

it('an answer opens something on its own page, unless the user has cancelled the wait', async () => {
  for (const isCancelled of [false, true]) {
    const hide = ke.showOptionalLoading();
    const mayOpen = ask().then(() => ke.mayOpen('page'));
    if (isCancelled) ke.loading.giveUp();
    expect(await mayOpen).toBe(!isCancelled);
    hide();
  }
});

it('presses and messages right after an answer are not affected by it', async () => {
  const asked = ask();
  front = 'Chat';
  await asked;
  expect(ke.mayOpen('page')).toBe(false);
  await nextTask();
  expect(ke.mayOpen('page')).toBe(true);
});

it('an answer that has ended the login says nothing more, what comes after it does', async () => {
  const shown: string[] = [];
  ke.MSG.register(1, ({ msg }) => ({ show: () => void shown.push(msg) }) as never);
  const refused = ask().then(() => {
    ke.MSG.show('Log in again');
    ke.muteAnswer();
    throw new Error();
  });
  await refused.catch(() => ke.MSG.show('The picture was not sent'));
  await nextTask();
  ke.MSG.show('Welcome back');
  expect(shown).toEqual(['Log in again', 'Welcome back']);
});
