/*
 * Walks through logging in, staying logged in and logging out, against one community that all
 * tests share. Each phone is a browser context of its own that the test closes at its end:
 * `openPhone` starts at the login page, while `stage.enter` gives a phone whose user is already
 * logged in. Failures come from intercepted requests, from switching the connection off, or from
 * expiring a login on the server. The last test reads what the earlier ones have gathered, so it
 * belongs at the end.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { askForCode, enterCode, logInByName, newPhoneNumber, reachTabs, signUp } from './support/login';
import { openPhone, openStage, press } from './support/phone';
import { isStored } from './support/storedTexts';
import { typeInto } from './support/typing';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

it('leads a new user to the main tabs through the first questions, and a known user directly', async () => {
  const { page, context, faults } = await openPhone(stage.browser, stage.url);
  const phone = await signUp(page);
  expect(await page.getByRole('tab').allInnerTexts()).toEqual(['Home', 'Discover', 'Party', 'Messages', 'Me']);

  // A reload keeps the storage of the context, so the login has to survive it without the phone
  // number being asked for again.
  await page.reload();
  await reachTabs(page);
  expect(await page.getByPlaceholder('Enter your phone number').count()).toBe(0);
  await context.close();

  // A new context shares no storage with the first. The same number therefore has to log in again,
  // but as a known user it skips the first questions.
  const other = await openPhone(stage.browser, stage.url);
  await enterCode(other.page, await askForCode(other.page, phone));
  await reachTabs(other.page);
  expect(await other.page.evaluate(() => device?.asked)).toContain('kesuRoleLogin');
  await other.context.close();
  expect([...faults, ...other.faults]).toEqual([]);
});

it('explains why a login fails: a wrong code, missing consent, no server', async () => {
  const { page, context } = await openPhone(stage.browser, stage.url);
  const phone = newPhoneNumber();
  // This code is kept until the end of the test, so neither the wrong codes nor the attempt
  // without a connection may use it up.
  const code = await askForCode(page, phone);
  // Nobody has to wait after correcting the number, here with a pasted one.
  const number = page.getByPlaceholder('Enter your phone number');
  await number.fill('+86 139 5551 2345');
  expect(await number.inputValue()).toBe('13955512345');
  // Whoever presses the button without a connection can press it again.
  await page.route('**/user/sms/valid/code', (route) => route.abort(), { times: 1 });
  // The wait for the failure starts together with the press, as a request that fails quickly could
  // otherwise be missed. The route applies once, so the second press gets through.
  await Promise.all([page.waitForEvent('requestfailed'), press(page, 'Get the verification code')]);
  await press(page, 'Get the verification code');
  await page.getByText('Enter the result').waitFor();
  await page.keyboard.press('Escape');
  await page.getByText('Enter the result').waitFor({ state: 'detached' });
  // The code was sent to this number, so it has to replace the pasted one before any code is
  // entered.
  await typeInto(number, phone);
  // The consent is still ticked from asking for the code: this click takes it away, and the next
  // one gives it back.
  await page.getByRole('checkbox').click();
  await enterCode(page, '000000');
  await page.getByText('Please accept the agreements to log in.').waitFor();
  await page.getByRole('checkbox').click();

  // The same wrong code as before now gets a different answer, which shows that the consent is
  // checked before the code.
  await enterCode(page, '000000');
  await page.getByText('Wrong verification code').waitFor();

  await page.context().setOffline(true);
  await enterCode(page, code);
  await page.getByText('Network exception').first().waitFor();

  await page.context().setOffline(false);
  await enterCode(page, code);
  await page.getByText('Lucky to meet you!').waitFor();
  await context.close();
});

it('logs in with a name and password, and ends a login that has expired on the server', async () => {
  const { page, context } = await openPhone(stage.browser, stage.url);
  await page.getByText('Agree', { exact: true }).click();
  // Going back and opening the form again checks that it can be left without getting stuck.
  await page.getByRole('button', { name: 'account' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'account' }).click();
  // Keyboards add a space after a suggestion.
  await logInByName(page, 'guide ', 'guide123');
  await reachTabs(page);

  // Puts two dialogs over the page, both of which the end of the login has to remove.
  await page.evaluate(() => G.modal.show('evaluate', {}));
  await page.getByText('Five stars!').waitFor();
  await page.evaluate(() => {
    G.Tools.KeAlert({ content: 'Leave this circle?', yesText: 'Yes', noText: 'No' });
    ke.MSG.show(4185);
  });
  await page.getByText('Leave this circle?').waitFor();
  // Ends the login on the server alone. The app learns of it only by asking, which the call of
  // `syscUserInfo` makes it do.
  await page.request.post(`${stage.url}/test/expire?phone=13800000001`);
  await page.evaluate(() => G.accCtrl.syscUserInfo(() => {}));
  await page.getByText('Trouble logging in?').waitFor();
  for (const over of ['Five stars!', 'Leave this circle?']) await page.getByText(over).waitFor({ state: 'detached' });
  // A banned user has to see the reason.
  expect(await page.getByText('restricted from logging in').count()).toBe(1);
  await page.reload();
  await page.getByText('Last used').waitFor();
  await context.close();
});

it('leaves the user on the login page when the login has expired before a page opens', async () => {
  const { page, context } = await stage.enter();
  await reachTabs(page);
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  // Settings ask this before they open.
  await page.route('**/user/teenager/check/switch', (route) => route.fulfill({ json: { msg: { code: 10 } } }));
  // The answer with code 10 reports the expired login while Settings are still waiting to open, so
  // they could come up over the login page.
  await press(page, 'Settings');
  await page.getByText('Trouble logging in?').waitFor();
  // This press gets the message about the agreements only if the login page is in front and
  // reacts.
  await press(page, 'Account');
  await page.getByText('Please accept the agreements').waitFor();
  await context.close();
});

it("ends the user's party and game at logout, and shows the next user nothing of them", async () => {
  const { world } = stage.community;
  // Both users get this one password, sealed from its base64 form; `comeBack` types it in plain.
  const password = world.seal(Buffer.from('secret1').toString('base64'));
  // A second try of this journey needs users of its own.
  const names = ['mia', 'ben'].map((name) => `${name}${world.accounts.size}`);
  const [mia, ben] = names.map((username) =>
    world.createAccount({ username, nickname: username, sex: 2, phone: newPhoneNumber(), password }),
  );
  const [miasName = '', bensName = ''] = names;
  const room = world.parties.open(world.guide, { name: 'Night shift' });
  const { page, context, faults } = await stage.enter(mia);
  const ball = page.getByRole('button', { name: room.name });
  // Logs in on the page that the end of a login leads to. The consent has to be given anew each
  // time.
  const comeBack = async (username: string) => {
    await page.getByPlaceholder('Enter your phone number').waitFor();
    await page.getByRole('checkbox').click();
    await press(page, 'Account');
    await logInByName(page, username, 'secret1');
    await reachTabs(page);
  };
  await reachTabs(page);
  // The device's answer is set before the party is entered, so it is in place by the time the app
  // could ask for it.
  await page.evaluate((id) => {
    if (device) device.answers.requestAudioReject = { audioState: '1' };
    G.enterParty(id);
  }, room.id);
  await press(page, 'Say something~');
  // This draft stays unsent and becomes the name of the button that opened the field. At the end
  // of the test it must be gone.
  await typeInto(page.getByRole('textbox'), 'Not sent');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Not sent' }).waitFor();
  await press(page, 'Back');
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  // After leaving the page the party goes on, and a button with the room's name leads back to it.
  await ball.waitFor();
  if (mia) world.talks.write(world.guide, mia, 'TEXT', 'Just between us');
  // The message must be seen in the phone's storage first; otherwise finding nothing after the
  // logout would prove nothing.
  await expect.poll(() => isStored(page, 'between us')).toBe(true);
  await press(page, 'Settings');
  await press(page, 'Log out');
  await press(page, 'Log out and delete the messages on this phone');
  await comeBack(bensName);
  expect(await isStored(page, 'between us')).toBe(false);
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByText(bensName).waitFor();
  expect([await ball.count(), await page.evaluate(() => G.VoiceManager.roomCode)]).toEqual([0, undefined]);
  // The logout has to reach the server too: hiding the button on the phone would leave the user in
  // the party.
  expect(world.parties.withUser(Number(mia?.id))).toBeUndefined();

  await page.getByRole('tab', { name: 'Home', exact: true }).click();
  await press(page, 'Castle of Riddles');
  // The game must be running before the login expires. Waiting for one of its questions inside the
  // frame makes sure of that.
  await page
    .frameLocator('iframe')
    .getByRole('button', { name: /^(Do|Is|Are) / })
    .first()
    .waitFor();
  // Here the login is ended by the server rather than by the user, and it has to clear away the
  // game just as the logout cleared away the party.
  await page.request.post(`${stage.url}/test/expire?phone=${ben?.phone}`);
  await page.evaluate(() => G.accCtrl.syscUserInfo(() => {}));
  await comeBack(miasName);
  // Somebody on the home page may be in that party too.
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByText(miasName).waitFor();
  expect([await page.locator('iframe').count(), await ball.count()]).toEqual([0, 0]);
  expect(await page.evaluate(() => G.isMiniAppOpen)).toBe(0);
  await page.evaluate((id) => G.enterParty(id), room.id);
  // Its name would go on with the unsent message.
  await page.getByRole('button', { name: 'Say something~', exact: true }).waitFor();
  expect(faults).toEqual([]);
  await context.close();
});

it('says that the community is unreachable, and lets the user retry', async () => {
  const { page, context } = await openPhone(stage.browser, stage.url);
  await page.getByText('Agree', { exact: true }).click();
  await page.getByRole('button', { name: 'account' }).click();
  // The route is set once the form is open, so it is the login itself that meets the 502.
  await page.route('**/community/**', (route) => route.fulfill({ status: 502 }));
  await logInByName(page, 'guide', 'guide123');
  await page.getByText('Login Again').click();
  await page.getByPlaceholder('Enter your phone number').waitFor();

  // Without this the second try would meet the 502 again. The login page has also forgotten the
  // consent, hence the checkbox.
  await page.unroute('**/community/**');
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'account' }).click();
  await logInByName(page, 'guide', 'guide123');
  await reachTabs(page);
  await context.close();
});

it('keeps a login that could not be checked without a connection', async () => {
  const { page, context } = await stage.enter();
  await reachTabs(page);
  const restart = () => page.getByText('Restart', { exact: true }).click();
  // Browsers report `online` only on a change, so the connection has to be switched off before it
  // can come back.
  const comeOnline = async () => {
    await context.setOffline(true);
    await context.setOffline(false);
  };
  // Each request fails during one start. The first start is resumed by the user's press, the
  // second by the returning connection alone.
  for (const [request, goOn] of [
    ['token/verify', restart],
    ['login/byAppId', comeOnline],
  ] as const) {
    await page.route(`**/${request}`, (route) => route.abort());
    await page.reload();
    await page.getByText('Login Again').waitFor();
    // The route has to go before the app is told to go on, or its new try would fail as well.
    await page.unroute(`**/${request}`);
    await goOn();
    // The token returns without a name or code being entered, which shows that the stored login
    // was kept.
    await page.waitForFunction(() => globalThis.G?.accCtrl?.token);
  }
  await context.close();
});

// Each row names the trouble, the requests it strikes and the answer they get. An answer without a
// status goes out as HTTP 200, so in those rows the app has to notice the trouble in the body.
it.each([
  ['the account server fails', '**/token/verify', { status: 500 }],
  ['the account server answers anything else', '**/token/verify', { json: { status: 9999, msg: 'system busy' } }],
  ['the community fails', '**/community/**', { status: 500 }],
  ['the platform refuses its settings', '**/pack/queryAppConfig', { json: { code: 9999 } }],
  ['nobody says anything', '**/pack/queryGameInfo', { body: '' }],
])('a start goes on by itself after one in which %s', async (_what, path, answer) => {
  const { page, context } = await stage.enter();
  await reachTabs(page);
  await page.route(path, (route) => route.fulfill(answer));
  await page.reload();
  await page.getByRole('button', { name: /Restart|Reload/ }).waitFor();
  // A failing server must not be taken for a missing login, which would send the user to the login
  // page.
  expect(await page.getByPlaceholder('Enter your phone number').count()).toBe(0);
  await page.unroute(path);
  // Nobody presses the button that was waited for: the app has to try again of its own accord.
  await page.waitForFunction(() => globalThis.G?.accCtrl?.token);
  await context.close();
});

it('accepts logins by other providers on phones that support them', async () => {
  const { page, context } = await openPhone(stage.browser, stage.url);
  const supportLoginTypes = [{ type: 6, name: 'WeChat' }];
  await page.route('**/user/config/query/package/json', (route) =>
    route.fulfill({ json: { status: 0, data: { supportLoginTypes } } }),
  );
  // The first load has already asked for the providers, so only a reload shows the one added by
  // the route.
  await page.reload();
  await page.getByText('Agree', { exact: true }).click();
  await page.getByRole('button', { name: 'WeChat' }).click();
  await page.getByRole('button', { name: 'Next time' }).click();

  // Gives the device its answer before the second press. That login belongs to somebody new to the
  // community, so the first question follows.
  await page.evaluate(() => {
    const nameValuePairs = { accessToken: 'local-provider:ben', openId: 'ben' };
    if (device) device.answers['login.wx.login'] = { data: { nameValuePairs } };
  });
  await press(page, 'WeChat');
  await page.getByText('Lucky to meet you!').waitFor();
  await context.close();
});

it('sends no field that the server ignores', () => {
  // Covers the requests of all the tests above; run alone, this test has next to nothing to look
  // at.
  expect(stage.community.ignoredFields.list()).toEqual({});
});
