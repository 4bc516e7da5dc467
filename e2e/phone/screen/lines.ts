import type { Device } from '../device';
import { hasRight, isFromRight, seenOrder } from './direction';
import { CHINESE, descentOf, type Height, heightOf, type Ink, upToPixel, widthOf } from './fonts';
import type { Rect } from './geometry';
import type { View } from './view';

/** A part of a text in one style, or a view that stands in the text. */
export interface Piece {
  text: string;
  ink: Ink;
  /** Gets the touches. */
  owner: View;
  inline?: Rect;
}
interface Placed extends Piece {
  x: number;
  width: number;
  isFromRight?: boolean;
}
export interface Line {
  pieces: Placed[];
  width: number;
  top: number;
  height: number;
  baseline: number;
  /** Where views in the text stand. */
  foot: number;
}
export interface Lines {
  lines: Line[];
  width: number;
  height: number;
  /** Whether the last line ends in three dots. */
  isCut: boolean;
}

/** A Chinese sign with its punctuation, or a word. */
const WORD = `(?:[（《「『【“‘([]*[${CHINESE}][，。、！？；：）》」』】”’),.!?:;%…]*|[^\\s${CHINESE}-]+-*|-+)`;
/** What stays together: a line break, spaces, or a word with those that firm spaces tie to it. */
const WORDS = new RegExp(`\\n|[^\\S\\n\\u00a0]+|(?:${WORD}|\\u00a0)(?:\\u00a0${WORD}?)*`, 'gu');
const CASES: Readonly<Record<string, (text: string) => string>> = {
  uppercase: (text) => text.toUpperCase(),
  lowercase: (text) => text.toLowerCase(),
  capitalize: (text) => text.replace(/(^|\s)\S/g, (start) => start.toUpperCase()),
};
const emptyLine = (): Line => ({ pieces: [], width: 0, top: 0, height: 0, baseline: 0, foot: 0 });

interface Limits {
  device: Device;
  width: number;
  /** 0 for any number. */
  lines: number;
  /** Whether Android leaves more room above the first line and below the last. */
  isPadded: boolean;
}

/** Breaks a text into lines, as a phone does. */
export function breakLines(pieces: readonly Piece[], limits: Limits): Lines {
  const { device } = limits;
  const limit = limits.width + 0.01;
  const lines: Line[] = [];
  let line = emptyLine();
  let x = 0;
  let isWrapped = false;
  /** Paragraphs that are complete. */
  let ended = 0;
  const end = (): void => {
    const isRight = !!paragraphs[ended];
    if (isRight || line.pieces.some(({ text }) => hasRight(text))) turn(line, isRight, device);
    lines.push(line);
    line = emptyLine();
    x = 0;
  };
  const put = (piece: Piece, width: number): void => {
    const last = line.pieces.at(-1);
    if (last && last.ink === piece.ink && last.owner === piece.owner && !last.inline && !piece.inline) {
      last.text += piece.text;
      last.width += width;
    } else line.pieces.push({ ...piece, x, width });
    x += width;
    // Spaces at the end of a line take no room.
    if (piece.inline || piece.text.trim()) line.width = x;
  };
  /** Returns false once the last line is full. */
  const add = (piece: Piece): boolean => {
    const isLast = limits.lines > 0 && lines.length === limits.lines - 1;
    if (piece.text === '\n') {
      if (isLast) return false;
      if (!line.pieces.length) put({ ...piece, text: '' }, 0);
      end();
      ended++;
      return true;
    }
    const width = piece.inline?.width ?? widthOf(piece.text, piece.ink, device);
    if (x + width <= limit || (!piece.inline && !piece.text.trim())) {
      put(piece, width);
      return true;
    }
    isWrapped = true;
    if (isLast) {
      put(piece, width);
      return false;
    }
    if (x > 0) {
      end();
      return add(piece);
    }
    // A word that is longer than the line is broken anywhere.
    const signs = [...piece.text];
    let count = signs.length - 1;
    const start = () => signs.slice(0, count).join('');
    while (count > 1 && widthOf(start(), piece.ink, device) > limit) count--;
    if (piece.inline || count < 1) {
      put(piece, width);
      return true;
    }
    put({ ...piece, text: start() }, widthOf(start(), piece.ink, device));
    end();
    return add({ ...piece, text: signs.slice(count).join('') });
  };
  const words = pieces.flatMap((piece) => {
    if (piece.inline) return [piece];
    const text = CASES[piece.ink.textTransform ?? '']?.(piece.text) ?? piece.text;
    return Array.from(text.matchAll(WORDS), ([word]) => ({ ...piece, text: word }));
  });
  const paragraphs = pieces
    .map(({ text }) => text)
    .join('')
    .split('\n')
    .map((text) => isFromRight(text));
  const isCut = !words.every(add);
  const [first] = pieces;
  if (!line.pieces.length && first) put({ ...first, text: '', inline: undefined }, 0);
  if (isCut) shorten(line, limit, device);
  end();
  const height = stack(lines, limits);
  // A text that doesn't fit into one line takes the whole room.
  const width = isWrapped ? limits.width : upToPixel(Math.max(0, ...lines.map((one) => one.width)), device);
  return { lines, width, height, isCut };
}

/** Puts the parts of a line with Arabic or Hebrew words where they are seen. */
function turn(line: Line, isRight: boolean, device: Device): void {
  const signs = line.pieces.flatMap((piece) =>
    (piece.inline ? ['\ufffc'] : [...piece.text]).map((sign) => ({ piece, sign })),
  );
  // Blanks at the end have no place, wherever that is.
  while (signs.length > 1 && !signs.at(-1)?.sign.trim()) signs.pop();
  const order = seenOrder(
    signs.map(({ sign }) => sign),
    isRight,
  );
  const parts: { piece: Placed; from: number; to: number }[] = [];
  for (const at of order) {
    const part = parts.at(-1);
    const step = part && part.from !== part.to ? Math.sign(part.to - part.from) : at - Number(part?.to);
    if (part?.piece === signs[at]?.piece && Math.abs(step) === 1 && part?.to === at - step) part.to = at;
    else if (signs[at]) parts.push({ piece: signs[at].piece, from: at, to: at });
  }
  let x = 0;
  line.pieces = parts.map(({ piece, from, to }) => {
    const text = signs
      .slice(Math.min(from, to), Math.max(from, to) + 1)
      .map(({ sign }) => sign)
      .join('');
    const width = piece.inline?.width ?? widthOf(text, piece.ink, device);
    x += width;
    return { ...piece, text, width, x: x - width, isFromRight: from > to };
  });
}

/** Ends a line that is too long with three dots. */
function shorten(line: Line, limit: number, device: Device): void {
  for (let piece = line.pieces.at(-1); piece; piece = line.pieces.at(-1)) {
    const { ink, x } = piece;
    const signs = piece.inline ? [] : [...piece.text.trimEnd()];
    const text = () => `${signs.join('').trimEnd()}…`;
    while (signs.length && x + widthOf(text(), ink, device) > limit) signs.pop();
    if (signs.length || line.pieces.length === 1) {
      Object.assign(piece, { text: text(), width: widthOf(text(), ink, device) });
      line.width = x + piece.width;
      return;
    }
    line.pieces.pop();
  }
}

/** The space above and below the baseline of a line. */
function heightsOf({ pieces }: Line, device: Device): Height {
  const lineHeight = Math.max(0, ...pieces.map(({ ink }) => ink.lineHeight ?? 0));
  const isIOS = device.platform === 'ios';
  const heights = pieces.map(({ text, ink, inline }) => {
    // With a line height, an iPhone's lines don't grow with the views in them.
    if (!inline || (isIOS && lineHeight)) return heightOf(inline ? '' : text, ink, device);
    return { ascent: inline.height, descent: 0, top: inline.height, bottom: 0 };
  });
  const most = (name: keyof Height) => Math.max(0, ...heights.map((height) => height[name]));
  const [ascent, descent] = [most('ascent'), most('descent')];
  if (isIOS || !lineHeight) return { ascent, descent, top: most('top'), bottom: most('bottom') };
  // Android spreads what is missing or too much.
  const above = ascent + (lineHeight - ascent - descent) / 2;
  return { ascent: above, descent: lineHeight - above, top: above, bottom: lineHeight - above };
}
/** Places the lines below each other, and returns their height. */
function stack(lines: readonly Line[], { device, isPadded }: Limits): number {
  let top = 0;
  for (const line of lines) {
    const { ascent, descent, ...outer } = heightsOf(line, device);
    const above = isPadded && line === lines[0] ? outer.top : ascent;
    line.top = top;
    line.baseline = top + above;
    line.height = above + (isPadded && line === lines.at(-1) ? outer.bottom : descent);
    top += line.height;
    const [first] = line.pieces;
    const isRaised = device.platform === 'ios' && first?.ink.lineHeight;
    line.foot = isRaised ? top - descentOf(first.ink, device) : line.baseline;
  }
  return upToPixel(top, device);
}
