/** Counts successful logins. */
let entries = 0;
export const countEntry = (): void => void entries++;

/**
 * Returns a function that tells whether nobody has logged in since: if two logins run at the same time, the first one
 * counts.
 */
export function watchForEntry(): () => boolean {
  const before = entries;
  return () => entries === before;
}
