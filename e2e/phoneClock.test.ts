import { afterAll, afterEach, beforeAll, describe, expect, it } from 'vitest';
import { PLATFORMS, refreshBundle } from '../scripts/phoneBundle';
import { DAY_MS, HOUR_MS, SECOND_MS } from '../src/data/durations';
import { type DeskPhone, startPhone } from './phone/startPhone';
import { loggedIn } from './support/login';
import { openStage } from './support/phone';

/** Bundling takes minutes while others use the machine. */
const BUNDLING_MS = 900_000;
const SOON = { timeout: 30 * SECOND_MS };

let stage: Awaited<ReturnType<typeof openStage>>;
let phone: DeskPhone;
beforeAll(async () => {
  stage = await openStage();
});
afterEach(() => phone.stop());
afterAll(() => stage.close());

describe.each(PLATFORMS)('on %s', (platform) => {
  beforeAll(() => refreshBundle(platform), BUNDLING_MS);

  it('answers stand below their question although the clock is behind, and keep their order when it is set', async () => {
    const { world } = stage.community;
    const [question, ...answers] = ['Are you there?', `Yes, ${platform}`, `Of course, ${platform}`] as const;
    const words = [question, ...answers];
    phone = startPhone({ platform, url: stage.url, memory: loggedIn(world) });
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
});
