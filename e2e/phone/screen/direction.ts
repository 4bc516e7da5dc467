/** The order in which letters are seen, by Unicode's rules for Arabic and Hebrew. */

/** Marks around an isolated part, such as a name: what begins it also sets its direction, `open` by its first letter. */
const SIGNS = { toRight: '\u2066', toLeft: '\u2067', open: '\u2068', close: '\u2069' } as const;
type Kind = 'left' | 'right' | 'number' | 'other' | keyof typeof SIGNS;

const RIGHT = /[\u0590-\u08ff\u200f\ufb1d-\ufdff\ufe70-\ufeff]/;
const LEFT = /[\p{L}\u200e]/u;
/** With what belongs to it, as in a price or a time. */
const NUMBER = /[$€£¥+-]?\d+(?:[.,:/]\d+)*[%°€]?/g;

export const hasRight = (text: string): boolean => RIGHT.test(text);

function kindsOf(signs: readonly string[]): Kind[] {
  const kinds = signs.map((sign): Kind => {
    if (RIGHT.test(sign)) return 'right';
    if (LEFT.test(sign)) return 'left';
    return (Object.keys(SIGNS) as (keyof typeof SIGNS)[]).find((name) => SIGNS[name] === sign) ?? 'other';
  });
  const text = signs.map((sign) => sign.charAt(0)).join('');
  for (const { 0: number, index } of text.matchAll(NUMBER)) kinds.fill('number', index, index + number.length);
  return kinds;
}
const isOpening = (kind?: Kind): boolean => kind === 'toRight' || kind === 'toLeft' || kind === 'open';

/** Where the isolated part ends that begins there. */
function endOf(kinds: readonly Kind[], start: number, end: number): number {
  let depth = 0;
  for (let at = start; at < end; at++) {
    if (isOpening(kinds[at])) depth++;
    if (kinds[at] === 'close' && !--depth) return at;
  }
  return end;
}
/** A text has the direction of its first letter outside isolated parts. */
function beginsRight(kinds: readonly Kind[], start: number, end: number): boolean {
  for (let at = start; at < end; at++) {
    if (isOpening(kinds[at])) at = endOf(kinds, at, end);
    else if (kinds[at] === 'left' || kinds[at] === 'right') return kinds[at] === 'right';
  }
  return false;
}
export const isFromRight = (text: string): boolean => {
  const kinds = kindsOf([...text]);
  return beginsRight(kinds, 0, kinds.length);
};

/** Even levels run from left to right, odd ones from right to left, each within the one below. */
function setLevels(levels: number[], kinds: readonly Kind[], start: number, end: number, base: number): void {
  const own = base % 2 ? 'right' : 'left';
  const levelOf = (side: string): number => (side === own ? base : base + 1);
  let last = own;
  /** Signs without a direction, which take that of their neighbours if these have the same. */
  let open: number[] = [];
  const meet = (side: string): void => {
    for (const at of open) levels[at] = levelOf(side === last ? side : own);
    open = [];
    last = side;
  };
  for (let at = start; at < end; at++) {
    const kind = kinds[at];
    if (kind === 'left' || kind === 'right') {
      meet(kind);
      levels[at] = levelOf(kind);
    } else if (kind === 'number') {
      // Behind Arabic it belongs to that, but runs from left to right.
      const isWithin = last === 'right';
      meet(last);
      levels[at] = isWithin ? base + 2 - (base % 2) : levelOf('left');
    } else {
      open.push(at);
      if (!isOpening(kind)) continue;
      const close = endOf(kinds, at, end);
      const isRight = kind === 'toLeft' || (kind === 'open' && beginsRight(kinds, at + 1, close));
      const next = base + 1;
      setLevels(levels, kinds, at + 1, close, next % 2 === Number(isRight) ? next : next + 1);
      if (close < end) open.push(close);
      at = close;
    }
  }
  meet(own);
}

/** The places of the signs from left to right. */
export function seenOrder(signs: readonly string[], isRight: boolean): readonly number[] {
  const levels: number[] = signs.map(() => 0);
  setLevels(levels, kindsOf(signs), 0, signs.length, Number(isRight));
  const order = signs.map((_, at) => at);
  for (let level = Math.max(...levels); level > 0; level--)
    for (let at = 0; at < order.length; at++) {
      let end = at;
      while (end < order.length && (levels[order[end] ?? 0] ?? 0) >= level) end++;
      if (end > at) order.splice(at, end - at, ...order.slice(at, end).reverse());
      at = end;
    }
  return order;
}
