import { G, ke } from '../../framework';

/** On Android a game gets the whole screen, without the navigation bar. */
export function showNavigationBar(isShow: boolean): void {
  if (!ke.SYS.isIOS) G.NativeUtil.callNative('hideNavigationBar', { isShow });
}

/** How many of the visible pages and panels are dark. */
let darkOnes = 0;
function countDark(change: 1 | -1): void {
  const wasDark = darkOnes > 0;
  darkOnes += change;
  const isDark = darkOnes > 0;
  if (isDark !== wasDark && !ke.SYS.isIOS) G.NativeUtil.callNative('systemNavigationBar', { isDark });
}
/** Android lays a pale ground behind its buttons, and a dark one until the returned function is called. */
export function darkenNavigationBar(): () => void {
  countDark(1);
  return () => countDark(-1);
}
