// Sizes come from a design for another width, so they are fractions of a point, which browsers round differently

type Flat = Readonly<Record<string, unknown>>;
function styled(style: unknown, name: string): unknown {
  if (!Array.isArray(style)) return (style as Flat | null | undefined)?.[name];
  return style.reduceRight((found: unknown, part) => found ?? styled(part, name), undefined);
}
const isBroken = (size: unknown): size is number => typeof size === 'number' && !Number.isInteger(size);

/** Browsers round the space above a line down: in small labels the text would be too high. */
export function wholeLine(style: unknown): Flat | false {
  const lineHeight = styled(style, 'lineHeight');
  return isBroken(lineHeight) && { lineHeight: Math.round(lineHeight) };
}

const LARGEST_DOT = 32;
/** Edges are drawn on whole pixels, which would make ovals of dots and badges. */
export function wholeDot(style: unknown): Flat | false {
  const height = styled(style, 'height');
  if (!isBroken(height) || height > LARGEST_DOT || !styled(style, 'borderRadius')) return false;
  const side = Math.round(height);
  if (styled(style, 'width') === height) return { width: side, height: side };
  return styled(style, 'minWidth') === height && { minWidth: side, height: side };
}
