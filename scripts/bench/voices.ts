import { rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium, type Page } from 'playwright-core';
import { soundOf } from '../../art/sound';
import { findChromium } from '../../e2e/support/chromium';
import { openVoiceDesk, speak, type VoiceDesk } from '../../e2e/support/voicePhones';
import { median } from './built/pages';
import type { Ratio } from './records';

const GUIDE = 10001;
const SPEAKERS = 8;
const LISTENERS = 12;
const LISTEN_MS = 60_000;
const ROUNDS = 15;
const BEAT_MS = 500;
/** As long as somebody in a full party has the word. */
const TURN_MS = 1000;
const SETTLE_MS = 5000;
const TONE_S = 0.25;
/** Again and again: some tones, which fade fast, and silence for the rest of the time. */
const tonesEvery = (ms: number, count: number): Uint8Array =>
  soundOf([
    ...Array.from({ length: count }, (_, index) => [660, index * TONE_S, TONE_S] as const),
    [0, count * TONE_S, ms / 1000 - count * TONE_S],
  ]);

/** When a tone begins next: in what the page plays, or in what its own microphone takes in. */
const nextTone = (page: Page, where: 'ear' | 'mouth'): Promise<number> =>
  page.evaluate(async (place) => {
    if (place === 'mouth' && !globalThis.mouth) {
      const context = new AudioContext();
      globalThis.mouth = new AnalyserNode(context);
      new MediaStreamAudioSourceNode(context, { mediaStream: globalThis.said }).connect(globalThis.mouth);
    }
    const samples = new Float32Array(32_768);
    let quietFor = 0;
    for (;;) {
      await new Promise((soon) => setTimeout(soon, 1));
      const node = place === 'ear' ? globalThis.ear : globalThis.mouth;
      node?.getFloatTimeDomainData(samples);
      // The latest come last.
      const isLoud = samples
        .subarray(0, node?.fftSize)
        .slice(-256)
        .some((sample) => Math.abs(sample) > 0.05);
      if (isLoud && quietFor > 10) return performance.timeOrigin + performance.now();
      quietFor = isLoud ? 0 : quietFor + 1;
    }
  }, where);
declare global {
  var mouth: AnalyserNode | undefined;
  /** What the microphone takes in; another look at it would begin at another moment. */
  var said: MediaStream;
}
const keepStream = (): void => {
  const { mediaDevices } = navigator;
  const ask = mediaDevices.getUserMedia.bind(mediaDevices);
  mediaDevices.getUserMedia = async (wish) => {
    globalThis.said = await ask(wish);
    return globalThis.said;
  };
};

/** How many voices this page missed for longer than it takes until everybody has had their turn. */
const lost = (page: Page, own: number, speakers: readonly number[]): Promise<number> =>
  page.evaluate(
    ([others, ms, longestMs]) =>
      new Promise<number>((resolve) => {
        const heardAt = new Map(others.map((id) => [id, Date.now()]));
        const missed = new Set<string>();
        const stop = voices.on((news) => {
          if (news.type !== 'volumes') return;
          for (const { userId, volume } of news.volumes) if (volume) heardAt.set(userId, Date.now());
          for (const id of others) if (Date.now() - (heardAt.get(id) ?? 0) > longestMs) missed.add(id);
        });
        setTimeout(() => {
          stop();
          resolve(missed.size);
        }, ms);
      }),
    [speakers.filter((id) => id !== own).map(String), LISTEN_MS, (SPEAKERS + 2) * TURN_MS] as const,
  );

/** Pages whose microphones take in this sound. */
async function withPhones<Result>(
  voice: Uint8Array,
  use: (phones: BrowserContext) => Promise<Result>,
): Promise<Result> {
  const file = join(tmpdir(), `voice-${process.pid}.wav`);
  writeFileSync(file, voice);
  const args = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'];
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: [...args, `--use-file-for-fake-audio-capture=${file}`, '--autoplay-policy=no-user-gesture-required'],
  });
  const phones = await browser.newContext();
  await phones.addInitScript(keepStream);
  try {
    return await use(phones);
  } finally {
    await browser.close();
    rmSync(file);
  }
}

const delays = (desk: VoiceDesk) => async (phones: BrowserContext) => {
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

/** All microphones are open all the time, and their owners speak in turn. */
const crowd = (desk: VoiceDesk) => async (phones: BrowserContext) => {
  const { ownerId } = desk.room;
  const people = [ownerId, ...[...desk.community.world.accounts.keys()].filter((id) => id !== ownerId)];
  const speakers = people.slice(0, SPEAKERS);
  const pages: Page[] = [];
  for (const id of people.slice(0, SPEAKERS + LISTENERS)) pages.push(await desk.enter(phones, id));
  desk.seat(speakers);
  for (const page of pages.slice(0, SPEAKERS)) {
    await speak(page);
    await page.waitForTimeout(TURN_MS);
  }
  await pages[0]?.waitForTimeout(SETTLE_MS);
  const missed = await Promise.all(pages.map((page, index) => lost(page, people[index] ?? 0, speakers)));
  return missed.reduce((sum, count) => sum + count, 0);
};

/** Delay and endurance of voices between browsers on this machine; all times in seconds. */
export async function voicesBench(): Promise<Ratio[]> {
  const desk = await openVoiceDesk();
  desk.seat([]);
  const [delay, untilHeard] = await withPhones(tonesEvery(BEAT_MS, 1), delays(desk));
  const missed = await withPhones(tonesEvery(SPEAKERS * TURN_MS, TURN_MS / 1000 / TONE_S), crowd(desk));
  await desk.close();
  return [
    ['seconds from a mouth to an ear', delay, 0.2],
    ['seconds from taking a seat to being heard', untilHeard, 1],
    [`voices that broke off within a minute, of ${SPEAKERS} speakers for each other and ${LISTENERS} more`, missed, 0],
  ];
}
