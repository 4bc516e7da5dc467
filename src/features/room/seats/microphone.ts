import { G } from '../../../framework';
import type { Visit } from '../../../model/rooms/Visit';
import { isMicrophoneAllowed, offerSettings } from '../../../ui/device/permissions';

/**
 * The phone doesn't allow the microphone: the user listens, and learns how to allow it. Back from there, they speak at once,
 * unless they have used the switch since.
 */
export function missMicrophone(visit: Visit): void {
  visit.mute('refused');
  const speak = async (): Promise<void> => {
    const isAllowed = await isMicrophoneAllowed();
    if (isAllowed && visit.said === 'refused') visit.speak();
  };
  offerSettings(G.LANG.microphone_refused, speak);
}
