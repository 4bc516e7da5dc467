import { lazy } from 'react';
import { G } from '../../framework';

/** Tips for posts and roles: the sheet to choose one, and the banner that tells of it. */
export function install(): void {
  G.registerModal('reward', { Comp: lazy(async () => ({ default: (await import('./TipSheet')).TipSheet })) });
  G.registerModal('rewardSpecial', { Comp: lazy(async () => ({ default: (await import('./TipBanner')).TipBanner })) });
}
