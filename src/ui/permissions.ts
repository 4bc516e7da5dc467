import { G, ke } from '../framework';

const GRANTED = '1';
const NEEDS_MICROPHONE = 4022;

/** The phone's settings of this app: there its owner allows what they once refused. */
export const openAppSettings = (): void => G.NativeUtil.callNative(ke.SYS.isIOS ? 'toPushAuth' : 'toSetting');

export const saysGranted = (answer: unknown): boolean => String(ke.OBJ.getValue(answer, 'audioState')) === GRANTED;

/** Whether the app may use the microphone; the first time the phone asks its owner. */
export const mayRecord = (): Promise<boolean> =>
  new Promise((resolve) =>
    ke.SYS.native.request('requestAudioReject', {}, (error, answer) =>
      resolve(!ke.isError(error) && saysGranted(answer)),
    ),
  );

/** Says that the microphone is needed, and leads to where it can be allowed. */
export const leadToMicrophone = (onCancel: () => void = () => {}): void =>
  void ke.MSG.show(NEEDS_MICROPHONE, openAppSettings, onCancel);
