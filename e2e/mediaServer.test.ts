import { type Browser, chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { hasMediaServer, startMediaServer } from '../server/media/local';
import type { FromServer, Member } from '../src/host/browser/voice/protocol';
import { findChromium } from './support/chromium';
import { hears } from './support/ear';
import { openVoiceDesk, speak, type VoiceDesk } from './support/voicePhones';

const GUIDE = 10001;

/** Simulates a modified app, which believes that everybody may be heard and never leaves. */
const cheat = (): void => {
  const { parse } = JSON;
  const everybody = new Map<string, Member>();
  JSON.parse = (text: string) => {
    const message: FromServer = parse(text);
    if (message?.type === 'ended') return { type: 'pong' };
    if (message?.type !== 'members') return message;
    for (const member of message.members) {
      everybody.set(member.id, { ...member, isSeated: true, heard: { voice: true, music: true } });
    }
    return { ...message, members: [...everybody.values()] };
  };
};

describe.runIf(hasMediaServer())('a media server', () => {
  let server: Awaited<ReturnType<typeof startMediaServer>>;
  let desk: VoiceDesk;
  let browser: Browser;
  let host: Page;
  let guest: Page;
  /** The transports that the host's phone was told to use. */
  let ways: (string | undefined)[];
  beforeAll(async () => {
    server = await startMediaServer();
    desk = await openVoiceDesk({ mediaServer: server.address });
    const args = [
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      '--autoplay-policy=no-user-gesture-required',
    ];
    browser = await chromium.launch({ executablePath: findChromium(), args });
    const phones = await browser.newContext();
    await phones.addInitScript(cheat);
    ways = [];
    phones.once('page', (page) =>
      page.on('websocket', (line) =>
        line.on('framereceived', ({ payload }) => {
          const message = JSON.parse(String(payload)) as FromServer;
          if (message.type === 'entered') ways.push(message.mediaSession && 'media server');
        }),
      ),
    );
    host = await desk.enter(phones, desk.room.ownerId);
    guest = await desk.enter(phones, GUIDE);
    for (const page of [host, guest]) await speak(page);
  });
  afterAll(async () => {
    await browser.close();
    await desk.close();
    server.close();
  });
  /** Whether the host hears the guest, and the guest the host. */
  const hearing = () => expect.poll(() => Promise.all([hears(host), hears(guest)]));

  it('reconnects after a failure, and everybody hears everybody without a press', async () => {
    desk.seat([desk.room.ownerId, GUIDE]);
    await hearing().toEqual([true, true]);
    const followTo = async (way: string | undefined) => {
      await expect.poll(() => ways.at(-1)).toBe(way);
      // Until the last sound before the failure no longer counts as heard.
      await host.waitForTimeout(500);
      await hearing().toEqual([true, true]);
    };
    server.end();
    await followTo(undefined);
    server.start();
    await followTo('media server');
  });

  it('forwards no muted user, and nothing to users who have left, even to modified apps', async () => {
    const { room, community } = desk;
    const { parties, accounts } = community.world;
    const owner = accounts.get(room.ownerId)!;
    const steps: [act: () => void, isGuestHeard: boolean, isHostHeard: boolean][] = [
      [() => desk.seat([room.ownerId, GUIDE]), true, true],
      [() => room.mutedByOwner.add(GUIDE), false, true],
      [() => room.mutedByOwner.delete(GUIDE), true, true],
      [() => parties.standUp(room, GUIDE), false, true],
      [() => parties.sit(room, GUIDE, 4), true, true],
      [() => parties.remove(room, owner, GUIDE), false, false],
    ];
    for (const [act, ...heard] of steps) {
      act();
      parties.announceState(room);
      await hearing().toEqual(heard);
    }
  });
});
