import { PARTNER_GAME } from '../../data/config/partnerGame';
import { SCENE } from '../../data/config/scenes';
import { G, ke } from '../../framework';

type Next = (error?: unknown) => void;

const load = async () => ({ default: (await import('./partner/PartnerGame')).PartnerGame });
/** Grown-ups go on at once, others as long as their time of today lasts. */
function checkAge(goOn: () => void): void {
  if (G.CheckIsAdult()) return goOn();
  G.biCommunity.event('game_restrictions');
  G.getAntiAddictionTime(goOn);
}

/** The names of these screens also say which games this version of the app can run. */
export function registerRoutes(): void {
  /** The questions before a game come in the place of the indicator that waits for it. */
  const leaveParty = (appId: string) => (next: Next, closeLoading: () => void) => {
    closeLoading();
    G.partyJudge({ appId }, () => next());
  };
  G.moduleMgr.register('CPage_CMiniApp_139', {
    load,
    routeOptions: { gestureEnabled: false },
    onBefore(next, closeLoading) {
      ke.send('ON_SOULCARD_CLOSE', { from: 1 });
      const check = (): void => {
        if (G.CheckRealNameAuthentication(SCENE.game, '游戏')) checkAge(() => next());
      };
      leaveParty(PARTNER_GAME)(check, closeLoading);
    },
  });
  for (const appId of ['140', '138']) {
    G.moduleMgr.register(`CPage_CMiniApp_${appId}`, {
      load,
      routeOptions: { gestureEnabled: !ke.SYS.isIOS },
      onBefore: leaveParty(appId),
    });
  }
  G.moduleMgr.register('CPage_CMiniApp_141', {
    load,
    routeOptions: { gestureEnabled: !ke.SYS.isIOS },
    onBefore(next, closeLoading) {
      closeLoading();
      const leave = (): void => leaveParty(PARTNER_GAME)(next, closeLoading);
      if (G.CheckRealNameAuthentication(SCENE.game, '游戏实名')) checkAge(leave);
    },
  });
  G.moduleMgr.register('CPage_CMiniApp_web', { load: () => import('./web/OpenedPage') });
  G.moduleMgr.register('CPageTestMiniApp_list', {
    load: async () => ({ default: (await import('./web/tests')).MiniAppTests }),
  });
  G.moduleMgr.register('CPageDEMO', { load: () => import('./roomGame/Demo') });
}
