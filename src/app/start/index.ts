import { G } from '../../framework';
import RootView from './RootView';

export { resumeStart, startInit } from './startInit';

export function install(): void {
  G.moduleMgr.register('RootView', {
    load: async () => ({ default: RootView }),
    comp: RootView,
    routeOptions: { animation: 'none' },
  });
}
