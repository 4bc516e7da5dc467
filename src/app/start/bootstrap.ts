import { G, ke } from '../../framework';
import type { Host } from '../../host/contract';
import { doors } from '../doors';
import { atStart, publishOldNames } from '../running';
import { openDoors } from './openDoors';

/** Sets up everything that the first screen needs; the order matters. */
export function bootstrap(host: Host): void {
  ke.setHost(host);
  const { isHttps, servers } = host.deployment;
  // The first pictures are shown before the project's configuration has been loaded.
  ke.R.cdnList = [`${isHttps ? 'https' : 'http'}://${servers.resources}/`];
  Object.assign(G, atStart);
  publishOldNames();
  openDoors(doors);
  // For the developer's console.
  Object.assign(globalThis, { G, ke });
}
