import { G, ke } from '../../framework';
import { giveConfig, giveInfo } from './bridge/config';
import { requests } from './bridge/requests';
import { media } from './bridge/voice';
import { containerSheet, subscribeSheet } from './container/sheet';
import { profileCardSheet, purchaseSheet } from './overGame/sheet';
import { CMiniApp_Yywz } from './partner/CMiniApp_Yywz';
import { entranceSheet } from './partner/Entrance';
import { gameOverlay } from './partner/gameOverlay';
import { registerRoutes } from './routes';

export { CMINIAPP_ERROR } from './bridge/errors';
export { CMiniApp_inner } from './container/CMiniApp_inner';
export { CMiniApp_subscribe } from './container/CMiniApp_subscribe';
export { CMiniAppLoading } from './container/CMiniAppLoading';
export {
  CMiniApp_apiHasMap,
  CMiniApp_Float,
  CMiniApp_isOnline,
  CMiniApp_Opt,
  gameMap,
} from './games';
export { MiniAppView as CMiniApp } from './host/MiniAppView';
export { CDraProfileCard } from './overGame/CDraProfileCard';
export { CGamePecharge } from './overGame/CGamePecharge';
export { CMiniContainer } from './partner/CMiniContainer';
export { CMiniFloat } from './partner/CMiniFloat';
export { CMiniApp_Entrance, CMiniApp_Entrance_FriendPlay, CMiniApp_Entrance_Inner } from './partner/Entrance';
export { enter139Game } from './partner/enter139Game';
export { CPartyGameBtnGroup, CPartyRoomGame } from './roomGame/CPartyRoomGame';
export { CWG } from './roomGame/CWG';
export { _CWG_mgr, CWG_mgr, getPartyPlayWayTypeNameByGameTypeId } from './roomGame/CWG_mgr';
export { CTestMiniApp, CTestMiniApp_list, TestGameStage } from './web/tests';
export { CMiniApp_Yywz };

export const sheets = {
  CMiniApp_ctrl: containerSheet,
  CMiniApp_subscribe: subscribeSheet,
  CMiniApp_Entrance: entranceSheet,
  CDraProfileCard: profileCardSheet,
  CGame_Recharge: purchaseSheet,
};

export function install(): void {
  const { mgr } = ke.MA;
  mgr.getterMgr.register('userId', () => String(G.accCtrl.data.vostaId ?? ''));
  mgr.registerCfgGetter(giveConfig);
  mgr.setInfoMapGetter(giveInfo);
  for (const [name, handler] of Object.entries({ ...requests, ...media })) {
    G.CMiniApp_apiHasMap[name] = 1;
    mgr.registerHandler(name, handler);
  }
  ke.emitter.on('APP_STATE_CHANGED', ({ status }: { status: string }) => {
    if (status === 'alive') mgr.notify('active', { msg: '激活（前台状态）' });
    else mgr.notify('inactive', { msg: '停止运转（后台状态）' });
  });
  ke.emitter.on('NETWORK_CHANGE', () => {
    const { isConnected, type: networkType } = G.NetInfoUtil.state;
    if (ke.SYS.isIOS) mgr.notify('netChanged', { isConnected, networkType });
  });
  registerRoutes();
  gameOverlay.follow();
}
