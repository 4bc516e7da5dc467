import { G } from '../../../framework';

/** What requests say of the phone and the app. */
export function phone() {
  const { platform, packVersion: version, deviceId, packName: packageName, clid } = G.appInfo;
  return { platform, version, deviceId, packageName, clid };
}
export const language = (): string => G.appInfo.language ?? '';
