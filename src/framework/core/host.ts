import type { Host } from '../../host/contract';

let current: Host | undefined;

/** Sets the device that the framework works on; called once, before anything starts. */
export function setHost(host: Host): void {
  current = host;
}
export function host(): Host {
  if (!current) throw new Error('The app has no host yet: call setHost first');
  return current;
}
export const hasHost = (): boolean => current !== undefined;
