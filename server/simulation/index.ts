import type { World } from '../community/world';
import { every } from '../failures';
import { ANNOUNCING } from './announcing';
import { CLOSENESS } from './closeness';
import { FOLLOWING } from './following';
import { NOTICES } from './notices';
import { PARTYING } from './parties';
import { TALKING } from './talking';

/** Something that simulated users do by themselves while a real user is online. */
export interface SimulatedAction {
  everyMs: number;
  act(world: World): void;
}

const ACTIONS = {
  ...ANNOUNCING,
  ...CLOSENESS,
  ...FOLLOWING,
  ...NOTICES,
  ...PARTYING,
  ...TALKING,
} satisfies Record<string, SimulatedAction>;
export type ActionName = keyof typeof ACTIONS;

/** Runs an action once, immediately. */
export function perform(world: World, name: ActionName): void {
  ACTIONS[name].act(world);
  world.changes.look();
}

/** Lets the simulated users act; the returned function stops them. */
export function simulate(world: World): () => void {
  const names = Object.keys(ACTIONS) as ActionName[];
  const timers = names.map((name) => every(ACTIONS[name].everyMs, () => perform(world, name)));
  return () => timers.forEach(clearInterval);
}
