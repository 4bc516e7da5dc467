/** How a search for somebody to talk to stands. */
export enum Match {
  looking = 0,
  found = 1,
  nobody = 2,
}
