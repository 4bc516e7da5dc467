/*
 * Lets up to three browser phones work on one community at a time, and checks that they end up
 * showing what the server holds, even after lost connections. Each test creates users of its own
 * in the shared world. What other people do is written straight into `talks` and `messages`, while
 * the results are read from the screen and from the app's own state in `G`. Changes take time to
 * reach a phone, so most of them are polled for.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Person } from '../server/community/world';
import { reachTabs } from './support/login';
import { openStage, type Phone } from './support/phone';
import { typeInto } from './support/typing';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/** Users with these nicknames, who are all friends of the first. */
function people(...nicknames: string[]): Person[] {
  const { world } = stage.community;
  const accounts = nicknames.map((nickname) => world.createAccount({ nickname, sex: 2 }));
  const [first] = accounts;
  for (const friend of accounts.slice(1)) if (first) world.follow(first, friend, true);
  return accounts;
}
/**
 * Each call opens another phone, so two calls with the same account give one user two phones.
 */
async function comeIn(account: Person): Promise<Phone> {
  const phone = await stage.enter(account);
  await reachTabs(phone.page);
  return phone;
}
const SOON = { timeout: 30_000 };
const ANONYMOUS = 7;
/**
 * Sorting gives both sides the same id, whoever is named first: for type 1 and the uids 'b' and
 * 'a' it is '1:a,b'.
 */
const roomOf = (type: number, ...two: Person[]) => `${type}:${two.map(({ uid }) => uid).sort()}`;

/** Each row of the conversation list in order, and the total number of unread messages. */
const listOn = ({ page }: Phone) =>
  page.evaluate(() => {
    const list = G.chatListMgr;
    list?.getMsgs();
    // Ids without a colon and rooms without an item give an empty list, which `flatMap` drops.
    const rows = (list?.getRoomIdList() ?? []).flatMap((id) => (id.includes(':') && list?.getChatMgsItem(id)) || []);
    // 'Hello 0 1' stands for a last message 'Hello', nothing unread, and a chat that is pinned.
    const shown = rows.map(({ newsContent, redCount, isTop }) => `${newsContent} ${redCount} ${isTop}`);
    // The total is taken from the app rather than added up from the rows, as it also counts what
    // has no row here: after Dana's follow below, both rows say 0 and the total says 1.
    return [...shown, String(list?.redCount.all)];
  });
async function openChat({ page }: Phone, { uid, nickname }: Person): Promise<void> {
  await page.evaluate((peer) => G.openChat(peer), uid);
  await page.getByRole('heading', { name: nickname }).last().waitFor();
}
const goBack = ({ page }: Phone) => page.evaluate(() => G.moduleMgr.goBack());

it('shows the same on two phones of a user, also after one was offline, and nothing deleted on a third', async () => {
  const [anna, bruno, clara, dana] = people('Anna', 'Bruno', 'Clara', 'Dana') as [Person, Person, Person, Person];
  const { talks, masks } = stage.community.world;
  // Anna's phone knows the anonymous chat by this id, which is needed to delete it further down.
  // The id given to `hide` contains Dana's uid.
  const secret = masks.hide(anna, roomOf(ANONYMOUS, anna, dana));
  // Messages from the same millisecond have no defined order.
  const moment = () => new Promise((over) => setTimeout(over, 5));
  talks.write(dana, anna, 'TEXT', 'Guess who', ANONYMOUS);
  await moment();
  talks.write(bruno, anna, 'TEXT', 'Hello');
  await moment();
  talks.write(clara, anna, 'TEXT', 'Are you there?');
  const [one, two] = [await comeIn(anna), await comeIn(anna)];
  // Compares the whole list on both phones, with the total as the last entry, so an extra row
  // fails as well.
  const show = async (...rows: string[]) => {
    for (const phone of [one, two]) await expect.poll(() => listOn(phone), SOON).toEqual(rows);
  };
  await show('Are you there? 1 0', 'Hello 1 0', 'Guess who 1 0', '3');

  await openChat(one, bruno);
  await show('Are you there? 1 0', 'Hello 0 0', 'Guess who 1 0', '2');
  await one.page.getByRole('button', { name: 'More', exact: true }).first().click();
  await one.page.getByRole('switch', { name: 'Pin to top' }).click();
  // The pinned chat must move above the newer one, also on the phone where nobody has touched the
  // switch.
  await show('Hello 0 1', 'Are you there? 1 0', 'Guess who 1 0', '2');

  // While this phone is offline, the other reads a chat, writes an answer and deletes a chat. All
  // three have to reach it afterwards.
  await two.context.setOffline(true);
  await goBack(one);
  await openChat(one, clara);
  await typeInto(one.page.getByPlaceholder('Write a message').last(), 'Yes');
  await one.page.getByPlaceholder('Write a message').last().press('Enter');
  await one.page.getByRole('article').getByText('Yes', { exact: true }).waitFor();
  await one.page.evaluate((id) => G.chatListMgr?.delListCtrl(id), secret);
  await expect.poll(() => listOn(one), SOON).toEqual(['Hello 0 1', 'Yes 0 0', '0']);
  await two.context.setOffline(false);
  await show('Hello 0 1', 'Yes 0 0', '0');

  stage.community.world.follow(dana, anna, true);
  await show('Hello 0 1', 'Yes 0 0', '1');
  await one.page.evaluate(() => G.moduleMgr.push('NewFans'));
  await show('Hello 0 1', 'Yes 0 0', '0');

  // A phone that has just logged in gets its list from the server, so a chat deleted on the first
  // phone only would show up again here.
  const three = await comeIn(anna);
  await expect.poll(() => listOn(three), SOON).toEqual(['Hello 0 1', 'Yes 0 0', '0']);
  expect(new Set(talks.of(anna).map(({ peer }) => peer.id))).toEqual(new Set([bruno.id, clara.id]));
});

it('shows what has happened to an answer and a gift while the phone was offline, or on another phone', async () => {
  const [anna, bruno] = people('Anna', 'Bruno') as [Person, Person];
  const { talks, messages } = stage.community.world;
  const question = { Quesstion: 'The sea?', Answer: 'Always', SendAccountid: anna.id };
  talks.write(anna, bruno, 'ANSWER_SWAP', question, 1, { otherStatus: '100' });
  const candy = { itemId: 10015, name: 'Candy', giftCount: 1, sendGiftType: 'chat' };
  talks.write(bruno, anna, 'GIFT', JSON.stringify(candy), 1, { giftStatus: 0 });
  const room = roomOf(1, anna, bruno);
  // The room is new, so its first two messages are the question and the gift, in the order in
  // which they were written.
  const [asked, gift] = messages.history(anna.uid, room, [[1, 2]]);
  const one = await comeIn(anna);
  const { page } = one;
  await openChat(one, bruno);
  await page.getByText('Open', { exact: true }).waitFor();
  const answerOf = (id = '') =>
    page.evaluate(
      ([of, message]) => G.imMgr?.getCtrlByRoomId(of ?? '')?.getMsgCtrl(message ?? '')?.data.param,
      [room, id],
    );

  await one.context.setOffline(true);
  // Marked while the phone is offline, so the change can't arrive live and has to be caught up on
  // after reconnecting.
  messages.mark(bruno.uid, asked?.id ?? '', { otherStatus: '101' });
  await one.context.setOffline(false);
  await expect.poll(() => answerOf(asked?.id), SOON).toEqual({ otherStatus: '101' });

  // The gift was opened on the other phone, and this one doesn't know yet.
  const listeners = Reflect.get(messages, 'listeners') as Set<unknown>;
  // The copy is needed because clearing empties the set itself. With no listeners, the mark
  // changes the message without telling any phone; afterwards they are all put back for the steps
  // that follow.
  const phones = [...listeners];
  listeners.clear();
  messages.mark(anna.uid, gift?.id ?? '', { giftStatus: 1 });
  for (const phone of phones) listeners.add(phone);
  // The phone still offers to open the gift. The press must lead to the opened gift rather than to
  // an error.
  await page.getByText('Open', { exact: true }).click();
  await page.getByText('Gave you 1 × Candy').waitFor();
});

/** The number of messages from each side, sent faster than people write. */
const MESSAGES = Number(process.env.MESSAGES ?? 12);

// Replaces `post` on the shared messages for as long as texts are under way, so that the server
// itself cuts the connections at fixed points. With 12 messages from each side there are 24 new
// ones, and thus 6 breaks.
it('delivers all messages in order over a connection that breaks after every fourth', async () => {
  const [anna, bruno] = people('Anna', 'Bruno') as [Person, Person];
  const { messages } = stage.community.world;
  const [one, two] = [await comeIn(anna), await comeIn(bruno)];
  await openChat(one, bruno);
  await openChat(two, anna);
  const { post } = messages;
  let count = 0;
  messages.post = (...given) => {
    const posted = post.apply(messages, given);
    // Only new messages count, so sending one again doesn't bring the next break closer. The
    // connections are closed before the result is returned, so a sender may be left without an
    // answer to a message that has been stored, and must not cause a second copy by repeating it.
    if (posted.isNew && ++count % 4 === 0) stage.community.im.closeAll();
    return posted;
  };
  const texts = (name: string) => Array.from({ length: MESSAGES }, (_none, at) => `${name}${at + 1}`);
  const write = async (page: Page, name: string) => {
    const field = page.getByPlaceholder('Write a message').last();
    for (const text of texts(name)) {
      await typeInto(field, text);
      await field.press('Enter');
    }
  };
  await Promise.all([write(one.page, 'a'), write(two.page, 'b')]);

  const room = roomOf(1, anna, bruno);
  // Takes the first content of each record if it is a text. Records of another type or without
  // contents are left out.
  const textsIn = (records: readonly object[]) =>
    records.flatMap((record) => {
      const [{ type = '', value = '' } = {}] =
        (record as { contents?: { type?: string; value?: string }[] }).contents ?? [];
      return type === 'TEXT' ? value : [];
    });
  const arrived = () => textsIn(messages.history(anna.uid, room, [[1, 9999]]).map(({ data }) => data));
  await expect.poll(() => arrived().length, { timeout: 300_000 }).toBe(2 * MESSAGES);
  // Put back only once everything has arrived, so messages that are sent again meet the breaks
  // too.
  messages.post = post;
  // How the two writers' messages mix isn't fixed, so the order is checked for each of them alone.
  // A text stored twice would show up here.
  for (const name of ['a', 'b']) expect(arrived().filter((text) => text.startsWith(name))).toEqual(texts(name));
  for (const { page } of [one, two]) {
    const shown = async () =>
      textsIn(
        await page.evaluate((id) => {
          const ctrl = G.imMgr?.getCtrlByRoomId(id);
          return (ctrl?.data.msgIdList ?? []).map((message) => ({ ...ctrl?.getMsgCtrl(message)?.data }));
        }, room),
      );
    // Unlike above, the mixture counts here: each phone must list the messages exactly as the
    // server does.
    await expect.poll(shown, SOON).toEqual(arrived());
    // No message may still be marked as failed on the phone although the server has it.
    await expect.poll(() => page.getByRole('button', { name: 'Try Again' }).count(), SOON).toBe(0);
  }
}, 600_000);
