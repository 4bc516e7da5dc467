import type { Router } from '../router';

/** What the settings' pages ask for. */
export function preferences(router: Router): void {
  router.on('community', '/user/config/privacy', ({ me }) => me.settings);
  router.open('community', '/community/common/query/common/config', () => JSON.stringify({ praisePopup: '1' }));
}
