import { dice, inRoom, RATE, softener, toneOf } from './sound';

/** A voice: its usual pitch in Hz, and how much smaller than a man's the mouth is. */
export interface Speaker {
  pitch: number;
  size: number;
}

/** The resonances of the mouth for each vowel, in Hz. */
const VOWELS = {
  a: [730, 1250, 2500],
  o: [480, 880, 2450],
  e: [460, 1900, 2550],
  i: [320, 2150, 2850],
  u: [340, 800, 2300],
  m: [260, 1050, 2200],
} as const;
type Vowel = keyof typeof VOWELS;
const SPOKEN: readonly Vowel[] = ['a', 'o', 'e', 'a', 'u', 'e', 'o', 'i'];
const WIDTHS = [80, 110, 170];
const SHARES = [1, 0.6, 0.3];

/** A piece of a voice: a vowel, sung or spoken at a pitch that glides to that of the next. */
interface Sound {
  vowel: Vowel;
  pitch: number;
  seconds: number;
  loudness: number;
}

/** A resonance whose frequency can change with each sample; it never amplifies. */
function resonance(width: number): (input: number, frequency: number) => number {
  const radius = Math.exp((-Math.PI * width) / RATE);
  let [last, first] = [0, 0];
  return (input, frequency) => {
    const cosine = Math.cos((2 * Math.PI * frequency) / RATE);
    const level = (1 - radius) * Math.sqrt(1 + radius * radius - 2 * radius * (2 * cosine * cosine - 1));
    const output = level * input + 2 * radius * cosine * last - radius * radius * first;
    first = last;
    last = output;
    return output;
  };
}

const GLIDE_S = 0.045;
const [OPEN, CLOSED] = [0.42, 0.58];
/** The air that the vocal cords let through: they open slowly and close fast. */
function breathAt(phase: number): number {
  if (phase < OPEN) return (1 - Math.cos((Math.PI * phase) / OPEN)) / 2;
  return phase < CLOSED ? Math.cos((Math.PI * (phase - OPEN)) / (CLOSED - OPEN) / 2) : 0;
}

function voiceOf(sounds: readonly Sound[], size: number, vibrato: number, seed: number): Float32Array {
  const random = dice(seed);
  const samples = new Float32Array(Math.round(sounds.reduce((sum, { seconds }) => sum + seconds, 0) * RATE));
  const formants = WIDTHS.map((width, place) => ({
    ring: resonance(width),
    frequency: 500,
    share: SHARES[place] ?? 0,
  }));
  const [throat, distance] = [softener(1500), softener(2600)];
  const glide = 1 / (GLIDE_S * RATE);
  let [phase, pitch, loudness, breath, at] = [0, sounds[0]?.pitch ?? 0, 0, 0, 0];
  for (const sound of sounds) {
    const vowel = VOWELS[sound.vowel];
    const end = Math.min(samples.length, at + Math.round(sound.seconds * RATE));
    for (; at < end; at++) {
      pitch += (sound.pitch - pitch) * glide;
      loudness += (sound.loudness - loudness) * glide * 1.6;
      phase = (phase + (pitch * (1 + vibrato * Math.sin((2 * Math.PI * 5.2 * at) / RATE))) / RATE) % 1;
      const now = breathAt(phase) + (random() - 0.5) * 0.012;
      const source = throat(now - breath) * loudness;
      breath = now;
      let value = 0;
      for (let place = 0; place < formants.length; place++) {
        const formant = formants[place]!;
        formant.frequency += ((vowel[place] ?? 0) * size - formant.frequency) * glide;
        value += formant.ring(source, formant.frequency) * formant.share;
      }
      samples[at] = distance(value);
    }
  }
  return samples;
}

/** The average volume, from 0 to 1. */
const LOUDNESS = 0.05;

/** Murmured speech of made-up syllables: the melody of talking, without words. */
export function murmur(seed: number, { pitch, size }: Speaker): Uint8Array {
  const random = dice(seed);
  const sounds: Sound[] = [];
  const phrases = 2 + Math.floor(random() * 2);
  for (let phrase = 0; phrase < phrases; phrase++) {
    const syllables = 5 + Math.floor(random() * 7);
    const isQuestion = random() < 0.3;
    for (let at = 0; at < syllables; at++) {
      const way = at / syllables;
      const isStressed = at % 3 === phrase % 3;
      const end = isQuestion && way > 0.75 ? 0.3 : 0;
      const tone = pitch * (1.12 - 0.22 * way + (isStressed ? 0.12 : 0) + end + (random() - 0.5) * 0.06);
      const vowel = SPOKEN[Math.floor(random() * SPOKEN.length)] ?? 'a';
      // A closed mouth before each vowel separates the syllables.
      sounds.push({ vowel: 'm', pitch: tone, seconds: 0.035 + random() * 0.03, loudness: random() < 0.4 ? 0.4 : 0.08 });
      sounds.push({
        vowel,
        pitch: tone,
        seconds: 0.09 + random() * 0.07 + (isStressed ? 0.05 : 0),
        loudness: isStressed ? 1 : 0.7,
      });
    }
    sounds.push({ vowel: 'm', pitch: pitch * 0.85, seconds: 0.3 + random() * 0.35, loudness: 0 });
  }
  return inRoom(voiceOf(sounds, size, 0.004, seed), LOUDNESS);
}

/** Melodies as steps of the scale; each "_" holds the note for another beat. */
const TUNES = ['4 2 4 5_ 4 2 1 0_ -1 0 2 1__', '0 1 2_ 4 2 1_ 0 1 -2_ 0__', '2_ 4 5 4_ 2_ 1 2 0_ -1 0__'];
const SUNG: readonly Vowel[] = ['a', 'm', 'o', 'a', 'u'];
const BEAT_S = 0.42;

/** Somebody hums and sings to themselves, without words. */
export function humming(seed: number, { pitch, size }: Speaker): Uint8Array {
  const tune = TUNES[seed % TUNES.length] ?? '';
  const tonic = pitch * 1.12;
  const sounds = tune.split(' ').flatMap((note, at): Sound[] => {
    const [step, beats] = [Number.parseInt(note, 10), note.split('_').length] as const;
    const vowel = SUNG[(seed + at) % SUNG.length] ?? 'a';
    const sung = { vowel, pitch: toneOf(tonic, step) };
    return [
      { ...sung, vowel: 'm', seconds: 0.05, loudness: 0.35 },
      { ...sung, seconds: beats * BEAT_S - 0.05, loudness: 0.9 },
    ];
  });
  return inRoom(
    voiceOf([...sounds, { vowel: 'm', pitch: tonic, seconds: 0.5, loudness: 0 }], size, 0.013, seed),
    LOUDNESS,
  );
}
