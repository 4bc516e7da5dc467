import { G } from '../../framework';

export function install(): void {
  G.moduleMgr.register('GiftStarList', {
    load: () => import('./GiftStarList'),
    sample: () => ({ type: 202, listType: 1, listDateType: 1, page_from: 4 }),
  });
}
