/** Phones don't tell a box where the lines of its text end. */
export const useFittedLines = (_text: string): undefined => undefined;
