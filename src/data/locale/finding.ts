const APOSTROPHES = /[‘’ʼ`´]/g;
/** Blanks, accents and the marks of other scripts. */
const LEFT_OUT = /[\s\p{M}]/gu;

/** A text as searches compare it: capitals, accents, wide letters, blanks and the phone's apostrophes don't matter. */
export const folded = (text = ''): string =>
  text.normalize('NFKD').replace(LEFT_OUT, '').replace(APOSTROPHES, "'").toLowerCase();

export const holds = (text = '', wanted = ''): boolean => folded(text).includes(folded(wanted));

/** Where the wanted text stands: its first sign, and the one behind it. */
export function placeOf(text: string, wanted: string): readonly [start: number, end: number] | undefined {
  const parts = [...text].map(folded);
  const start = folded(wanted) ? parts.join('').indexOf(folded(wanted)) : -1;
  if (start < 0) return undefined;
  const end = start + folded(wanted).length;
  const places: number[] = [];
  let [at, seen] = [0, 0];
  for (const [index, sign] of [...text].entries()) {
    const before = seen;
    seen += parts[index]?.length ?? 0;
    if (seen > before && before < end && seen > start) places.push(at, at + sign.length);
    at += sign.length;
  }
  return [places[0] ?? 0, places.at(-1) ?? 0];
}
