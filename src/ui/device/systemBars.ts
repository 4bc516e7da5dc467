import { StatusBar } from 'react-native';
import { G, ke } from '../../framework';

/** The navigation bar needs this long to return. */
const KEYS_MS = 100;

/** On Android a game gets the whole screen: hides the navigation bar and turns the status bar's icons white. */
export function giveScreenToGame(): void {
  if (ke.SYS.isIOS) return;
  G.NativeUtil.callNative('hideNavigationBar', { isShow: false });
  StatusBar.setBarStyle('light-content');
}
/** White status icons would be invisible on the app's light pages. */
export function restoreSystemBars(): void {
  if (ke.SYS.isIOS) return;
  G.NativeUtil.callNative('hideNavigationBar', { isShow: true });
  ke.setTimeout(() => StatusBar.setBarStyle('dark-content'), KEYS_MS);
}
