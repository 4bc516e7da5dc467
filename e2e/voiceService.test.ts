import { type Browser, chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { VoiceSettings, VoiceSpace } from '../src/host/contract';
import { findChromium } from './support/chromium';
import { hears } from './support/ear';
import { LISTENING, openVoiceDesk, speak, type VoiceDesk } from './support/voicePhones';

const GUIDE = 10001;
const RIGHT_HERE: VoiceSpace = {
  ...{ range: 10, ranges: {}, others: {}, position: [0, 0, 0] },
  ...{ forward: [1, 0, 0], right: [0, 1, 0], up: [0, 0, 1] },
};

let desk: VoiceDesk;
let browser: Browser;
let host: Page;
let guest: Page;
beforeAll(async () => {
  const args = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'];
  desk = await openVoiceDesk();
  browser = await chromium.launch({ executablePath: findChromium(), args });
  const phones = await browser.newContext();
  host = await desk.enter(phones, desk.room.ownerId);
  guest = await desk.enter(phones, GUIDE);
  await speak(host);
});
afterAll(async () => {
  await browser.close();
  await desk.close();
});
const hearing = () => expect.poll(() => hears(guest));

it('is silent until the page is touched, where the browser wants that', async () => {
  await host.mouse.click(5, 5);
  expect(await hears(guest)).toBe(false);
  await guest.mouse.click(5, 5);
  await hearing().toBe(true);
});

it('lets its user hear whom they want, as far as voices carry', async () => {
  const owner = String(desk.room.ownerId);
  const at = (place: number[]): VoiceSpace => ({ ...RIGHT_HERE, others: { [owner]: place } });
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
    await guest.evaluate((settings) => voices.set(settings), { ...LISTENING, ...change });
    await expect.poll(() => hears(guest), { message: JSON.stringify(change) }).toBe(isHeard);
  }
});

it('comes back by itself after the network was away', async () => {
  const remote = await guest.context().newCDPSession(guest);
  const lose = (packetLoss: number) =>
    remote.send('Network.emulateNetworkConditions', {
      ...{ offline: packetLoss > 0, latency: 0, downloadThroughput: -1, uploadThroughput: -1, packetLoss },
    });
  await remote.send('Network.enable');
  await lose(100);
  desk.community.voices.closeAll();
  await hearing().toBe(false);
  await guest.waitForTimeout(3000);
  await lose(0);
  await hearing().toBe(true);
});

it('lets somebody without a microphone listen, and says what is missing', async () => {
  const failures = await guest.evaluate(async () => {
    const told: unknown[] = [];
    for (const name of ['NotFoundError', 'NotAllowedError']) {
      navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', name));
      await voices.openMicrophone('music').catch((failure: unknown) => told.push(failure));
    }
    return told;
  });
  expect(failures).toEqual([{ code: 'missing' }, { code: 'refused' }]);
  await hearing().toBe(true);
});
