import { G, ke } from '../../framework';
import { giveConfig, giveInfo } from './bridge/config';
import { requests } from './bridge/requests';
import { media } from './bridge/voice';
import { containerSheet, subscribeSheet } from './container/sheet';
import { supportedRequests } from './games';
import { profileCardSheet, purchaseSheet } from './overGame/sheet';
import { entranceSheet } from './partner/Entrance';
import { gameOverlay } from './partner/gameOverlay';

export { CMINIAPP_ERROR } from './bridge/errors';
export { gameMap } from './games';
export { PartnerGameEntrance } from './partner/Entrance';
export { enter139Game } from './partner/enter139Game';
export * from './published';
export { RoomGame } from './roomGame/RoomGame';
export { getPartyPlayWayTypeNameByGameTypeId, runningGame } from './roomGame/RunningGame';
export { screens } from './screens';

export const sheets = [containerSheet, subscribeSheet, entranceSheet, profileCardSheet, purchaseSheet];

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
