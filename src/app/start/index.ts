import { G } from '../../framework';

export { startInit } from './startInit';

export function install(): void {
  G.moduleMgr.register('RootView', { load: () => import('./RootView'), routeOptions: { animation: 'none' } });
}
