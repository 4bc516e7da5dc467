/** Names by which code outside this repository reads this folder from `G`. */

export { Nav, navPush, navReplace, navReset } from './driver';
export { ModuleMgr } from './ModuleMgr';
export { useAction, useGoBack } from './screenActions';
