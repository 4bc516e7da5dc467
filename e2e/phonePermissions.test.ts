import { afterAll, afterEach, beforeAll, describe, expect, it } from 'vitest';
import { PLATFORMS, refreshBundle } from '../scripts/phoneBundle';
import type { Memory } from './phone/Memory';
import { type DeskPhone, startPhone } from './phone/startPhone';
import { loggedIn } from './support/login';
import { openStage } from './support/phone';

/** Bundling takes minutes while others use the machine. */
const BUNDLING_MS = 900_000;
/** A second press within this time is ignored. */
const PRESS_MS = 500;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

let stage: Awaited<ReturnType<typeof openStage>>;
let phone: DeskPhone;
beforeAll(async () => {
  stage = await openStage();
});
afterEach(() => phone.stop());
afterAll(() => stage.close());

describe.each(PLATFORMS)('on %s', (platform) => {
  beforeAll(() => refreshBundle(platform), BUNDLING_MS);

  async function start(memory: Memory): Promise<void> {
    phone = startPhone({ platform, url: stage.url, memory });
    await phone.see('Recommended Friends');
  }
  const press = async (...names: string[]): Promise<void> => {
    for (const name of names) {
      await pause(PRESS_MS);
      await phone.press(name);
    }
  };

  it('who has refused the microphone and the camera hears a party from a seat, and speaks once both are allowed', async () => {
    const { world } = stage.community;
    const mia = world.createAccount({ nickname: 'Mia', sex: 1 });
    const memory = loggedIn(world, mia);
    await start(memory);
    const { permissions } = phone.system;
    Object.assign(permissions.choices, { camera: 'no', microphone: 'no' });
    await press('Discover', 'New post', 'Take a photo');
    await phone.see('Allow access to your camera');
    await press('Not now');
    phone.app().moduleMgr.reset('MyHome');

    await press('Home', 'Late Night Radio', 'Speak');
    await phone.see('you hear the others, but they can’t hear you');
    const seated = () => {
      const party = world.parties.withUser(mia.id);
      return { hasSeat: !!party?.seats.includes(mia.id), isMuted: !!party?.muted.has(mia.id) };
    };
    await expect.poll(seated).toEqual({ hasSeat: true, isMuted: true });
    expect([phone.hearsParty(), phone.isHeard()]).toEqual([true, false]);
    expect(permissions.questions).toEqual(['photos', 'camera', 'microphone']);

    await press('Turn on');
    await expect.poll(() => permissions.visits).toBe(1);
    permissions.change('camera', 'yes');
    const isRunning = permissions.change('microphone', 'yes');
    if (isRunning) phone.foreground.comeBack();
    else {
      phone.stop();
      await start(memory);
      await press('Late Night Radio', 'Unlock the mic');
    }
    await expect.poll(phone.isHeard).toBe(true);
    expect(seated()).toEqual({ hasSeat: true, isMuted: false });
    expect(phone.faults).toEqual([]);
  });
});
