import { G, ke } from '../../framework';
import { showNavigationBar } from '../../ui/device/systemBars';

/** Screens that may open above a running mini-app. */
const ABOVE_MINI_APP = ['CPage_CMiniApp_web', 'CommonWebView', 'RechargeAgreement'];
const SHRINK_DELAY_MS = 300;

/** Whether a screen may open now: above a running mini-app only a few may. */
export function mayOpenAboveMiniApp(route: string): boolean {
  const isCovered = !!G.isMiniAppOpen && G.isMiniAppFloating === 0;
  if (!isCovered || ABOVE_MINI_APP.includes(route)) return true;
  if (route !== 'CircleDetail') return false;
  ke.setTimeout(shrink, SHRINK_DELAY_MS);
  return true;
}

function shrink(): void {
  ke.send('mini_mini_container');
  showNavigationBar(true);
}
