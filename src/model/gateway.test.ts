import { afterEach, expect, it, vi } from 'vitest';
import { PEOPLE } from '../data/requests/accounts';
import { ROOM, ROOM_ACTIONS } from '../data/requests/parties';
import { G, ke } from '../framework';
import { HttpNet } from './gateway';
import { editCollectPost } from './rest/services';
import { TestLogin } from './testing';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it('requests the result of a payment again, but never for the next user', async () => {
  vi.useFakeTimers();
  const asked = vi.fn((_url: string, _request: { body: string }) => Promise.reject(new Error('The line is gone')));
  vi.stubGlobal('fetch', asked);
  const login = new TestLogin();
  login.receive({ dataInfoTot: { commonSwitch: { takes_once: 1 } } });
  login.root.netMgr.net = new HttpNet();
  G.exchangeCtrl.exchange({ itemId: 1 });
  await vi.advanceTimersByTimeAsync(1000);
  const ids = asked.mock.calls.map(([, { body }]) => JSON.parse(body).onceId);
  expect(ids).toEqual([expect.any(String), ids[0]]);

  new TestLogin();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(asked).toHaveBeenCalledTimes(2);
});

it('retries a change of a party after a lost answer, but takes the next press for a new change', async () => {
  vi.useFakeTimers();
  const asked = vi.fn((_url: string, _request: { body: string }) => Promise.reject(new Error('The line is gone')));
  vi.stubGlobal('fetch', asked);
  vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  const login = new TestLogin();
  login.receive({ dataInfoTot: { commonSwitch: { takes_once: 1 } } });
  login.root.netMgr.net = new HttpNet();
  for (const _press of [1, 2]) {
    G.roomBlackListMgr.updateBlackList({ roomId: 3, targetAccountId: 7, type: 1 });
    await vi.advanceTimersByTimeAsync(10_000);
  }
  const ids = asked.mock.calls.map(([, { body }]) => JSON.parse(body).onceId);
  const [first, , , next] = ids;
  expect(next).not.toBe(first);
  expect(ids).toEqual([first, first, first, next, next, next]);
});

const like = () => G.postListMgr.postLike({ postId: 4 });
const mute = () => void gateway(ROOM.updateMicDisable.path, { roomId: 5, status: 1, onceId: 'mine' }).catch(() => {});
it.each([
  ['a like, where the server recognises it', like, { takes_once: 1 }, 3],
  ['no like where each request would count', like, { takes_once: 0 }, 1],
  ['a mute everywhere', mute, { takes_once: 0 }, 3],
])('repeats after a lost answer %s', async (_what, press, commonSwitch, times) => {
  vi.useFakeTimers();
  const asked = vi.fn(() => Promise.reject(new Error('The line is gone')));
  vi.stubGlobal('fetch', asked);
  vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  const login = new TestLogin();
  login.receive({ dataInfoTot: { commonSwitch } });
  login.root.netMgr.net = new HttpNet();
  press();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(asked).toHaveBeenCalledTimes(times);
});

/** How long a request and its answer take, and which of them is lost. */
interface Way {
  there?: number;
  back?: number;
  lost?: 'there' | 'back';
}
const gateway = (path: string, sent: object) =>
  new Promise<void>((done, failed) => {
    ke.getGMgr()?.netMgr.requestWithErr(path, sent, () => done(), failed);
  });
const SWITCHES: Readonly<Record<string, (status: number) => Promise<unknown>>> = {
  microphone: (status) => gateway(ROOM.updateMicDisable.path, { roomId: 5, status }),
  follow: (status) => gateway((status ? PEOPLE.follow : PEOPLE.unfollow).path, { followedUserId: 7, status }),
  bookmark: (status) => editCollectPost(4, status),
};
/** Presses a switch every three seconds; returns what the user was told, and what the server has carried out. */
async function pressAll(press: (status: number) => Promise<unknown>, presses: readonly number[], ways: readonly Way[]) {
  vi.useFakeTimers();
  vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  ke.setHost({ launch: { platform: 'android' } } as never);
  Object.assign(G, {
    acInfo: { token: 'mine' },
    httpScheme: 'http',
    sdkCfg: { host: 'sdk', host_ac: 'account', appConfigData: {} },
  });
  new TestLogin().root.netMgr.net = new HttpNet();
  const pause = (ms = 0) => new Promise((done) => setTimeout(done, ms));
  const onTheWay = [...ways];
  const states: number[] = [];
  vi.stubGlobal('fetch', async (_url: string, { body }: { body: string }) => {
    const { there, back, lost } = onTheWay.shift() ?? {};
    await pause(there);
    if (lost === 'there') throw new Error('The line is gone');
    const asOf = states.push(JSON.parse(body).status);
    await pause(back);
    if (lost === 'back') throw new Error('The line is gone');
    return new Response(JSON.stringify({ status: 1, data: {}, asOf }));
  });
  const heard: string[] = [];
  for (const status of presses) {
    const hear = (word: string) => () => heard.push(`${word} ${status}`);
    void press(status).then(hear('done'), hear('failed'));
    await vi.advanceTimersByTimeAsync(3000);
  }
  await vi.advanceTimersByTimeAsync(20_000);
  return { heard, states };
}

it.each<[string, presses: number[], ways: Way[], told?: string[]]>([
  ['one answer is lost', [1], [{ lost: 'back' }]],
  ['the first answer is lost', [1, 0], [{ back: 2800, lost: 'back' }]],
  ['the first request is lost', [1, 0], [{ there: 2800, lost: 'there' }]],
  ['the first answer comes last', [1, 0], [{ back: 5000 }]],
  ['the first request arrives last', [1, 0], [{ there: 5000 }]],
  ['the first request arrives last, but is answered first', [1, 0], [{ there: 3500 }, { back: 2000 }]],
  ['the first answer comes while the third is lost', [1, 0, 1], [{ back: 6500 }, {}, { back: 500, lost: 'back' }]],
  ['the second never arrives', [1, 0], [{}, ...Array(3).fill({ lost: 'there' })], ['done 1', 'failed 0']],
])('ends with the last press that the user was told has succeeded, though %s', async (_what, presses, ways, told) => {
  for (const [name, press] of Object.entries(SWITCHES)) {
    const { heard, states } = await pressAll(press, presses, ways);
    expect([name, heard]).toEqual([name, told ?? presses.map((status) => `done ${status}`)]);
    expect([name, states.at(-1)]).toEqual([name, told ? 1 : presses.at(-1)]);
  }
});

it('puts nobody back on a seat whose request to stand up arrives late: that would open their microphone', async () => {
  const sitOrStand = (status: number) => gateway(ROOM_ACTIONS.takeSeat.path, { roomId: 5, accountId: 7, status });
  const { states } = await pressAll(sitOrStand, [0, 1], [{ there: 5000 }]);
  expect(states).toEqual([1, 0]);
});

it.each([
  ['numbers none', undefined],
  ['numbers only notices', Date.now()],
])(
  'a late answer takes back nothing that was learned after its question, also if the server %s',
  async (_what, asOf) => {
    const held: ((seats: readonly number[]) => void)[] = [];
    const fetch = () =>
      new Promise<Response>((answer) => {
        held.push((seats) => {
          const data = { roomDetailTot: { map: { 5: { id: 5, seats } } } };
          answer(new Response(JSON.stringify({ status: 1, data })));
        });
      });
    vi.stubGlobal('fetch', fetch);
    const login = new TestLogin();
    ke.applyVersion(asOf, () => login.receive({ roomDetailTot: { map: { 5: { id: 5, seats: [9, 0] } } } }));
    login.root.netMgr.net = new HttpNet();
    const room = G.roomDetailMgr.getMb(5)!;
    const ask = () => new Promise<void>((done) => room.syncRoomStatus({}, () => done()));
    const sit = () => new Promise<void>((done) => room.updateSeat({ accountId: 7, index: 1, type: 1 }, done));
    const [early, seated] = [ask(), sit()];
    held[1]?.([9, 7]);
    await seated;
    held[0]?.([9, 0]);
    await early;
    expect(room.seats).toEqual([9, 7]);
    const later = ask();
    held[2]?.([9, 0]);
    await later;
    expect(room.seats).toEqual([9, 0]);
  },
);

it('shows errors that lock the user out, even if the page has a message of its own', async () => {
  const shown = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  const login = new TestLogin();
  Object.assign(login.root, { sdk: { token: 'mine' } });
  Object.assign(G, { acInfo: { token: 'mine' } });
  login.root.netMgr.net = new HttpNet();
  const refuse = async (code: number) => {
    vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ msg: { code } })));
    await new Promise((failed) => {
      login.root.netMgr.request('/any/page', {}, undefined, (failure) => failed(ke.quietly(failure)));
    });
  };
  for (const code of [4242, 18_001, 10, 10]) await refuse(code);
  // Another user has logged in since the request.
  G.acInfo.token = 'theirs';
  await refuse(10);
  expect(shown.mock.calls).toEqual([[18_001], [10]]);
});

it('takes an empty message for none, and a code that came as text for a number', () => {
  const net = new HttpNet();
  const washed = [
    { m: {}, msg: {}, data: { token: 't' } },
    { m: { code: '3' }, data: { token: 't' } },
  ].map((reply) => {
    const { errMsg, value } = net._washRsp(reply, '/user/follow');
    return [errMsg, value];
  });
  expect(washed).toEqual([
    [undefined, { token: 't' }],
    [{ code: 3 }, {}],
  ]);
});
