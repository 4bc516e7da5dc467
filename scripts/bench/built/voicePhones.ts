import { rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium, type Page } from 'playwright-core';
import { soundOf } from '../../../art/sound';
import { findChromium } from '../../../e2e/support/chromium';
import { speak, type VoiceDesk } from '../../../e2e/support/voicePhones';

declare global {
  /** The microphone's stream; opening it again would start at another position. */
  var said: MediaStream;
  var mouth: AnalyserNode | undefined;
  var connections: RTCPeerConnection[];
  /** When each user was last heard. */
  var heardAt: Map<string, number>;
}

const TONE_S = 0.25;
const LOOK_MS = 50;
/** A repeating sound of short, quickly fading tones followed by silence. */
export const tones = (talkMs: number, everyMs: number): Uint8Array => {
  const count = Math.round(talkMs / 1000 / TONE_S);
  return soundOf([
    ...Array.from({ length: count }, (_, index) => [660, index * TONE_S, TONE_S] as const),
    [0, count * TONE_S, everyMs / 1000 - count * TONE_S],
  ]);
};

/** When the next tone starts, in the page's output or in its microphone. */
export const nextTone = (page: Page, where: 'ear' | 'mouth'): Promise<number> =>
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
      // The latest samples are at the end.
      const isLoud = samples
        .subarray(0, node?.fftSize)
        .slice(-256)
        .some((sample) => Math.abs(sample) > 0.05);
      if (isLoud && quietFor > 10) return performance.timeOrigin + performance.now();
      quietFor = isLoud ? 0 : quietFor + 1;
    }
  }, where);

/** Makes the microphone's input and the sent data accessible to the test. */
const styleIn = (): void => {
  const { mediaDevices } = navigator;
  const ask = mediaDevices.getUserMedia.bind(mediaDevices);
  mediaDevices.getUserMedia = async (wish) => {
    globalThis.said = await ask(wish);
    return globalThis.said;
  };
  globalThis.connections = [];
  globalThis.RTCPeerConnection = class extends RTCPeerConnection {
    constructor(settings?: RTCConfiguration) {
      super(settings);
      connections.push(this);
    }
  };
};

/** Runs pages whose microphones play this sound. */
export async function withPhones<Result>(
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
  await phones.addInitScript(styleIn);
  try {
    return await use(phones);
  } finally {
    await browser.close();
    rmSync(file);
  }
}

const countSent = (page: Page): Promise<number> =>
  page.evaluate(async () => {
    const reports = await Promise.all(connections.map((connection) => connection.getStats()));
    const stats = reports.flatMap((report) => [...report.values()]);
    return stats.reduce((sum, { type, bytesSent }) => sum + (type === 'transport' ? bytesSent : 0), 0);
  });
/** The number of bytes that this page sends in that time. */
export async function upload(page: Page, ms: number): Promise<number> {
  const before = await countSent(page);
  await page.waitForTimeout(ms);
  return (await countSent(page)) - before;
}

const noteVoices = (page: Page): Promise<void> =>
  page.evaluate(() => {
    globalThis.heardAt = new Map();
    voices.on((news) => {
      if (news.type !== 'volumes') return;
      for (const { userId, volume } of news.volumes) if (volume) heardAt.set(userId, Date.now());
    });
  });

/** A party in which these users speak and all others listen. */
export class Crowd {
  private readonly people: { page: Page; others: string[] }[] = [];
  private readonly ids: readonly number[];

  constructor(
    private readonly desk: VoiceDesk,
    private readonly phones: BrowserContext,
    private readonly speakers: number,
  ) {
    const { room, community } = desk;
    this.ids = [...new Set([room.ownerId, ...community.world.accounts.keys()])];
  }
  /** The first users are the speakers, who start one after the other. */
  async grow(size: number, pauseMs = 0): Promise<void> {
    const speakers = this.ids.slice(0, this.speakers);
    for (const id of this.ids.slice(this.people.length, size)) {
      const page = await this.desk.enter(this.phones, id);
      await noteVoices(page);
      this.people.push({ page, others: speakers.filter((other) => other !== id).map(String) });
      if (this.people.length !== speakers.length) continue;
      this.desk.seat(speakers);
      for (const speaker of this.people) {
        await speak(speaker.page);
        await page.waitForTimeout(pauseMs);
      }
    }
  }
  get owner(): Page {
    return this.people[0]!.page;
  }

  /** Waits until everybody has heard every speaker again. */
  async hearAll(): Promise<void> {
    const hear = async ([others, lookMs]: readonly [string[], number]) => {
      heardAt.clear();
      while (others.some((id) => !heardAt.has(id))) await new Promise((done) => setTimeout(done, lookMs));
    };
    await Promise.all(this.people.map(({ page, others }) => page.evaluate(hear, [others, LOOK_MS] as const)));
  }
  /** How many voices, over all phones, were interrupted for longer than the speakers are ever silent. */
  async countLost(ms: number, silentMs: number): Promise<number> {
    const listen = async ([others, duration, longestMs, lookMs]: readonly [string[], number, number, number]) => {
      const missed = new Set<string>();
      for (const end = Date.now() + duration; Date.now() < end; ) {
        for (const id of others) if (Date.now() - (heardAt.get(id) ?? 0) > longestMs) missed.add(id);
        await new Promise((done) => setTimeout(done, lookMs));
      }
      return missed.size;
    };
    const counts = this.people.map(({ page, others }) =>
      page.evaluate(listen, [others, ms, silentMs, LOOK_MS] as const),
    );
    return (await Promise.all(counts)).reduce((sum, count) => sum + count, 0);
  }
}
