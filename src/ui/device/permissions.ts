import { G, ke } from '../../framework';

const GRANTED = '1';
const NEEDS_MICROPHONE = 4022;

/** The phone's settings of this app: there its owner allows what they once refused, or takes it back. */
export function openAppSettings(
  page: 'toPushAuth' | 'toSetting' = ke.SYS.isIOS ? 'toPushAuth' : 'toSetting',
  isOn = false,
): void {
  const sayWhere = () => ke.MSG.show(isOn ? G.LANG.please_close_manual : G.LANG.please_open_manual);
  ke.host().request(page).catch(sayWhere);
}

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

const ASKED = 'microphone_Permission_Request';
/** Lets the phone ask for the microphone; it does so once, and tells here whether this was the time. */
export async function askOnceForMicrophone(): Promise<boolean> {
  if (await G.LocalStorage.getItem(ASKED)) return false;
  G.NativeUtil.callNative('requestAudioReject');
  await G.LocalStorage.setItem(ASKED, '1');
  return true;
}
