import { useEffect } from 'react';
import { G, ke } from '../../framework';
import { silenceRoom } from './roomSound';
import { useIsAway } from './useIsAway';

const HAND_BACK_MS = 500;

/** Something that is silent while others play, even during their short pauses. */
class Other {
  private players = 0;
  private giveBack?: () => void;
  private pending?: ke.Timer;
  /** The function may return another one, which undoes it. */
  constructor(private readonly mute: () => (() => void) | undefined) {}

  hush(): () => void {
    this.players++;
    ke.clearTimeout(this.pending);
    this.giveBack ??= this.mute();
    return () => {
      if (--this.players === 0) this.pending = ke.setTimeout(this.release, HAND_BACK_MS);
    };
  }
  readonly release = (): void => {
    if (this.players) return;
    ke.clearTimeout(this.pending);
    this.giveBack?.();
    this.giveBack = undefined;
  };
}

/** The minimised party. */
const party = new Other(() => (G.bizInfoCtrl.data.isFloatVoiceRoom === 1 ? silenceRoom() : undefined));
const voicePost = new Other(() => {
  if (!G.bizInfoCtrl.data.isFloatVoiceTag) return undefined;
  ke.send('VOICE_PAUSE');
  return () => ke.send('VOICE_PLAY');
});

/**
 * Mutes the rest of the app while something plays here. If that pauses because the user goes to another app, the party
 * is heard meanwhile, but the voice post waits.
 */
export function useMuteOthers(isPlaying: boolean, isFilm = true): void {
  const isAway = useIsAway(isFilm);
  useEffect(() => {
    if (!isPlaying) return;
    // The party comes first and last, as it would be heard for a moment when the voice post pauses.
    const endSilence = isAway ? undefined : party.hush();
    const endPause = voicePost.hush();
    return () => {
      endPause();
      endSilence?.();
    };
  }, [isPlaying, isAway]);
  useEffect(
    () => () => {
      voicePost.release();
      party.release();
    },
    [],
  );
}
