/** Phones leave a picked file where it is. */
export const keepPicked = (path: string, _place: string): { path: string; isKept: Promise<void> } => ({
  path,
  isKept: Promise.resolve(),
});
