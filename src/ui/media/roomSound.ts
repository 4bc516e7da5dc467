import { G, ke } from '../../framework';

const LOUD = 100;
let players = 0;

function tell(isHeard: boolean): void {
  G.VoiceManager?.setAudioPlayoutVolume?.(isHeard ? LOUD : 0);
  G.appMediaStateInfo.isMusicPlaying = !isHeard;
  ke.send('OTHER_SOUND_CHANGED');
}

/** Mutes the voice room while something else plays; the returned function restores its sound. */
export function silenceRoom(): () => void {
  let isSilent = true;
  if (players++ === 0) tell(false);
  return () => {
    if (!isSilent) return;
    isSilent = false;
    if (--players === 0) tell(true);
  };
}
