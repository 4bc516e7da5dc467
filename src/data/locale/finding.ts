const APOSTROPHES = /[‘’ʼ`´]/g;
/** Accents and the marks of other scripts, and the blanks into which some signs are taken apart. */
const LEFT_OUT = /[\s\p{M}]/gu;
/** Of several blanks only the first counts, and only between words: Chinese and Japanese signs need none. */
const GAPS = /([^\s\u2e80-\u9fff\uf900-\ufaff])\s(?=\s*[^\s\u2e80-\u9fff\uf900-\ufaff])/g;
/** Stands for a blank that counts. */
const GAP = '\uffff';
const withGaps = (text: string): string => text.replace(GAPS, `$1${GAP}`);

const withoutMarks = (text: string): string =>
  text
    .replace(APOSTROPHES, "'")
    .normalize('NFKD')
    .replace(LEFT_OUT, '')
    .toLowerCase()
    // The Greek letter that looks different at the end of a word.
    .replaceAll('ς', 'σ')
    .replaceAll(GAP, ' ');

/**
 * A text as searches compare it: capitals, accents, wide letters, further blanks and the phone's apostrophes don't
 * matter.
 */
export const folded = (text = ''): string => withoutMarks(withGaps(text));

/** Each search compares the same words with thousands of texts. */
let latest = { wanted: '', folded: '' };
export function holds(text = '', wanted = ''): boolean {
  if (latest.wanted !== wanted) latest = { wanted, folded: folded(wanted) };
  return folded(text).includes(latest.folded);
}

/** Where the wanted text stands: its first sign, and the one behind it. */
export function placeOf(text: string, wanted: string): readonly [start: number, end: number] | undefined {
  const parts = Array.from(withGaps(text), withoutMarks);
  const sought = folded(wanted);
  const start = sought ? parts.join('').indexOf(sought) : -1;
  if (start < 0) return undefined;
  const end = start + sought.length;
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
