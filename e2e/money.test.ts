import type { Locator, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { reachTabs } from './support/login';
import { openStage, type Phone } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

const CAKE = 66;
const FIRST_OFFER = 300;
const MINT_BREEZE = 20012;
/** A press within this time after the last one is ignored. */
const PRESS_WINDOW_MS = 400;

/** A user who may pay: their phone number is linked and their name verified. */
function somebody(nickname: string, dmd: number) {
  const { world } = stage.community;
  const card = { realName: '王伟', credentialsNumber: '110101199003078515', isRealName: '1' };
  const wallet = { gold: 0, bean: 0, dmd };
  return world.createAccount({ nickname, sex: 2, phone: `1380000${1000 + world.accounts.size}`, card, wallet });
}
async function comeIn(account: ReturnType<typeof somebody>): Promise<Phone> {
  const phone = await stage.enter(account);
  await reachTabs(phone.page);
  return phone;
}
const press = ({ page }: Phone, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().click();

it('offers diamonds to a user who has too few, and charges a gift only once', async () => {
  const [anna, bruno] = [somebody('Anna', 20), somebody('Bruno', 0)];
  const one = await comeIn(anna);
  await one.page.evaluate((peer) => G.openChat(peer), bruno.uid);
  const chooseCake = async () => {
    await press(one, 'Gift');
    await one.page.getByRole('radio', { name: 'Birthday Cake' }).click();
  };
  await chooseCake();
  await press(one, 'Gift');
  await one.page.getByText('Insufficient diamonds').waitFor();
  await one.page.getByRole('radio', { name: '¥ 30', checked: true }).waitFor();
  await press(one, 'Pay ¥ 30');
  await press(one, 'Buy');
  await one.page.getByText('Congratulations!').waitFor();
  await one.page.getByText('Glad to receive').click();
  // An app that believes the dialog is still open ignores the next back key in a party, and shows nothing that waits.
  expect(await one.page.evaluate(() => G.modal.close())).toBe(false);
  expect(anna.wallet.dmd).toBe(20 + FIRST_OFFER);

  await chooseCake();
  await one.page.getByRole('button', { name: 'Gift', exact: true }).last().dblclick();
  await one.page.getByText('1 × Birthday Cake', { exact: true }).waitFor();
  expect(anna.wallet.dmd).toBe(20 + FIRST_OFFER - CAKE);
  const two = await comeIn(bruno);
  await two.page.evaluate((peer) => G.openChat(peer), anna.uid);
  await two.page.getByText('Open', { exact: true }).click();
  await two.page.getByText('Gave you 1 × Birthday Cake').waitFor();
  expect([...one.faults, ...two.faults]).toEqual([]);
});

it('charges a gift only once although the answer was lost, and reports its success', async () => {
  const [anna, bruno] = [somebody('Anna', 3 * CAKE), somebody('Bruno', 0)];
  const one = await comeIn(anna);
  const { page } = one;
  await page.evaluate((peer) => G.openChat(peer), bruno.uid);
  const giveCake = async (lostAnswers: number) => {
    const loseAnswer = (route: Route) => route.fetch().then(() => route.abort());
    if (lostAnswers) await page.route('**/sendGift/send', loseAnswer, { times: lostAnswers });
    await press(one, 'Gift');
    await page.getByRole('radio', { name: 'Birthday Cake' }).click();
    await press(one, 'Gift');
  };
  const shown = page.getByText('1 × Birthday Cake', { exact: true });
  const unreached = page.getByText('The Internet connection is poor');
  await giveCake(1);
  await shown.waitFor();
  expect([await unreached.count(), anna.wallet.dmd]).toEqual([0, 2 * CAKE]);
  await shown.waitFor({ state: 'detached' });

  // The connection is interrupted for longer than the app retries.
  await giveCake(3);
  await unreached.waitFor();
  await giveCake(0);
  await shown.waitFor();
  expect(anna.wallet.dmd).toBe(CAKE);
});

it('opens a gift once, although the user presses again before the answer arrives', async () => {
  const one = await comeIn(somebody('Anna', 20));
  const { page } = one;
  const release: (() => void)[] = [];
  const hold = (what: string) =>
    page.route(what, async (route) => {
      await new Promise<void>((goOn) => release.push(goOn));
      await route.continue();
    });
  const pressTwice = async (target: Locator) => {
    await target.click();
    await page.waitForTimeout(PRESS_WINDOW_MS);
    // The loading indicator may cover it.
    await target.click({ force: true });
    await page.waitForTimeout(PRESS_WINDOW_MS);
    await expect.poll(() => release.length).toBeGreaterThan(0);
    for (const goOn of release.splice(0)) goOn();
  };
  await hold('**/assets/Backpacker*.js');
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await pressTwice(page.getByText('Bag', { exact: true }));
  await page.getByText('Morning Dew').waitFor();
  expect(await page.evaluate(() => G.moduleMgr.openScreens().length)).toBe(2);

  await page.evaluate((peer) => G.openChat(peer), somebody('Bruno', 0).uid);
  const gift = page.getByRole('button', { name: 'Gift', exact: true });
  await gift.waitFor();
  await hold('**/user/shield/status');
  await pressTwice(gift);
  const costumes = page.getByRole('tab', { name: 'Costume' });
  await costumes.last().waitFor();
  await page.waitForTimeout(PRESS_WINDOW_MS);
  expect(await costumes.count()).toBe(1);
});

it('exchanges diamonds once, and reports success only when it has worked', async () => {
  const anna = somebody('Anna', 10);
  const one = await comeIn(anna);
  const { page } = one;
  const open = () => press(one, /^1000 Gold Coin/);
  await page.evaluate(() => G.moduleMgr.navigate('Recharge', { param: { tab: 'exchange' } }));
  let answer = () => {};
  const isOver = new Promise<void>((done) => {
    answer = done;
  });
  await page.route('**/recharge/exchange', (route) => isOver.then(() => route.abort()));
  await open();
  await press(one, 'Confirm');
  // An exchange that is already running can't be cancelled.
  await page.getByRole('button', { name: 'Cancel', disabled: true }).waitFor();
  answer();
  await page.getByRole('heading', { name: 'Redeem' }).waitFor({ state: 'detached' });
  expect([await page.getByText('Redeemed successfully').count(), anna.wallet.gold]).toEqual([0, 0]);

  await page.unroute('**/recharge/exchange');
  await open();
  await page.getByRole('button', { name: 'Confirm' }).dblclick();
  await page.getByText('Redeemed successfully').waitFor();
  await press(one, 'Okay');
  expect(anna.wallet).toEqual({ gold: 1000, bean: 0, dmd: 0 });
  expect(await page.evaluate(() => G.accCtrl.data.dmd)).toBe(0);
});

it('lets the receiver of an avatar frame wear it', async () => {
  const [anna, bruno] = [somebody('Anna', 30), somebody('Bruno', 0)];
  const one = await comeIn(anna);
  await one.page.evaluate((peer) => G.openChat(peer), bruno.uid);
  await press(one, 'Gift');
  await one.page.getByRole('tab', { name: 'Costume' }).click();
  await one.page.getByRole('radio', { name: 'Mint Breeze' }).click();
  await press(one, 'Gift');
  await one.page.getByText('Gift: 1 × Mint Breeze').waitFor();
  const two = await comeIn(bruno);
  await two.page.evaluate((peer) => G.openChat(peer), anna.uid);
  await two.page.getByText('Open', { exact: true }).click();
  // The message has the same button; it lies below the one meant here.
  await two.page.getByRole('button', { name: 'wear' }).nth(1).click();
  await two.page.getByText('Take off').waitFor();
  const worn = bruno.belongings.filter(({ isUse }) => isUse);
  expect([anna.wallet.dmd, worn.map(({ itemId }) => itemId)]).toEqual([0, [MINT_BREEZE]]);
});

it('blocks a second payment until the first one has been delivered', async () => {
  const anna = somebody('Anna', 20);
  const { page, context } = await comeIn(anna);
  await page.evaluate(() => G.moduleMgr.push('Recharge', { param: {} }));
  const pay = page.getByRole('button', { name: 'Pay ¥ 6' });
  // Whoever cancels a payment can start another one.
  const shop = page.getByRole('dialog', { name: '60 Diamonds' });
  await pay.click();
  await shop.waitFor();
  await page.keyboard.press('Escape');
  await shop.waitFor({ state: 'detached' });
  await pay.click();
  await shop.getByRole('button', { name: 'Buy' }).click();
  const closed = page.getByRole('button', { name: 'Pay ¥ 6', disabled: true });
  await closed.waitFor();
  await closed.waitFor({ state: 'detached' });
  expect(anna.wallet.dmd).toBe(20 + 60);
  await context.close();
});
