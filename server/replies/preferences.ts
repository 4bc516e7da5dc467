import type { Router } from '../router';

/** Requests of the settings pages. */
export function preferences(router: Router): void {
  router.reads.on('community', '/user/config/privacy', ({ me }) => me.settings);
  router.reads.open('community', '/community/common/query/common/config', () => JSON.stringify({ praisePopup: '1' }));
}
