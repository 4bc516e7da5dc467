import { G, ke } from '../../../framework';

/** Tells the publishing SDK where notices for this phone go. */
export function givePushId(): void {
  G.NativeUtil.findEvent('getPushId').then(
    (pushDeviceId) => {
      const record = { status: 1, data: { pushDeviceId }, event: 'updatePushDeviceId' };
      ke.SYS.native.emit('sdkOnEvent', record);
    },
    (error: unknown) => G.log.info('This phone takes no notices', error),
  );
}

/** Goes on when nobody else has the name; the request tells the user of the contrary. */
export function checkNickName(nickname: string, onOk: () => void): void {
  G.APIClient.checkNickName({ nickname }).then(onOk, ke.quietly);
}
