/*
 * Plays through an account's settings in the browser: privacy, passwords, phone number, deletion,
 * store rating, teenager mode and the checks before taking a seat. The tests act on the page and
 * compare what it shows with `stage.community.world`, the server's state, which they can read and
 * change directly. They use users of their own, many of them made by `enter`, but share one world,
 * so a changed clock or demand lasts into the following tests unless it is put back. The check for
 * ignored fields stands at the end, since it covers what the tests before it have sent.
 */
import type { Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { DAY_MS } from '../src/data/durations';
import { enterCode, logInByName, newPhoneNumber, reachTabs, signUp } from './support/login';
import { openPhone, openScreen, openStage, press, showApp, whileAsked } from './support/phone';
import { typeInto } from './support/typing';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/** A password in the form in which the server stores it. */
const sealed = (password: string) => stage.community.world.seal(Buffer.from(password).toString('base64'));

/** Logs in a new user, so that no test depends on another's changes. */
async function enter(more: { card?: { realName: string; credentialsNumber: string; isRealName: string } } = {}) {
  const { world } = stage.community;
  const password = sealed('old-secret');
  // The name counts the accounts so far: with 7 of them, the next is `user7`. No phone number is
  // given, which the tests about deletion, linking and seats rely on.
  const user = world.createAccount({
    username: `user${world.accounts.size}`,
    nickname: 'Mia',
    sex: 2,
    password,
    ...more,
  });
  const phone = await stage.enter(user);
  await reachTabs(phone.page);
  await phone.page.getByRole('tab', { name: 'Me', exact: true }).click();
  return { ...phone, user };
}

/** Solves the captcha and requests a code. */
async function receiveCode(page: Page, phone: string): Promise<string> {
  await press(page, 'Get the verification code');
  await page.getByText('Enter the result').waitFor();
  const { world } = stage.community;
  const answer = page.getByPlaceholder('Enter the result');
  // The answer comes from the server's own state, as the test can't read the picture. It is looked
  // up only once the question is on the screen, because the captcha must exist by then.
  await typeInto(answer, world.codes.lastCaptchaAnswer(phone) ?? '');
  await press(page, 'Continue');
  await page.getByText('The verification code has been sent to your phone').waitFor();
  // The countdown shows that the form has taken in the answer. The pattern wants exactly two
  // digits: "59 s" matches, "9 s" doesn't.
  await page.getByText(/^\d\d s$/).waitFor();
  // Read only after the confirmation. A test may request two codes for the same number, and `last`
  // could otherwise still return the earlier one.
  return world.codes.last(phone) ?? '';
}

it('keeps a setting after a reload and a logout, and shows the next user nothing of it', async () => {
  const { page, faults } = await openPhone(stage.browser, stage.url);
  const age = page.getByRole('switch', { name: 'Show my age' });
  const openPrivacy = async () => {
    await page.getByRole('tab', { name: 'Me', exact: true }).click();
    await press(page, 'Settings');
    await press(page, 'Privacy');
    await age.waitFor();
  };
  await signUp(page, newPhoneNumber(), 'Odette');
  await openPrivacy();
  const { world } = stage.community;
  // A Map keeps the order of insertion, so the last account is the one just signed up. That holds
  // only until Rufus is created further down; `kept` must not be called after that.
  const kept = () => [...world.accounts.values()].at(-1)?.settings.showAge;
  const path = '**/user/config/privacy/update';
  // The first of two requests takes longer, but the last press counts.
  const held = new Promise<Route>((hold) => void page.route(path, hold, { times: 1 }));
  for (const isOn of [false, true]) {
    await age.click();
    await expect.poll(() => age.isChecked()).toBe(isOn);
  }
  const first = await held;
  await page.waitForTimeout(500);
  // Only `first.fetch()` passes the older request, which switches the setting off, on to the
  // server, half a second after the later press. If the client let the two overtake each other, 0
  // would remain instead of 1.
  await first.fulfill({ response: await first.fetch() });
  await expect.poll(kept).toBe(1);
  await age.click();
  await expect.poll(() => age.isChecked()).toBe(false);
  await expect.poll(kept).toBe(0);
  const badges = page.getByRole('switch', { name: 'Show my game badges' });
  const areShown = await badges.isChecked();
  await badges.click();
  await expect.poll(() => badges.isChecked()).toBe(!areShown);

  await page.reload();
  await reachTabs(page);
  await openPrivacy();
  expect(await age.isChecked()).toBe(false);
  await press(page, 'Back');
  // The handle holds a WeakRef and not the record itself, as a plain handle would keep the record
  // alive and spoil the check below.
  const record = await page.evaluateHandle(() => new WeakRef(G.accCtrl));
  await press(page, 'Log out');
  await press(page, 'Log out');
  const number = page.getByPlaceholder('Enter your phone number');
  await number.waitFor();
  const memory = await page.context().newCDPSession(page);
  // After the logout nothing in the page may still refer to the user's record. The collection is
  // forced through Chromium's debugging protocol, and repeated because references may be dropped a
  // little later, for example when an animation or a request ends.
  await expect
    .poll(async () => {
      await memory.send('HeapProfiler.collectGarbage');
      return record.evaluate((user) => user.deref() === undefined);
    })
    .toBe(true);
  await page.reload();
  await number.waitFor();

  const other = world.createAccount({ phone: newPhoneNumber(), nickname: 'Rufus', sex: 1 });
  // The phone number of the last user is filled in; the next user replaces it.
  await expect.poll(() => number.inputValue()).toMatch(/^139/);
  await typeInto(number, other.phone ?? '');
  await page.getByRole('checkbox').click();
  await enterCode(page, await receiveCode(page, other.phone ?? ''));
  await reachTabs(page);
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByText('Rufus').waitFor();
  // `textContent` includes hidden elements, so a leftover screen that is merely invisible would be
  // found as well.
  expect(await page.locator('body').textContent()).not.toContain('Odette');
  await openPrivacy();
  // Odette left this switch off. If her value had survived on the phone, Rufus would see it off
  // too.
  expect(await age.isChecked()).toBe(true);
  expect(faults).toEqual([]);
});

it('changes the password only with the old one, and then requires the new one', async () => {
  const { page, user } = await enter();
  await press(page, 'Security');
  await press(page, 'Change or reset password');
  const submit = async (old: string) => {
    await typeInto(page.getByPlaceholder('Old password'), old);
    await typeInto(page.getByPlaceholder('New password'), 'new-secret');
    await typeInto(page.getByPlaceholder('Enter the password again'), 'new-secret');
    await press(page, 'Reset');
  };
  await submit('a guess');
  await page.getByText('Your old password is incorrect').waitFor();
  expect(user.password).toBe(sealed('old-secret'));
  // The second phone logs in before the password changes, so that the change has a running session
  // to end.
  const other = await stage.enter(user);
  await reachTabs(other.page);
  await submit('old-secret');
  await page.getByPlaceholder('Enter your phone number').waitFor();
  // The account's other phone leaves although nobody touches it.
  await other.page.getByPlaceholder('Enter your phone number').waitFor();
  await other.context.close();

  await page.getByRole('checkbox').click();
  await press(page, 'Account');
  await logInByName(page, user.username, 'old-secret');
  await page.getByText('Wrong username or password').waitFor();
  await logInByName(page, user.username, 'new-secret');
  await reachTabs(page);
});

it('deletes an account that has no phone number, also out of a party', async () => {
  const { page, context, user } = await enter();
  // The user goes into a party first, so that the deletion has to take them out of it.
  await page.getByRole('tab', { name: 'Party' }).click();
  await press(page, 'Late Night Radio');
  await page.getByRole('button', { name: 'Say something~' }).waitFor();
  await openScreen(page, 'Account');
  await press(page, 'Delete account');
  await press(page, 'Agree');
  await press(page, 'Continue without a phone number');
  // While the answer is on its way, nothing seems to call it off.
  await whileAsked(page, '**/account/logout/account', async () => {
    await press(page, 'Delete account');
    const cancel = page.getByRole('button', { name: 'Cancel' });
    // Playwright's error says that another element intercepts the pointer, which proves that
    // something covers the button. A mere timeout for another reason would not contain that word.
    await expect(cancel.click({ timeout: 5000 })).rejects.toThrow('intercepts');
    // Keyboards and screen readers reach it all the same.
    await cancel.press('Enter');
    // `press` focuses the button and sends the key without looking at what lies over it, so the
    // cover alone doesn't stop it. The question must ignore the key and stay open.
    expect(await cancel.isVisible()).toBe(true);
  });
  // Nobody has removed them: they left by themselves.
  await expect(page.getByText('You have been removed').waitFor({ timeout: 2000 })).rejects.toThrow('Timeout');
  await press(page, 'Confirm');
  await page.getByPlaceholder('Enter your phone number').waitFor();
  // The account is not removed at once but gets a time of departure in the future, until which it
  // can be restored.
  expect(user.leavesAt).toBeGreaterThan(stage.community.world.now());
  await context.close();
});

it('links a phone number, with which a forgotten password can be replaced', async () => {
  const { page, user } = await enter();
  const phone = newPhoneNumber();
  await press(page, 'Security');
  await press(page, /^Phone number/);
  await typeInto(page.getByPlaceholder('Phone number'), phone);
  await typeInto(page.getByPlaceholder('Verification code'), await receiveCode(page, phone));
  await press(page, 'Bind now');
  // The first two digits and the last four stay readable: a number ending in 1234 appears as
  // `+8613*****1234`.
  await page.getByText(`+8613*****${phone.slice(-4)}`).waitFor();

  await press(page, 'Change or reset password');
  await press(page, 'Forgot password?');
  await press(page, 'Reset by text message');
  await typeInto(page.getByPlaceholder('Verification code'), await receiveCode(page, phone));
  await press(page, 'Continue');
  // Playwright matches placeholders by substring and ignores case, so without `exact` this would
  // also find "Old password" and "New password".
  await typeInto(page.getByPlaceholder('Password', { exact: true }).last(), 'new-secret');
  await typeInto(page.getByPlaceholder('Enter the password again').last(), 'new-secret');
  // The answer gets lost: the page stays, and the same request succeeds again.
  await page.route('**/phone/set/password', (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await press(page, 'Reset');
  await page.getByText('Network exception').waitFor();
  // The server has carried out the request although the page reports an error. The second press
  // therefore repeats a finished change with the same code, and must not be refused for it.
  expect(user.password).toBe(sealed('new-secret'));
  await press(page, 'Reset');
  await page.getByText('Changed successfully').waitFor();
  await page.getByPlaceholder('Enter your phone number').waitFor();
});

it('lets users who reset their password restore the account that they have deleted', async () => {
  const { world } = stage.community;
  const phone = newPhoneNumber();
  // With a departure one day ahead, the account is deleted but still there. Logging in with the
  // new password must clear `leavesAt`.
  const user = world.createAccount({ nickname: 'Mia', sex: 2, phone, leavesAt: world.now() + DAY_MS });
  const { page, context } = await openPhone(stage.browser, stage.url);
  await press(page, 'Agree');
  await press(page, 'Account');
  await press(page, 'Forgot password?');
  await press(page, 'By text message');
  await typeInto(page.getByPlaceholder('Phone number', { exact: true }), phone);
  await typeInto(page.getByPlaceholder('Verification code').last(), await receiveCode(page, phone));
  await typeInto(page.getByPlaceholder('Password', { exact: true }).last(), 'new-secret');
  await typeInto(page.getByPlaceholder('Enter the password again').last(), 'new-secret');
  await press(page, 'Change');
  await press(page, 'Log in');
  await reachTabs(page);
  expect(user.leavesAt).toBeUndefined();
  await context.close();
});

it("asks once for a rating in the store after praise, and then opens the store's page", async () => {
  const { page, context } = await enter();
  const asked: string[] = [];
  page.on('dialog', (question) => {
    asked.push(question.message());
    // Once a listener exists, Playwright leaves dialogs to it, and the page stands still until one
    // is answered. The rejection is swallowed because the page may close in the meantime.
    question.accept().catch(() => {});
  });
  const offer = () => page.evaluate(() => G.modal.show('evaluate', {}));
  // While the server can't allow it, nothing invisible stays open.
  await page.route('**/query/common/config', (route) => route.abort());
  await offer();
  await page.waitForFunction(() => !G.modal.isOpen());
  await page.unroute('**/query/common/config');
  const praise = async () => {
    await offer();
    await page.getByText('Five stars!').click();
  };
  await praise();
  await expect.poll(() => asked).toEqual([expect.stringContaining('asks for a rating')]);
  // Waiting for the new page starts before the praise that opens it; the other way round, the
  // event could be missed.
  const [store] = await Promise.all([context.waitForEvent('page'), praise()]);
  await store.getByText('opens the app in the store').waitFor();
  // Still one question after two praises: the second went straight to the store's page.
  expect(asked).toHaveLength(1);
  await context.close();
});

it("limits a teenager's account until the guardian allows more", async () => {
  const { world } = stage.community;
  /** In China, where this mode exists. */
  const at = (hour: number) => {
    // China is eight hours ahead of UTC all year, so `at(12)` aims at 4:00 UTC and `at(23)` at
    // 15:00 UTC on the current UTC day. Minutes stay as they are. An hour below 8 would give a
    // negative value and land on the day before.
    const shift = new Date().setUTCHours(hour - 8) - Date.now();
    // A shift instead of a fixed time lets the server's clock run on. The browser keeps its own
    // time.
    Object.assign(world, { now: () => Date.now() + shift });
  };
  at(12);
  const { page, user } = await enter();
  const [party] = world.parties.rooms.values();
  // Being in a party gives the teenager mode something to end; `isInside` is checked for it below.
  await page.evaluate((id) => G.enterParty(id), party!.id);
  await press(page, 'Back');
  const other = await stage.enter(user);
  await reachTabs(other.page);
  await press(page, 'Settings');
  await press(page, 'Teenager Mode');
  await press(page, 'Turn On Teenager Mode');
  for (const title of ['Set password', 'Confirm Password']) {
    await typeInto(page.getByLabel(title).last(), '2468');
    await press(page, 'Next');
  }
  await page.getByText('How bees find their way home').waitFor();
  // The account's other phone follows at once or, if its server doesn't tell it, once it is in front again.
  if (process.env.DIALECT) for (const isShown of [false, true]) await showApp(other.page, isShown);
  await other.page.getByText('How bees find their way home').click();
  await other.page.getByText('They remember landmarks').waitFor();
  // Otherwise the next start would begin with the home page, and return to the party.
  expect(await page.evaluate(() => G.lastHome.recall())).toBe(false);
  await expect.poll(() => world.parties.isInside(party!, user.id)).toBe(false);

  await page.reload();
  // A list that fits on the screen finds its end too.
  await page.getByText('Loading...').waitFor({ state: 'hidden' });
  await page.getByText('How bees find their way home').click();
  await page.getByText('They remember landmarks').waitFor();
  await page.locator('img[src*="/bees.jpg"]').last().waitFor({ state: 'attached' });
  await page.getByRole('button', { name: 'Back' }).last().click();
  // At night only the guardian can unlock the app.
  at(23);
  await page.reload();
  await page.waitForFunction(() => G.moduleMgr.activeScreenName === 'CTeenagersDarkMode');
  await typeInto(page.getByRole('textbox').last(), '2468');
  await press(page, 'Next');
  await page.getByText('The journey of a seed').waitFor();
  // Noon has to return before the exit, or the night lock would still apply.
  at(12);
  await press(page, 'Exit');
  await press(page, 'Turn Off Teenager Mode');
  const password = page.getByLabel('Turn Off Teenager Mode').last();
  await typeInto(password, '1111');
  await press(page, 'Next');
  await page.getByText('Wrong password').waitFor();
  await typeInto(password, '2468');
  await press(page, 'Next');
  await reachTabs(page);
  // This phone still shows the article opened above. Reaching the tabs proves that the end of the
  // mode has arrived here too.
  await press(other.page, 'Back');
  await reachTabs(other.page);
});

/**
 * Counted from 0, while the buttons count from 1: index 4 is "Seat 5". `takeSeat` presses that
 * button, so the two must change together.
 */
const SEAT = 4;
/**
 * Enters the oldest open party and asks for the seat. It doesn't wait for the outcome, as the
 * server's demands may refuse it; the caller checks that.
 */
async function takeSeat(page: Page) {
  const [room] = stage.community.world.parties.rooms.values();
  if (!room) throw new Error('no party is open');
  await page.getByRole('tab', { name: 'Party' }).click();
  await page.getByRole('button', { name: room.name }).first().click();
  await page.getByRole('button', { name: 'Seat 5' }).click();
  return room;
}

it('lets only users with a phone number take a seat if the server requires one', async () => {
  const { world } = stage.community;
  // Set before the seat is asked for, and emptied at the end, as the world is shared with the
  // following tests.
  world.demands[SEAT] = { mechanismOne: 1 };
  const { page, context, user } = await enter();
  const room = await takeSeat(page);
  await page.getByText('Bind now').waitFor();
  expect(Object.values(room.seats)).not.toContain(user.id);
  world.demands = [];
  await context.close();
});

it.each([
  ['passed', 'Your real name is verified', '1'],
  ['failed-4', 'Your face could not be verified. Please follow the instructions.', '2'],
])('requires a face check where necessary, and accepts its result: %s', async (verdict, text, isRealName) => {
  const { world } = stage.community;
  world.demands[SEAT] = { mechanismTwo: 1 };
  // The card starts as unverified, '2', so a passed check must turn it into '1' and a failed one
  // must leave it. The number's ending grows with the accounts, 1012 for 12 of them, so the two
  // cases don't share a card.
  const card = {
    realName: '林小满',
    credentialsNumber: `11010119900307${1000 + world.accounts.size}`,
    isRealName: '2',
  };
  const { page, context, user } = await enter({ card });
  await context.grantPermissions(['camera']);
  // Stands in for the device's face recognition and must be in place before "Agree" is pressed.
  // Both cases report status 1 and differ only in the token, so the outcome hangs on the token. It
  // is passed as an argument because the function runs in the page, where the test's variables
  // don't exist.
  await page.evaluate((token) => {
    if (device) device.answers['face_recognition.wangyi.recognition'] = { status: 1, token };
  }, verdict);
  await takeSeat(page);
  await press(page, 'Verify');
  await press(page, 'Agree');
  await page.getByText(text).waitFor();
  expect(user.card?.isRealName).toBe(isRealName);
  world.demands = [];
  await context.close();
});

it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
