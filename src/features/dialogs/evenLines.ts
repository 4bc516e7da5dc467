/** Before a space, and between Chinese characters unless a punctuation mark follows. */
const BREAKS = /(?=\s)|(?<=[\u3001\u3002\u3040-\u9fff\uff01\uff0c\uff1f])(?=[\u3040-\u9fff])/;
const WIDE = /[\u3000-\u9fff\uac00-\ud7af\uff00-\uffef]/g;
/** In font sizes. A Latin letter takes about half as much as a Chinese character. */
const widthOf = (text: string): number => (text.length + (text.match(WIDE)?.length ?? 0)) / 2;
/** Lines that are not quite full leave room for a long word. */
const FULL = 0.85;

/**
 * Divides a text that is too long for one line into lines of about the same length. A box around text that wraps by
 * itself stays as wide as it can be, however short the lines are.
 */
export function evenLines(text: string, room: number): string {
  const width = widthOf(text);
  if (width <= room || text.includes('\n')) return text;
  const share = width / Math.ceil(width / (room * FULL));
  let at = 0;
  let line = 0;
  const place = (piece: string): string => {
    const own = Math.floor((at + widthOf(piece) / 2) / share);
    at += widthOf(piece);
    if (own === line) return piece;
    line = own;
    return `\n${piece.trimStart()}`;
  };
  return text.split(BREAKS).map(place).join('');
}
