import type { SyncData } from '../../src/data/records';
import { ownRecord } from '../community/world';
import { LOGIN_EXPIRED, Refusal, type Router } from '../router';

/** Opening the community: the gateway login, and what the app asks right after it. */
export function login(router: Router): void {
  router.open<{ params?: { token?: string; open_id?: string } }>(
    'community',
    '/user/login/sdk',
    ({ world, body }): SyncData => {
      const { token: ticket, open_id } = body.params ?? {};
      const account = world.useTicket(ticket);
      if (!account || open_id !== `open-${account.id}`) throw new Refusal(LOGIN_EXPIRED);
      const token = world.startSession(account, 'community');
      return {
        token,
        accTot: { data: ownRecord(account, token), isNew: account.sex ? 0 : 1 },
        dataInfoTot: {
          dlyUpateTime: world.tasks.endOfDay,
          commonSwitch: {},
          mainMenuVibration: account.settings.mainMenuVibration,
        },
      };
    },
  );

  router.on('community', '/user/login/user', ({ me }) => ({
    headImage: me.headImage,
    appSwitch: '1',
    openPosition: 0,
    authRealNameSwitch: [],
    createPartyRoomHasPhoneNum: 0,
    createPartyRoomHasRealName: 0,
    magameCommonSwitch: 0,
  }));

  router.on('community', '/user/login/exit', ({ world, me }) => {
    world.endSessions(me);
    return {};
  });

  router.on('community', '/user/nicknameRemark/getNicknameRemark', ({ me }) => ({
    dataInfoTot: { remarkMap: me.remarks },
  }));

  router.on<{ nickname?: string; sex?: number; birthday?: string; headImage?: string; signature?: string }>(
    'community',
    '/user/info/update/common/new',
    ({ me, body: { nickname, sex, birthday, headImage, signature } }): SyncData => {
      const changes = { nickname, sex: sex && Number(sex), birthday, headImage, signature };
      for (const [key, value] of Object.entries(changes)) if (value !== undefined) Object.assign(me, { [key]: value });
      return { accTot: { data: ownRecord(me) } };
    },
  );

  router.open('community', '/community/common/query/package', () => ({}));
}
