/*
 * Walks two phones through the app's main features and collects what goes wrong. A road acts on
 * one phone, then waits for the effect on the same phone, on the other or in the server's world.
 * `goAll` takes the roads one after another with the same company, so what one leaves in the world
 * is there for the next. A failed road becomes an entry in the result, and the rest still run.
 */
import { expect } from 'vitest';
import type { Party } from '../../../server/community/parties';
import type { Person, World } from '../../../server/community/world';
import { type Phone, press } from '../phone';
import { typeInto } from '../typing';

/** Two users with their phones: the owner of a party, and a guest. */
export interface Company {
  world: World;
  room: Party;
  host: Person;
  guest: Person;
  /**
   * Signed in as `host`, and `two` as `guest`: roads look on one phone for what the other has
   * done.
   */
  one: Phone;
  two: Phone;
}

/** More topics than a short page holds. */
const TOPICS = 12;
const SEAT = 6;
const ROSE = 10001;
const [JAZZ, RAP] = [1, 2];

const home = ({ page }: Phone) => page.evaluate(() => G.moduleMgr.navigate('MyHome'));
/**
 * Playwright refuses to click when several elements match, so `first` settles which tab is meant.
 */
const tab = ({ page }: Phone, name: string) => page.getByRole('tab', { name, exact: true }).first().click();
const write = ({ page }: Phone, field: string, text: string) => typeInto(page.getByPlaceholder(field).last(), text);

/** What everybody does in the app, each from the tabs on. */
export const ROADS: Readonly<Record<string, (company: Company) => Promise<void>>> = {
  async 'to chat'({ host, one, two }) {
    // `evaluate` runs once and doesn't wait, so the message login has to be ready before the chat
    // is opened.
    await two.page.waitForFunction(() => G.imMgr?.loginReady);
    await two.page.evaluate((uid) => G.openChat(uid), host.uid);
    await write(two, 'Write a message', 'Are you there?');
    await two.page.keyboard.press('Enter');
    await tab(one, 'Messages');
    await one.page.getByText('Are you there?').click();
    // The click above was on the text in the list of conversations; `article` makes sure that it
    // now stands in the conversation itself.
    await one.page.getByRole('article').getByText('Are you there?').waitFor();
    await write(one, 'Write a message', 'Sure');
    await one.page.keyboard.press('Enter');
    await two.page.getByRole('article').getByText('Sure').waitFor();
  },

  async 'to a party, a seat and a gift'({ room, host, guest, one, two }) {
    // Both have to be inside before the guest does anything, since the host's phone is where the
    // seat, the words and the gift are looked for.
    for (const phone of [one, two]) {
      const { page } = phone;
      await tab(phone, 'Party');
      await page.getByRole('button', { name: room.name }).first().click();
      await page.getByRole('button', { name: 'Say something~' }).waitFor();
    }
    await press(two.page, `Seat ${SEAT}`);
    await one.page.getByRole('button', { name: guest.nickname, exact: true }).waitFor();
    await press(two.page, 'Say something~');
    await typeInto(two.page.getByRole('textbox'), 'Good evening!');
    await press(two.page, 'Send');
    await one.page.getByText('Good evening!').first().waitFor();
    await press(two.page, 'Gift');
    await two.page.getByRole('checkbox', { name: host.nickname }).check();
    await two.page.getByRole('radio', { name: 'Rose' }).click();
    // The same name as before: the first press opened the choice of receivers and gifts, this one
    // gives.
    await press(two.page, 'Gift');
    await one.page.getByText(/^gave .* Rose$/).waitFor();
  },

  async 'to a post about a topic'({ world: { circles, posts }, two }) {
    // Tops the list up: with three topics already there, it adds `Topic 4` to `Topic 12`.
    while (circles.topics.length < TOPICS) circles.topic(`Topic ${circles.topics.length + 1}`);
    await tab(two, 'Discover');
    await two.page.getByRole('button', { name: 'New post' }).last().click();
    await write(two, "What's new with you?", 'Written over the wire');
    await two.page.getByText('Add a topic').click();
    // The last of at least twelve topics. If pages hold ten rows and keep this order, it appears
    // only when the app goes on loading after a page shorter than it asked for.
    await two.page.getByText(`# ${circles.topics.at(-1)?.gambitName}`).click();
    await two.page.getByText('Confirm', { exact: true }).click();
    await two.page.getByRole('button', { name: 'Post', exact: true }).last().click();
    // Polled, as the click returns before the server has the post; the newest is expected at the
    // front.
    await expect.poll(() => posts.all[0]?.content).toBe('Written over the wire');
  },

  async 'to comments, hearts and friends'({ world, host, guest, one, two }) {
    const post = world.posts.add(guest, { content: 'Who is awake?' });
    // Clears a follow that may be left from before, as the road needs a `Follow` button to press.
    world.follow(host, guest, false);
    await one.page.evaluate((id) => G.moduleMgr.push('PostDetail', { param: { data: { id } } }), post.id);
    await press(one.page, 'Like');
    await press(one.page, 'Tell us what you think');
    await write(one, 'Tell us what you think', 'So wide!');
    await press(one.page, 'Send');
    await one.page.getByText('So wide!').waitFor();
    await press(one.page, 'Follow');
    // Read from the world and not from the page, which could show a heart that never reached the
    // server.
    await expect.poll(() => [post.likes.has(host.id), world.follows.has(host.id, guest.id)]).toEqual([true, true]);
    await one.page.getByRole('button', { name: 'Follow', exact: true }).last().waitFor({ state: 'detached' });
    await two.page.evaluate(() => G.moduleMgr.push('Comments'));
    await two.page.getByText('So wide!').waitFor();
  },

  async 'to those who gave something for a post'({ world, guest, one }) {
    // Two rounds with different givers and posts: a ranking kept from Anna's post can't pass for
    // Bruno's.
    for (const nickname of ['Anna', 'Bruno']) {
      const giver = world.createAccount({ nickname, sex: 2, wallet: { gold: 1000, bean: 0, dmd: 0 } });
      const { id } = world.posts.add(guest, { content: `For ${nickname}` });
      world.gifts.give(giver, [guest], ROSE, 1, { postId: id });
      await one.page.evaluate((post) => G.moduleMgr.push('PostDetail', { param: { data: { id: post } } }), id);
      await press(one.page, 'Gift Ranking');
      // Below the post, and in the ranking.
      await expect.poll(() => one.page.getByText(nickname, { exact: true }).count()).toBeGreaterThan(1);
    }
  },

  async 'to tags, of which another phone has added one meanwhile'({ guest, two }) {
    await two.page.evaluate(() => G.moduleMgr.push('InfoEdit'));
    await two.page.getByRole('heading', { name: 'Personal Profile' }).waitFor();
    // Set on the server once the profile is open, so the phone may still hold the old tags. Saving
    // from such a copy would give `[2]`, while `[1, 2]` shows that the other phone's tag has
    // survived.
    guest.tagIds = [JAZZ];
    await press(two.page, /^Tags/);
    await two.page.getByRole('checkbox', { name: 'Rap', exact: true }).click();
    await two.page.getByText('Complete', { exact: true }).click();
    await expect.poll(() => guest.tagIds).toEqual([JAZZ, RAP]);
  },

  async 'to the wallet'({ guest, two }) {
    await two.page.evaluate(() => G.moduleMgr.push('Recharge'));
    await two.page.getByText(String(guest.wallet.dmd)).first().waitFor();
  },

  async 'to the tasks'({ world, guest, two }) {
    await two.page.evaluate(() => G.moduleMgr.push('TaskCenter'));
    const points = world.tasks.points(guest.id);
    // Needs a guest who has earned points by now; an untouched account would fail here.
    expect(points).toBeGreaterThan(0);
    await two.page.getByText(`Daily Activity ${points}`).waitFor();
  },
};

/** What a page says that couldn't read something. */
const UNREAD = /undefined|NaN|\[object|Invalid Date|\bnull\b/;

/** Goes all roads and returns what went wrong on each. */
export async function goAll(company: Company): Promise<string[]> {
  const troubles: string[] = [];
  for (const [name, go] of Object.entries(ROADS)) {
    const trouble = (what: string) => troubles.push(`On the way ${name}: ${what}`);
    // The first lines of an error say what was waited for.
    await go(company).catch((error: Error) => trouble(error.message.split('\n').slice(0, 3).join(' ')));
    // Both pages are searched even if the road failed, as their texts and errors often tell why.
    for (const phone of [company.one, company.two]) {
      for (const text of await phone.page.getByText(UNREAD).allTextContents()) trouble(`"${text}"`);
      // `splice(0)` empties the phone's list, so that the next road isn't blamed for these faults;
      // the set reports a repeated one once.
      for (const fault of new Set(phone.faults.splice(0))) trouble(fault);
      // The next road starts from the tabs, wherever this one has stopped.
      await home(phone);
    }
  }
  return troubles;
}
