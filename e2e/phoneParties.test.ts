import { describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import { pressAll, simulatePhones } from './support/simulatedPhones';

const phones = simulatePhones();
/** Long enough for an old page to close, and for the app to follow. */
const aMoment = () => new Promise((done) => setTimeout(done, 1500));

/** A phone whose user is in a party of somebody else; only the floating button has the party's name there. */
async function enter(platform: (typeof PLATFORMS)[number]) {
  const [host, user] = ['Leo', 'Mia'].map((nickname) => phones.world.createAccount({ nickname, sex: 1 }));
  const name = `${host!.id} and friends`;
  const party = phones.world.parties.open(host!, { name, cover: '' });
  const phone = await phones.start(platform, { user });
  const open = async (on = phone) => {
    on.app().enterParty(party.id);
    await on.see('Say something~');
  };
  await open();
  return { phone, user: user!, open, name, hasButton: () => phone.user.has(name, 'button') };
}

describe.each(PLATFORMS)('on %s', (platform) => {
  it("a party's button leads back from the rankings above it, and is never on the party's own page", async () => {
    const { phone, open, name, hasButton } = await enter(platform);
    await pressAll(phone, 'Party Rank');
    await phone.press(name, 'button');
    await phone.see('Say something~');
    await expect.poll(hasButton).toBe(false);
    const { moduleMgr } = phone.app();
    const page = () => moduleMgr.openScreens().find((key) => key.startsWith('VoiceRoom'));
    const old = page();
    await pressAll(phone, 'Back');
    // The old page has not closed yet.
    await open();
    await expect.poll(() => page() ?? old).not.toBe(old);
    await aMoment();
    expect([moduleMgr.activeScreenName, hasButton()]).toEqual(['VoiceRoom', false]);
    await pressAll(phone, 'Back');
    await expect.poll(hasButton).toBe(true);
    expect(phone.faults).toEqual([]);
  });

  it('whoever returns to the page from another one hears the party, also if their second phone had the voices', async () => {
    const { phone, user, open } = await enter(platform);
    await pressAll(phone, 'Speak', 'Party Rank');
    await expect.poll(phone.isHeard).toBe(true);
    const second = await phones.start(platform, { user });
    await open(second);
    await expect.poll(() => [phone.hearsParty(), second.isHeard()]).toEqual([false, true]);
    await pressAll(phone, 'Back');
    await expect.poll(() => [phone.hearsParty(), second.hearsParty()]).toEqual([true, false]);
    // They have pressed no microphone here.
    expect([phone.isHeard(), second.isHeard()]).toEqual([false, false]);
  });
});
