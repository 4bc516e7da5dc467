import { G } from '../../framework';

export function install(): void {
  G.moduleMgr.register('TaskCenter', { load: () => import('./TaskCenter'), sample: () => ({}) });
  G.moduleMgr.register('GradeCenter', { load: () => import('./GradeCenter'), sample: () => ({}) });
}
