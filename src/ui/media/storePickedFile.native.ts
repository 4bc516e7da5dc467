/** On phones a chosen file stays available. */
export const storePickedFile = (path: string, _place: string): { path: string; isKept: Promise<void> } => ({
  path,
  isKept: Promise.resolve(),
});
