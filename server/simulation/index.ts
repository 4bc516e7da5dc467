import type { World } from '../community/world';
import { every } from '../failures';
import { ANNOUNCING } from './announcing';
import { CHATTING, earlierLines } from './chatting';
import { CLOSENESS } from './closeness';
import { FOLLOWING } from './following';
import { NOTICES } from './notices';
import { NOTICING } from './noticing';
import { PARTYING } from './parties';
import { SPEAKING } from './speaking';
import { TALKING } from './talking';

/** Something that simulated users do by themselves while a real user is online. */
export interface SimulatedAction {
  everyMs: number;
  act(world: World): void;
}

export const ACTIONS = {
  ...ANNOUNCING,
  ...CHATTING,
  ...CLOSENESS,
  ...FOLLOWING,
  ...NOTICES,
  ...NOTICING,
  ...PARTYING,
  ...SPEAKING,
  ...TALKING,
} satisfies Record<string, SimulatedAction>;
export type ActionName = keyof typeof ACTIONS;

/** Runs an action once, immediately. */
export function perform(world: World, name: ActionName): void {
  ACTIONS[name].act(world);
  world.changes.lookAfter();
}

/** Lets the simulated users act; the returned function stops them. */
export function simulate(world: World): () => void {
  world.earlierLines = (room, reader) => earlierLines(world, room, reader);
  const names = Object.keys(ACTIONS) as ActionName[];
  const timers = names.map((name) => every(ACTIONS[name].everyMs, () => perform(world, name)));
  return () => timers.forEach(clearInterval);
}
