/*
 * Drives the profile pages in a browser and compares what they show with the community's world
 * object, which the tests also read and change directly. One stage is opened before the first test
 * and closed after the last, so accounts, follows and parties carry over from test to test. Most
 * tests therefore create an account of their own, prepare the world, sign in and close their
 * browser context at the end. Where a test collects faults, it expects none. The last test asks
 * for ignored fields, so it covers only requests made before it.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { DIALECTS } from './support/dialects';
import { reachTabs } from './support/login';
import { openStage, press } from './support/phone';
import { typeInto } from './support/typing';

/**
 * The type is taken from what openStage resolves to, so it follows that helper by itself. The
 * value is set in beforeAll, so it may only be read inside tests and functions they call, not
 * while the module loads.
 */
let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/**
 * The gift number handed to world.gifts.give; on the wall the tests look for the same gift as
 * "Bouquet".
 */
const BOUQUET = 10003;
/** A new user who follows nobody yet. */
const newcomer = () => {
  const { world } = stage.community;
  const account = world.createAccount({ nickname: 'Mia', sex: 2, birthday: '2001-04-05' });
  // login is a function, not a finished session, so a test can still change the account or the
  // world before signing in. It can also be called twice to put the same user on two phones.
  return { account, login: () => stage.enter(account) };
};
/**
 * Playwright refuses to click when several elements match, and screens underneath can still have a
 * Back button. Taking the last match relies on the newest screen standing last in the document.
 */
const back = (page: Page) => page.getByRole('button', { name: 'Back' }).last().click();
/**
 * The Me tab must be reachable, so a test that is on a deeper screen goes back before calling
 * this.
 */
const openOwnPage = async (page: Page): Promise<void> => {
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByText('Profile', { exact: true }).click();
};

it('follows an author from their page, and shows them in the list of followed users', async () => {
  const { account, login } = newcomer();
  const { world } = stage.community;
  // A press on somebody who is in a party leads to the party instead of their page.
  const post = world.posts.all.find(({ createAccountId }) => !world.parties.withUser(createAccountId));
  const author = world.accounts.get(post?.createAccountId ?? 0);
  const name = author?.nickname ?? '';
  const { page, context, faults } = await login();

  await page.getByText('Discover').first().click();
  await page.getByRole('button', { name, exact: true }).first().click();
  await page.getByRole('heading', { name }).first().waitFor();
  // Without exact, names match as substrings and in any case, so "Follow" would also find
  // "Followed" and "Followers: ".
  await page.getByRole('button', { name: 'Follow', exact: true }).click();
  await page.getByRole('button', { name: 'Followed', exact: true }).waitFor();
  await page.getByRole('tab', { name: 'About Me' }).click();
  // Here the substring match is wanted, because the number of followers comes after the colon.
  await page.getByRole('button', { name: 'Followers: ' }).click();
  // The user who has just followed must be in the author's list, which shows that the list is up
  // to date.
  await page.getByText(account.nickname, { exact: true }).last().waitFor();
  await back(page);
  // Taking the follow back makes the one from the chat a real change. Otherwise "Followed" would
  // already be on the page when the test returns to it.
  await press(page, 'Followed');
  await page.getByRole('button', { name: 'Follow', exact: true }).waitFor();

  // The page also shows changes that were made in the chat opened from it.
  await page.getByRole('button', { name: 'Chat', exact: true }).click();
  // The page underneath has a Follow button as well, so the chat must be there before last() can
  // pick the right one.
  await page.getByPlaceholder('Write a message').waitFor();
  await page.getByRole('button', { name: 'Follow', exact: true }).last().click();
  // Waits for the world to hold the follow before leaving the chat, so the page underneath is
  // compared with a finished change.
  await expect.poll(() => world.follows.has(account.id, author?.id ?? 0)).toBe(true);
  await back(page);
  await page.getByRole('button', { name: 'Followed', exact: true }).waitFor();

  // The latest are first in the list, so the author will be on its second page.
  const others = [...world.accounts.keys()].filter((id) => id !== author?.id && id !== account.id).slice(0, 11);
  // These eleven and the author make the 12 in the button's name below. The author was followed
  // first and therefore stands in place 12, behind all eleven.
  for (const id of others) world.follows.set(account.id, id, true);
  await back(page);
  await openOwnPage(page);
  await page.getByRole('tab', { name: 'About Me' }).click();
  await page.getByRole('button', { name: 'Following: 12' }).click();
  const row = page.getByRole('button', { name, exact: true }).last();
  // Wheel events go to whatever lies under the pointer, so it has to be over the list first.
  await page.mouse.move(195, 500);
  await expect
    .poll(async () => {
      // isVisible answers at once instead of waiting, so the poll repeats the whole step: another
      // 700 pixels down, then another look.
      await page.mouse.wheel(0, 700);
      return row.isVisible();
    })
    .toBe(true);
  await row.click();
  await page.getByRole('heading', { name }).last().waitFor();
  await back(page);

  // Unfollowing needs a confirmation.
  await page.getByRole('button', { name: 'Followed', exact: true }).last().click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('button', { name: 'Follow', exact: true }).last().waitFor();
  expect(world.follows.has(account.id, author?.id ?? 0)).toBe(false);
  await back(page);
  // The page under the list must have counted down from 12 to 11 without being opened anew.
  await page.getByRole('button', { name: 'Following: 11' }).waitFor();

  // The page also opens with only the user's number.
  await page.evaluate((userId) => G.moduleMgr.push('CPersonalPage', { param: { userId } }), author?.id);
  await page.getByRole('heading', { name }).last().waitFor();
  expect(faults).toEqual([]);
  await context.close();
});

it('leaves nobody out of the followed users when some are unfollowed on the way down', async () => {
  const { world } = stage.community;
  const { account, login } = newcomer();
  // Counting down makes Friend 1 the last to be followed. With the latest first, Friend 1 heads
  // the list and Friend 40 ends it.
  for (let at = 40; at > 0; at--) {
    world.follows.set(account.id, world.createAccount({ nickname: `Friend ${at}`, sex: 1 }).id, true);
  }
  // The setting belongs to the shared world and the dialect may change it, so the old value is
  // kept for the end of the test.
  const { cut } = world.pagedLists;
  DIALECTS['pages of the present list'].prepare(world);
  const { page, context, faults } = await login();
  await openOwnPage(page);
  await page.getByRole('tab', { name: 'About Me' }).click();
  await page.getByRole('button', { name: 'Following: 40' }).click();
  // exact matters here too: "Friend 4" would otherwise also match "Friend 40".
  const friend = (at: number) => page.getByText(`Friend ${at}`, { exact: true });
  await friend(1).waitFor();
  // The first entry is Friend 1. Once it is gone, everybody moves up a place. If pages hold ten,
  // the second one now begins with Friend 12, and Friend 11 has slipped onto the first, which the
  // phone has already loaded.
  await page.getByRole('button', { name: 'Followed', exact: true }).first().click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  // Scrolling must wait for this: a page cut from the list of 40 would still begin with Friend 11,
  // and nobody could slip through.
  await expect.poll(() => world.follows.of(account.id).length).toBe(39);
  await friend(5).hover();
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, 1000);
      return friend(40).count();
    })
    .toBe(1);
  // A count of 1 excludes both a gap and a duplicate. The number is compared along with it so that
  // a failure names the friend.
  for (const at of [11, 21, 31]) expect([at, await friend(at).count()]).toEqual([at, 1]);
  expect(faults).toEqual([]);
  world.pagedLists.cut = cut;
  await context.close();
});

it('shows a new nickname and picture everywhere, also after a reload', async () => {
  const { account, login } = newcomer();
  const { page, context, faults } = await login();
  await openOwnPage(page);
  await page.getByRole('button', { name: 'Edit Profile' }).click();
  await page.getByRole('button', { name: /^Nickname, Mia/ }).click();
  const field = page.getByRole('textbox', { name: 'Nickname' });
  // Without the blanks this is the present nickname, so it is refused and the field stays open for
  // the next try.
  await typeInto(field, '  Mia ');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByText('cannot be the same').waitFor();
  await typeInto(field, 'Paper Crane');
  // The first try was confirmed with the button, this one with Enter, so both ways are covered.
  await field.press('Enter');

  await page.getByRole('button', { name: /^Nickname, Paper Crane/ }).waitFor();
  await back(page);
  await page.getByRole('heading', { name: 'Paper Crane' }).first().waitFor();
  // account is the world's own object, so this reads what was stored and not what the page shows.
  expect(account.nickname).toBe('Paper Crane');

  await page.reload();
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByText('Paper Crane', { exact: true }).waitFor();
  await page.evaluate(() => G.appUser.updateUser({ headImage: 'custom/scene/200x200/cats.jpg' }));
  // Screens that are hidden may contain the picture too, so only a visible one counts. The
  // selector checks just a part of the address.
  await page.locator('img[src*="200x200/cats"]').filter({ visible: true }).waitFor();
  expect(faults).toEqual([]);
  await context.close();
});

it('stores the birthday to which the wheels were turned, though a shorter month has passed', async () => {
  const { account, login } = newcomer();
  // Set before login, so that the wheels start at 31 January 2001.
  account.birthday = '2001-01-31';
  const { page, context } = await login();
  await reachTabs(page);
  await page.evaluate(() => G.moduleMgr.push('InfoEdit'));
  await page.getByText('Birthday', { exact: true }).click();
  // The third wheel holds the days. Once it is there, the two before it can be turned.
  await page.getByRole('slider').nth(2).waitFor();
  await page.evaluate(async () => {
    const [years, months] = [...document.querySelectorAll('[role=slider] > div:first-child')];
    // Five rows fit into the height of a wheel, so a fifth of it is the distance from one entry to
    // the next.
    const row = months!.clientHeight / 5;
    months!.scrollTop += row;
    // February is rendered, with fewer days.
    for (let frame = 0; frame < 10; frame++) await new Promise(requestAnimationFrame);
    // Both report their turn before the next rendering.
    years!.scrollTop -= row;
    // The months go from February to March while the years go from 2001 to 2000. Both turns happen
    // in one step, so neither may be worked out from a rendering that lacks the other.
    months!.scrollTop += row;
  });
  // February could show at most 28 days, yet the day must be 31 again in March, which makes
  // 2000-03-31 the stored date.
  await expect.poll(() => page.getByRole('slider').nth(2).getAttribute('aria-valuetext')).toBe('31');
  await press(page, 'Confirm');
  await expect.poll(() => account.birthday).toBe('2000-03-31');
  await context.close();
});

it("shows new tags on the user's other phone, and to visitors who return to the page", async () => {
  const { account, login } = newcomer();
  // The first two sessions belong to the same account, the third to somebody else who looks at its
  // page.
  const [phone, other, visitor] = [await login(), await login(), await stage.enter()];
  await openOwnPage(phone.page);
  await openOwnPage(other.page);
  await reachTabs(visitor.page);
  await visitor.page.evaluate((userId) => G.moduleMgr.push('CPersonalPage', { param: { userId } }), account.id);
  // With the chat on top, the visitor's page lies underneath while the tags change. It has to show
  // them on return without being pushed again.
  await visitor.page.getByRole('button', { name: 'Chat', exact: true }).click();
  await visitor.page.getByPlaceholder('Write a message').waitFor();

  await phone.page.getByText('Add Tag').click();
  await phone.page.getByRole('checkbox', { name: 'Jazz' }).click();
  await phone.page.getByRole('button', { name: 'Complete' }).click();
  // Nothing was pressed on this phone, so the new tag must have reached it by itself.
  await other.page.getByRole('button', { name: 'Jazz' }).waitFor();
  await back(visitor.page);
  await visitor.page.getByRole('button', { name: 'Jazz' }).waitFor();
  for (const { context } of [phone, other, visitor]) await context.close();
});

it('offers to follow a person into their party only until they leave it', async () => {
  const { page, context } = await newcomer().login();
  await reachTabs(page);
  const { parties } = stage.community.world;
  const [party] = parties.rooms.values();
  const userId = party?.ownerId ?? 0;
  await page.evaluate((id) => G.moduleMgr.push('CPersonalPage', { param: { userId: id } }), userId);
  const join = page.getByRole('button', { name: /^Join / });
  await join.waitFor();
  // This changes only the world. The page hears of it through the next request, which the press on
  // Follow causes.
  parties.leave(userId);
  // The server looks for changes after each request.
  await page.getByRole('button', { name: 'Follow', exact: true }).click();
  await join.waitFor({ state: 'detached' });
  await context.close();
});

it('saves an unfinished profile text when the page is left, and keeps it while there is no network', async () => {
  const { account, login } = newcomer();
  const { page, context } = await login();
  await openOwnPage(page);
  await page.getByRole('button', { name: 'Edit Profile' }).click();
  const text = page.getByPlaceholder("What's up?");
  // Offline before the typing starts, so the text can't be sent when the page is left and has to
  // survive on the phone.
  await context.setOffline(true);
  await typeInto(text, 'Counting clouds');
  await back(page);
  await page.getByText('The current network is unavailable').waitFor();
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Edit Profile' }).click();
  await expect.poll(() => text.inputValue()).toBe('Counting clouds');
  // The phone may close the app while somebody is typing.
  await context.setOffline(true);
  await text.click();
  await typeInto(text, 'Counting clouds again');
  await context.setOffline(false);
  // This time nobody has pressed Back, so the text must have been kept without leaving the editor.
  await page.reload();
  await openOwnPage(page);
  await page.getByRole('button', { name: 'Edit Profile' }).click();
  await expect.poll(() => text.inputValue()).toBe('Counting clouds again');
  await text.click();
  // Differs from the draft just restored, so the last part shows that leaving while online sends
  // the text to the server.
  await typeInto(text, 'Counting clouds');
  await back(page);
  await page.getByRole('button', { name: 'Edit Profile' }).waitFor();
  await page.getByText('Counting clouds').first().waitFor();
  await expect.poll(() => account.signature).toBe('Counting clouds');
  await context.close();
});

it("hides deleted comments from the list of the user's own", async () => {
  const { page, context } = await stage.enter();
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await press(page, 'Comments and bookmarks');
  const comments = page.getByText('More, please.', { exact: true });
  await comments.first().waitFor();
  // Several comments may have these words, so the test compares with the number at the start.
  const before = await comments.count();
  await comments.first().click();
  // The opened comment shows the same words once more while the list stays underneath.
  await expect.poll(() => comments.count()).toBe(before + 1);
  // Holding for 800 milliseconds makes this a long press, which opens the menu with Delete.
  await comments.last().click({ delay: 800 });
  await page.getByText('Delete', { exact: true }).click();
  await back(page);
  // Both the copy on the closed screen and the deleted entry are gone: starting from 3, the counts
  // are 3, 4 and 2.
  await expect.poll(() => comments.count()).toBe(before - 1);
  await context.close();
});

it('goes back only once if the user leaves before the answer arrives, and not while they have to wait for it', async () => {
  const { account, login } = newcomer();
  const { page, context, faults } = await login();
  await openOwnPage(page);
  await page.getByRole('button', { name: 'Edit Profile' }).click();
  let answer = () => {};
  // The function given to a promise runs at once, so answer already releases the requests when the
  // route below is set up.
  const isHere = new Promise<void>((done) => {
    answer = done;
  });
  // Holds the requests until answer is called. Later ones pass straight through, as the promise
  // stays fulfilled.
  await page.route('**/user/info/update/common/new', (route) => isHere.then(() => route.continue()));
  await page.getByRole('button', { name: /^Nickname, Mia/ }).click();
  const field = page.getByRole('textbox', { name: 'Nickname' });
  await typeInto(field, 'Late Bird');
  await field.press('Enter');
  // The nickname's answer is still held here. When it comes, it must not close whichever screen is
  // open by then.
  await back(page);
  await field.waitFor({ state: 'detached' });

  // Saving tags has to wait for the server, so the page stays open until then.
  await page.getByRole('button', { name: /^Tags/ }).click();
  await page.getByText('Jazz').click();
  await page.keyboard.press('Escape');
  await press(page, 'Save this change');
  // While the tags are being saved, Escape has to do nothing, so the screen asked for below is
  // still the tag editor.
  await page.keyboard.press('Escape');
  const screen = () => page.evaluate(() => G.moduleMgr.activeScreenName);
  expect(await screen()).toBe('UserTagEdit');
  answer();
  await page.getByRole('button', { name: /^Nickname, Late Bird/ }).waitFor();
  // The tags' answer takes the user one step back, to InfoEdit. A second step, for the nickname,
  // would leave that screen as well.
  await expect.poll(screen).toBe('InfoEdit');
  expect([account.nickname, faults]).toEqual(['Late Bird', []]);
  await context.close();
});

it("shows a gift on the user's page when they return from the gift wall", async () => {
  const { account, login } = newcomer();
  const { page, context, faults } = await login();
  await openOwnPage(page);
  const giftWall = page.getByRole('button', { name: 'Gift Wall', exact: true }).last();
  // Seeing the wall without the gift first proves that the Bouquet below comes from a later
  // update, not from the first loading.
  await giftWall.getByText('Locked').last().waitFor();
  const { world } = stage.community;
  world.gifts.give(world.createAccount({ wallet: { gold: 0, bean: 0, dmd: 100 } }), [account], BOUQUET, 1);
  await giftWall.click();
  await page.getByText('Lit gifts 1').waitFor();
  await back(page);
  await giftWall.getByText('Bouquet').waitFor();
  expect(faults).toEqual([]);
  await context.close();
});

it('marks a gift as new until its owner opens the wall, not only their own page', async () => {
  const { account, login } = newcomer();
  const { world } = stage.community;
  world.gifts.give(world.createAccount({ wallet: { gold: 0, bean: 0, dmd: 100 } }), [account], BOUQUET, 1);
  const { page, context } = await login();
  await openOwnPage(page);
  // The owner sees the gift here already, which must not use up the NEW that the wall shows
  // afterwards.
  await page.getByRole('button', { name: 'Gift Wall', exact: true }).last().getByText('Bouquet').waitFor();
  await back(page);
  await press(page, 'Gift Wall');
  await page.getByText('NEW', { exact: true }).waitFor();
  await context.close();
});

it('loads the missing parts of an open page after reconnecting', async () => {
  const { page, context } = await stage.enter();
  const lacking = ['**/intimacyRelation/info', '**/gift/wall/list'];
  // These two requests fail while the rest of the page loads normally.
  for (const path of lacking) await page.route(path, (route) => route.abort());
  await openOwnPage(page);
  await page.getByRole('tab', { name: 'Buddy' }).click();
  // Try Again is only waited for, never pressed, so the missing parts can arrive only through the
  // reconnection.
  await page.getByRole('button', { name: 'Try Again' }).last().waitFor();
  // The requests must be let through before the line returns, or the new attempt would fail like
  // the first.
  for (const path of lacking) await page.unroute(path);
  await context.setOffline(true);
  await context.setOffline(false);
  await page.getByText('Buddies: 2').waitFor();
  await page.getByRole('button', { name: 'Gift Wall', exact: true }).last().waitFor();
  await context.close();
});

it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
