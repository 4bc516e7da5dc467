import { useEffect } from 'react';
import { G, ke } from '../../framework';
import { silenceRoom } from './roomSound';

const HAND_BACK_MS = 500;

/** Mutes the minimised room and pauses the voice post that is playing; the returned function undoes it. */
function hushOthers(): () => void {
  const { isFloatVoiceTag, isFloatVoiceRoom } = G.bizInfoCtrl.data;
  // The room comes first and last, as it would be heard again as soon as the voice post pauses.
  const unsilence = isFloatVoiceRoom === 1 ? silenceRoom() : undefined;
  if (isFloatVoiceTag) ke.send('VOICE_PAUSE');
  return () => {
    if (isFloatVoiceTag) ke.send('VOICE_PLAY');
    unsilence?.();
  };
}

let heard = 0;
let giveBack: (() => void) | undefined;
let pending: ke.Timer | undefined;

function hush(): () => void {
  heard++;
  ke.clearTimeout(pending);
  giveBack ??= hushOthers();
  return () => {
    if (--heard === 0) pending = ke.setTimeout(release, HAND_BACK_MS);
  };
}
function release(): void {
  if (heard) return;
  ke.clearTimeout(pending);
  giveBack?.();
  giveBack = undefined;
}

/** Mutes the rest of the app while something plays here, even during short pauses. */
export function useMuteOthers(isHeard: boolean): void {
  useEffect(() => (isHeard ? hush() : undefined), [isHeard]);
  useEffect(() => release, []);
}
