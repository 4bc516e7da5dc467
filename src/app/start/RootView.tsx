import { type ReactNode, useEffect } from 'react';
import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';
import { LinearGradient } from '../../framework/rx';
import { isFirstPurchase } from '../../model/wallet/recharge';
import { fill } from '../../ui/layout';
import type { ScreenProps } from '../../ui/screen';
import { loginPage } from '../shell/nativeRequests';
import { openFeatures } from './features';

const ERROR_DELAY_MS = 100;
/** Leaves the first moments to the login page; nobody types a number faster than this. */
const FEATURES_DELAY_MS = 600;
const SERVICE = 'Service';
/** As on the start page, behind the dialog. */
const GROUND = ['#6D62DB', '#8A6FE0', '#B878E0'];

type StartError = number | string;
/** Goods by the key of their order. */
type Goods = NonNullable<RecordOf<'IOrderInfo'>['orderGoods']>;

/** Shown for every failed start or login; the user can only restart or contact customer service. */
function showStartError(errCode?: StartError): void {
  G.modal.show('appStartError', {
    errCode,
    onService: () => {
      G.modal.close();
      onReturn(() => showStartError(errCode));
      G.moduleMgr.navigate(SERVICE);
    },
  });
}

/** Runs when the user comes back from customer service to the screen that is visible now. */
function onReturn(goOn: () => void): void {
  const { moduleMgr } = G;
  const { activeScreenName: screen } = moduleMgr;
  let wasThere = false;
  const look = (): void => {
    const { activeScreenName: front } = moduleMgr;
    wasThere ||= front === SERVICE;
    if (front === SERVICE || !wasThere) return;
    moduleMgr.off('FRONT_CHANGED', look);
    if (front === screen) goOn();
  };
  moduleMgr.on('FRONT_CHANGED', look);
}

function celebratePurchase(delivered: Goods): void {
  const key = Object.keys(delivered)[0] ?? '';
  G.biCommunity.event('pay_success', {});
  const isPack = isFirstPurchase(key);
  const isFirst = isPack && G.appInfo.isCN;
  G.modal.show(isFirst ? 'firstRechageSuccess' : 'rechargeSuccess', {
    goods: delivered[key] ?? undefined,
    onClose() {
      ke.send('ON_REFRESH_BANNER');
      // The page of the pack closes; the other dialog tells it by itself, as it may lead to the bag first.
      if (isPack && !isFirst) ke.send('FIRST_RECHANGE_SUCCESS');
    },
  });
}

/** Runs once: subscribes to events of the native side and the servers. */
function listenForLife(): void {
  ke.hear({
    ON_ACC_DATA: () => G.appUser?.setUserData(G.accCtrl.data),
    ON_SEND_GOODS_ITEMS: celebratePurchase,
  });
  G.NativeUtil.inputResize(0);
  G.NativeUtil.callNative('lockToPortrait');
  G.NetInfoUtil.getConnectionInfo();
  G.bizInfoCtrl.setData({ adModalIsShow: 0 });
}

function goToLogin(): void {
  if (G.hasNativeLogin) {
    openFeatures().then(
      () => G.loginAsLaunched(),
      () => showStartError(),
    );
    return;
  }
  // This screen has to be mounted before another can replace it.
  ke.setTimeout(() => G.moduleMgr.reset(loginPage()), 0);
  bringFeatures();
}

/** The login loads the features again if needed, and reports failures. */
const bringFeatures = (): void => void ke.setTimeout(() => openFeatures().catch(() => {}), FEATURES_DELAY_MS);

/** Opens the login that the native side has started with, or says why the app could not start. */
export default function RootView({ route }: ScreenProps): ReactNode {
  const { errCode } = (route.params?.value ?? {}) as { errCode?: StartError };
  useEffect(() => startFrom('RootView', goToLogin, errCode), [errCode]);
  return errCode === undefined ? null : <LinearGradient colors={GROUND} angle={165} style={fill} />;
}

function startFrom(screen: string, goOn: () => void, errCode?: StartError): void {
  ke.AB.mgr.boot((error) => !ke.isError(error) && ke.AB.mgr.bootPlugin('*', () => {}));
  ke.hear({ APP_START_ERROR: ({ code = errCode }) => showStartError(code) });
  G.NetInfoUtil.addListener();
  G.moduleMgr.activeScreenName = screen;
  if (errCode !== undefined) {
    ke.setTimeout(() => showStartError(errCode), ERROR_DELAY_MS);
    return;
  }
  listenForLife();
  goOn();
}

/** The login page is already visible. */
export const enterBehindLogin = (): void => startFrom(loginPage(), bringFeatures);

/** The cached home page is already visible: logs its user in behind it, or opens the login page. */
export function enterBehindHome(): void {
  startFrom('MyHome', () => {
    G.NativeUtil.callNative('kesuShowNotifyAuth');
    void G.loginWithToken(() => {
      G.lastHome.forget();
      G.moduleMgr.reset('LoginPhone', { param: { isRefused: true } });
    });
  });
}
