import { wavOf } from '../../art/sound';

/** Samples per second: enough for soft voices and strings. */
export const RATE = 11_025;

/** The same numbers between 0 and 1 for the same seed. */
export function dice(seed: number): () => number {
  let state = (seed + 1) * 2_654_435_761;
  return () => {
    state = (Math.imul(state ^ (state >>> 15), 2_246_822_519) + 3_266_489_917) >>> 0;
    return state / 2 ** 32;
  };
}

/** Dampens everything above the frequency. */
export function softener(frequency: number): (input: number) => number {
  const share = 1 - Math.exp((-2 * Math.PI * frequency) / RATE);
  let level = 0;
  return (input) => {
    level += share * (input - level);
    return level;
  };
}

/** A little echo, as in a room, and a gentle volume that is the same for all recordings. */
export function inRoom(samples: Float32Array, loudness: number): Uint8Array {
  const delays = [0.031, 0.047, 0.071].map((seconds) => Math.round(seconds * RATE));
  const wet = samples.slice();
  for (let index = 0; index < wet.length; index++) {
    for (const delay of delays) if (index >= delay) wet[index]! += wet[index - delay]! * 0.13;
  }
  const audible = wet.filter((value) => Math.abs(value) > 1e-5);
  const power = audible.reduce((sum, value) => sum + value * value, 0) / Math.max(1, audible.length);
  const gain = loudness / Math.sqrt(power || 1);
  return wavOf(
    wet.map((value) => Math.tanh(value * gain * 1.2) / 1.2),
    RATE,
  );
}

/** Steps of a scale as frequencies, from a tonic in Hz. */
const MAJOR = [0, 2, 4, 5, 7, 9, 11];
export const toneOf = (tonic: number, step: number): number =>
  tonic * 2 ** (Math.floor(step / 7) + (MAJOR[((step % 7) + 7) % 7] ?? 0) / 12);
