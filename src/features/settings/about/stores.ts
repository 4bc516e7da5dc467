import { Linking } from 'react-native';
import { G, ke } from '../../../framework';
import type { DeploymentKeys } from '../../../host/contract';
import { offerUpdate } from '../../../ui/community/offerUpdate';

const address = (name: keyof DeploymentKeys): string => ke.host().deployment.keys[name] ?? '';
const openAddress = (name: keyof DeploymentKeys): void => void Linking.openURL(address(name));
const PLAY_STORE = 'com.android.vending';
/** Native sides up to this version can't open a store. */
const LAST_WITHOUT_STORES = 1_001_000;

export const jumpToDownloadLink = (): void => openAddress(G.appInfo.isCN ? 'chinaDownload' : 'overseasDownload');

function openStore(packageName: string, onError?: () => void): void {
  const request = { url: address(G.appInfo.isCN ? 'chinaMarket' : 'overseasMarket'), packageName, $jh: true };
  ke.deduzaz.run('jumpToAppStore', request, (error: unknown) => ke.isError(error) && onError?.());
}
function storeOfChannel(): string | undefined {
  return G.storePackageByChannel[G.appInfo.packChannelName?.split('.').at(-1) ?? ''];
}

/** Opens the store that this app came from, or the download page if there is none. */
export function jumpToAppStore(): void {
  if (ke.SYS.isIOS) return openAddress('appStorePage');
  const store = G.appInfo.isCN ? storeOfChannel() : PLAY_STORE;
  if (store) openStore(store, jumpToDownloadLink);
  else jumpToDownloadLink();
}

/** Opens the store's page for ratings. */
export function rateInStore(): void {
  if (ke.SYS.isIOS) openAddress('appStoreReview');
  else if ((G.appInfo.appVersionNum ?? 0) <= LAST_WITHOUT_STORES) return offerUpdate();
  else if (G.appInfo.isCN) openStore(storeOfChannel() ?? '', () => openStore(''));
  else openStore(PLAY_STORE);
  G.biCommunity.event('score');
}
