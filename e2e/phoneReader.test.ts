/*
 * Goes through the app as somebody who can't see it, once for each platform, using what the
 * phone's screen reader says. `press` waits until a line is heard before it presses it, and
 * `hears` waits for the line that proves the next page or state has come. Every test starts a
 * phone of its own for a new account, and where money or comments change it also compares the
 * simulated world behind the phone. At its end each test demands that the phone has gathered no
 * faults.
 */
import { describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import type { DeskPhone } from './phone/startPhone';
import { simulatePhones } from './support/simulatedPhones';

const phones = simulatePhones();

/**
 * The words must be a whole line of what is heard, since `toContain` compares entries of a list.
 * `press` is content with the beginning of a line.
 */
const hears = (phone: DeskPhone, words: string) => expect.poll(phone.reader.hear, { timeout: 20_000 }).toContain(words);
/**
 * The words are pressed in the order given, each only after it is heard, so one call can lead
 * through several pages. A beginning is enough: "Candy, Gold Coin, 10" finds "Candy, Gold Coin,
 * 10, radio, not checked".
 */
async function press(phone: DeskPhone, ...heard: string[]): Promise<void> {
  for (const words of heard) {
    await expect.poll(() => phone.reader.hear().some((one) => one.startsWith(words)), { timeout: 20_000 }).toBe(true);
    // As slowly as somebody who listens first: a press right after a page has opened is taken for a double tap.
    await new Promise((done) => setTimeout(done, 1500));
    await phone.pressHeard(words);
  }
}

describe.each(PLATFORMS)('on %s, by ear alone', (platform) => {
  it('reads a post and its comments, answers one, and gives a gift whose price was heard', async () => {
    const { posts, guide } = phones.world;
    const reader = phones.world.createAccount({ nickname: 'Anna', sex: 2 });
    const { id } = posts.add(guide, { content: 'Who is awake?' });
    const asked = posts.comments.add(guide, { postId: id, content: 'I am, always.' });
    const phone = await phones.start(platform, { user: reader });
    // The number is taken before the gift, because the wallet of the account is read again
    // afterwards and must then hold 10 less.
    const { gold } = reader.wallet;
    phone.app().moduleMgr.push('PostDetail', { param: { data: { id } } });
    await hears(phone, 'Who is awake?');
    await press(phone, 'I am, always.', `Reply: ${guide.nickname}, field`);
    phone.user.type('Me too');
    await press(phone, 'Send, button');
    await hears(phone, 'Me too, button');
    // `parentId` tells an answer to the guide's comment from a new comment on the post.
    expect(posts.comments.all.at(-1)).toMatchObject({ content: 'Me too', parentId: asked.id });
    // Android's reader follows the message itself.
    expect(phone.reader.said).toEqual(platform === 'ios' ? [phone.app().LANG.comment_success] : []);

    await press(phone, 'Gift, button');
    await hears(phone, 'Candy, Gold Coin, 10, radio, not checked');
    // Nothing below the panel is in the way.
    expect(phone.reader.hear()).not.toContain('Who is awake?');
    // The second "Gift, button" sounds like the one that opened the panel. It is unambiguous only
    // because the page below is no longer heard.
    await press(phone, 'Candy, Gold Coin, 10', 'Gift, button');
    await expect.poll(() => reader.wallet.gold).toBe(gold - 10);
    expect(phone.faults).toEqual([]);
  });

  it('turns a switch, likes a post, and closes a menu', async () => {
    const phone = await phones.start(platform, { user: phones.world.createAccount({ nickname: 'Ben', sex: 1 }) });
    await press(phone, 'Me, tab', 'Settings, button', 'Privacy, button', 'Show my age, switch, on');
    await hears(phone, 'Show my age, switch, off');
    await press(phone, 'Back, button', 'Back, button', 'Discover, tab', 'Like, button');
    // The lines are joined so that one pattern can search them all; with the `m` flag `^` fits the
    // start of each line. "Like, button, selected, 1" passes, while a button without a number
    // after it doesn't.
    await expect.poll(() => phone.reader.hear().join('\n')).toMatch(/^Like, button, selected, \d/m);

    await press(phone, 'Messages, tab', 'Create Chat, button');
    // The whole list is compared, so the page behind the open menu must be silent too.
    await expect.poll(phone.reader.hear).toEqual(['Create Chat, button', 'Add Friend, button']);
    if (platform === 'ios') phone.reader.escape();
    else phone.goBack();
    await hears(phone, 'Messages, tab, selected');
    expect(phone.faults).toEqual([]);
  });

  it('goes back to a party that waits at the edge of the screen', async () => {
    const phone = await phones.start(platform, { user: phones.world.createAccount({ nickname: 'Cleo', sex: 2 }) });
    await press(phone, 'Party, button', 'Late Night Radio, button');
    await hears(phone, 'Speak, button');
    await press(phone, 'Back, button');
    // Each page has such a button.
    await hears(phone, 'Start Party, button');
    // The first press leaves the list of parties, and the last one finds the party by its name
    // outside its own page.
    await press(phone, 'Back, button', 'Me, tab', 'Late Night Radio, button');
    await hears(phone, 'Speak, button');
    expect(phone.faults).toEqual([]);
  });
});
