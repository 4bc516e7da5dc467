import type { ScreenTable } from '../../ui/screen';
import RootView from './RootView';

export { openFeatures } from './features';
export * from './published';
export { endStartWatch, resumeStart, startInit } from './startInit';

/** Several help pages may be open; they are distinguished by their parameters. */
const help = { load: () => import('./Help') };
export const screens = {
  RootView: { load: async () => ({ default: RootView }), comp: RootView, routeOptions: { animation: 'none' } },
  CTestPage_index: { load: () => import('../development/TestPages') },
  empytPage: { load: () => import('../development/TestChat') },
  CPage_helper: help,
  CDescTips: help,
} satisfies ScreenTable;
