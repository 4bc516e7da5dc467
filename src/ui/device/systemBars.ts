import { StatusBar } from 'react-native';
import { G, ke } from '../../framework';

/** The phone's keys come back first. */
const KEYS_MS = 100;

/** On Android a game has the whole screen: the phone's keys go away, and the signs at the top turn white. */
export function giveScreenToGame(): void {
  if (ke.SYS.isIOS) return;
  G.NativeUtil.callNative('hideNavigationBar', { isShow: false });
  StatusBar.setBarStyle('light-content');
}
/** On the app's own light pages white signs could not be seen. */
export function takeScreenBack(): void {
  if (ke.SYS.isIOS) return;
  G.NativeUtil.callNative('hideNavigationBar', { isShow: true });
  ke.setTimeout(() => StatusBar.setBarStyle('dark-content'), KEYS_MS);
}
