import { G, ke } from '../../framework';
import { supportedRequests } from '../../model/rooms/miniGames';
import { giveConfig, giveInfo } from './bridge/config';
import { requests } from './bridge/requests';
import { media } from './bridge/voice';
import { containerSheet, subscribeSheet } from './container/sheet';
import { profileCardSheet, purchaseSheet } from './overGame/sheet';
import { enter139Game } from './partner/enter139Game';
import { gameOverlay } from './partner/gameOverlay';

export { CMINIAPP_ERROR } from '../../data/config/miniAppErrors';
export { gameMap } from '../../model/rooms/miniGames';
export { getPartyPlayWayTypeNameByGameTypeId, runningGame } from '../../model/rooms/RunningGame';
export { PartnerGameEntrance } from '../../ui/community/PartnerGameEntrance';
export * from './published';
export { screens } from './screens';

export const entrances = { enter139Game };

export const sheets = [containerSheet, subscribeSheet, profileCardSheet, purchaseSheet];

export function install(): void {
  const { mgr } = ke.MA;
  mgr.getterMgr.register('userId', () => String(G.accCtrl.data.vostaId ?? ''));
  mgr.registerCfgGetter(giveConfig);
  mgr.setInfoMapGetter(giveInfo);
  for (const [name, handler] of Object.entries({ ...requests, ...media })) {
    supportedRequests[name] = 1;
    mgr.registerHandler(name, handler);
  }
  ke.hear({
    APP_STATE_CHANGED({ status }) {
      if (status === 'alive') mgr.notify('active', { msg: '激活（前台状态）' });
      else mgr.notify('inactive', { msg: '停止运转（后台状态）' });
    },
    NETWORK_CHANGE() {
      const { isConnected, type: networkType } = G.NetInfoUtil.state;
      if (ke.SYS.isIOS) mgr.notify('netChanged', { isConnected, networkType });
    },
  });
  gameOverlay.follow();
}
