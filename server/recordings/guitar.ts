import { dice, inRoom, RATE, softener, toneOf } from './sound';

/** The average volume, from 0 to 1: people talk while it plays. */
const LOUDNESS = 0.03;

/** One plucked string. */
function pluck(into: Float32Array, start: number, tone: number, random: () => number): void {
  const length = Math.round(RATE / tone);
  const soft = softener(1400);
  const string = Float32Array.from({ length }, () => soft(random() - 0.5));
  for (let index = 0; index < RATE * 3; index++) {
    const [here, next] = [index % length, (index + 1) % length];
    const value = string[here] ?? 0;
    string[here] = 0.4975 * (value + (string[next] ?? 0));
    // What still sounds at the end of the loop goes on at its beginning.
    const at = (start + index) % into.length;
    into[at] = (into[at] ?? 0) + value;
  }
}
/** Chords as steps of the scale, and the order in which their strings are plucked. */
const CHORDS = [
  [-14, -7, -5, -3, 0, 2],
  [-9, -5, -2, 0, 2, 4],
  [-11, -4, -2, 0, 3, 5],
  [-10, -6, -3, -1, 1, 3],
];
const PICKING = [0, 3, 4, 2, 5, 3, 4, 2];

/** A soft guitar that can be repeated without a gap. */
export function guitar(seed: number): Uint8Array {
  const random = dice(seed);
  const step = Math.round(0.3 * RATE);
  const rounds = 2;
  const samples = new Float32Array(step * PICKING.length * CHORDS.length * rounds);
  const tonic = [220, 196, 247][seed % 3] ?? 220;
  for (let place = 0; place < PICKING.length * CHORDS.length * rounds; place++) {
    const chord = CHORDS[Math.floor(place / PICKING.length) % CHORDS.length] ?? [];
    const isLast = place >= PICKING.length * CHORDS.length;
    const string = PICKING[(place + (isLast && place % 3 === 0 ? 1 : 0)) % PICKING.length] ?? 0;
    pluck(samples, place * step + Math.round(random() * 0.012 * RATE), toneOf(tonic, chord[string] ?? 0), random);
  }
  return inRoom(samples, LOUDNESS);
}
