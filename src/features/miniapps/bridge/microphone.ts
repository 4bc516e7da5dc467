import { G } from '../../../framework';
import { STORAGE_KEY } from '../../../model/storage/keys';
import { mayRecord } from '../../../ui/device/permissions';

const ASKED = STORAGE_KEY.microphone_Permission_Request;

/** "blocked" means that the phone doesn't ask again, so the user has to change it in the settings. */
type Permission = 'granted' | 'refused' | 'blocked';

/** Asks for the permission if the user hasn't decided yet. */
export async function askForMicrophone(): Promise<Permission> {
  const wasAsked = await G.LocalStorage.getItem(ASKED);
  if (await mayRecord()) return 'granted';
  return wasAsked ? 'blocked' : 'refused';
}
