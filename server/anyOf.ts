/** Chooses one of the things at random. */
export const anyOf = <Thing>(things: readonly Thing[]): Thing | undefined =>
  things[Math.floor(Math.random() * things.length)];
