import { createHash } from 'node:crypto';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { Host } from '../../host/contract';
import * as ke from '.';

// Tests continue behind an `await`, so an answer of the last one might still be handled.
beforeEach(ke.followUser);

describe('an observable record', () => {
  it('stores all values first, then emits an event for each field and one for all', () => {
    const record = new ke.Emitter<{ a: number; b: number }>();
    const seen: unknown[] = [];
    record.on('a', (now: number, before: number) => seen.push([now, before, record.data.b]));
    record.on(ke.Emitter.ON_DATA, (changes: object) => seen.push(changes));
    record.setData({ a: 1, b: 2 });
    expect(seen).toEqual([[1, undefined, 2], { a: [1, undefined], b: [2, undefined] }]);
  });

  it('emits an event when an object is set again, but not for an unchanged primitive', () => {
    const nested = { x: 1 };
    const record = new ke.Emitter<{ nested: object; n: number; gone: null }>();
    record.setData({ nested, n: 1 });
    const told = vi.fn();
    for (const field of ['nested', 'n']) record.on(field, () => told(field));
    nested.x = 2;
    expect(record.setData({ nested, n: 1 })).toBe(true);
    expect(told.mock.calls).toEqual([['nested']]);
    expect([record.setData({}), record.setData()]).toEqual([false, false]);
    record.setData({ gone: null });
    expect(record.data.gone).toBeNull();
  });

  it('continues when listeners throw or unsubscribe during an event', () => {
    const record = new ke.Emitter();
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const last = vi.fn();
    const second = () => record.off('go', second);
    record.on('go', () => {
      throw new Error('broken listener');
    });
    record.on('go', second);
    record.on('go', last, 7);
    record.emit('go', 1, 2);
    expect(last).toHaveBeenCalledWith(1, 2);
    record.offCtx(7);
    record.emit('go');
    expect(last).toHaveBeenCalledTimes(1);
  });

  it('unsubscribes from others when it is destroyed', () => {
    const source = new ke.Emitter();
    const owner = new ke.Emitter();
    const heard = vi.fn();
    owner.onEmitter(source, 'x', heard);
    owner.wrapEmitter(source).once('y', heard);
    owner.destroy();
    owner.destroy();
    source.emit('x');
    source.emit('y');
    expect(heard).not.toHaveBeenCalled();
    expect([source.listenerCount, owner.data]).toEqual([0, {}]);
  });
});

describe('an object made of members', () => {
  class Part extends ke.DyPropMgr {
    static override __className = 'G.PartCtrl';
    ready!: string;
    override ctor_b() {
      super.ctor_b();
      this.ready = 'from the hook';
    }
  }
  class Base extends ke.DyPropMgr {}
  class Whole extends Base {
    partCtrl!: Part;
    more!: Record<string, Part>;
    override ctor_b() {
      super.ctor_b();
      this.more = {};
      this.addOperMap(this.more);
    }
  }
  Base.register(Part);

  it('creates the members registered for its base classes, and destroys them with itself', () => {
    const whole = new Whole();
    whole.more.late = new Part();
    const members = [whole.partCtrl, whole.more.late];
    const reached: unknown[] = [];
    ke.__eachOperKey(whole, (member) => reached.push(member));
    expect(reached).toEqual(members);
    expect(whole.partCtrl.ready).toBe('from the hook');
    whole.destroy();
    expect(members.map((member) => member.destroyed)).toEqual([true, true]);
  });
});

it('a proxy of a record keeps its listeners when its target changes', async () => {
  const proxy = new ke.EmitterProxy<{ code: string }>();
  const heard = vi.fn();
  const onFirst = vi.fn();
  proxy.on('code', heard);
  proxy.once('code', onFirst);
  expect(proxy.data).toEqual({});
  const [first, second] = [new ke.Emitter<{ code: string }>(), new ke.Emitter<{ code: string }>()];
  proxy.setTarget(first);
  proxy.setData({ code: '1' });
  proxy.setTarget(second);
  first.setData({ code: 'unheard' });
  second.setData({ code: '2' });
  expect(heard.mock.calls.map(([now]) => now)).toEqual(['1', '2']);
  expect(onFirst).toHaveBeenCalledTimes(1);
  expect(proxy.data.code).toBe('2');
  proxy.destroy();
  expect([first.listenerCount, second.listenerCount]).toEqual([0, 0]);
});

describe('a chain', () => {
  it('runs synchronously as long as its steps do', () => {
    const order: string[] = [];
    ke.CHAIN.begin()
      .then((_before, next) => next(undefined, 'one'))
      .then((before: string, next) => {
        order.push(before);
        next('');
      })
      .parallel([(next) => next(null), (next) => next(false)])
      .end((error) => order.push(`end ${error}`));
    order.push('after');
    expect(order).toEqual(['one', 'end undefined', 'after']);
  });

  it.each([[0], [{}], [{ code: 5 }], ['text']])('takes %j for an error and ends once', (error) => {
    const done = vi.fn();
    const skipped = vi.fn();
    ke.CHAIN.begin()
      .then((_before, next) => {
        next(error);
        next();
      })
      .then(skipped)
      .end(done);
    expect(done.mock.calls).toEqual([[error, undefined]]);
    expect(skipped).not.toHaveBeenCalled();
  });

  it('processes long lists without growing the stack, and never more items at once than allowed', async () => {
    const long = Array.from({ length: 50_000 }, (_, index) => index);
    const done = vi.fn();
    ke.CHAIN.begin(long, (_item, next) => next()).end(done);
    expect(done).toHaveBeenCalledTimes(1);

    let running = 0;
    let most = 0;
    await new Promise<void>((end) =>
      ke.CHAIN.begin(
        long.slice(0, 20),
        (_item, next) => {
          most = Math.max(most, ++running);
          setTimeout(() => {
            running--;
            next();
          });
        },
        { limit: 3 },
      ).end(() => end()),
    );
    expect(most).toBe(3);
  });

  it('shares one run among callers, caches a success, and retries after a failure', () => {
    const owner = {};
    const answers: ke.Next[] = [];
    const step = (next: ke.Next) => answers.push(next);
    const results: unknown[] = [];
    const ask = () => ke.CHAIN.once(owner, 'login', step, (error, result) => results.push(error ?? result));
    ask();
    ask();
    answers[0]?.('down');
    ask();
    answers[1]?.(undefined, 'in');
    ask();
    expect([answers.length, results]).toEqual([2, ['down', 'down', 'in', 'in']]);
  });

  it('retries up to the limit, or until an attempt forbids it', () => {
    const tries = (stopAt: number) => {
      const seen: number[] = [];
      ke.UT.retry(
        { count: 3 },
        (state, next) => {
          seen.push(state.no);
          if (state.no === stopAt) state.isLast = true;
          next('fail');
        },
        () => {},
      );
      return seen;
    };
    expect([tries(0), tries(2)]).toEqual([
      [1, 2, 3],
      [1, 2],
    ]);
  });
});

describe('the request channel', () => {
  let asked: string[];
  beforeEach(() => {
    asked = [];
    ke.setHost({
      request: async (name: string) => {
        asked.push(name);
        if (name === 'unknown') throw { code: 'not_supported' };
        return { from: 'host' };
      },
      on: () => () => {},
      plugin: () => undefined,
    } as unknown as Host);
  });

  it('answers synchronously what the app answers itself', () => {
    ke.SYS.native.registerSender('request', 'kesuLogin', (_type, _name, { uk, data }) =>
      ke.SYS.native.receive({ uk, data }),
    );
    const answer = vi.fn();
    ke.SYS.native.request('kesuLogin', { user: 1 }, answer);
    expect(answer).toHaveBeenCalledWith(undefined, { user: 1 });
    expect(asked).toEqual([]);
  });

  it('passes other requests to the host, and fails at once for unknown ones', async () => {
    const ask = (name: ke.NativeRequest) =>
      new Promise((done) => ke.SYS.native.request(name, {}, (error, result) => done([error, result])));
    expect(await ask('getDeviceId')).toEqual([undefined, { from: 'host' }]);
    expect(await ask('unknown' as ke.NativeRequest)).toEqual([{ code: 'not_supported' }, undefined]);
  });

  it('an adapter that was disabled at the start fails, and the others work', async () => {
    const has = (adapter: string | null) => adapter !== 'none';
    ke.setHost({
      request: async () => ({
        list: [{ name: 'login', version: '1', adapters: [{ name: 'a', disabledList: ['login'] }] }],
      }),
      plugin: () => ({ adapters: { a: {}, b: {} }, has }),
    } as unknown as Host);
    await new Promise((done) => ke.AB.mgr.boot(done));
    const plugin = ke.AB.mgr.getPlugin('login');
    const enabled = ['a', 'b', 'none'].map((adapter) => plugin.isAdapterEnabled(adapter, 'login'));
    expect([...enabled, plugin.isEnabled('login')]).toEqual([false, true, false, true]);
  });

  it('a missing ability returns false and fails', async () => {
    const plugin = ke.AB.mgr.getPlugin('');
    expect([plugin.has('pay'), plugin.isAdapterHas('a', 'pay'), plugin.adapterMap]).toEqual([false, false, {}]);
    expect(await new Promise((done) => plugin.run(null, 'pay', {}, done))).toMatchObject({ code: 'not_supported' });
  });
});

it('two connected sides answer each other once, and an error code of 0 is an error', () => {
  const [app, page] = [new ke.MsgBridge(), new ke.MsgBridge()];
  app.registerSender('*', '*', (_type, _name, message) => page.receive(JSON.stringify(message)));
  page.registerSender('*', '*', (_type, _name, message) => app.receive(JSON.stringify(message)));
  app.onRequest('pay', (_name, { data }, reply) => {
    reply(0);
    reply(null, data);
  });
  app.onRequest('*', (name, _message, reply) => reply(null, name));
  const answer = vi.fn();
  page.request('pay', 1, answer);
  page.request('else', 2, answer);
  expect(answer.mock.calls).toEqual([
    [0, undefined],
    [undefined, 'else'],
  ]);
});

it('the network counts as back when servers answer again, after slow answers only once in a while', async () => {
  vi.useFakeTimers({ toFake: ['performance', 'setTimeout', 'clearTimeout'] });
  const ask = () => new Promise((done) => ke.NET.requestHttp('http://community', {}, {}, done));
  const heard = vi.fn();
  const heardLate = vi.fn();
  const stop = ke.hear({ NETWORK_CHANGE: heard, SERVERS_ANSWER: heardLate });
  const counts: number[] = [];
  vi.advanceTimersByTime(100_000);
  for (const silentMs of [500, 500, 20_000, 500]) {
    vi.stubGlobal('fetch', async () => Promise.reject(new TypeError('lost')));
    await ask();
    // Only the proxy of a server that restarts.
    vi.stubGlobal('fetch', async () => new Response('', { status: 502 }));
    await ask();
    vi.advanceTimersByTime(silentMs);
    vi.stubGlobal('fetch', async () => new Response('{}'));
    await Promise.all([ask(), ask()]);
    counts.push(heard.mock.calls.length);
  }
  expect(counts).toEqual([1, 1, 2, 2]);
  vi.advanceTimersByTime(60_000);
  expect([heard.mock.calls.length, heardLate.mock.calls.length]).toEqual([2, 1]);
  stop();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it.each([
  ['a page with a form, as JSON', 200, '\n<!DOCTYPE html><form>', ke.NO_ANSWER, true],
  ['that one must sign in', 511, '{}', ke.NO_ANSWER, true],
  ['that the server is restarting', 502, '<html>Bad gateway', ke.BAD_ANSWER, true],
  ['that something failed', 500, '{}', ke.BAD_ANSWER, undefined],
  ["a server's XML", 200, '<?xml version="1.0"?>', undefined, undefined],
])('knows when it makes sense to ask again: %s', async (_what, status, text, code, mayPass) => {
  vi.stubGlobal('fetch', async () => new Response(text, { status }));
  const error = await new Promise<ke.NetError | undefined>((done) => ke.NET.requestHttp('http://any', {}, {}, done));
  expect([error?.code, error?.mayPass]).toEqual([code, mayPass]);
  vi.unstubAllGlobals();
});

it.each([
  ['the same refusal with another text', { status: 9999, msg: 'Busy since 02:01' }, false],
  ['data', { status: 0, data: { id: 7 } }, true],
])('knows whether a server has recovered when it answers with %s', async (_what, reply, isBetter) => {
  const replies = [{ status: 9999, msg: 'Busy since 02:00' }, reply];
  vi.stubGlobal('fetch', async () => Response.json(replies.shift()));
  await new Promise((done) => ke.NET.requestHttp('http://any', {}, {}, done));
  expect(await ke.NET.latest?.isBetterNow()).toBe(isBetter);
  vi.unstubAllGlobals();
});

describe('a failed request', () => {
  const manager = new ke.NetMgr();
  manager.net = new ke.HttpNet();
  manager.net.send = (_iface, _arg, done) => done({ errMsg: { code: 7, param: { n: 1 } } });
  const late = (send: (fail: ke.OnError) => void) => new Promise((_done, failed) => send(failed));
  const goOn = vi.fn();

  it.each([
    ['whose caller says nothing', 1, () => manager.request('/a')],
    ['whose caller puts things back', 1, () => manager.wait('/a', {}, undefined, () => {})],
    [
      'on which others wait, one after the other',
      1,
      () => late((fail) => manager.request('/a', {}, goOn, fail)).catch(() => {}),
    ],
    ['that the page shows itself', 0, () => manager.request('/a', {}, undefined, ke.quietly)],
    [
      'that the page shows later in the same turn',
      0,
      () => late((fail) => manager.request('/a', {}, goOn, fail)).catch(ke.quietly),
    ],
    ['that nobody misses', 0, () => manager.request('/a', {}, undefined, ke.regardless(goOn))],
    ['that is left to the caller', 0, () => manager.requestWithErr('/a')],
  ])('%s is told %i times', async (_which, times, ask) => {
    const show = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
    void ask();
    await new Promise((done) => setTimeout(done, 5));
    expect(show.mock.calls).toEqual(Array(times).fill([7, { n: 1 }]));
    show.mockRestore();
  });
});

it('an answer that arrives after a logout changes nothing but hides the loading indicator', () => {
  const manager = new ke.NetMgr();
  const answers: ((washed: ke.Washed) => void)[] = [];
  manager.net = new ke.HttpNet();
  manager.net.send = (_iface, _arg, done) => void answers.push(done);
  const told = vi.fn();
  manager.on('Record', () => told('owner'));
  manager.wait('/a', {}, () => told('caller'));
  answers[0]?.({ value: 1, dsName: 'Record' });
  expect(told.mock.calls).toEqual([['owner'], ['caller']]);
  manager.wait('/a', {}, told, told);
  expect(ke.loading.getCtrl('default')?.isOpen).toBe(true);
  manager.destroy();
  answers[1]?.({ value: 1 });
  expect([ke.loading.getCtrl('default')?.isOpen, told.mock.calls.length]).toEqual([false, 2]);
});

it('ignores the result of a promise after the user has gone back', async () => {
  const shown = vi.fn();
  const answers: ((value: string) => void)[] = [];
  const ask = () => new Promise<string>((answer) => answers.push(answer));
  void ke.whileWanted(ask()).then(shown);
  ke.loading.giveUp();
  void ke.whileWanted(ask()).then(shown);
  answers[0]?.('late');
  answers[1]?.('wanted');
  await vi.waitFor(() => expect(shown.mock.calls).toEqual([['wanted']]));
  await expect(ke.whileWanted(Promise.reject('lost'))).rejects.toBe('lost');
  expect(ke.loading.getCtrl('default')?.isOpen).toBe(false);
});

it('lets the user cancel waiting for a page, but not for a change', () => {
  const answers: (() => void)[] = [];
  const ask = (onOk: ke.OnOk<void>) => void answers.push(() => onOk());
  const done = vi.fn();
  const isWaiting = () => ke.loading.getCtrl('default')?.isOpen;
  ke.waitToSee<void>(ask, () => done('late'));
  ke.loading.giveUp();
  expect(isWaiting()).toBe(false);
  ke.waitToSee<void>(ask, () => done('page'));
  ke.waitFor<void>(ask, () => done('change'));
  answers[0]?.();
  answers[1]?.();
  ke.loading.giveUp();
  expect(isWaiting()).toBe(true);
  answers[2]?.();
  expect([isWaiting(), done.mock.calls.flat()]).toEqual([false, ['page', 'change']]);
});

it('ends waiting for another app that never answers, once the user is back for a while or has had enough', () => {
  vi.useFakeTimers();
  const isWaiting = () => ke.loading.getCtrl('default')?.isOpen;
  ke.showLoadingOutside();
  ke.send('APP_STATE_FRONT', false);
  vi.advanceTimersByTime(600_000);
  expect(isWaiting()).toBe(true);
  ke.send('APP_STATE_FRONT', true);
  vi.advanceTimersByTime(10_000);
  expect(isWaiting()).toBe(false);
  // A page of the phone may cover the app without putting it into the background.
  ke.showLoadingOutside();
  vi.advanceTimersByTime(60_000);
  expect(isWaiting()).toBe(false);
  ke.showLoadingOutside();
  ke.loading.giveUp();
  expect(isWaiting()).toBe(false);
  vi.useRealTimers();
});

describe('staged operations', () => {
  it('run preparation, work and filters, which can change the result', () => {
    const api = new ke.Api();
    const order: string[] = [];
    api.register('pay', {
      before: (_name, options, next) => next(options.blocked),
      native: (_name, _options, next) => next(undefined, 'paid'),
    });
    api.registerFilter('*', {
      failure: (_name, _options, error, _result, next) => next(error === 9002 ? undefined : error, 'known'),
      finally: (name, _options, error, result, next) => {
        order.push(`${name} ${error} ${result}`);
        next(error, result);
      },
    });
    const done = vi.fn();
    api.run('pay', {}, done);
    api.run('pay', { blocked: 9002 }, done);
    api.run('pay', { blocked: 0 }, done);
    api.run('fly', null, done);
    expect(done.mock.calls.map(([error, result]) => [error?.code ?? error, result])).toEqual([
      [undefined, 'paid'],
      [undefined, 'known'],
      [0, 'known'],
      [ke.UNAVAILABLE, 'known'],
    ]);
    expect(order).toHaveLength(4);
  });

  it('follow a redirect once, even if two names point at each other', () => {
    const api = new ke.Api();
    api.registerHas('*', (name) => name === 'b');
    api.setRedirectOfHas('a', 'b');
    api.setRedirectOfHas('b', 'a');
    expect([api.has('a'), api.has('b')]).toEqual([true, false]);
  });
});

it('records are decoded by name or number, also nested ones; unknown and missing fields stay unchanged', () => {
  ke.DS.setSingle('T.IReward', { id: 0, count: 1 });
  ke.DS.setSingle('T.ITask', {
    id: 0,
    rewards: '1:IReward[]',
    map: '2:{[key: string]: ITask}',
    at: '3:Date',
    n: '4:0 | 1',
    name: '5:single',
  });
  expect(ke.DS.getKeys('T.ITask')).toEqual(['id', 'rewards', 'map', 'at', 'n', 'name']);
  expect(ke.DS.deCode({ 0: 7, 1: [{ 0: 1, 1: 2 }], map: { a: { 0: 8 } }, 3: 'now', $other: 1 }, 'T.ITask')).toEqual({
    id: 7,
    rewards: [{ id: 1, count: 2 }],
    map: { a: { id: 8 } },
    at: 'now',
    $other: 1,
  });
  // Default values don't replace null; an empty entry of a map still removes a record, and a field still clears.
  const cleared = ke.DS.deCode({ rewards: null, map: { b: null }, at: { list: [null, { deep: null }] } }, 'T.ITask');
  expect(cleared).toStrictEqual({
    rewards: undefined,
    map: { b: undefined },
    at: { list: [undefined, { deep: undefined }] },
  });
  // A component that draws a name would crash on anything but text or a number.
  const named = ['Mia', 7, { a: 1 }].map((name) => ke.DS.deCode({ name }, 'T.ITask').name);
  expect(named).toEqual(['Mia', 7, undefined]);
});

describe('messages', () => {
  const shown: ke.Msg[] = [];
  ke.MSG.register(1, (msg) => ({ msg, show: () => shown.push(msg), close() {} }));
  ke.MSG.onTranslate((subject) => (subject === 4136 ? { code: 4136, msg: 'busy' } : { msg: String(subject) }));

  it.each([
    ['a code', [4136, { n: 1 }], { code: 4136, msg: 'busy', param: { n: 1 } }],
    ['a code without a row', [18000], { code: 18000, msg: '18000' }],
    ['an error record', [{ code: 4136, param: { n: 2 } }], { code: 4136, param: { n: 2 } }],
    ['a named dialog', [{ type: 'Agreement', tips: 'x' }], { type: 'Agreement', tips: 'x' }],
  ] as const)('%s', (_kind, args, expected) => {
    shown.length = 0;
    ke.MSG.show(...(args as unknown as [ke.Subject]));
    expect(shown[0]).toMatchObject(expected);
  });

  it('shows nothing for an empty message, but returns a handle', () => {
    shown.length = 0;
    for (const subject of [undefined, null, '']) ke.MSG.show(subject).close();
    expect(shown).toEqual([]);
  });
});

it('keys sort in the order in which they are made, also when the clock is set back', () => {
  const keys = [ke.genUk(), ke.genUk()];
  ke.DATE.setServerTime(ke.DATE.now() - 2000);
  keys.push(ke.genUk());
  expect(keys).toEqual([...keys].sort());
});

it('a log never contains secrets', () => {
  const told = JSON.stringify(
    ke.masked({
      token: 'T0K',
      list: [{ password: 'PW' }],
      body: '{"loginToken":"T0K"}',
      code: '482913',
      card: { certName: 'PWang', certNo: 'PW11', userName: 'PWang', logonId: 'PW@home' },
      error: { code: 100001 },
      url: 'http://x/?a=1&token=T0K',
    }),
  );
  expect(told).not.toMatch(/T0K|PW|482913/);
  expect(told).toContain('100001');
});

it.each([
  [ke.STR.placeholder('Hi ${name}, ${name}', { name: '$&' }), 'Hi $&, $&'],
  [ke.STR.placeholder('${lost}, ${empty}!', { empty: undefined }), '${lost}, !'],
  [ke.STR.placeholder('Apple(s): ${a} day(s), ${b} hour(s)', { a: 1, b: 21 }), 'Apple(s): 1 day, 21 hours'],
  [ke.STR.fill(7, '00000', true), '00007'],
  [ke.STR.getVerNum('v1.2.8'), 1_002_008],
  [ke.OBJ.getValue({ a: { b: null } }, 'a.b.c'), undefined],
  [ke.PATH.extname('dy/item.x/00004'), ''],
  [ke.PATH.basename('ui/a.jpg', '.jpg'), 'a'],
  [ke.NET.joinUrl('http://h/', '/a'), 'http://h/a'],
  [ke.MD5.encode('é'), createHash('md5').update('é').digest('hex')],
])('%j is %j', (given, wanted) => {
  expect(given).toEqual(wanted);
});

it('keeps the order of a sentence whose names are written from the right', () => {
  const said = ke.STR.placeholder('${one} gave ${other}', { one: 'محمد', other: 'Leo' });
  expect([said, ke.leftToRight(said)]).toEqual(['\u2068محمد\u2069 gave Leo', '\u200eمحمد gave Leo']);
});
