/*
 * Asks the native side about the microphone once per mount, and keeps each answer in the
 * component's state and in local storage.
 */
import { useEffect, useState } from 'react';
import { G } from '../../framework';
import { LocalStorage } from '../../model';
import { saysGranted } from '../device/permissions';

/** Whether the microphone may be used; assumed until the phone has answered. */
export function useAudioPermission(): boolean {
  const [isGranted, setGranted] = useState(true);
  useEffect(() => {
    const answers = G.NativeUtil.addListener('callRn', ({ event, data }) => {
      if (event !== 'requestAudioReject') return;
      setGranted(saysGranted(data));
      void LocalStorage.setItem('AUDIO_PERMISSION', saysGranted(data) ? '1' : '0');
    });
    // Asked only after the listener is in place, so that even an immediate answer is heard.
    G.NativeUtil.callNative('requestAudioReject');
    return () => answers.remove();
  }, []);
  return isGranted;
}
