import { G, ke } from '../../framework';
import type { Door } from '../../framework/door';
import type { Host } from '../../host/contract';
import { doors } from '../doors';

const START_NAMES: readonly string[] = ['install', 'members', 'sheets', 'default'];

/** Puts the app together, in the one order in which its parts can rest on each other. */
export function bootstrap(host: Host): void {
  ke.setHost(host);
  const { isHttps, servers } = host.deployment;
  // The first pictures show while the boot still asks for the project's settings.
  ke.R.cdnList = [`${isHttps ? 'https' : 'http'}://${servers.resources}/`];

  const all: readonly Door[] = Object.values<object>(doors);
  for (const door of all) publish(door);
  for (const door of all) door.install?.();
  for (const { members = {} } of all) {
    for (const [name, Member] of Object.entries(members)) ke.GMgr.register(Member as never, name);
  }
  G.installSheets(all.map((door) => door.sheets ?? {}));
  // For the developer's console.
  Object.assign(globalThis, { G, ke });
}

function publish(door: Door): void {
  for (const [name, value] of Object.entries(door)) if (!START_NAMES.includes(name)) Reflect.set(G, name, value);
}
