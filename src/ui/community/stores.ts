import { G, ke } from '../../framework';
import type { DeploymentKeys } from '../../host/contract';
import { openOutside } from '../device/openOutside';
import { address, marketPage } from './storePages';

/** Store apps by the package's channel; for others the system chooses one. */
export const storePackageByChannel: Readonly<Record<string, string>> = {
  xiaomi: 'com.xiaomi.market',
  vivo: 'com.bbk.appstore',
  oppo: 'com.heytap.market',
  meizu: 'com.meizu.mstore',
  huawei: 'com.huawei.appmarket',
  baidu: 'com.baidu.appsearch',
  qh360: 'com.qihoo.appstore',
  yingyongbao: 'com.tencent.android.qqdownloader',
};
export const PLAY_STORE = 'com.android.vending';

/** The last part of the package's channel name. */
export const channel = (): string => G.appInfo.packChannelName?.split('.').at(-1) ?? '';
export const storeOfChannel = (): string | undefined => storePackageByChannel[channel()];

export const openAddress = (name: keyof DeploymentKeys): void =>
  void openOutside(address(name), G.LANG.store_not_opened);

interface Opening {
  /** Shows the loading indicator until the store is open. */
  $jh?: boolean;
  onError?: () => void;
}
/** Opens this app's page in a store app; without a name the system chooses one. */
export function openStore(packageName: string, { onError, ...shown }: Opening = {}): void {
  const request = { url: address(marketPage()), packageName, ...shown };
  ke.deduzaz.run('jumpToAppStore', request, (error: unknown) => ke.isError(error) && onError?.());
}

/** Opens the store's page for ratings. */
export function openRatings(shown: Pick<Opening, '$jh'> = {}): void {
  if (ke.SYS.isIOS) openAddress('appStoreReview');
  else if (!G.appInfo.isCN) openStore(PLAY_STORE, shown);
  else openStore(storeOfChannel() ?? '', { ...shown, onError: () => openStore('', shown) });
}
