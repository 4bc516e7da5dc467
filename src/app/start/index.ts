import { G } from '../../framework';
import RootView from './RootView';

export { TestButton as CTestBtn, TestMgr, testMgr } from '../development/testButtons';
export { openFeatures } from './features';
export { endStartWatch, resumeStart, startInit } from './startInit';

export function install(): void {
  G.moduleMgr.register('RootView', {
    load: async () => ({ default: RootView }),
    comp: RootView,
    routeOptions: { animation: 'none' },
  });
  G.moduleMgr.register('CTestPage_index', { load: () => import('../development/TestPages') });
  G.moduleMgr.register('empytPage', { load: () => import('../development/TestChat') });
  // Help pages are told apart by their parameters.
  for (const name of ['CPage_helper', 'CDescTips']) G.moduleMgr.register(name, { load: () => import('./Help') });
}
