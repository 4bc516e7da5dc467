import { G, ke } from '../../../framework';
import { silenceRoom } from '../../../ui';

const HAND_BACK_MS = 500;

/** Pauses the post that plays in a corner, or else mutes the room that runs small; the result undoes it. */
function hushOthers(): () => void {
  const { isFloatVoiceTag, isFloatVoiceRoom } = G.bizInfoCtrl.data;
  if (isFloatVoiceTag) {
    ke.emitter.emit('VOICE_PAUSE');
    return () => ke.emitter.emit('VOICE_PLAY');
  }
  return isFloatVoiceRoom === 1 ? silenceRoom() : () => {};
}

/** Keeps the rest of the app quiet while a clip plays, through short pauses too. */
export class OtherSounds {
  private giveBack?: () => void;
  private pending?: ke.Timer;

  hush(): void {
    ke.clearTimeout(this.pending);
    this.giveBack ??= hushOthers();
  }
  release(): void {
    ke.clearTimeout(this.pending);
    this.giveBack?.();
    this.giveBack = undefined;
  }
  releaseSoon(): void {
    ke.clearTimeout(this.pending);
    this.pending = ke.setTimeout(() => this.release(), HAND_BACK_MS);
  }
}
