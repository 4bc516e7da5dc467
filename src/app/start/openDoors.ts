import { G, ke } from '../../framework';
import { styleMgr } from '../../framework/rx';
import type { Door } from '../../ui/door';

const START_NAMES: readonly string[] = ['install', 'members', 'entrances', 'modals', 'screens', 'sheets', 'default'];

function publish(door: Door): void {
  for (const [name, value] of Object.entries(door)) if (!START_NAMES.includes(name)) Reflect.set(G, name, value);
  Object.assign(G, door.entrances);
}

/** All doors are published before the first one is installed, so that every feature can read all others. */
export function openDoors(doors: Readonly<Record<string, object>>): void {
  const all: readonly Door[] = Object.values(doors);
  for (const door of all) publish(door);
  for (const { screens = {} } of all) {
    for (const [name, screen] of Object.entries(screens)) G.moduleMgr.register(name, screen);
  }
  for (const { modals = {} } of all) {
    for (const [name, modal] of Object.entries(modals)) G.registerModal(name, modal);
  }
  for (const door of all) door.install?.();
  for (const { members = {} } of all) {
    for (const [name, Member] of Object.entries(members)) ke.GMgr.register(Member as never, name);
  }
  for (const { sheets = [] } of all) styleMgr.add(sheets);
}
