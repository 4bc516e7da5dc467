import { SEX } from '../../src/data/config/sex';
import type { Recording } from '../../src/host/browser/voice/protocol';
import { guitar } from '../recordings/guitar';
import { RATE } from '../recordings/sound';
import { humming, murmur, type Speaker } from '../recordings/voice';
import type { Account, World } from './world';

const MAKERS = { murmur, humming, guitar } satisfies Record<string, (seed: number, speaker: Speaker) => Uint8Array>;
export type RecordingKind = keyof typeof MAKERS;
/** How many different recordings of each kind a voice has. */
const VARIETY = 5;

const MAN = 0;
const VOICES: readonly (readonly Speaker[])[] = [
  [
    { pitch: 108, size: 1 },
    { pitch: 126, size: 1.04 },
  ],
  [
    { pitch: 188, size: 1.14 },
    { pitch: 214, size: 1.18 },
  ],
];
const voiceOf = ({ id, sex }: Account): string => `${sex === SEX.man ? MAN : 1}${id % 2}`;

const made = new Map<string, Uint8Array>();
/** A recording by its name, like "murmur-10-3": the kind, the voice and a number. */
export function recordingOf(name: string): Uint8Array | undefined {
  const [, kind = '', sex = '', voice = '', seed = ''] = /^([a-z]+)-([01])([01])-(\d)$/.exec(name) ?? [];
  const speaker = VOICES[Number(sex)]?.[Number(voice)];
  if (!speaker || !Object.hasOwn(MAKERS, kind)) return undefined;
  const known = made.get(name) ?? MAKERS[kind as RecordingKind](Number(seed), speaker);
  made.set(name, known);
  return known;
}
/** 16-bit samples. */
const BYTES_PER_MS = (2 * RATE) / 1000;

interface Playing {
  id: string;
  userId: number;
  name: string;
  isLooped: boolean;
  startedAt: number;
  endsAt: number;
}

/** What simulated users say in parties: they have no phones, so everybody's phone plays the same recordings. */
export class Recordings {
  readonly #playing = new Map<number, Playing[]>();
  private readonly listeners = new Set<(code: number) => void>();
  constructor(private readonly world: World) {}

  onChange(listener: (code: number) => void): void {
    this.listeners.add(listener);
  }
  /** Returns when it ends, in ms. Music is repeated until it is stopped. */
  start(code: number, by: Account, kind: RecordingKind, number: number): number {
    const name = `${kind}-${voiceOf(by)}-${number % VARIETY}`;
    const startedAt = this.world.now();
    const isLooped = kind === 'guitar';
    const endsAt = isLooped ? Number.POSITIVE_INFINITY : startedAt + (recordingOf(name)?.length ?? 0) / BYTES_PER_MS;
    const others = this.heardIn(code).filter(({ userId }) => userId !== by.id);
    const id = `${by.id} ${startedAt}`;
    this.#playing.set(code, [...others, { id, userId: by.id, name, isLooped, startedAt, endsAt }]);
    for (const listener of this.listeners) listener(code);
    return endsAt;
  }
  /** What is playing now, by users whom the room allows to speak. */
  heardIn(code: number): readonly Playing[] {
    const now = this.world.now();
    const isHeard = ({ userId, endsAt }: Playing) =>
      endsAt > now && !this.world.isReal({ id: userId }) && !!this.world.stages.placeOf(code, userId)?.heard.voice;
    return (this.#playing.get(code) ?? []).filter(isHeard);
  }
  /** The same for phones, which needn't know the server's time. */
  forPhones(code: number): Recording[] {
    const now = this.world.now();
    return this.heardIn(code).map(({ id, userId, name, isLooped, startedAt }) => ({
      id,
      userId: String(userId),
      name,
      isLooped,
      at: (now - startedAt) / 1000,
    }));
  }
}
