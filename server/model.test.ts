import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { GAME_STATUS } from '../src/data/config/rooms';
import { CFG_ID } from '../src/data/messages';
import type { SyncData } from '../src/data/records';
import { registerTables } from '../src/data/tables';
import { G, ke } from '../src/framework';
import { HttpNet } from '../src/model/gateway';
import { APIClient, ImagePathUtil } from '../src/model/rest';
import { TestLogin } from '../src/model/testing';
import { createCommunity } from '.';

const community = createCommunity({ strict: true });
const { world } = community;
let base: string;
let close: () => void;

beforeAll(async () => {
  registerTables();
  ({ url: base, close } = await community.listen());
});
afterAll(() => close());

/** The app's own controllers, logged in as that user. */
function logIn(id: number): void {
  const account = world.accounts.get(id) ?? world.guide;
  const { root } = new TestLogin();
  root.netMgr.net = Object.assign(new HttpNet(), { url: `${base}/community` });
  Object.assign(root, { sdk: { token: world.logins.start(account, 'community'), destroy() {} } });
  root.handleSyncData('', {}, { accTot: { data: { id, accountId: id } } });
}
type Send = (onOk: () => void, onError: (error: ke.NetError) => void) => void;
const done = (send: Send) =>
  new Promise<number | string | undefined>((resolve) =>
    send(
      () => resolve(undefined),
      ({ code }) => resolve(code),
    ),
  );

it('answers every request of the app', () => {
  const folder = join(import.meta.dirname, '../src/data/requests');
  const asked = readdirSync(folder).flatMap((file) =>
    [...readFileSync(join(folder, file), 'utf8').matchAll(/'(\/[^']+)'/g)].map(([, path = '']) => path),
  );
  // Files come from the file server, and two requests are only for code outside this repository.
  const ELSEWHERE = /fileDownLoad(\/show)?$|room\/(gChat|chat\/common)$/;
  expect(asked.length).toBeGreaterThan(400);
  expect(asked.filter((path) => !community.answers('community', path) && !ELSEWHERE.test(path))).toEqual([]);
});

it('stores pictures, voices and videos, whichever way they are uploaded', async () => {
  logIn(10002);
  const host = base.replace('http://', '');
  Object.assign(G, { httpScheme: 'http', acInfo: { token: ke.getGMgr()?.sdk?.token } });
  Object.assign(G, { sdkCfg: { host: `${host}/sdk`, host_ac: `${host}/account`, appConfigData: {} } });
  ke.setHost({ launch: { platform: 'android' }, deployment: { keys: {} } } as never);
  Object.assign(ke.PROJ, { host: `${host}/community`, fileHost: `${base}/files` });
  const GIF = 'data:image/gif;base64,R0lGODlhAgADAIAAAP///wAAACwAAAAAAgADAAACAoRRADs=';
  const send = async (fileName: string, scene: number) => {
    const { key } = await APIClient.uploadFile({ fileName, modelType: 'post_image_model' }, GIF, scene);
    const url = typeof key === 'string' ? ImagePathUtil.getRealImagePath(key) : undefined;
    return url && (await (await fetch(url)).arrayBuffer()).byteLength;
  };
  for (const isCN of [true, false]) {
    G.appInfo = { isCN };
    expect(await send('clip.mp4', 11)).toBe(35);
    await expect(APIClient.uploadFile({ fileName: 'a', modelType: 'post_video_model' }, GIF, 3)).resolves.toMatchObject(
      {
        key: { videoUrl: expect.stringContaining('upload') },
      },
    );
  }
  const form = new FormData();
  form.append('file', await (await fetch(GIF)).blob(), 'image.gif');
  const url = ImagePathUtil.getRealImagePath(await APIClient.uploadChatFile(form)) ?? '';
  expect(url).toContain('dumpThumbnail=1');
  expect((await (await fetch(url)).arrayBuffer()).byteLength).toBe(35);
});

describe('the same community for all', () => {
  it('a gift is charged, delivered, and counted in the rankings', async () => {
    const bouquets = async () => {
      await done((ok, error) => G.giftWallMgr.receiveList({}, ok, error));
      return G.giftWallMgr.getSortMbs().find(({ name }) => name === 'Bouquet')?.count ?? 0;
    };
    logIn(10003);
    const known = await bouquets();
    logIn(10002);
    await done((ok, error) => G.walletMgr.receiveList({}, ok, error));
    const before = G.accCtrl.dmd ?? 0;
    const gift = { tipGiftId: 10003, tipNumber: 2, target: 10003 };
    expect(await done((ok, error) => G.postTipCtrl.tipSave3(gift, ok, error))).toBeUndefined();
    expect([G.accCtrl.dmd, G.walletMgr.getMb(4)?.money]).toEqual([before - 40, before - 40]);
    const costly = { ...gift, tipGiftId: 10062 };
    expect(await done((ok, error) => G.postTipCtrl.tipSave3(costly, ok, error))).toBe(1202);
    expect(await done((ok, error) => G.postTipCtrl.tipSave3({ ...gift, tipNumber: -5 }, ok, error))).toBeDefined();
    await done((ok, error) => G.rankingMgr.sync({ type: 202 }, ok, error));
    const ranked = G.rankingMgr.getMbByType(202)?.getItemCtrlList() ?? [];
    expect(ranked.map(({ accountId }) => accountId)).toContain(10003);
    logIn(10003);
    expect(await bouquets()).toBe(known + 2);
  });

  it('who presses again after a lost answer pays once', async () => {
    const me = world.createAccount({ nickname: 'Momo' });
    me.wallet.dmd = 100;
    logIn(me.id);
    const give = () =>
      done((ok, error) => G.postTipCtrl.tipSave3({ tipGiftId: 10003, tipNumber: 1, target: 10003 }, ok, error));
    const { fetch } = globalThis;
    vi.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...sent) => {
      await fetch(...sent);
      throw new TypeError('The line is gone');
    });
    expect(await give()).toBe(ke.NO_ANSWER);
    expect([await give(), me.wallet.dmd]).toEqual([undefined, 80]);
    // The next gift is meant as another one.
    expect([await give(), me.wallet.dmd]).toEqual([undefined, 60]);
  });

  it('each user can like a post once, and everybody sees it', async () => {
    logIn(10004);
    await done((ok, error) => G.postListMgr.sync({ currentPage: 1 }, 1, ok, undefined, error));
    const [post] = G.postListMgr.getMb('common_1')?.getItemCtrlList() ?? [];
    const { id: postId, likeCount = 0, isLike } = post?.data ?? {};
    expect([isLike, post?.accountInfoCtrl?.nickname]).toEqual([0, expect.any(String)]);
    for (let time = 0; time < 2; time++)
      await done((ok, error) => G.postListMgr.postLike({ postId, status: 1 }, ok, error));
    logIn(10005);
    await done((ok, error) => G.postListMgr.postDetail({ postId }, ok, error));
    expect(G.postListMgr.getPostInfoItemCtrl(postId ?? 0)?.likeCount).toBe(likeCount + 1);
  });

  it('a seat holds one person, and the owner can remove users', async () => {
    logIn(10001);
    const me = 10001;
    const room = { accountId: me, name: 'Mine', type: 1, gameType: 1 };
    expect(await done((ok, error) => G.roomDetailMgr.createRoom(room, ok, error))).toBeUndefined();
    const own = G.roomDetailMgr.getCurRoomCtrl()!;
    const roomId = own.id;
    const other = [...world.parties.rooms.values()].find(({ ownerId }) => ownerId !== me)!;
    const guest = world.accounts.get(other.seats[1] ?? 0)!;
    logIn(guest.id);
    const where = { roomId, accountId: guest.id };
    expect(await done((ok, error) => G.roomDetailMgr.enter(where, ok, error))).toBeUndefined();
    const entered = G.roomDetailMgr.getCurRoomCtrl()!;
    const sit = (index: number) =>
      done((ok, error) => entered.updateSeat({ accountId: guest.id, index, type: 1 }, ok, error));
    expect([await sit(0), await sit(3)]).toEqual([4010, undefined]);
    expect(entered.getSeatInfoCtrlList()[3]?.accountId).toBe(guest.id);
    expect(await done((ok, error) => entered.updateRoomAnnounce({ msg: 'hi', showFlag: 1 }, ok, error))).toBeDefined();
    logIn(me);
    const ban = { roomId, targetAccountId: guest.id, type: 1 };
    expect(await done((ok, error) => G.roomBlackListMgr.updateBlackList(ban, ok, error))).toBeUndefined();
    logIn(guest.id);
    expect(await done((ok, error) => G.roomDetailMgr.enterCheck(where, ok, error))).toBe(4003);
  });

  it('a device learns which game its user would give up on another one', async () => {
    const me = world.createAccount({ nickname: 'Anna' });
    const room = world.parties.open(world.accounts.get(10001)!, { name: 'Mine', gameType: 2 });
    const { id: roomId } = [...world.parties.rooms.values()].find((other) => other !== room)!;
    const played = async () => {
      logIn(me.id);
      const { roomDetailMgr } = G;
      await done((ok, error) => roomDetailMgr.createRoomCheck(ok, () => {}, error));
      const forCreation = roomDetailMgr.playedElsewhere?.id;
      const note = (ok: () => void) => (checked: SyncData) => {
        roomDetailMgr.notePlayed(checked);
        ok();
      };
      await done((ok, error) => roomDetailMgr.enterCheck({ roomId }, note(ok), error));
      return [forCreation, roomDetailMgr.playedElsewhere?.id];
    };
    world.parties.enter(room.id, me);
    world.parties.sit(room, me.id, 1);
    expect(await played()).toEqual([undefined, undefined]);
    room.gameTypeStatus = GAME_STATUS.running;
    expect(await played()).toEqual([room.id, room.id]);
    world.parties.end(room);
  });

  it('a reward can be claimed once, by the user who has earned it', async () => {
    logIn(10006);
    const claim = () => done((ok, error) => G.taskCtrl.receive({ taskId: 3 }, ok, error));
    expect(await claim()).toBeDefined();
    // The first is already liked.
    for (const postId of [1, 2]) await done((ok, error) => G.postListMgr.postLike({ postId }, ok, error));
    await done((ok, error) => G.taskMgr.receiveList({}, ok, error));
    expect(G.taskMgr.getSortMbs()[0]?.data).toMatchObject({ id: 3, status: 1, title: 'Like a post' });
    expect([await claim(), await claim()]).toEqual([undefined, CFG_ID.c_msgCode.TASK_REWARD_HAS_BEEN_RECEIVED]);
    await done((ok, error) => G.actBoxDlyMgr.receiveList({}, ok, error));
    expect(G.actBoxDlyMgr.getMbs().map(({ status }) => status)).toEqual([1, 0, 0, 0, 0]);
  });
});
