/** Replaces every plain fill colour; strokes and fill rules are kept. */
export const recolour = (markup: string, colour?: string): string =>
  colour ? markup.replace(/(\sfill=")[^"\s]+(")/g, (_all, before, after) => before + colour + after) : markup;
