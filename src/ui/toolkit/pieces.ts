export interface Pattern {
  pattern: RegExp;
}
export interface Piece {
  text: string;
  /** Where it begins. */
  at: number;
  /** Index of the pattern that it matches. */
  pattern?: number;
}

/** Cuts a text where patterns match; of two matches at one place the earlier pattern's counts. */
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
