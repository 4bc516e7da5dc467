/*
 * Drives the SDK's run, query and TOOL functions against a scripted host and server, and checks
 * their answers, error codes, retries and language codes. The tests share one Script and the
 * global client state, so each one sets the fields it depends on. Timers are fake: outcomeOf moves
 * the clock until an operation answers, for at most 60 simulated seconds.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { SYS } from '../core';
import { $clientInfo, ABILITY, QUERY, query, RUN, run, TOOL } from '.';
import { SWITCH_NAMES } from './adapter/switches';
import { logIn, outcomeOf, Script } from './testing';

let script: Script;
beforeAll(() => {
  vi.useFakeTimers();
  script = new Script();
});
afterAll(() => {
  vi.useRealTimers();
  // Puts back the real fetch, which both the Script constructor and the retry test replace.
  vi.unstubAllGlobals();
});

it('answers every operation exactly once, whatever the state, the host and the server', async () => {
  const names = [...Object.keys({ ...RUN, ...QUERY, ...ABILITY }), ...Object.values(SWITCH_NAMES)];
  const everyone = (answer: unknown) => Object.fromEntries(names.map((name) => [name, answer]));
  SYS.appInfo.functionParameters = names;
  const states = [
    () => Object.assign($clientInfo, { initialized: false, loggedIn: false }),
    () => Object.assign($clientInfo, { initialized: true, loggedIn: false }),
    () => logIn(everyone(1)),
  ];
  // Script looks requests up with "name in this.host", so the has trap makes this host answer
  // every native request. The empty host in the next line rejects them all as not_supported.
  const willing = new Proxy({}, { has: () => true, get: () => ({ status: 1, url: 'http://page', data: {} }) });
  for (const host of [willing, {}]) {
    script.reset({ host, server: everyone({ url: 'http://page', data: {} }) });
    for (const enter of states) {
      for (const [ask, table] of [
        [run, RUN],
        [query, QUERY],
      ] as const) {
        for (const name of Object.keys(table)) {
          // An operation may change the shared state, as a logout does, so the state is set again
          // before each call.
          enter();
          await outcomeOf((done) => ask(name, { language: 'en', tag: 7 }, done)).catch((error: Error) => {
            throw new Error(`${name}: ${error.message}`);
          });
        }
      }
    }
  }
});

it('refuses operations before the start or the login, and a second start', async () => {
  // States are merged into $clientInfo, so a row keeps what earlier rows set: the last one still
  // has loggedIn false. An undefined code means that the gate let the operation through without a
  // coded error.
  const gates: [state: object, ask: typeof run, name: string, code: number | undefined][] = [
    [{ initialized: false }, run, 'share', 10],
    [{ initialized: false }, query, 'bindPhone', 10],
    [{ initialized: true, loggedIn: false }, run, 'pay', 4],
    [{ initialized: true, loggedIn: false }, query, 'payMethods', 4],
    [{ initialized: true, loggedIn: false }, run, 'accountLogin', undefined],
    [{ initialized: true }, run, 'init', 1001],
  ];
  for (const [state, ask, name, code] of gates) {
    Object.assign($clientInfo, state);
    const { error } = await outcomeOf((done) => ask(name, {}, done));
    expect((error as { code?: number } | undefined)?.code, name).toBe(code);
  }
});

it('retries only without an answer, and accepts all forms of success', async () => {
  // Resolves to the error code, the reply's status and the number of fetches. Undefined text makes
  // fetch throw, as if the network were down; '500' is an answer with ok false, so it isn't
  // retried.
  const read = (text: string | undefined, attempts = 3): Promise<unknown[]> => {
    let asked = 0;
    vi.stubGlobal('fetch', async () => {
      asked++;
      if (text === undefined) throw new Error('down');
      return { ok: text !== '500', text: async () => text };
    });
    return new Promise((done) =>
      TOOL.newSend('any', {}, (error, reply) => done([(error as { code?: number })?.code, reply.status, asked]), {
        attempts,
      }),
    );
  };
  expect(await read('{"status":"success"}')).toEqual([undefined, 1, 1]);
  expect(await read('{"status":"wait"}')).toEqual([undefined, 2, 1]);
  expect(await read('{"status":0}')).toEqual([undefined, 0, 1]);
  expect(await read('{"status":"fail","message":"m"}')).toEqual([1, 0, 1]);
  expect(await read(undefined)).toEqual([100001, undefined, 3]);
  expect(await read('500')).toEqual([100002, undefined, 1]);
});

it("uses the servers' language codes", () => {
  const names = {
    'zh-Hant': 'zh-tw',
    zh_TW: 'zh-tw',
    'zh-Hans-CN': 'zh',
    zh: 'zh',
    in_ID: 'id',
    'pt-BR': 'pt',
    '': 'unknown',
  };
  for (const [given, name] of Object.entries(names)) {
    SYS.appInfo.sysLanguage = given;
    expect(TOOL.getSysLang(), given).toBe(name);
  }
});
