import { ACCOUNT_PAGES } from '../../src/data/requests/accounts';
import { COMMUNITY_PAGES } from '../../src/data/requests/community';
import type { Router } from '../router';

/** Requests of the settings pages. */
export function preferences(router: Router): void {
  router.reads.on(ACCOUNT_PAGES.configPrivacy, ({ me }) => me.settings);
  router.reads.open(COMMUNITY_PAGES.queryCommonConfig, () => JSON.stringify({ praisePopup: '1' }));
}
