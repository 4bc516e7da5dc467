import type { SyncData } from '../../src/data/records';
import { publicInfo } from '../community/world';
import type { Router } from '../router';

const PLAYING_NOW = 8;

/** What the main tabs ask when they open. */
export function home(router: Router): void {
  for (const path of ['/post/circle/special/list', '/post/appAdvertis/search']) {
    router.on('community', path, () => []);
  }
  router.open('community', '/community/common/rnVersion', () => ({}));

  router.on(
    'community',
    '/user/chatMatch/search/matchCount',
    ({ world }): SyncData => ({
      accTot: { data: { matchCount: world.accounts.size } },
    }),
  );

  router.on('community', '/game/user/playTogether', ({ world, me }): SyncData => {
    const others = [...world.accounts.values()]
      .filter((account) => account !== me && account.sex)
      .slice(0, PLAYING_NOW);
    return {
      userList_play: { accountInfoMap: Object.fromEntries(others.map((account) => [account.id, publicInfo(account)])) },
    };
  });
}
