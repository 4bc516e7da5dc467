import { G, ke } from '../../../framework';

const ASKED_KEY = 'microphone_Permission_Request';
const GRANTED = '1';
const NEEDS_MICROPHONE = 4022;

/** "blocked": the phone asks no more, only its settings help. */
type Permission = 'granted' | 'refused' | 'blocked';

const isGranted = (state: unknown): boolean => String((state as { audioState?: unknown })?.audioState) === GRANTED;

export const microphoneState = (): Promise<boolean> =>
  new Promise((resolve) =>
    ke.SYS.native.request('requestAudioReject', {}, (error, state) => resolve(!ke.isError(error) && isGranted(state))),
  );

/** Lets the phone ask its owner, the first time. */
export async function askForMicrophone(): Promise<Permission> {
  if (await G.LocalStorage.getItem(ASKED_KEY)) return (await microphoneState()) ? 'granted' : 'blocked';
  const answer = await new Promise((resolve) => {
    ke.emitter.once('REQUESTAUDIOREJECT_NOTI', ({ data }: { data?: unknown }) => resolve(data));
    G.NativeUtil.callNative('requestAudioReject');
  });
  await G.LocalStorage.setItem(ASKED_KEY, '1');
  return isGranted(answer) ? 'granted' : 'refused';
}

/** Explains where the microphone can be allowed. */
export function leadToSettings(onCancel: () => void = () => {}): void {
  const open = () => G.NativeUtil.callNative(ke.SYS.isIOS ? 'toPushAuth' : 'toSetting');
  ke.MSG.show(NEEDS_MICROPHONE, open, onCancel);
}
