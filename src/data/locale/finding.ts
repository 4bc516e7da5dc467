const APOSTROPHES = /[‘’ʼ`´]/g;
/** Accents and the marks of other scripts, and the blanks into which some signs are taken apart. */
const LEFT_OUT = /[\s\p{M}]/gu;
const BLANK = /^\s$/;
/** Chinese and Japanese signs: there blanks part no words. */
const WITHOUT_BLANKS = /^[\u2e80-\u9fff\uf900-\ufaff]$/;

const foldedSign = (sign: string): string =>
  sign.replace(APOSTROPHES, "'").normalize('NFKD').replace(LEFT_OUT, '').toLowerCase();
/** What is compared for each sign. Of several blanks only the first counts, and only between words. */
function foldedSigns(text: string): string[] {
  const signs = [...text];
  let before = '';
  return signs.map((sign, at) => {
    if (!BLANK.test(sign)) {
      before = sign;
      return foldedSign(sign);
    }
    // Only the first blank of several looks on, or thousands of them would take seconds.
    let behind = at + 1;
    while (before && BLANK.test(signs[behind] ?? '')) behind++;
    const next = signs[behind];
    const parts = !!before && !!next && ![before, next].some((side) => WITHOUT_BLANKS.test(side));
    before = '';
    return parts ? ' ' : '';
  });
}

/**
 * A text as searches compare it: capitals, accents, wide letters, further blanks and the phone's apostrophes don't
 * matter.
 */
export const folded = (text = ''): string => foldedSigns(text).join('');

/** Each search compares the same words with thousands of texts. */
let latest = { wanted: '', folded: '' };
export function holds(text = '', wanted = ''): boolean {
  if (latest.wanted !== wanted) latest = { wanted, folded: folded(wanted) };
  return folded(text).includes(latest.folded);
}

/** Where the wanted text stands: its first sign, and the one behind it. */
export function placeOf(text: string, wanted: string): readonly [start: number, end: number] | undefined {
  const parts = foldedSigns(text);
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
