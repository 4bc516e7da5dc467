import { createHash } from 'node:crypto';
import type { Page, WebSocket } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { MESSAGE_BANNER } from '../server/testPages';
import { openDesk } from './support/desk';
import { askForCode, logInByName, newPhoneNumber, reachTabs, signUp } from './support/login';
import { causing, openPhone, openScreen, openStage, PATIENCE_MS, press, resting } from './support/phone';
import { typeInto } from './support/typing';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

const PASSWORD = 'night-owl-7';
const encoded = btoa(PASSWORD);
/** A new user without any relations. */
function someone(username: string) {
  const { world } = stage.community;
  return world.createAccount({ username, nickname: username, sex: 2, password: world.seal(encoded) });
}
const toLogin = (page: Page) => page.getByPlaceholder('Enter your phone number').waitFor();

async function logIn(page: Page, name: string, password: string): Promise<void> {
  await logInByName(page, name, password);
  await reachTabs(page);
}

it("explains why it can't start, offers the customer service, and starts when the servers are available", async () => {
  const { page, context, faults } = await openPhone(stage.browser, stage.url);
  await page.getByText('Agree', { exact: true }).waitFor();
  expect(faults).toEqual([]);

  await page.route('**/sdk/**', (route) => route.abort());
  await page.reload();
  await page.getByRole('status').waitFor();
  await page.getByRole('button', { name: 'Contact us' }).click();
  await page
    .frameLocator('iframe')
    .getByText(/service/i)
    .first()
    .waitFor();
  await page.evaluate(() => history.back());
  await page.getByRole('button', { name: 'Reload' }).waitFor();
  await page.unroute('**/sdk/**');
  // It starts by itself when the network is back.
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await page.getByText('Agree', { exact: true }).waitFor();
  await context.close();
});

it('requests the conversations and advertisements once, and the notices again when it can be told of new ones', async () => {
  const asked: string[] = [];
  const { page, context } = await stage.enter(someone('once'));
  const started = () => page.waitForFunction(() => globalThis.G?.imMgr?.loginReady && G.chatListMgr?.inited);
  await started();
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  await page.reload();
  await started();
  await page.waitForTimeout(1000);
  const often = ['userIm/imInfos', 'chat/list', 'appAdvertis/search/common'].map(
    (path) => asked.filter((one) => one.endsWith(path)).length,
  );
  expect(often).toEqual([1, 2, 1]);
  await context.close();
});

it('keeps one connection per login, nothing of the last user, and ends everything with the login', async () => {
  const { page, context } = await openPhone(stage.browser, stage.url);
  const sockets: WebSocket[] = [];
  const open = () => sockets.filter((socket) => !socket.isClosed()).map((socket) => new URL(socket.url()).pathname);
  page.on('websocket', (socket) => sockets.push(socket));
  const written: Promise<string>[] = [];
  page.on('console', (message) => {
    const parts = message.args().map((part) => part.jsonValue().catch(() => ''));
    written.push(Promise.all(parts).then((values) => JSON.stringify(values)));
  });
  const users = [someone('mia'), someone('ben')] as const;
  const asked: { turn: number; what: string }[] = [];
  let turn = 0;
  page.on('request', (request) => {
    if (request.method() !== 'POST') return;
    asked.push({ turn, what: `${request.url()} ${JSON.stringify(request.headers())} ${request.postData()}` });
  });

  await page.getByText('Agree', { exact: true }).click();
  for (turn = 0; turn < 5; turn++) {
    const user = users[turn % 2 ? 1 : 0];
    if (turn) await page.getByRole('checkbox').click();
    await page.getByRole('button', { name: 'account' }).click();
    await logIn(page, user.username, PASSWORD);
    await expect.poll(() => open().sort()).toEqual(['/im', '/notices']);
    if (turn === 4) break;
    await page.evaluate(() => G.goLogout());
    await toLogin(page);
    await expect.poll(open).toEqual([]);
  }
  const [mia, ben] = users;
  expect(asked.filter(({ turn, what }) => what.includes((turn % 2 ? mia : ben).uid))).toEqual([]);

  const changes = await page.evaluate(async () => {
    let heard = 0;
    ke.hear({ NETWORK_CHANGE: () => heard++ });
    globalThis.dispatchEvent(new Event('online'));
    await new Promise((done) => setTimeout(done, 200));
    return heard;
  });
  expect(changes).toBe(1);

  // Any request may be the first to notice it, also one in the background.
  await page.evaluate(() => {
    const told: string[] = [];
    ke.hear({ LOGIN_EXPIRE: () => told.push('LOGIN_EXPIRE') });
    Object.assign(globalThis, { told });
  });
  stage.community.world.logins.endAll(mia);
  await page.evaluate(() => {
    for (let request = 0; request < 50; request++) void G.post('/user/chat/list');
  });
  await toLogin(page);
  expect(await page.evaluate(() => Reflect.get(globalThis, 'told'))).toEqual(['LOGIN_EXPIRE']);
  await expect.poll(open).toEqual([]);
  const console = (await Promise.all(written)).join('\n');
  expect(console).not.toMatch(new RegExp(`${PASSWORD}|${encoded}|(account|community)-[0-9a-f]{8}-`));
  await context.close();
});

it('ends the login in all tabs of a browser', async () => {
  const { page, context } = await stage.enter(someone('ann'));
  await reachTabs(page);
  const other = await context.newPage();
  await other.goto(stage.url);
  await reachTabs(other);
  await other.evaluate(() => G.goLogout());
  await toLogin(page);
  await context.close();
});

it('opens a notice in front of everything, also a chat that is open below; the back key then closes only its page', async () => {
  const { page, context } = await stage.enter();
  await reachTabs(page);
  const { posts, accounts } = stage.community.world;
  const uid = accounts.get(10_002)?.uid;
  const front = () => page.evaluate(() => G.moduleMgr.activeScreenName);
  await page.evaluate((leo) => G.openChat(String(leo)), uid);
  await expect.poll(front).toBe('Chat');
  await page.evaluate(() => G.moduleMgr.push('CStar', { param: {} }));
  await press(page, 'Shoot starlight');
  const text = page.getByPlaceholder("Write what's on your mind");
  await typeInto(text, 'Who else is awake?');
  await page.evaluate(() => G.Tools.KeAlert({ content: 'Delete it?', yesText: 'Yes', noText: 'No' }));
  await page.getByText('Delete it?').waitFor();
  for (const [screen, place] of [
    ['PostDetail', { shiftCode: 'SHIFT_POST_DETAIL', postId: posts.all[0]?.id }],
    ['Chat', { shiftCode: 'SHIFT_CHAT_BOX', uid }],
  ]) {
    const customData = JSON.stringify(place);
    await page.evaluate((data) => G.DeeplinkUtil.deeplink({ toPageType: 'customData', customData: data }), customData);
    await expect.poll(front).toBe(screen);
    await page.getByText('Delete it?').waitFor({ state: 'detached' });
    await page.keyboard.press('Escape');
    await expect.poll(front).toBe('CStar');
    expect(await text.inputValue()).toBe('Who else is awake?');
  }
  await context.close();
});

it('uses the same login if a native app starts it with its own settings, and skips it the next time', async () => {
  const desk = await openDesk('e2e/support/launchPage.tsx');
  const { page, context } = await openPhone(stage.browser, desk.url);
  await page.getByText('Agree', { exact: true }).click();
  expect(await page.evaluate(() => G.hasNativeLogin)).toBe(true);
  await page.getByRole('button', { name: 'account' }).click();
  await logIn(page, 'guide', 'guide123');
  await page.reload();
  await reachTabs(page);
  expect(await page.getByPlaceholder('Enter your phone number').count()).toBe(0);
  await context.close();
  await desk.close();
});

it('shows on the desk whom one can enter as, on one phone and on a second one', async () => {
  const context = await stage.browser.newContext({ viewport: { width: 1400, height: 900 } });
  context.setDefaultTimeout(PATIENCE_MS);
  const page = await context.newPage();
  await page.goto(`${stage.url}/test/desk`);
  const faces = page.locator('nav img').filter({ visible: true });
  await expect
    .poll(() => faces.evaluateAll((all) => all.map((face) => (face as HTMLImageElement).naturalWidth > 0)))
    .toEqual([true, true, true]);

  const enterOn = async (phone: string, name: string) => {
    await page.getByRole('button', { name }).click();
    await page.frameLocator(`iframe[title="${phone}"]`).getByRole('tab', { name: 'Messages' }).waitFor();
  };
  await enterOn('The app', 'Leo');
  await page.getByRole('button', { name: 'Add a second phone' }).click();
  await enterOn('The second phone', 'Lin');
  const [first, second] = ['The app', 'The second phone'].map((title) => page.locator(`iframe[title="${title}"]`));
  const before = await first?.getAttribute('src');
  for (const phone of [second, first]) await phone?.contentFrame().getByRole('tab', { name: 'Messages' }).click();
  await expect.poll(() => page.locator('.next').getAttribute('title')).toBe('The app');
  await page.frameLocator('iframe[title="Text messages"]').getByRole('heading').click();
  await page.getByRole('button', { name: 'Bei' }).click();
  expect(await first?.getAttribute('src')).not.toBe(before);

  await page.reload();
  await second?.contentFrame().getByRole('tab', { name: 'Messages' }).waitFor();
  await context.close();
});

it('opens on a third desk, too, though browsers have few connections to a host', async () => {
  const context = await stage.browser.newContext({ viewport: { width: 1400, height: 900 } });
  context.setDefaultTimeout(PATIENCE_MS);
  for (let desk = 0; desk < 3; desk++) {
    const page = await context.newPage();
    await page.goto(`${stage.url}/test/desk`);
    await page.frameLocator('.phone').getByText('Agree', { exact: true }).waitFor();
  }
  await context.close();
});

it('shows the login code above a narrow page until it was entered', async () => {
  const { page, context } = await openPhone(stage.browser, stage.url);
  await page.addScriptTag({ content: MESSAGE_BANNER });
  const code = await askForCode(page, newPhoneNumber());
  const banner = page.getByRole('alert').filter({ hasText: code });
  await banner.waitFor();
  await typeInto(page.getByPlaceholder('Verification code'), code);
  await banner.waitFor({ state: 'detached' });
  await context.close();
});

it('registers a new user although the first answer is lost, and never stores half a picture', async () => {
  const { accounts, uploads } = stage.community.world;
  const before = accounts.size;
  const { page, context } = await openPhone(stage.browser, stage.url);
  await page.route(
    '**/user/login/sdk',
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  await signUp(page);
  expect(accounts.size).toBe(before + 1);

  const send = (cancelAfterMs?: number) =>
    page.evaluate(async (patience) => {
      const bytes = new Uint8Array(5 * 1024 * 1024);
      for (let at = 0; at < bytes.length; at += 65_536) crypto.getRandomValues(bytes.subarray(at, at + 65_536));
      bytes.set([0x89, 0x50, 0x4e, 0x47]);
      // Its width and height; the community refuses huge pictures.
      bytes.set([0, 0, 4, 0, 0, 0, 4, 0], 16);
      const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', bytes));
      const file = URL.createObjectURL(new File([bytes], 'picture.png', { type: 'image/png' }));
      const announced = { fileName: 'picture.png', modelType: 'post_image_model' } as const;
      const sent = G.APIClient.uploadFile(announced, `${file}#/picture.png`, 5, false, (task) => {
        if (patience !== undefined) setTimeout(() => task.cancel(), patience);
      });
      const key = await sent.then(
        (answer) => answer.key,
        () => undefined,
      );
      return { key, hash: Array.from(digest, (byte) => byte.toString(16).padStart(2, '0')).join('') };
    }, cancelAfterMs);

  const { key = '', hash } = await send();
  const stored = uploads.find(key)?.data ?? '';
  expect(createHash('sha256').update(stored).digest('hex')).toBe(hash);

  const network = await context.newCDPSession(page);
  const slow = { offline: false, latency: 0, downloadThroughput: -1, uploadThroughput: 1_000_000 };
  await network.send('Network.emulateNetworkConditions', slow);
  expect((await send(1000)).key).toBeUndefined();
  await expect.poll(() => stage.said.join('\n')).toMatch(/thumbnails\/format failed: aborted/);
  await context.close();
});

it('opens the room of a copied link once; going back and reloading work as usual', async () => {
  const [room] = [...stage.community.world.parties.rooms.values()];
  const { page, context, faults } = await stage.enter();
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await reachTabs(page);
  await page.evaluate((id) => navigator.clipboard.writeText(`H5JoinRoom:{"roomId":"${id}"}`), room?.id);
  await page.reload();
  const inRoom = page.getByRole('button', { name: 'Say something~' });
  await inRoom.waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('');
  await page.reload();
  await reachTabs(page);
  await page.waitForTimeout(1500);
  expect(await inRoom.count()).toBe(0);

  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByRole('button', { name: 'Settings' }).last().click();
  await page.getByText('Log out').waitFor();
  await page.evaluate(() => history.back());
  await expect.poll(() => page.getByText('Log out').count()).toBe(0);
  await reachTabs(page);
  expect(faults).toEqual([]);
  await context.close();
});

it.each([
  ['a tab', 'Me', 'Task Center'],
  ['a card', 'Anonymous', 'Starry Secret'],
])(
  'shows the last home page while the servers answer, and handles a press on %s as soon as they have',
  async (_what, pressed, opened) => {
    const { page, context, faults } = await stage.enter();
    await reachTabs(page);
    // The friends in parties are stored a moment after the page itself.
    await expect.poll(() => page.evaluate(() => G.LocalStorage.getItem('LAST_HOME'))).toContain('"Leo"');
    let answer = () => {};
    const held = new Promise<void>((done) => {
      answer = done;
    });
    await page.route('**/sdk/**', async (route) => {
      await held;
      await route.continue();
    });
    await page.reload();
    await page.getByText('Recommended Friends').waitFor();
    await page.getByText('Leo', { exact: true }).first().waitFor();
    await page.getByText(pressed, { exact: true }).click();
    expect(await page.getByText(opened).count()).toBe(0);
    answer();
    await page.getByText(opened).first().waitFor();
    expect(faults).toEqual([]);
    await context.close();
  },
);

it('offers to enable notifications where the phone blocks them, and opens the page of a notification', async () => {
  const { page, context, faults } = await stage.enter(undefined, '?packageName=com.vimbo.app');
  const report = (event: string, data: object) =>
    page.evaluate((heard) => globalThis.device?.emit('callRn', heard), { event, data });
  await reachTabs(page);
  await page.getByRole('tab', { name: 'Messages' }).click();
  const turnOn = page.getByRole('button', { name: 'Turn on' });
  await report('requestPushAuth', { pushState: '0' });
  await page.getByText('Not now').click();
  await report('requestPushAuth', { pushState: '1' });
  await expect.poll(() => turnOn.count()).toBe(0);
  await report('requestPushAuth', { pushState: '0' });
  await turnOn.waitFor();
  await page.waitForTimeout(1500);
  expect(await page.getByText('Not now').count()).toBe(0);
  await page.getByRole('button', { name: 'Not now' }).click();
  await expect.poll(() => turnOn.count()).toBe(0);

  const follow = (place: object) =>
    report('pushNotification', { toPageType: 'customData', customData: JSON.stringify(place) });
  await follow({ shiftCode: 'RANKING_ROOM_HEROISM_CURRENT' });
  await expect.poll(() => page.evaluate(() => G.moduleMgr.activeScreenName)).toBe('RankingPartyList');
  const [room] = [...stage.community.world.parties.rooms.values()];
  await follow({ shiftCode: 'SHIFT_VOICE_ROOM', roomId: room?.id });
  await page.getByRole('button', { name: 'Say something~' }).waitFor();
  expect(faults).toEqual([]);
  await context.close();
});

it('delivers every purchase once, whatever fails, and explains failures', async () => {
  const buyer = someone('zoe');
  const { page, context } = await stage.enter(buyer);
  await reachTabs(page);
  const before = buyer.wallet.dmd;
  const pay = async (reachesShop = true) => {
    const end = page.evaluate(() => new Promise((done) => G.sdk?.pay({ rchgId: 1, ext: { currency: 'USD' } }, done)));
    await causing(async () => reachesShop && press(page, 'Buy'), end);
  };
  const balance = () => page.evaluate(() => G.accCtrl.data.dmd);

  await page.route('**/sendItem/common', (route) => route.abort());
  await pay();
  await page.reload();
  await reachTabs(page);
  expect(buyer.wallet.dmd).toBe(before);
  await page.unroute('**/sendItem/common');
  await page.reload();
  await expect.poll(balance).toBe(before + 60);

  const toShop = ['**/orderCreate/common', '**/showpaypage/**', '**/pay/init'];
  const fromShop = ['**/test/shop?*', '**/send/goods'];
  const failure = page.getByText(/connection is poor|order could not be created|Payment failed|on its way/).first();
  for (const hop of [...toShop, ...fromShop]) {
    await page.route(hop, (route) => route.abort());
    await pay(fromShop.includes(hop));
    await failure.waitFor();
    await page.unroute(hop);
    await failure.waitFor({ state: 'detached' });
  }
  // Only the last attempt was charged: its goods come once the shop answers again, or together with the next ones.
  await pay();
  await expect.poll(balance).toBe(before + 180);
  expect(buyer.wallet.dmd).toBe(before + 180);
  await context.close();
});

it('shows whole pages in a window that was made narrower', async () => {
  const { page, context } = await stage.enter(someone('nora'));
  await reachTabs(page);
  const rightEdge = async () => {
    const { x, width } = (await page.getByRole('button', { name: /^Social Wall/ }).boundingBox()) ?? { x: 0, width: 0 };
    return Math.round(x + width);
  };
  const before = await resting(rightEdge);
  await page.setViewportSize({ width: 300, height: 700 });
  await expect.poll(rightEdge).toBeLessThan(300);
  await page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(rightEdge).toBe(before);
  await context.close();
});

it('keeps the portrait layout on a phone that is turned, also at the start', async () => {
  const { page, context } = await stage.enter(someone('nora'));
  await reachTabs(page);
  const shown = () => page.evaluate(() => [document.body.offsetWidth, document.body.offsetHeight, innerHeight]);
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(shown).toEqual([390, 621, 621]);
  await page.reload();
  await reachTabs(page);
  await expect.poll(shown).toEqual([390, 621, 621]);
  // The browser's address bar may be visible again.
  await page.setViewportSize({ width: 390, height: 760 });
  await expect.poll(shown).toEqual([390, 760, 760]);
  // With an open keyboard the window may be wider than it is high.
  await page.setViewportSize({ width: 390, height: 300 });
  await page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))));
  expect(await shown()).toEqual([390, 300, 300]);
  await context.close();
});

it("tells guardians about the teenager mode, and shows the day's advertisement once they come back to the tabs", async () => {
  stage.community.act('announce');
  const { page, context, faults } = await stage.enter(someone('iris'));
  await press(page, 'I understand');
  await page.waitForTimeout(3000);
  expect(await page.getByRole('dialog').count()).toBe(0);
  await openScreen(page, 'About');
  const front = () => page.evaluate(() => G.moduleMgr.activeScreenName);
  await expect.poll(front).toBe('About');
  await page.evaluate(() => G.moduleMgr.goBack());
  await page.getByRole('dialog', { name: 'Reminder' }).getByRole('button').first().click();
  await expect.poll(front).toBe('ListActivityTemplate');
  await page.reload();
  await reachTabs(page);
  expect(await page.getByRole('dialog').count()).toBe(0);
  expect(faults).toEqual([]);
  await context.close();
});

it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
