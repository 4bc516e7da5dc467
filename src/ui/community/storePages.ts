import { G, ke } from '../../framework';
import type { DeploymentKeys } from '../../host/contract';

export const address = (name: keyof DeploymentKeys): string => ke.host().deployment.keys[name] ?? '';
/** Operators may have named no page: what would lead there is hidden. */
export const hasAddress = (name: keyof DeploymentKeys): boolean => !!address(name);

/** This app in the stores of Android. */
export const marketPage = (): keyof DeploymentKeys => (G.appInfo.isCN ? 'chinaMarket' : 'overseasMarket');
export const hasRatings = (): boolean => hasAddress(ke.SYS.isIOS ? 'appStoreReview' : marketPage());
