import { useEffect, useState } from 'react';
import { G, ke } from '../../framework';
import { LocalStorage } from '../../model';

const GRANTED = '1';

/** Whether the microphone may be used; taken for granted until the phone has answered. */
export function useAudioPermission(): boolean {
  const [isGranted, setGranted] = useState(true);
  useEffect(() => {
    const answers = G.NativeUtil.addListener('callRn', ({ event, data }) => {
      if (event !== 'requestAudioReject') return;
      const answer = String(ke.OBJ.getValue(data, 'audioState'));
      setGranted(answer === GRANTED);
      void LocalStorage.setItem('AUDIO_PERMISSION', answer === GRANTED ? '1' : '0');
    });
    G.NativeUtil.callNative('requestAudioReject');
    return () => answers.remove();
  }, []);
  return isGranted;
}
