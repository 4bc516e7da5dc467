import { G } from '../../framework';

export { expandedCardSayHi } from './greet';
export { expandedGetLocation, expandedGetStatus } from './people';

export function install(): void {
  G.moduleMgr.register('CExpandedCardWall', { load: () => import('./WallPage'), sample: () => ({}) });
}
