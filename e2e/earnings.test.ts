/*
 * Takes a user through the app's earnings page in a browser, while the tests read and change the
 * server's `world` directly. One stage serves the whole file, so each test creates an account of
 * its own with a new phone number and doesn't depend on what another test left behind. The tests
 * put gifts, a card or an agency into the world, reach the page through openEarnings and then go
 * on by the texts that a user sees. What the phone itself would answer, such as the face check and
 * the Alipay login, is set on `device` in the page before the press that asks for it.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import type { Account } from '../server/router';
import { newPhoneNumber, reachTabs } from './support/login';
import { openStage, PATIENCE_MS, press } from './support/phone';
import { typeInto } from './support/typing';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

const [LOLLIPOP, CAKE] = [10004, 10007];
/**
 * The token is handed over as an argument because the function runs in the page, where variables
 * of the test don't exist. An answer stays until the next call replaces it.
 */
const face = (page: Page, token: string) =>
  page.evaluate((answer) => {
    if (device) device.answers['face_recognition.wangyi.recognition'] = { status: 1, token: answer };
  }, token);

async function openEarnings(user: Account, query = '') {
  const phone = await stage.enter(user, query);
  await reachTabs(phone.page);
  await phone.page.getByRole('tab', { name: 'Me', exact: true }).click();
  await press(phone.page, 'My Earnings');
  return phone;
}

it('pays earnings out after the card and face checks, to the linked account', async () => {
  const { world } = stage.community;
  const user = world.createAccount({ nickname: 'Mia', sex: 2, phone: newPhoneNumber() });
  // The gift is in the world before the page opens, so the list can show it on its first load.
  world.gifts.remember(world.guide, user, CAKE, 100, 1);
  const others = '110101199003071231';
  // Another account already holds this number, which is what the form has to report further down.
  world.createAccount({ card: { realName: '王小明', credentialsNumber: others, isRealName: '1' } });
  // Without this the result would depend on the weekday of the run. The same spy is switched to
  // true later on.
  const payday = vi.spyOn(world.payouts, 'isPayday').mockReturnValue(false);
  const { page, context, faults } = await openEarnings(user);
  await context.grantPermissions(['camera']);
  // The server gets every request, but two of its answers are lost.
  for (const path of ['**/saveUserRealName', '**/saveThirdPartyPlatform']) {
    // The fetch comes first so that the server stores the data, then the page sees a failed
    // request. With `times: 1` a repeated request gets its answer, so the page can still finish.
    await page.route(path, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  }
  await page.getByText(': Birthday Cake x100').waitFor();
  await press(page, 'Withdraw');

  await face(page, 'failed-3');
  await press(page, 'Withdraw now');
  await press(page, 'Verify');
  // Both fields are still empty, so the form has to complain about the name first.
  await press(page, 'Next');
  await page.getByText('Please enter your name').waitFor();
  await typeInto(page.getByPlaceholder('Enter your real name'), '王小明');
  await typeInto(page.getByPlaceholder('Enter your own ID number'), others);
  await press(page, 'Next');
  await page.getByText('This ID number has been bound to another account').waitFor();
  // This number is free, so now it is the failing face token that stops the check.
  await typeInto(page.getByPlaceholder('Enter your own ID number'), '11010119900307123X');
  await press(page, 'Next');
  await press(page, 'Agree');
  await page.getByText("Name and ID number don't match. Please check them and try again.").waitFor();
  // A failed face check must leave no card on the account.
  expect(user.card).toBeUndefined();
  await face(page, 'passed');
  // The fields have kept their text, so a new face answer is all that the second attempt needs.
  await press(page, 'Next');
  await press(page, 'Agree');
  // The first six and the last four characters stay readable. The six stars stand for eight hidden
  // characters, so the mask is shorter than the number.
  await page.getByText('ID number: 110101******123X').waitFor();
  await press(page, 'Complete');

  await press(page, 'Withdraw now');
  await typeInto(page.getByPlaceholder('Phone or email of your Alipay'), '13800138000');
  await press(page, 'Link Alipay');
  // Three digits, four stars and the last four digits: 13800138000 becomes 138****8000.
  await page.getByText('Alipay 138****8000').waitFor();
  await press(page, 'Withdraw now');
  await page.getByText('You can withdraw on Monday from 0:00 to 24:00').waitFor();
  // The page isn't loaded again, so the next press has to ask the server anew.
  payday.mockReturnValue(true);
  await press(page, 'Withdraw now');
  await press(page, 'Confirm');
  await page.getByText('Withdrawal Details').waitFor();
  // The amount is read from the world, so the test doesn't repeat how it is calculated.
  const [withdrawal] = world.payouts.of(user);
  await page.getByText(`¥ ${withdrawal?.money}`).last().waitFor();
  await press(page, 'Back');
  await press(page, 'Withdrawals');
  await page.getByText('Under review').click();
  await page.getByText('Withdrawal Details').waitFor();
  // The details are open at this moment and have to show the change without a press.
  if (withdrawal) world.payouts.settle(user, withdrawal);
  await page.getByText('Your money has arrived').waitFor();
  await press(page, 'Back');
  // The list below the details must have been brought up to date as well.
  await page.getByText('Under review').waitFor({ state: 'detached' });
  await press(page, 'Back');
  await press(page, 'Withdraw now');
  // It is still a payday here, so only the withdrawal made above can be the reason for the
  // refusal.
  await page.getByText('You have already withdrawn this week').waitFor();
  // The two answers dropped on purpose are reported as ERR_FAILED. Other faults still fail the
  // test.
  expect(faults.filter((fault) => !/ERR_FAILED/.test(fault))).toEqual([]);
});

it('lists all gifts, and says that the balance is too low before asking for an identity card', async () => {
  const { world } = stage.community;
  const user = world.createAccount({ nickname: 'Ada', sex: 2, phone: newPhoneNumber() });
  // Three pages.
  for (let gift = 0; gift < 45; gift++) world.gifts.remember(world.guide, user, LOLLIPOP, 1, 0);
  const { page } = await openEarnings(user);
  const end = page.getByText('There are no more');
  // The wheel scrolls what is under the mouse, so the pointer has to be over the list.
  await page.getByText(': Lollipop x1').first().hover();
  // One turn of the wheel may only bring the next page. The expectation throws until the end is
  // visible, and that makes waitFor scroll again.
  await vi.waitFor(
    async () => {
      await page.mouse.wheel(0, 5000);
      expect(await end.isVisible()).toBe(true);
    },
    { timeout: PATIENCE_MS, interval: 200 },
  );
  await press(page, 'Withdraw');
  // This account has neither a card nor a linked Alipay, so the message also proves that the
  // balance is checked first.
  await press(page, 'Withdraw now');
  await page.getByText('You need at least ¥100 to withdraw').waitFor();
});

it('shows what an agency has paid its performer, in diamonds', async () => {
  const { world } = stage.community;
  const user = world.createAccount({ nickname: 'Ida', sex: 2, phone: newPhoneNumber() });
  world.agencies.goOn(user.id);
  world.payouts.join(user, 1);
  const { page } = await openEarnings(user);
  // The order counts: the user joins, then gets the gift, then is paid. The page is already open,
  // but the payment is looked for only after the press on "Withdrawals".
  world.gifts.remember(world.guide, user, CAKE, 2, 0);
  world.payouts.payPerformer(user);
  await press(page, 'Withdrawals');
  await page.getByText('132 Diamonds', { exact: true }).waitFor();
});

it('links only an account that belongs to the user, and releases it for the owner of the identity card', async () => {
  // With a card from the start, the test can go straight to linking.
  const card = { realName: '王小明', credentialsNumber: '11010119900307123X', isRealName: '1' };
  const user = stage.community.world.createAccount({ nickname: 'Leo', sex: 1, phone: newPhoneNumber(), card });
  const { page } = await openEarnings(user, '/?platform=android');
  const authorize = (auth_code: string) =>
    page.evaluate((code) => {
      const mMap = { result_code: 'SUCCESS', auth_code: code, authStatus: '1' };
      if (device) device.answers['oauth.zhifubao.simpleOAuth'] = { data: { mMap } };
    }, auth_code);
  await face(page, 'passed');
  await press(page, 'Withdraw');
  await press(page, 'Link');
  await typeInto(page.getByPlaceholder('Phone or email of your Alipay'), 'leo1234567@home.example');
  // The server refuses this code, and the form must stay open for a second attempt with the same
  // address.
  await authorize('of somebody else');
  await press(page, 'Link Alipay');
  await page.getByText('That could not be linked. Please try again.').waitFor();
  expect(user.payoutAccount).toBeUndefined();
  await authorize('passed');
  await press(page, 'Link Alipay');
  // Of the part before the @, six characters stay: leo1234567 becomes leo123****.
  await page.getByText('Alipay leo123****@home.example').waitFor();

  await press(page, 'Unlink');
  const number = page.getByPlaceholder('Please enter your ID number');
  // The small x at the end differs from the card's capital X, so the account must stay linked.
  await typeInto(number, '11010119900307123x');
  // The first press on "Unlink" opened the form, this one sends it.
  await press(page, 'Unlink');
  await page.getByText('Enter your own ID number').waitFor();
  expect(user.payoutAccount).toBe('leo1234567@home.example');
  await typeInto(number, '11010119900307123X');
  await press(page, 'Unlink');
  await page.getByText('No Alipay account linked yet').waitFor();
  expect(user.payoutAccount).toBeUndefined();
});
