import { useEffect } from 'react';
import { G, ke } from '../../../framework';
import { silenceRoom } from '../../../ui';

/** While something is heard here, a voice post pauses and a room that runs small falls silent. */
export function useQuiet(isHeard: boolean): void {
  useEffect(() => {
    if (!isHeard) return;
    const { isFloatVoiceTag, isFloatVoiceRoom } = G.bizInfoCtrl.data;
    if (isFloatVoiceTag) {
      ke.emitter.emit('VOICE_PAUSE');
      return () => ke.emitter.emit('VOICE_PLAY');
    }
    return isFloatVoiceRoom === 1 ? silenceRoom() : undefined;
  }, [isHeard]);
}
