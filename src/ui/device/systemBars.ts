import { G, ke } from '../../framework';

/** On Android a game gets the whole screen, without the navigation bar. */
export function showNavigationBar(isShow: boolean): void {
  if (!ke.SYS.isIOS) G.NativeUtil.callNative('hideNavigationBar', { isShow });
}
