import type { DeploymentKeys } from '../../host/contract';

/** How this app was installed. */
export interface Install {
  isIOS: boolean;
  isCN: boolean;
  /** The last part of the package's channel name. */
  channel: string;
  brand: string;
}

const STORE_PAGES: Readonly<Record<string, keyof DeploymentKeys>> = {
  meizu: 'meizuPage',
  baidu: 'baiduPage',
  qh360: 'qh360Page',
};
const WITHOUT_PLAY = ['HUAWEI', 'HONOR'];

/** The deployment setting with the address of the newest version. */
export function updateTargetOf({ isIOS, isCN, channel, brand }: Install): keyof DeploymentKeys {
  if (isIOS) return 'appStorePage';
  if (!isCN) return WITHOUT_PLAY.includes(brand) ? 'overseasDownload' : 'playPage';
  return STORE_PAGES[channel] ?? 'chinaDownload';
}
