/*
 * Tests the voice service by itself, without the app, once for each transport available. In every
 * round a host speaks and a guest listens in the same party, and what counts is whether sound
 * really reaches a page. Both pages live through all journeys of a round, and the host returns to
 * speaking before each one. The journey about the first touch has to come first, since a touched
 * page can't become untouched again.
 */
import { type Browser, chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { soundOf } from '../art/sound';
import type { VoiceSettings, VoiceSpace } from '../src/host/contract';
import { findChromium } from './support/chromium';
import { hears } from './support/ear';
import { LISTENING, openVoiceDesk, speak, type VoiceDesk } from './support/voicePhones';
import { VOICE_WAYS } from './support/voiceWays';

const GUIDE = 10001;
/**
 * The listener stands at the origin and hears voices up to a distance of 10; `ranges` can set
 * another distance for single users.
 */
const RIGHT_HERE: VoiceSpace = {
  range: 10,
  ranges: {},
  others: {},
  position: [0, 0, 0],
  forward: [1, 0, 0],
  right: [0, 1, 0],
  up: [0, 0, 1],
};

describe.each(VOICE_WAYS)('%s', (_way, openServer) => {
  let desk: VoiceDesk;
  let browser: Browser;
  let host: Page;
  let guest: Page;
  let server: Awaited<ReturnType<typeof openServer>>;
  beforeAll(async () => {
    // The media server starts first because the desk needs its address. Between phones there is
    // none, and the address stays undefined.
    server = await openServer();
    // The browser supplies an artificial microphone that makes sounds and grants access to it
    // without asking.
    const args = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'];
    desk = await openVoiceDesk({ mediaServer: server?.address });
    browser = await chromium.launch({ executablePath: findChromium(), args });
    const phones = await browser.newContext();
    host = await desk.enter(phones, desk.room.ownerId);
    guest = await desk.enter(phones, GUIDE);
  });
  // Journeys change the host's settings, for example by playing music with the microphone off.
  // This restores them.
  beforeEach(() => speak(host));
  afterAll(async () => {
    await browser.close();
    await desk.close();
    server?.close();
  });
  const hearing = () => expect.poll(() => hears(guest));

  it('is silent until the first touch if the browser requires one', async () => {
    await host.mouse.click(5, 5);
    // The host has been touched, the guest has not, and silence is expected only because of the
    // latter.
    expect(await hears(guest)).toBe(false);
    await guest.mouse.click(5, 5);
    await hearing().toBe(true);
  });

  it('lets users choose whom they hear, within the range of each voice', async () => {
    const owner = String(desk.room.ownerId);
    // Places are listed by user ID, as text.
    const at = (place: number[]): VoiceSpace => ({ ...RIGHT_HERE, others: { [owner]: place } });
    // The expected results alternate, so a step can't pass on what was heard in the step before.
    // The owner at distance 2 is within the range of 10, at 20 beyond it, and at 20 with a range
    // of 50 of their own within it again.
    const ways: [change: Partial<VoiceSettings>, isHeard: boolean][] = [
      [{ isDeaf: true }, false],
      [{ mutedUsers: ['somebody else'] }, true],
      [{ mutedUsers: [owner] }, false],
      [{ space: at([0, 2, 0]) }, true],
      [{ space: at([0, 20, 0]) }, false],
      [{ space: { ...at([0, 20, 0]), ranges: { [owner]: 50 } } }, true],
      [{ playoutVolume: 0 }, false],
      [{}, true],
    ];
    for (const [change, isHeard] of ways) {
      // Starts from the neutral settings each time, so no change carries over to the next step.
      await guest.evaluate((settings) => voices.set(settings), { ...LISTENING, ...change });
      await expect.poll(() => hears(guest), { message: JSON.stringify(change) }).toBe(isHeard);
    }
  });

  it('plays music to everybody, from any position', async () => {
    // A short tone and then a long silence, so hearing it begin and fade away shows where the
    // music is.
    const tune = soundOf([
      [660, 0, 0.4],
      [0, 0.4, 5],
    ]);
    const source = `data:audio/wav;base64,${Buffer.from(tune).toString('base64')}`;
    // The neutral settings switch the microphone off, so whatever the guest hears is the music.
    const play = (music: Partial<VoiceSettings['music']>) =>
      host.evaluate((settings) => voices.set(settings), {
        ...LISTENING,
        volumeIntervalMs: 0,
        music: { source, isLooped: false, volume: 100, run: 1, isPaused: false, ...music },
      });
    const seek = (second: number) => host.evaluate((to) => voices.seek(to), second);
    // The last volumes from before may still arrive.
    await host.evaluate(() => voices.on(({ type }) => type !== 'volumes' && document.body.append(type)));
    // The page's text collects the types of all events in order. Comparing the whole text also
    // shows that none was reported twice.
    const told = () => expect.poll(() => host.locator('body').innerText());

    await play({});
    await hearing().toBe(true);
    await hearing().toBe(false);
    await seek(0);
    await hearing().toBe(true);
    await seek(5.3);
    await told().toBe('musicEnded');
    // Changing the volume doesn't start ended music again. The end was reported before its last sound has arrived.
    await expect.poll(() => hears(host)).toBe(false);
    await play({ volume: 50 });
    // Music that starts again by mistake would be heard within this time.
    await host.waitForTimeout(500);
    expect(await hears(host)).toBe(false);
    await play({ source: '/nowhere.wav', run: 2 });
    await told().toBe('musicEndedmusicFailed');
  });

  it('reconnects by itself after the network was interrupted', async () => {
    const remote = await guest.context().newCDPSession(guest);
    const setOffline = (offline: boolean) =>
      remote.send('Network.emulateNetworkConditions', {
        offline,
        latency: 0,
        downloadThroughput: -1,
        uploadThroughput: -1,
      });
    await remote.send('Network.enable');
    await hearing().toBe(true);
    await setOffline(true);
    // The connections that are already open are cut on the server's side. The host can connect
    // again at once, the guest can't while offline.
    desk.community.voices.closeAll();
    // The others remove a user who stays away.
    await hearing().toBe(false);
    await setOffline(false);
    await hearing().toBe(true);
  });

  it('lets a user without a microphone listen, and says what is missing', async () => {
    const failures = await guest.evaluate(async () => {
      const told: unknown[] = [];
      for (const name of ['NotFoundError', 'NotAllowedError']) {
        // The browser reports a missing microphone and a refused one by these names; the service
        // has to translate them into its own codes.
        navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', name));
        await voices.openMicrophone('music').catch((failure: unknown) => told.push(failure));
      }
      return told;
    });
    expect(failures).toEqual([{ code: 'missing' }, { code: 'refused' }]);
    // The failure must not have ended the connection through which the guest listens.
    await hearing().toBe(true);
  });
});
