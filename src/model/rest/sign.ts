import { G, ke } from '../../framework';

/** By this the log server knows a report of the app: it depends on the device alone. */
export const requestSign = (): string => {
  const device = (G.appInfo.deviceId ?? '').toLowerCase();
  return ke.MD5.encode(ke.MD5.encode(device)).toUpperCase();
};
