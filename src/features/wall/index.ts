import { G } from '../../framework';

export { dbExpandeEvent, EXPAND_EVENT, EXPAND_EVENTS } from './events';
export { CRechargeSuperExposure } from './exposure/CRechargeSuperExposure';
export { CCountDown, SimpleProgressBar } from './exposure/time';
export { expandedCardSayHi } from './greet';
export { expandedGetAge, expandedGetLocation, expandedGetStatus, sexMap } from './people';

export function install(): void {
  G.moduleMgr.register('CExpandedCardWall', { load: () => import('./WallPage'), sample: () => ({}) });
}
