/** However narrow, fewer letters fit into a line: they grow with the width of the screen. */
const MOST_IN_LINE = 200;

/**
 * The part of a text that can be visible in a number of lines. Communities accept texts of any length, and drawing all of
 * one, with thousands of stickers, would stop the list that shows only its start.
 */
export const visiblePart = (text: string, lines?: number): string =>
  lines ? text.slice(0, lines * MOST_IN_LINE) : text;

/** The same for texts that follow each other, without those that begin too late to be visible. */
export function visibleParts(texts: readonly string[], lines?: number): readonly string[] {
  if (!lines) return texts;
  let room = lines * MOST_IN_LINE;
  return texts.flatMap((text) => {
    const part = room > 0 ? [text.slice(0, room)] : [];
    // Something stands between two texts.
    room -= text.length + 1;
    return part;
  });
}
