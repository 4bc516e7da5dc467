import { rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { soundOf } from '../../art/sound';
import { findChromium } from '../../e2e/support/chromium';
import { openVoiceDesk, speak } from '../../e2e/support/voicePhones';
import type { Ratio } from './records';

const SPEAKERS = 8;
const LISTENERS = 12;
const LISTEN_MS = 60_000;
const ROUNDS = 15;
/** Everybody says the same, again and again: a short tone, and as much silence. */
const BEAT_MS = 500;
const VOICE = soundOf([
  [660, 0, BEAT_MS / 2000],
  [0, BEAT_MS / 2000, BEAT_MS / 2000],
]);
const median = (times: readonly number[]): number => [...times].sort((a, b) => a - b)[times.length >> 1] ?? 0;

/** When a tone begins next: in what the page plays, or in what its own microphone takes in. */
const nextTone = (page: Page, where: 'ear' | 'mouth'): Promise<number> =>
  page.evaluate(async (place) => {
    if (place === 'mouth' && !globalThis.mouth) {
      const context = new AudioContext();
      globalThis.mouth = new AnalyserNode(context);
      new MediaStreamAudioSourceNode(context, { mediaStream: globalThis.said }).connect(globalThis.mouth);
    }
    const samples = new Float32Array(256);
    const node = place === 'ear' ? globalThis.ear : globalThis.mouth;
    let quietFor = 0;
    for (;;) {
      await new Promise((soon) => setTimeout(soon, 1));
      node?.getFloatTimeDomainData(samples);
      const isLoud = samples.some((sample) => Math.abs(sample) > 0.05);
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

/** How often a voice that should be heard was not, from now on. */
const gaps = (page: Page, own: number, speakers: readonly number[]): Promise<number> =>
  page.evaluate(
    ([others, ms]) =>
      new Promise<number>((resolve) => {
        let missing = 0;
        const stop = voices.on((news) => {
          if (news.type !== 'volumes') return;
          const heard = news.volumes.filter(({ volume }) => volume).map(({ userId }) => userId);
          missing += others.filter((id) => !heard.includes(id)).length;
        });
        setTimeout(() => {
          stop();
          resolve(missing);
        }, ms);
      }),
    [speakers.filter((id) => id !== own).map(String), LISTEN_MS] as const,
  );

/** Delay and endurance of voices between browsers on this machine; all times in seconds. */
export async function voicesBench(): Promise<Ratio[]> {
  const file = join(tmpdir(), `voice-${process.pid}.wav`);
  writeFileSync(file, VOICE);
  const args = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'];
  const desk = await openVoiceDesk();
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: [...args, `--use-file-for-fake-audio-capture=${file}`, '--autoplay-policy=no-user-gesture-required'],
  });
  const phones = await browser.newContext();
  await phones.addInitScript(keepStream);
  const { room } = desk;
  const people = [room.ownerId, ...[...desk.community.world.accounts.keys()].filter((id) => id !== room.ownerId)];
  const speakers = people.slice(0, SPEAKERS);

  const [host, guest] = [await desk.enter(phones, room.ownerId), await desk.enter(phones, people[1] ?? 0)];
  desk.seat([room.ownerId]);
  const pressed = Date.now();
  const tone = nextTone(guest, 'ear');
  await speak(host);
  const untilHeard = (await tone) - pressed;
  const delays: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const [said, heard] = await Promise.all([nextTone(host, 'mouth'), nextTone(guest, 'ear')]);
    delays.push((heard - said + BEAT_MS) % BEAT_MS);
  }

  const pages = [host, guest];
  for (const id of people.slice(2, SPEAKERS + LISTENERS)) pages.push(await desk.enter(phones, id));
  desk.seat(speakers);
  await Promise.all(pages.slice(1, SPEAKERS).map(speak));
  await host.waitForTimeout(5000);
  const missing = await Promise.all(pages.map((page, index) => gaps(page, people[index] ?? 0, speakers)));

  await browser.close();
  await desk.close();
  rmSync(file);
  return [
    ['seconds from a mouth to an ear', median(delays) / 1000, 0.2],
    ['seconds from taking a seat to being heard', untilHeard / 1000, 1],
    [
      `half seconds without a voice that speaks, for ${SPEAKERS} speakers and ${LISTENERS} listeners within a minute`,
      missing.reduce((sum, count) => sum + count, 0),
      0,
    ],
  ];
}
