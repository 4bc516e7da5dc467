/*
 * Runs pages that contain only the voice service and places them in the first party of a simulated
 * community. A desk is opened once; each page then enters it as one account, first on the
 * community's side and then, with a signed login, from inside the browser. That second step leaves
 * a `voices` object on the page, and speaking relies on it, so a page has to enter before it can
 * speak.
 */
import type { BrowserContext, Page } from 'playwright-core';
import type { VoiceServers } from '../../server/sockets/voices';
import type { VoiceSettings } from '../../src/host/contract';
import { openDesk } from './desk';
import { recordSounds } from './ear';
import { PATIENCE_MS } from './phone';

/**
 * The neutral state: the microphone is off, nobody is muted and both volumes are at 100. Callers
 * spread it and override single fields, so every call passes complete settings.
 */
export const LISTENING: VoiceSettings = {
  isSpeaker: false,
  isMuted: false,
  isDeaf: false,
  mutedUsers: [],
  captureVolume: 100,
  playoutVolume: 100,
  volumeIntervalMs: 500,
};

export type VoiceDesk = Awaited<ReturnType<typeof openVoiceDesk>>;
/** The first party of a community, for pages with only the voice service. */
export async function openVoiceDesk(servers?: VoiceServers) {
  const desk = await openDesk('e2e/support/voicePage.ts', { voices: servers, log: console.log });
  const { parties, accounts, stages, logins } = desk.community.world;
  const [room] = parties.rooms.values();
  if (!room) throw new Error('there is no party');
  return {
    ...desk,
    room,
    async enter(phones: BrowserContext, accountId: number): Promise<Page> {
      const page = await phones.newPage();
      page.setDefaultTimeout(PATIENCE_MS);
      // Has to be registered before the page loads, as init scripts run only on later navigations.
      await page.addInitScript(recordSounds);
      await page.goto(desk.url, { timeout: 0 });
      await page.waitForFunction(() => 'openVoices' in globalThis);
      const account = accounts.get(accountId);
      if (!account) throw new Error(`there is no user ${accountId}`);
      parties.enter(room.id, account);
      parties.announceState(room);
      await page.evaluate(
        ([settings, entry]) => {
          globalThis.voices = openVoices();
          voices.set(settings);
          voices.enter(entry);
        },
        [
          LISTENING,
          { userId: String(accountId), userSig: stages.sign(logins.start(account, 'community')), roomId: room.code },
        ] as const,
      );
      return page;
    },
    /** From now on only these users have a seat. */
    seat(people: readonly number[]): void {
      // Positive numbers are users. With seats [7, 8, -1] and people [7], user 8 joins the
      // audience and the seats become [7, 0, 0], so a closed seat is opened too.
      for (const id of room.seats) if (id > 0 && !people.includes(id)) room.audiences.add(id);
      // The number of seats stays the same; people beyond it get none.
      room.seats = room.seats.map((_user, seat) => people[seat] ?? 0);
      parties.announceState(room);
    },
  };
}

export const speak = (page: Page): Promise<void> =>
  page.evaluate(
    (settings) => {
      voices.set(settings);
      return voices.openMicrophone('music');
    },
    { ...LISTENING, isSpeaker: true },
  );
