import type { World } from '../community/world';
import { every } from '../failures';
import { ANNOUNCING } from './announcing';
import { CLOSENESS } from './closeness';
import { FOLLOWING } from './following';
import { NOTICES } from './notices';
import { PARTYING } from './parties';
import { TALKING } from './talking';

/** Something that the people who live here do by themselves, as long as somebody is there to see it. */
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

/** Once and at once, for whoever can't wait. */
export function actOut(world: World, name: HabitName): void {
  HABITS[name].act(world);
  world.changes.look();
}

/** A living community for somebody who tries the app alone; the result ends it. */
export function live(world: World): () => void {
  const names = Object.keys(HABITS) as HabitName[];
  const timers = names.map((name) => every(HABITS[name].everyMs, () => actOut(world, name)));
  return () => timers.forEach(clearInterval);
}
