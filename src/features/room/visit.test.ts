import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { createCommunity } from '../../../server';
import { LANG } from '../../data/lang';
import { registerTables } from '../../data/tables';
import { G, ke } from '../../framework';
import { HttpNet } from '../../model/gateway';
import { TestLogin } from '../../model/testing';
import { VoiceManager } from './audio/VoiceManager';
import { PartyMgr } from './entry/PartyMgr';
import { endVisit, removalIn } from './entry/visit';
import { songEngine } from './music/songEngine';
import { putAway } from './screen/putAway';

// Only needed for rendering.
vi.mock('../../framework/rx', () => ({}));
vi.mock('../../model/rest/services', () => ({ createUserSig: async () => ({ userSig: 'signed' }) }));

const community = createCommunity({ strict: true });
const { world } = community;
let server: Awaited<ReturnType<typeof community.listen>>;
beforeAll(async () => {
  registerTables();
  server = await community.listen();
});
afterAll(() => server.close());

it('a guest enters a party, puts it away, goes to another one, and is removed from that', async () => {
  const [me, anna, bea] = ['Momo', 'Anna', 'Bea'].map((nickname) => world.createAccount({ nickname }));
  const [first, second] = [anna, bea].map((host) => world.parties.open(host!, { name: host!.nickname }));
  const { root } = new TestLogin();
  root.netMgr.net = Object.assign(new HttpNet(), { url: `${server.url}/community` });
  Object.assign(root, { sdk: { token: world.logins.start(me!, 'community'), destroy() {} } });
  root.handleSyncData('', {}, { accTot: { data: { id: me!.id, accountId: me!.id } } });
  const screens = ['Home'];
  const told = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  Object.assign(G, {
    LANG,
    LocalStorage: { getItem: async () => null, setItem: async () => {}, removeItem: async () => {} },
    runningGame: { isGame: () => false },
    moduleMgr: {
      get activeScreenName() {
        return screens.at(-1);
      },
      navigate: (name: string) => void screens.push(name),
      goBack: () => void screens.pop(),
    },
  });
  Object.assign(ke.PROJ, { tencentAudioSdkCfg: {} });
  vi.spyOn(songEngine, 'callTxMediaAction').mockReturnValue();
  const voices = { on: () => () => {}, enter: vi.fn(), exit: vi.fn(), set() {} };
  vi.spyOn(ke, 'host').mockReturnValue({ openVoices: async () => voices } as never);
  const guests = () => [first, second].map((party) => party!.audiences.has(me!.id));
  const parties = new PartyMgr();

  parties.enterRoom(first!.id);
  await expect.poll(() => screens).toEqual(['Home', 'VoiceRoom']);
  const { visit } = G.roomDetailMgr;
  expect([guests(), visit?.room.id, visit?.page]).toEqual([[true, false], first!.id, 'opening']);

  await putAway();
  expect([guests(), screens, visit?.page]).toEqual([[true, false], ['Home'], undefined]);

  parties.enterRoom(second!.id);
  await expect.poll(() => screens).toEqual(['Home', 'VoiceRoom']);
  expect([guests(), G.roomDetailMgr.getCurRoomCtrl()?.id]).toEqual([[false, true], second!.id]);

  const room = G.roomDetailMgr.getCurRoomCtrl()!;
  endVisit(room, removalIn(room, { accountId: bea!.id, accountIdStatus: 1 }));
  await expect.poll(() => G.roomDetailMgr.getCurRoomCtrl()).toBeUndefined();
  expect([VoiceManager.roomCode, told.mock.calls]).toEqual([undefined, [[4073, { nickname: 'Bea' }]]]);
  expect(voices.enter.mock.calls.map(([{ roomId }]) => roomId)).toEqual([first, second].map((party) => party!.code));
  expect(voices.exit).toHaveBeenCalledTimes(2);
});
