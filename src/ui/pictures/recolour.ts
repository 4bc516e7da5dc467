/** Replaces every fill that is one colour; strokes and rules keep theirs. */
export const recolour = (markup: string, colour?: string): string =>
  colour ? markup.replace(/(\sfill=")[^"\s]+(")/g, (_all, before, after) => before + colour + after) : markup;
