import { PARTNER_GAME } from '../../data/config/partnerGame';
import { SCENE } from '../../data/config/scenes';
import { G, ke } from '../../framework';
import type { ScreenTable } from '../../ui/screen';

type Next = (error?: unknown) => void;

const load = async () => ({ default: (await import('./partner/PartnerGame')).PartnerGame });
/** Adults continue at once, minors only within today's play time. */
function checkAge(goOn: () => void): void {
  if (G.CheckIsAdult()) return goOn();
  G.biCommunity.event('game_restrictions');
  G.getAntiAddictionTime(goOn);
}

/** Questions before a game replace its loading indicator. */
const leaveParty = (appId: string) => (next: Next, closeLoading: () => void) => {
  closeLoading();
  G.partyJudge({ appId }, () => next());
};
const WEB_GAME = {
  load,
  routeOptions: {
    get gestureEnabled() {
      return !ke.SYS.isIOS;
    },
  },
};

/** The names of these screens also determine which games this app version can run. */
export const screens = {
  CPage_CMiniApp_139: {
    load,
    routeOptions: { gestureEnabled: false },
    onBefore(next, closeLoading) {
      ke.send('ON_SOULCARD_CLOSE', { from: 1 });
      const check = (): void => {
        if (G.CheckRealNameAuthentication(SCENE.game, '游戏')) checkAge(() => next());
      };
      leaveParty(PARTNER_GAME)(check, closeLoading);
    },
  },
  CPage_CMiniApp_140: { ...WEB_GAME, onBefore: leaveParty('140') },
  CPage_CMiniApp_138: { ...WEB_GAME, onBefore: leaveParty('138') },
  CPage_CMiniApp_141: {
    ...WEB_GAME,
    onBefore(next, closeLoading) {
      closeLoading();
      const leave = (): void => leaveParty(PARTNER_GAME)(next, closeLoading);
      if (G.CheckRealNameAuthentication(SCENE.game, '游戏实名')) checkAge(leave);
    },
  },
  CPage_CMiniApp_web: {
    load: () => import('./web/OpenedPage'),
    sample: () => ({ url: G.sdkCfg.appConfigData.agreementConfig?.htmlConfig?.protocol, closeable: true }),
  },
  CPageTestMiniApp_list: { load: async () => ({ default: (await import('./web/tests')).MiniAppTests }) },
} satisfies ScreenTable;
