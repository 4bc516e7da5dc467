const RATE = 22_050;

/** Notes: frequency in Hz, start and duration in seconds. */
type Score = readonly (readonly [number, number, number])[];
const SCORES: Record<string, Score> = {
  'star_music_btn.mp3': [[880, 0, 0.18]],
  'star_music_emission.mp3': [523, 659, 784, 1047].map((tone, index) => [tone, index * 0.09, 0.5] as const),
  'star_music_extract_fail.mp3': [
    [392, 0, 0.3],
    [330, 0.18, 0.5],
  ],
  'star_music_extract_succ.mp3': [659, 784, 988, 1319].map((tone, index) => [tone, index * 0.1, 0.6] as const),
  'star_music_bgm.mp3': [262, 330, 392, 494, 440, 392, 330, 294, 262, 330, 440, 523, 494, 392, 330, 294].map(
    (tone, index) => [tone, index * 0.75, 2.2] as const,
  ),
};

/**
 * One of the app's sounds. It is always a WAV file, whatever its extension; players detect the format by its content.
 */
export const chime = (key: string): Uint8Array => soundOf(SCORES[key] ?? [[880, 0, 0.2]]);

/** A soft bell melody as a WAV file. */
export function soundOf(score: Score): Uint8Array {
  const seconds = Math.max(...score.map(([, start, length]) => start + length));
  const samples = new Float64Array(Math.round(seconds * RATE));
  for (const [tone, start, length] of score) {
    const last = Math.min(samples.length - 1, Math.ceil((start + length) * RATE));
    for (let index = Math.floor(start * RATE); index <= last; index++) {
      const time = index / RATE;
      const age = time - start;
      if (age < 0 || age > length) continue;
      const fade = Math.exp((-4 * age) / length) * Math.min(1, age * 200);
      const wave = Math.sin(2 * Math.PI * tone * age) + 0.3 * Math.sin(4 * Math.PI * tone * age);
      samples[index] = (samples[index] ?? 0) + fade * wave;
    }
  }
  return wavOf(new Float32Array(samples.map((value) => value * 0.25)));
}

/** Samples from -1 to 1 as a WAV file. */
export function wavOf(samples: Float32Array, rate = RATE): Uint8Array {
  const file = Buffer.alloc(44 + samples.length * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(36 + samples.length * 2, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(rate, 24);
  file.writeUInt32LE(rate * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples.length * 2, 40);
  samples.forEach((value, index) => {
    file.writeInt16LE(Math.max(-1, Math.min(1, value)) * 32_767, 44 + index * 2);
  });
  return file;
}
