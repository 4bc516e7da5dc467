import type { SyncData } from '../../src/data/records';
import { publicInfo } from '../community/world';
import type { Router } from '../router';

const PLAYING_NOW = 8;

/** What the main tabs ask when they open. */
export function home(router: Router): void {
  const empty = [
    '/user/chatPageDrainage',
    '/user/chatShortcut/init',
    '/mall/package/list',
    '/mall/game/room/bgList/common',
    '/mall/tip/tipList/v2',
    '/mall/recharge/exchangeList',
    '/encourage/task/userTaskActivity',
    '/encourage/task/userTaskList/daily',
    '/encourage/task/userTaskList/growth',
    '/encourage/grade/reward/red/dot',
    '/game/trtc/room/imageAud/common',
    '/game/sud/getGameTypeList',
    '/user/push/updateUserMessageUnreadNumber',
    '/post/appAdvertis/search/common',
  ];
  for (const path of empty) router.on('community', path, () => ({}));
  for (const path of ['/user/userIm/imInfos', '/post/circle/special/list', '/post/appAdvertis/search']) {
    router.on('community', path, () => []);
  }
  router.open('community', '/community/common/rnVersion', () => ({}));

  router.on('community', '/user/chat/list', () => ({
    fan: 0,
    interactive: 0,
    systemListVo: {},
    sysQgActiveVo: {},
    sysQgHelperVo: {},
    sysGameHelperVo: {},
  }));

  router.on(
    'community',
    '/mall/wallet/walletCfg',
    ({ me: { wallet } }): SyncData => ({
      walletTot: {
        list: [
          { type: 1, money: wallet.gold },
          { type: 3, money: wallet.bean },
          { type: 4, money: wallet.dmd },
        ],
      },
    }),
  );

  router.on('community', '/user/chatMatch/search/matchCount', ({ world }) => ({
    dataInfoTot: { matchCount: world.accounts.size },
  }));

  router.on('community', '/game/user/playTogether', ({ world, me }): SyncData => {
    const others = [...world.accounts.values()]
      .filter((account) => account !== me && account.sex)
      .slice(0, PLAYING_NOW);
    return {
      userList_play: { accountInfoMap: Object.fromEntries(others.map((account) => [account.id, publicInfo(account)])) },
    };
  });
  router.on('community', '/user/userFriends', (): SyncData => ({ userList: { accountInfoMap: {} } }));
  router.on('community', '/user/userInfo/get', ({ me }) => ({ accountInfo: publicInfo(me) }));
}
