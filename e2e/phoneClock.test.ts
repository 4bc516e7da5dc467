import { describe, expect, it, onTestFinished } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import { DAY_MS, HOUR_MS, SECOND_MS } from '../src/data/durations';
import { simulatePhones } from './support/simulatedPhones';

const SOON = { timeout: 30 * SECOND_MS };
const phones = simulatePhones();

describe.each(PLATFORMS)('on %s', (platform) => {
  it('answers stand below their question although the clock is behind, and keep their order when it is set', async () => {
    const { world } = phones;
    const [question, ...answers] = ['Are you there?', `Yes, ${platform}`, `Of course, ${platform}`] as const;
    const words = [question, ...answers];
    const phone = await phones.start(platform);
    phone.clock.setAhead(-HOUR_MS);
    await phone.press('Messages');
    await phone.press('Luna');
    await phone.see(question);
    phone.setOnline(false);
    for (const answer of answers) {
      await phone.type('Write a message', answer);
      await phone.press('Send');
      phone.clock.setAhead(-DAY_MS);
    }
    const shown = () => phone.texts().flatMap(({ text }) => words.find((one) => text.startsWith(one)) ?? []);
    // The list begins with the newest.
    await expect.poll(shown).toEqual(words.toReversed());

    phone.setOnline(true);
    const received = () => JSON.stringify(world.messages.of(world.guide.uid));
    await expect.poll(received, SOON).toContain(answers[1]);
    expect(Math.abs(phone.app().getCurrentTimestamp() - Date.now())).toBeLessThan(5 * SECOND_MS);
  });

  it('shows the birthday and the months of posts where the standard time has changed since', async () => {
    const { TZ } = process.env;
    onTestFinished(() => {
      if (TZ === undefined) delete process.env.TZ;
      else process.env.TZ = TZ;
    });
    process.env.TZ = 'Europe/Istanbul';
    const { world } = phones;
    const user = world.createAccount({ nickname: `Elif ${platform}`, sex: 2, birthday: '2000-05-20' });
    world.posts.add(user, { content: 'Merhaba' });
    const phone = await phones.start(platform, { user, launch: { language: 'tr', sysLanguage: 'tr' } });
    const { moduleMgr } = phone.app();
    moduleMgr.navigate('InfoEdit', { param: {} });
    await phone.see('20 May 2000');
    moduleMgr.push('CPersonalPage', { param: { userId: user.id } });
    await phone.see('Merhaba');
    await phone.see(new Date().toLocaleString('tr', { month: 'short' }));
  });
});
