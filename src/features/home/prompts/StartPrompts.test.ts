import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { modal } from '../../../ui/panels/modal';
import type { MainSession } from '../session/MainSession';
import { StartPrompts } from './StartPrompts';

let advertisements: { id: number; type: number }[];
vi.mock('../../../model/rest/services', () => ({ getAppAdv: async () => advertisements }));
vi.mock('react-native', () => ({ Image: {}, Keyboard: {} }));
vi.mock('../../../ui', () => ({ createEmitter: (data: object) => ({ data }) }));
vi.mock('../page/guides', () => ({}));
const page = vi.hoisted(() => ({ isCovered: false }));
vi.mock('../../../framework/rx', () => ({ isCovered: () => page.isCovered }));

let closeAdvertisement: (() => void) | undefined;
let shown: number;
let session: MainSession;
beforeEach(() => {
  vi.useFakeTimers();
  closeAdvertisement = undefined;
  shown = 0;
  session = {
    endings: [ke.hear({ ON_SOULMATCHCARD_SHOW: ({ ctrl }) => void (ctrl?.data.showStarCard && shown++) })],
  } as never;
  Object.assign(modal, {
    show: (_name: string, { onClose }: { onClose: () => void }) => (closeAdvertisement = onClose),
  });
  fillG({
    LANG: { post_shareType_copy_tip_two: 'Open the app.', external_sharing_game_2: 'Play!' },
    appInfo: {} as never,
    accCtrl: { data: { accountId: '7' } } as never,
    bizInfoCtrl: new ke.Emitter() as never,
    biCommunity: { event: () => {} } as never,
    Clipboard: { getString: async () => '' } as never,
    ImagePathUtil: { getRealImagePath: () => '' } as never,
    LocalStorage: { getItem: async () => null, setItem: async () => {} } as never,
    moduleMgr: { activeScreenName: 'MyHome' } as never,
    starrySkyCtrl: { data: { hasStar: 1 }, hasStarlight: (_none: object, done: () => void) => done() } as never,
  });
});
afterEach(() => {
  for (const end of session.endings) end();
  vi.useRealTimers();
});
function start(...offered: typeof advertisements): void {
  advertisements = offered;
  const prompts = new StartPrompts(session);
  prompts.listen();
  ke.send('ON_STARCARD_VISIABLE');
  prompts.start();
}
const minutes = (count: number) => vi.advanceTimersByTimeAsync(count * 60_000);

it('shows newcomers a star also when there is no advertisement', async () => {
  start();
  await minutes(1);
  expect(shown).toBe(1);
});

it('waits with the star until the advertisement is closed', async () => {
  start({ id: 1, type: 1 });
  await minutes(2);
  expect([shown, !!closeAdvertisement]).toEqual([0, true]);
  closeAdvertisement?.();
  await minutes(1);
  expect(shown).toBe(1);
});

it('shows no star over a dialog', async () => {
  page.isCovered = true;
  start();
  await minutes(2);
  expect(shown).toBe(0);
  page.isCovered = false;
  await minutes(1);
  expect(shown).toBe(1);
});

it('leaves a search for a chat partner its card, and shows the star afterwards', async () => {
  start();
  ke.send('ON_SOULMATCHCARD_SHOW', { ctrl: { data: { showSoulCard: true } } });
  await minutes(2);
  expect(shown).toBe(0);
  ke.send('ON_SOULCARD_CLOSE_002');
  await minutes(1);
  expect(shown).toBe(1);
});
