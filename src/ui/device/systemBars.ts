import { G, ke } from '../../framework';

/** On Android a game gets the whole screen, without the navigation bar. */
export function showNavigationBar(isShow: boolean): void {
  if (!ke.SYS.isIOS) G.NativeUtil.callNative('hideNavigationBar', { isShow });
}

/** Whether the visible pages and panels are dark where Android's buttons lie; the latest is in front. */
const grounds: { isDark: boolean }[] = [];
let wasDark = false;
function colourNavigationBar(): void {
  const isDark = !!grounds.at(-1)?.isDark;
  if (isDark !== wasDark && !ke.SYS.isIOS) G.NativeUtil.callNative('systemNavigationBar', { isDark });
  wasDark = isDark;
}
const lay = (isDark: boolean) => (): (() => void) => {
  const ground = { isDark };
  grounds.push(ground);
  colourNavigationBar();
  return () => {
    grounds.splice(grounds.indexOf(ground), 1);
    colourNavigationBar();
  };
};
/** Android lays a pale ground behind its buttons, and a dark one until the returned function is called. */
export const darkenNavigationBar = lay(true);
/** The same for what is white above a dark page. */
export const lightenNavigationBar = lay(false);
