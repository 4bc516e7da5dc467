import { type ReactNode, useEffect } from 'react';
import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';
import type { ScreenProps } from '../../ui/screen';
import { openFeatures } from './features';

const ERROR_DELAY_MS = 100;
/** The login page comes first; nobody types a number faster. */
const FEATURES_DELAY_MS = 600;

type StartError = number | string;
/** By the key of the order. */
type Goods = NonNullable<RecordOf<'IOrderInfo'>['orderGoods']>;

/** A start or a login that fails is told each time; the user can only restart or ask for help. */
function tellStartError(errCode?: StartError): void {
  G.modal.show('appStartError', {
    errCode,
    onService: () => {
      G.modal.close();
      G.moduleMgr.navigate('Service');
    },
  });
}

function celebratePurchase(delivered: Goods): void {
  const key = Object.keys(delivered)[0] ?? '';
  G.biCommunity.event('pay_success', {});
  const isFirst = key.split('-')[2] === '1' && G.appInfo.isCN;
  G.modal.show(isFirst ? 'firstRechageSuccess' : 'rechargeSuccess', { goods: delivered[key] ?? undefined });
}

/** Once a run: what the native side and the servers report from now on finds somebody who listens. */
function listenForLife(): void {
  ke.hear({
    ON_ACC_DATA: () => G.appUser?.setUserData(G.accCtrl.data),
    ON_SEND_GOODS_ITEMS: celebratePurchase,
  });
  G.NativeUtil.inputResize(0);
  G.NativeUtil.callNative('lockToPortrait');
  G.NetInfoUtil.getConnectionInfo();
  G.NetInfoUtil.addListener();
  G.bizInfoCtrl.setData({ adModalIsShow: 0 });
}

function goToLogin(): void {
  if (G.CUseNewLogin) {
    openFeatures().then(
      () => G.loginWithoutGame(),
      () => tellStartError(),
    );
    return;
  }
  // This screen has to stand before another can take its place.
  ke.setTimeout(() => G.moduleMgr.reset(ke.SYS.isIOS ? 'LoginPhone' : 'LoginPre'), 0);
  // Whoever lets the user in asks again, and tells of a failure.
  ke.setTimeout(() => openFeatures().catch(() => {}), FEATURES_DELAY_MS);
}

/** The empty first screen: it opens the road to the login, or says why the app did not start. */
export default function RootView({ route }: ScreenProps): ReactNode {
  const { errCode } = (route.params?.value ?? {}) as { errCode?: StartError };
  useEffect(() => openRoad('RootView', goToLogin, errCode), [errCode]);
  return null;
}

function openRoad(screen: string, goOn: () => void, errCode?: StartError): void {
  ke.AB.mgr.boot((error) => !ke.isError(error) && ke.AB.mgr.bootPlugin('*', () => {}));
  ke.hear({ APP_START_ERROR: ({ code = errCode }) => tellStartError(code) });
  G.moduleMgr.activeScreenName = screen;
  if (errCode !== undefined) {
    ke.setTimeout(() => tellStartError(errCode), ERROR_DELAY_MS);
    return;
  }
  listenForLife();
  goOn();
}

/** The home page stands already: its user comes in behind it, or is shown the login. */
export function enterBehindHome(): void {
  openRoad('MyHome', () => {
    G.NativeUtil.callNative('kesuShowNotifyAuth');
    void G.enterAgain(() => {
      G.lastHome.forget();
      G.moduleMgr.reset('LoginPhone', { param: { isRefused: true } });
    });
  });
}
