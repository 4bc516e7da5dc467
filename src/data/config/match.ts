/** The state of a search for a chat partner. */
export enum Match {
  looking = 0,
  found = 1,
  nobody = 2,
}
