import { G, ke } from '../../framework';

/** Passes this phone's push token to the publishing SDK. */
export function givePushId(): void {
  G.NativeUtil.findEvent('getPushId').then(
    (pushDeviceId) => {
      const record = { status: 1, data: { pushDeviceId }, event: 'updatePushDeviceId' };
      ke.SYS.native.emit('sdkOnEvent', record);
    },
    (error: unknown) => G.log.info('There is no id for push notifications', error),
  );
}
