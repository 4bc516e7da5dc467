import type { BrowserContext } from 'playwright-core';
import { openVoiceDesk, speak, type VoiceDesk } from '../../e2e/support/voicePhones';
import { hasMediaServer, startMediaServer } from '../../server/media/local';
import { median } from './built/pages';
import { Crowd, nextTone, tones, upload, withPhones } from './built/voicePhones';
import type { Ratio } from './records';

const GUIDE = 10001;
const SPEAKERS = 8;
const MINUTE_MS = 60_000;
const ROUNDS = 15;
const BEAT_MS = 500;
const TALK_MS = 250;
/** The length of a turn in a full party. */
const TURN_MS = 1000;
/** Phones report twice a second whom they hear. */
const PAUSE_MS = 2000;
const UPLOAD_MS = 5000;

const measureDelays = (desk: VoiceDesk) => async (phones: BrowserContext) => {
  const { ownerId } = desk.room;
  const [host, guest] = [await desk.enter(phones, ownerId), await desk.enter(phones, GUIDE)];
  const tone = nextTone(guest, 'ear');
  const pressed = Date.now();
  desk.seat([ownerId]);
  await speak(host);
  const untilHeard = (await tone) - pressed;
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const [said, heard] = await Promise.all([nextTone(host, 'mouth'), nextTone(guest, 'ear')]);
    times.push((heard - said + BEAT_MS) % BEAT_MS);
  }
  return [median(times) / 1000, untilHeard / 1000] as const;
};
async function delays(desk: VoiceDesk, way: string): Promise<Ratio[]> {
  desk.seat([]);
  const [delay, untilHeard] = await withPhones(tones(TALK_MS, BEAT_MS), measureDelays(desk));
  return [
    [`seconds from a mouth to an ear, ${way}`, delay, 0.2],
    [`seconds from taking a seat to being heard, ${way}`, untilHeard, 1],
  ];
}

/** Voice chat between browsers on this machine; all times are in seconds. */
export async function voicesBench(): Promise<Ratio[]> {
  const desk = await openVoiceDesk();
  const times = await delays(desk, 'from phone to phone');
  const lost = await withPhones(tones(TURN_MS, SPEAKERS * TURN_MS), async (phones) => {
    const crowd = new Crowd(desk, phones, SPEAKERS);
    await crowd.grow(SPEAKERS + 12, TURN_MS);
    await crowd.hearAll();
    return crowd.countLost(MINUTE_MS, SPEAKERS * TURN_MS + PAUSE_MS);
  });
  await desk.close();
  return [...times, [`voices that broke off within a minute: ${SPEAKERS} in turn, 12 listeners`, lost, 0]];
}

export async function mediaServerBench(): Promise<Ratio[]> {
  if (!hasMediaServer()) return [];
  const server = await startMediaServer();
  const desk = await openVoiceDesk({ mediaServer: server.address });
  const times = await delays(desk, 'over a media server');
  const [growth, lost, away] = await withPhones(tones(TALK_MS, BEAT_MS), async (phones) => {
    const crowd = new Crowd(desk, phones, SPEAKERS);
    await crowd.grow(SPEAKERS + 2);
    await crowd.hearAll();
    const before = await upload(crowd.owner, UPLOAD_MS);
    await crowd.grow(SPEAKERS + 30);
    await crowd.hearAll();
    const after = await upload(crowd.owner, UPLOAD_MS);
    const missed = await crowd.countLost(MINUTE_MS, PAUSE_MS);
    server.end();
    await crowd.owner.waitForTimeout(PAUSE_MS);
    const start = Date.now();
    server.start();
    await crowd.hearAll();
    return [after / before, missed, (Date.now() - start) / 1000] as const;
  });
  await desk.close();
  server.close();
  return [
    ...times,
    ['what a speaker sends to 30 listeners, over what they send to 2', growth, 1.1],
    [`voices that broke off within a minute: ${SPEAKERS} at once, 30 listeners`, lost, 0],
    ['seconds from the start of a media server that had failed until all hear all', away, 5],
  ];
}
