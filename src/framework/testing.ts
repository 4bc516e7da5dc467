import { G } from './G';

type Loose<T> = T extends (...args: never[]) => unknown ? T : T extends object ? { [K in keyof T]?: Loose<T[K]> } : T;

/** Sets the parts of `G` that a test needs, replacing its previous contents. */
export function fillG(parts: Loose<typeof G>): void {
  for (const name of Object.getOwnPropertyNames(G)) Reflect.deleteProperty(G, name);
  Object.assign(G, parts);
}
