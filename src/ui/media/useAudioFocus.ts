import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { G, ke } from '../../framework';
import { audioFocus } from './audioFocus';
import { silenceRoom } from './roomSound';
import { useIsAway } from './useIsAway';

const HAND_BACK_MS = 500;

/** The minimised party, which is also silent during the short pauses of players. */
class Party {
  private players = 0;
  private giveBack?: () => void;
  private pending?: ke.Timer;

  hush(): () => void {
    this.players++;
    ke.clearTimeout(this.pending);
    if (G.bizInfoCtrl.data.isFloatVoiceRoom === 1) this.giveBack ??= silenceRoom();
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
const party = new Party();

/**
 * Makes the player of a page the only one that is heard; `pause` is called when another one begins. If it pauses because
 * the user goes to another app, the party is heard meanwhile, but the voice post waits.
 */
export function useAudioFocus(isPlaying: boolean, pause: () => void, isFilm = true): void {
  const isAway = useIsAway(isFilm);
  const navigation = useContext(NavigationContext);
  const given = useRef(pause);
  given.current = pause;
  useEffect(() => {
    if (!isPlaying) return;
    const sound = {
      // Behind a new page it pauses by itself, and continues when the user returns.
      pause: () => (navigation?.isFocused() ?? true) && given.current(),
    };
    // The party comes first and last, as it would be heard for a moment when the voice post pauses.
    const endSilence = isAway ? undefined : party.hush();
    audioFocus.take(sound);
    return () => {
      audioFocus.leave(sound);
      endSilence?.();
    };
  }, [isPlaying, isAway, navigation]);
  useEffect(
    () => () => {
      audioFocus.handBack();
      party.release();
    },
    [],
  );
}
