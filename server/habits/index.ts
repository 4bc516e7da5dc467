import type { World } from '../community/world';
import { every } from '../failures';
import { ANNOUNCING } from './announcing';
import { CLOSENESS } from './closeness';
import { FOLLOWING } from './following';
import { NOTICES } from './notices';
import { PARTYING } from './parties';
import { TALKING } from './talking';

/** Something that simulated users do by themselves while a real user is online. */
export interface Habit {
  everyMs: number;
  act(world: World): void;
}

const HABITS = {
  ...ANNOUNCING,
  ...CLOSENESS,
  ...FOLLOWING,
  ...NOTICES,
  ...PARTYING,
  ...TALKING,
} satisfies Record<string, Habit>;
export type HabitName = keyof typeof HABITS;

/** Runs an action once, immediately. */
export function actOut(world: World, name: HabitName): void {
  HABITS[name].act(world);
  world.changes.look();
}

/** Lets the simulated users act; the returned function stops them. */
export function live(world: World): () => void {
  const names = Object.keys(HABITS) as HabitName[];
  const timers = names.map((name) => every(HABITS[name].everyMs, () => actOut(world, name)));
  return () => timers.forEach(clearInterval);
}
