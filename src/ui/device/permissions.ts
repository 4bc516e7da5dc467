import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { STORAGE_KEY } from '../../model/storage/keys';

const GRANTED = '1';
const { REQUEST_FOR_MICROPHONE } = CFG_ID.c_msgCode;

/** Opens the system settings for this app, where the user can change permissions. */
export const openAppSettings = (): void =>
  void ke
    .host()
    .request(ke.SYS.isIOS ? 'toPushAuth' : 'toSetting')
    .catch(() => ke.MSG.show(G.LANG.please_open_manual));

/** Lets the user allow notifications, or switch them off. */
export const openNoticeSettings = (isOn = false): void =>
  void ke
    .host()
    .request('toPushAuth', { isNotices: true })
    .catch(() => ke.MSG.show(isOn ? G.LANG.please_close_manual : G.LANG.please_open_manual));

export const saysGranted = (answer: unknown): boolean => String(ke.OBJ.getValue(answer, 'audioState')) === GRANTED;

/** Whether the app may use the microphone; asks the user the first time. */
export const mayRecord = (): Promise<boolean> =>
  new Promise((resolve) =>
    ke.SYS.native.request('requestAudioReject', {}, (error, answer) =>
      resolve(!ke.isError(error) && saysGranted(answer)),
    ),
  );

/** Explains that the microphone is needed, and offers to open the settings. */
export const offerMicrophoneSettings = (onCancel: () => void = () => {}): void =>
  void ke.MSG.show(REQUEST_FOR_MICROPHONE, openAppSettings, onCancel);

/** The same before entering or opening a party. */
export const offerMicrophoneForParty = (): void =>
  offerMicrophoneSettings(() => ke.MSG.show(G.LANG.audio_permission_request_title));

const ASKED = STORAGE_KEY.microphone_Permission_Request;
/** Asks for the microphone if the user was never asked; resolves with whether they were asked now. */
export async function askOnceForMicrophone(): Promise<boolean> {
  if (await G.LocalStorage.getItem(ASKED)) return false;
  G.NativeUtil.callNative('requestAudioReject');
  await G.LocalStorage.setItem(ASKED, '1');
  return true;
}
