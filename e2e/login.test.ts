import { afterAll, beforeAll, expect, it } from 'vitest';
import { askForCode, enterCode, freshNumber, logInByName, reachTabs, signUp } from './support/login';
import { openPhone, openStage, press } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

it('brings a new user to the main tabs, and a known one there at once', async () => {
  const { page, context, faults } = await openPhone(stage.browser, stage.url);
  const phone = await signUp(page);
  expect(await page.getByRole('tab').allInnerTexts()).toEqual(['Home', 'Discover', 'Party', 'Messages', 'Me']);

  await page.reload();
  await reachTabs(page);
  expect(await page.getByPlaceholder('Enter your phone number').count()).toBe(0);
  await context.close();

  const other = await openPhone(stage.browser, stage.url);
  await enterCode(other.page, await askForCode(other.page, phone));
  await reachTabs(other.page);
  expect(await other.page.evaluate(() => device?.asked)).toContain('kesuRoleLogin');
  await other.context.close();
  expect([...faults, ...other.faults]).toEqual([]);
});

it('lets nobody in with a wrong code, without consent or without a server, and says why', async () => {
  const { page, context } = await openPhone(stage.browser, stage.url);
  const code = await askForCode(page, freshNumber());
  await page.getByRole('checkbox').click();
  await enterCode(page, '000000');
  await page.getByText('Please accept the agreements to log in.').waitFor();
  await page.getByRole('checkbox').click();

  await enterCode(page, '000000');
  await page.getByText('The code is wrong or out of date').waitFor();

  await page.context().setOffline(true);
  await enterCode(page, code);
  await page.getByText('Network exception').first().waitFor();

  await page.context().setOffline(false);
  await enterCode(page, code);
  await page.getByText('Lucky to meet you!').waitFor();
  await context.close();
});

it('knows a user by name, and forgets a login that the server has ended', async () => {
  const { page, context } = await openPhone(stage.browser, stage.url);
  await page.getByText('Agree', { exact: true }).click();
  await page.getByRole('button', { name: 'account' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'account' }).click();
  await logInByName(page, 'guide', 'guide123');
  await reachTabs(page);

  await page.evaluate(() => G.modal.show('evaluate', {}));
  await page.getByText('Five stars!').waitFor();
  await page.evaluate(() => {
    G.Tools.KeAlert({ content: 'Leave this circle?', yesText: 'Yes', noText: 'No' });
    ke.MSG.show(4185);
  });
  await page.getByText('Leave this circle?').waitFor();
  await page.request.get(`${stage.url}/test/expire?phone=13800000001`);
  await page.evaluate(() => G.accCtrl.syscUserInfo(() => {}));
  await page.getByText('Trouble logging in?').waitFor();
  for (const over of ['Five stars!', 'Leave this circle?']) await page.getByText(over).waitFor({ state: 'detached' });
  // Whoever is shut out has to read why.
  expect(await page.getByText('restricted from logging in').count()).toBe(1);
  await page.reload();
  await page.getByText('Last used').waitFor();
  await context.close();
});

it('says so when the community is down, and lets the user try again', async () => {
  const { page, context } = await openPhone(stage.browser, stage.url);
  await page.getByText('Agree', { exact: true }).click();
  await page.getByRole('button', { name: 'account' }).click();
  await page.route('**/community/**', (route) => route.fulfill({ status: 502 }));
  await logInByName(page, 'guide', 'guide123');
  await page.getByText('Login Again').click();
  await page.getByPlaceholder('Enter your phone number').waitFor();

  await page.unroute('**/community/**');
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'account' }).click();
  await logInByName(page, 'guide', 'guide123');
  await reachTabs(page);
  await context.close();
});

it('takes the word of a provider for a user, on phones that have it', async () => {
  const { page, context } = await openPhone(stage.browser, stage.url);
  const supportLoginTypes = [{ type: 6, name: 'WeChat' }];
  await page.route('**/user/config/query/package/json', (route) =>
    route.fulfill({ json: { status: 0, data: { supportLoginTypes } } }),
  );
  await page.reload();
  await page.getByText('Agree', { exact: true }).click();
  await page.getByRole('button', { name: 'WeChat' }).click();
  await page.getByRole('button', { name: 'Next time' }).click();

  await page.evaluate(() => {
    const nameValuePairs = { accessToken: 'local-provider:ben', openId: 'ben' };
    if (device) device.answers['login.wx.login'] = { data: { nameValuePairs } };
  });
  await press(page, 'WeChat');
  await page.getByText('Lucky to meet you!').waitFor();
  await context.close();
});
