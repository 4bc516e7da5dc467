import { G, ke } from '../../../framework';
import { STORAGE_KEY } from '../../../model/storage/keys';
import { mayRecord, saysGranted } from '../../../ui/device/permissions';

const ASKED = STORAGE_KEY.microphone_Permission_Request;

/** "blocked" means that the phone doesn't ask again, so the user has to change it in the settings. */
type Permission = 'granted' | 'refused' | 'blocked';

/** Asks for the permission if the user hasn't decided yet. */
export async function askForMicrophone(): Promise<Permission> {
  if (await G.LocalStorage.getItem(ASKED)) return (await mayRecord()) ? 'granted' : 'blocked';
  const answer = await new Promise((resolve) => {
    const stop = ke.hear({
      REQUESTAUDIOREJECT_NOTI({ data }) {
        stop();
        resolve(data);
      },
    });
    G.NativeUtil.callNative('requestAudioReject');
  });
  await G.LocalStorage.setItem(ASKED, '1');
  return saysGranted(answer) ? 'granted' : 'refused';
}
