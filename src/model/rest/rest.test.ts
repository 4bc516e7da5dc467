/*
 * Runs the real request code against a small HTTP server on this machine. A test sets `answer` to
 * choose the replies, and reads from `asked` what arrived and from `shown` which messages the user
 * would have seen. The server must listen before the settings are filled in, because its port
 * becomes part of the host that requests go to. The tests share all this state, so `beforeEach`
 * resets the records and the reply, while a test that changes anything else has to restore it.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { toggleTopic } from '../posts/topics';
import { APIClient } from './APIClient';
import { post } from './client';
import { NetInfoUtil } from './NetInfoUtil';
import { createCircle } from './services';

/**
 * A number is used as the HTTP status as well as the body; anything else is sent as JSON with
 * status 200.
 */
let answer: (path: string, body: string) => unknown = () => ({});
const asked: { url: string; headers: Record<string, unknown>; body: string }[] = [];
const server = createServer(async (request, response) => {
  let body = '';
  for await (const chunk of request) body += chunk;
  // Recorded before `answer` runs, so a reply that depends on `asked.length` already counts the
  // current request.
  asked.push({ url: request.url ?? '', headers: request.headers, body });
  const reply = answer(request.url ?? '', body);
  if (typeof reply === 'number') response.statusCode = reply;
  response.end(JSON.stringify(reply));
});

const stored = new Map([['user_login_token', 'kept']]);
const shown = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} } as never);

beforeAll(async () => {
  // Port 0 lets the system pick a free one, which is read back on the next line.
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  const host = `127.0.0.1:${(server.address() as AddressInfo).port}`;
  ke.PROJ.host = host;
  const storage = { getItem: async (key: string) => stored.get(key) ?? null };
  ke.setHost({ storage, launch: { platform: 'android' } } as never);
  fillG({
    httpScheme: 'http',
    acInfo: {},
    appInfo: { deviceId: 'PHONE', isCN: true },
    sdkCfg: { host: 'sdk.test', host_ac: `${host}/account`, appConfigData: {} },
    LANG: { net_error_code_500: 'Internal server error' },
    log: { log: () => {} },
    dataInfoCtrl: { data: { commonSwitch: { takes_once: 1 } } },
  });
  ke.D.register({ c_msgCode: { d: {}, list: [{ v: { 300: { type: 1 }, 301: {}, 601: { type: 1 } } }], colMap: {} } });
});
beforeEach(() => {
  // Emptied in place, as the server's callback and the tests hold the same array.
  asked.length = 0;
  shown.mockClear();
  answer = () => ({ status: 1, data: 'fine' });
});
afterAll(() => server.close());

/** Waits until the app has handled the answers to so many requests: that to a later one comes after them. */
async function untilHandled(requests: number): Promise<void> {
  await expect.poll(() => asked).toHaveLength(requests);
  // Without this the extra request could get the refusal that the test has set up, and would
  // reject here.
  answer = () => ({ status: 1 });
  await post('/later');
}

describe('a request by a screen', () => {
  it('contains the stored login, and returns the data of the reply', async () => {
    await expect(APIClient.joinCircle(7)).resolves.toBe('fine');
    expect(asked[0]).toMatchObject({
      url: '/post/circle/join',
      headers: { token: 'kept', deviceid: 'PHONE' },
      body: expect.stringContaining('"circleId":7'),
    });
    // The record of a GET ends up in the query of the address.
    await APIClient.getChildCategories({ categoryId: 7 });
    expect(asked[1]?.url).toBe('/post/circle/column/getChildCategories?categoryId=7');
  });

  it('may be a text already, as from code outside this repository', async () => {
    await expect(post('/any', '{"a":1}' as never)).resolves.toBe('fine');
    // The text arrives exactly as given, with nothing merged into it.
    expect(asked[0]?.body).toBe('{"a":1}');
  });

  it('follows a topic once, however often the button is pressed meanwhile', async () => {
    const topic = { gambitId: 5, isFollow: 0 };
    // Both presses happen before any answer: the second resolves to false and sends nothing.
    expect(await Promise.all([toggleTopic(topic), toggleTopic(topic)])).toEqual([true, false]);
    expect(asked).toHaveLength(1);
    expect(await toggleTopic({ ...topic, isFollow: 1 })).toBe(true);
    // The answer may have been lost: with its id, this server carries out a repeated request only once.
    answer = () => (asked.length < 4 ? 500 : { status: 1 });
    // This is the third request, so it gets 500; the repetition is the fourth and succeeds,
    // without a second call by the test.
    expect(await toggleTopic(topic)).toBe(true);
    const sent = asked.map(({ body }) => JSON.parse(body));
    // Follow, unfollow, then follow twice. Four requests carry three ids, because the last two are
    // one action sent again.
    expect(sent.map(({ status }) => status)).toEqual([1, 0, 1, 1]);
    expect(new Set(sent.map(({ onceId }) => onceId)).size).toBe(3);
    expect(shown).not.toHaveBeenCalled();
  });

  it('recognises an application that the user sends again because its answer was lost', async () => {
    // Failures are swallowed, since only the ids that were sent matter here.
    const apply = (icon: string) => createCircle({ icon }).catch(() => {});
    answer = () => 500;
    await apply('sea');
    // The lost application may have been sent several times, so the count is taken from the record
    // instead of being assumed.
    const lost = asked.length;
    answer = () => ({ status: 1 });
    for (const icon of ['hill', 'sea', 'sea']) await apply(icon);
    const [hill, again, another] = asked.slice(lost).map(({ body }) => JSON.parse(body).onceId);
    const first = new Set(asked.slice(0, lost).map(({ body }) => JSON.parse(body).onceId));
    // Every attempt at the lost "sea" had the same id, and the next "sea" has it too, although
    // "hill" was sent in between. Once that one has succeeded, a further "sea" is a new
    // application with a new id.
    expect([...first]).toEqual([again]);
    expect(new Set([hill, again, another]).size).toBe(3);
  });

  it("fails with the server's error, and shows its message if there is one", async () => {
    const refuse = async (code: number) => {
      answer = () => ({ status: 0, msg: { code }, data: 'why' });
      // Turns the rejection into a value, so that the whole error can be compared below.
      return post('/any').catch((failure: unknown) => failure);
    };
    await expect(refuse(300)).resolves.toEqual({ status: 300, data: 'why' });
    await expect(refuse(301)).resolves.toMatchObject({ status: 301 });
    await expect(refuse(601)).resolves.toEqual({ status: 601, data: 'why' });
    answer = () => 500;
    await expect(post('/any')).rejects.toEqual({ code: 500, msg: 'Internal server error' });
    NetInfoUtil.state = { type: 'none', isConnected: false };
    // The server would still answer 500, so the 404 shows that the state of the network decides
    // the error.
    await expect(post('/any')).rejects.toMatchObject({ code: 404 });
    // The state outlives this test, and the later ones need to be online.
    NetInfoUtil.state = { type: 'wifi', isConnected: true };
    const told = () => shown.mock.calls.map(([words]) => words);
    // Five failures give four messages: 300, 301, the answer of 500 and the missing network. The
    // refusal with 601 reaches the caller but shows nothing.
    await vi.waitFor(() => expect(told()).toEqual([300, 301, ke.BAD_ANSWER, ke.NO_ANSWER]));
  });

  it('ends an expired login once, hides its loading indicator, and says nothing else', async () => {
    answer = () => ({ status: 0, msg: { code: 10 } });
    // Holds the indicators that are showing: each adds itself when shown and leaves when closed,
    // so a size of 0 means that none was left behind.
    const open = new Set<object>();
    vi.spyOn(ke.loading, 'getCtrl').mockReturnValue({
      show: () => {
        const handle = { close: () => open.delete(handle) };
        open.add(handle);
        return handle;
      },
    } as never);
    // Two requests at once, one with the indicator and one without, both refused for the same
    // login. The name hides the outer `asked` only within this test; `untilHandled` still counts
    // in the outer one.
    const asked = [true, false].map((loading) => post('/any', {}, loading));
    expect(await Promise.allSettled(asked)).toMatchObject([{ status: 'rejected' }, { status: 'rejected' }]);
    await untilHandled(2);
    // One call with the single argument 10, although two requests were refused.
    expect([shown.mock.calls, open.size]).toEqual([[[10]], 0]);
  });
});

describe('an upload', () => {
  it("detects success by the answer's structure, not by a word in it", async () => {
    const file = 'data:image/png;base64,iVBORw0KGgo=';
    // The path contains "error" on purpose, and must still count as a success.
    answer = () => ({ status: 1, data: '/custom/error-page.png' });
    await expect(APIClient.uploadFile({ fileName: 'a.png', modelType: 'post_image_model' }, file, 1)).resolves.toEqual({
      key: '/custom/error-page.png',
    });
    // The last two have status 1 like a success, and the second even has a text as its data; what
    // they share with the first is the code in `msg`.
    for (const refusal of [
      { status: 0, msg: { code: 4142 } },
      { status: 1, msg: { code: 4142 }, data: 'error: unknown format' },
      { status: 1, msg: { code: 4142 }, data: { error: 'unknown format' } },
    ]) {
      answer = () => refusal;
      const refused = APIClient.uploadFile({ fileName: 'a.png', modelType: 'post_image_model' }, file, 1);
      await expect(refused).rejects.toMatchObject({ status: 4142 });
    }
  });

  it('calls nobody back after a logout, so that the next user does not get the picture of the last', async () => {
    const settled = vi.fn();
    const file = 'data:image/png;base64,iVBORw0KGgo=';
    ke.onGMgrBound({ destroy() {} } as never);
    answer = () => {
      // The logout happens while the server is answering, so the reply reaches an app whose user
      // has gone.
      ke.releaseGMgr();
      return { status: 1, data: '/own.png' };
    };
    // Not awaited: the promise is expected never to settle, so waiting for it would hang the test.
    APIClient.uploadFile({ fileName: 'a.png', modelType: 'post_image_model' }, file, 1).then(settled, settled);
    await untilHandled(1);
    expect(settled).not.toHaveBeenCalled();
  });
});
