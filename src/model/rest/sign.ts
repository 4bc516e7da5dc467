import { G, ke } from '../../framework';

/** The signature by which the log server recognises the app's reports; it depends only on the device. */
export const requestSign = (): string => {
  const device = (G.appInfo.deviceId ?? '').toLowerCase();
  return ke.MD5.encode(ke.MD5.encode(device)).toUpperCase();
};
