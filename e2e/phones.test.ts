import { afterAll, afterEach, beforeAll, describe, expect, it } from 'vitest';
import { PLATFORMS, refreshBundle } from '../scripts/phoneBundle';
import { createCommunity } from '../server';
import { type DeskPhone, startPhone } from './phone/startPhone';

const BUNDLING_MS = 300_000;
const SETTLE_MS = 120;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

const community = createCommunity();
let server: Awaited<ReturnType<typeof community.listen>>;
let phone: DeskPhone;
beforeAll(async () => {
  server = await community.listen();
});
afterEach(() => phone.stop());
afterAll(async () => {
  server.close();
  await community.close();
});

/** Opened by the start alone, or only from within what a phone runs beside the app. */
const NOT_ALONE = /^(RootView|LoginPre|LoginPhone|MyHome|CPageDEMO|CPage_CMiniApp_\d+)$/;

describe.each(PLATFORMS)('on %s', (platform) => {
  beforeAll(() => refreshBundle(platform), BUNDLING_MS);

  it('leads from the first start to the tabs', async () => {
    phone = startPhone({ platform, url: server.url });
    await phone.press('Agree');
    if (platform === 'android') await phone.press('Later');
    await phone.type('Account name, phone number or e-mail', 'guide');
    await phone.type('Password', 'guide123');
    await pause(SETTLE_MS);
    await phone.press('Log in');
    await phone.see('Recommended Friends');
    for (const tab of ['Discover', 'Messages', 'Me']) {
      await phone.press(tab);
      await pause(SETTLE_MS);
    }
    await phone.see('Top-up');
    expect(phone.faults).toEqual([]);
  });

  it('knows its user again, and opens every screen', async () => {
    const token = community.world.startSession(community.world.guide, 'account');
    const stored = new Map(Object.entries({ user_login_token: token, has_agree: '1' }));
    phone = startPhone({ platform, url: server.url, stored });
    await phone.see('Recommended Friends');
    const { moduleMgr } = phone.app();
    const failed: string[] = [];
    for (const [name, { sample }] of moduleMgr.moduleItemMap) {
      if (NOT_ALONE.test(name)) continue;
      moduleMgr.navigate(name, { param: sample?.() });
      await pause(SETTLE_MS);
      failed.push(...phone.faults.splice(0).map((fault) => `${name}: ${fault}`));
      moduleMgr.reset('MyHome');
      await pause(SETTLE_MS / 2);
    }
    expect(failed).toEqual([]);
  });
});
