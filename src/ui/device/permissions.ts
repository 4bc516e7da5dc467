import { MINUTE_MS } from '../../data/durations';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { STORAGE_KEY } from '../../model/storage/keys';

const GRANTED = '1';
const { REQUEST_FOR_MICROPHONE } = CFG_ID.c_msgCode;

/** Answers whether they have opened: browsers have none. */
async function openSettings(): Promise<boolean> {
  try {
    await ke.host().request(ke.SYS.isIOS ? 'toPushAuth' : 'toSetting');
    return true;
  } catch {
    ke.MSG.show(G.LANG.please_open_manual);
    return false;
  }
}
/** Opens the system settings for this app, where the user can change permissions. */
export const openAppSettings = (): void => void openSettings();

/** The same, and calls back when the user has returned to the app. */
export function visitAppSettings(onReturn: () => unknown): void {
  const stop = ke.hear({
    APP_STATE_FRONT(isFront) {
      if (!isFront) return;
      stop();
      onReturn();
    },
  });
  void openSettings().then((isOpen) => isOpen || stop());
}

/** Says what the phone doesn't allow, and offers the settings. */
export function offerSettings(content: string, onReturn: () => unknown = () => {}): void {
  const { goto_open: yesText, next_time: noText } = G.LANG;
  G.Tools.KeAlert({ content, yesText, noText, confirm: () => visitAppSettings(onReturn) });
}

/** Lets the user allow notifications, or switch them off. */
export const openNoticeSettings = (isOn = false): void =>
  void ke
    .host()
    .request('toPushAuth', { isNotices: true })
    .catch(() => ke.MSG.show(isOn ? G.LANG.please_close_manual : G.LANG.please_open_manual));

export const saysGranted = (answer: unknown): boolean => String(ke.OBJ.getValue(answer, 'audioState')) === GRANTED;

/**
 * Whoever asks while the question is open gets the same answer: Android would ask again, and the second no is final. It may
 * also end the app's window with the question, which then stays without an answer.
 */
function askingOnce(ask: () => Promise<boolean>): () => Promise<boolean> {
  let answer: Promise<boolean> | undefined;
  return () => {
    answer ??= new Promise<boolean>((resolve, reject) => {
      const end = ke.onSilence(() => resolve(false), MINUTE_MS);
      ask().then(resolve, reject).finally(end);
    }).finally(() => {
      answer = undefined;
    });
    return answer;
  };
}

const ASKED = STORAGE_KEY.microphone_Permission_Request;
/** Whether the app may use the microphone; the system asks the user the first time, on Android also after one refusal. */
export const mayRecord = askingOnce(async () => {
  const isAllowed = await new Promise<boolean>((resolve) =>
    ke.SYS.native.request('requestAudioReject', {}, (error, answer) =>
      resolve(!ke.isError(error) && saysGranted(answer)),
    ),
  );
  await G.LocalStorage.setItem(ASKED, '1');
  return isAllowed;
});

/** The same without a question: Android would ask once more, and that no would be final. iPhones ask only once anyway. */
export const isMicrophoneAllowed = (): Promise<boolean> =>
  ke.SYS.isIOS
    ? mayRecord()
    : new Promise((resolve) => {
        ke.AC.sdk.run('checkPermission', { name: 'microphone' }, (error) => resolve(!ke.isError(error)));
      });

/** Whether the app may read the photo library; the system may ask. */
export const mayReadAlbum = askingOnce(async () => {
  const { albumState } = await ke.host().request('requestAlbumReject');
  return albumState === GRANTED;
});

/** Explains that the microphone is needed, and offers to open the settings. */
export const offerMicrophoneSettings = (onCancel: () => void = () => {}): void =>
  void ke.MSG.show(REQUEST_FOR_MICROPHONE, openAppSettings, onCancel);

/** The same before entering or opening a party. */
export const offerMicrophoneForParty = (): void =>
  offerMicrophoneSettings(() => ke.MSG.show(G.LANG.audio_permission_request_title));

/** Asks for the microphone if the user was never asked. */
export async function askOnceForMicrophone(): Promise<void> {
  if (!(await G.LocalStorage.getItem(ASKED))) await mayRecord();
}
