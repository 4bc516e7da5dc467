import { G, ke } from '../../framework';
import type { Host } from '../../host/contract';
import { doors } from '../doors';
import { atStart } from '../running';
import { openDoors } from './openDoors';

/** Puts together what the first screen needs, in the one order in which its parts can rest on each other. */
export function bootstrap(host: Host): void {
  ke.setHost(host);
  const { isHttps, servers } = host.deployment;
  // The first pictures show while the boot still asks for the project's settings.
  ke.R.cdnList = [`${isHttps ? 'https' : 'http'}://${servers.resources}/`];
  Object.assign(G, atStart);
  openDoors(doors);
  // For the developer's console.
  Object.assign(globalThis, { G, ke });
}
