/** The state of a search for a chat partner. */
export enum Match {
  looking = 0,
  found = 1,
  nobody = 2,
}

/** The preference of users who like to meet men (1) and women (2). */
export const ANYBODY = 3;
