import { describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import { loggedIn } from './support/login';
import { DOMESTIC, pressAll, simulatePhones } from './support/simulatedPhones';

const phones = simulatePhones();

describe.each(PLATFORMS)('on %s', (platform) => {
  it('who has refused the microphone and the camera hears a party from a seat, and speaks once both are allowed', async () => {
    const { world } = phones;
    const mia = world.createAccount({ nickname: 'Mia', sex: 1 });
    const memory = loggedIn(world, mia);
    let phone = await phones.start(platform, { memory });
    const { permissions } = phone.system;
    Object.assign(permissions.choices, { camera: 'no', microphone: 'no' });
    await pressAll(phone, 'Discover', 'New post', 'Take a photo');
    await phone.see('Allow access to your camera');
    await pressAll(phone, 'Not now');
    phone.app().moduleMgr.reset('MyHome');

    await pressAll(phone, 'Home', 'Late Night Radio', 'Speak');
    const advice = 'you hear the others, but they can’t hear you';
    await phone.see(advice);
    const seated = () => {
      const party = world.parties.withUser(mia.id);
      return { hasSeat: !!party?.seats.includes(mia.id), isMuted: !!party?.muted.has(mia.id) };
    };
    await expect.poll(seated).toEqual({ hasSeat: true, isMuted: true });
    // The seat may come before the voices.
    await expect.poll(() => [phone.hearsParty(), phone.isHeard()]).toEqual([true, false]);
    expect(permissions.questions).toEqual(['photos', 'camera', 'microphone']);
    expect(phone.texts().filter(({ text }) => text.includes(advice))).toHaveLength(1);

    await pressAll(phone, 'Turn on');
    await expect.poll(() => permissions.visits).toBe(1);
    permissions.change('camera', 'yes');
    const isRunning = permissions.change('microphone', 'yes');
    if (isRunning) phone.foreground.comeBack();
    else {
      phone.stop();
      phone = await phones.start(platform, { memory });
      await pressAll(phone, 'Late Night Radio', 'Unlock the mic');
    }
    await expect.poll(phone.isHeard).toBe(true);
    expect(seated()).toEqual({ hasSeat: true, isMuted: false });
    expect(phone.faults).toEqual([]);
  });

  it('who saves a picture can do so again after the phone has never answered', async () => {
    const phone = await phones.start(platform, { launch: DOMESTIC });
    const { requests } = phone.system;
    const { saveToAlbum } = requests;
    let asked = 0;
    requests.saveToAlbum = () => {
      asked++;
      return new Promise(() => {});
    };
    phone.app().moduleMgr.push('PostDetail', { param: { data: { id: 53 } } });
    await pressAll(phone, 'View Photo', 'Save');
    await expect.poll(() => asked).toBe(1);
    phone.foreground.leave();
    phone.foreground.comeBack();
    await phone.see('Save failed');
    requests.saveToAlbum = saveToAlbum;
    await pressAll(phone, 'Save');
    await phone.see('Saved to gallery');
    expect(phone.faults).toEqual([]);
  });
});
