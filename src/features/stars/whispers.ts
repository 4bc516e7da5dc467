export interface Whisper {
  text: string;
  /** The index of one of four positions. */
  place: number;
  /** In ms, from the start of a round. */
  delay: number;
}

const PLACES = [0, 1, 2, 3];
const MOST = 3;
const STEP_MS = 1000;

/** Selects one to three consecutive texts, each with its own delay and position; a single one if there are few. */
export function whispersOf(texts: readonly string[], random = Math.random): Whisper[] {
  const free = [...PLACES];
  const count = texts.length < MOST ? 1 : 1 + Math.floor(random() * MOST);
  const first = Math.floor(random() * texts.length);
  return Array.from({ length: count }, (_, index) => {
    const [place = 0] = free.splice(Math.floor(random() * free.length), 1);
    return { text: texts[(first + index) % texts.length] ?? '', place, delay: index * STEP_MS };
  });
}
