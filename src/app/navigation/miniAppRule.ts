import { G, ke } from '../../framework';

/** Screens that open above a running mini-app. */
const ABOVE_MINI_APP = ['CPage_CMiniApp_web', 'CommonWebView', 'RechargeAgreement'];
const SHRINK_DELAY_MS = 300;
const STATUS_BAR_DELAY_MS = 100;

const isOpen = () => !!G.CMiniApp_isOnline;
export const coversScreen = (): boolean => isOpen() && G.CMiniApp_Float === 0;

/** Whether a screen may open now; a running mini-app steps aside for the few that may. */
export function letPass(route: string): boolean {
  if (!isOpen()) return true;
  const above = ABOVE_MINI_APP.includes(route);
  if (above) ke.emitter.emit('hide_mini_container');
  if (coversScreen()) {
    if (route === 'CircleDetail') ke.setTimeout(shrink, SHRINK_DELAY_MS);
    else if (!above) return false;
  } else if (G.CMiniApp_Float === 1 && G.CMiniApp_JumpRouterName === '') {
    G.CMiniApp_JumpRouterName = route;
  }
  return true;
}

function shrink(): void {
  ke.emitter.emit('mini_mini_container');
  if (ke.SYS.isIOS) return;
  G.NativeUtil.callNative('hideNavigationBar', { isShow: true });
  ke.setTimeout(() => ke.emitter.emit('STATUS_BAR_DARK'), STATUS_BAR_DELAY_MS);
}
