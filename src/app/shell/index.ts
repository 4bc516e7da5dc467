import { G, ke } from '../../framework';
import { installBoot } from './boot';
import { registerNativeRequests } from './nativeRequests';
import { declareProjectKeys } from './project';
import { ResFetcher } from './ResFetcher';
import { registerResourceCache } from './resourceCache';
import { followAppState } from './screenHooks';

export { debounce } from '../../model/debounce';
export { CommCacheKey } from '../../model/storage/keys';
export { getFileExtFromUri, maskEmail, maskPhoneNumber, shortenText } from '../../ui/texts/shorten';
export { boot } from './boot';
export { NativeUtil } from './native/NativeUtil';
export { SystemShareUtil } from './native/shareResult';
export { VerCompatibilityUtil } from './native/versionGates';
export { tryGetNickName, unFollowOwnerWrapper } from './people';
export { postSdk, postSdkAc } from './platformServers';
export { prepare } from './prepare';
export { $myProjCfg, prepareProj } from './project';
export * from './published';
export { initResModules } from './resourceModules';
export { useAppFront, useHardWareBackPress, useNavState, usePageBlur, usePageFocus } from './screenHooks';
export * from './soundState';
export { diffDay, formatSecond } from './time';

/** The app's only prefetcher. */
export const resFetcher = new ResFetcher();

/** Whether a web game is open in the party room. */
export const isPartyGameModule = (): boolean => G.runningGame?.isGame() ?? false;

export function install(): void {
  followAppState();
  ke.MSG.setDefaultType(1);
  declareProjectKeys();
  registerNativeRequests();
  registerResourceCache();
  installBoot();
}
