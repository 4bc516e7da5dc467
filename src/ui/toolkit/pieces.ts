export interface Pattern {
  pattern: RegExp;
}
export interface Piece {
  text: string;
  /** The position in the text. */
  at: number;
  /** The index of the matching pattern. */
  pattern?: number;
}

/** Splits a text where patterns match; if two match at the same position, the first pattern wins. */
export function piecesOf(text: string, patterns: readonly Pattern[]): Piece[] {
  const matches = patterns.flatMap(({ pattern: { source, flags } }, pattern) =>
    [...text.matchAll(new RegExp(source, flags.includes('g') ? flags : `${flags}g`))]
      .filter(([found]) => found)
      .map((match) => ({ text: match[0], at: match.index, pattern })),
  );
  matches.sort((one, other) => one.at - other.at || one.pattern - other.pattern);
  const pieces: Piece[] = [];
  let end = 0;
  for (const match of matches) {
    if (match.at < end) continue;
    if (match.at > end) pieces.push({ text: text.slice(end, match.at), at: end });
    pieces.push(match);
    end = match.at + match.text.length;
  }
  if (end < text.length) pieces.push({ text: text.slice(end), at: end });
  return pieces;
}
