import { G, ke } from '../../../framework';
import { offerUpdate } from '../../../ui/community/offerUpdate';
import { hasAddress, marketPage } from '../../../ui/community/storePages';
import { openAddress, openRatings, openStore, PLAY_STORE, storeOfChannel } from '../../../ui/community/stores';

/** Native sides up to this version can't open a store. */
const LAST_WITHOUT_STORES = 1_001_000;

const downloadPage = () => (G.appInfo.isCN ? 'chinaDownload' : 'overseasDownload');
export const hasDownloadLink = (): boolean => hasAddress(downloadPage());
export const jumpToDownloadLink = (): void => openAddress(downloadPage());

export const hasAppStore = (): boolean =>
  ke.SYS.isIOS ? hasAddress('appStorePage') : hasAddress(marketPage()) || hasDownloadLink();
/** Opens the store that this app came from, or the download page if there is none. */
export function jumpToAppStore(): void {
  if (ke.SYS.isIOS) return openAddress('appStorePage');
  const store = G.appInfo.isCN ? storeOfChannel() : PLAY_STORE;
  if (store) openStore(store, { $jh: true, onError: jumpToDownloadLink });
  else jumpToDownloadLink();
}

/** Opens the store's page for ratings. */
export function rateInStore(): void {
  if (!ke.SYS.isIOS && (G.appInfo.appVersionNum ?? 0) <= LAST_WITHOUT_STORES) return offerUpdate();
  openRatings({ $jh: true });
  G.biCommunity.event('score');
}
