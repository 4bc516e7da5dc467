import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { audioFocus } from './audioFocus';

/** Makes the player of a page the only one that is heard; `pause` is called when another one begins. */
export function useAudioFocus(isPlaying: boolean, pause: () => void, isFilm = true): void {
  const navigation = useContext(NavigationContext);
  const given = useRef(pause);
  given.current = pause;
  useEffect(() => {
    if (!isPlaying) return;
    const sound = {
      pausesAway: isFilm,
      // Behind a new page it pauses by itself, and continues when the user returns.
      pause: () => (navigation?.isFocused() ?? true) && given.current(),
    };
    audioFocus.take(sound);
    return () => audioFocus.leave(sound);
  }, [isPlaying, isFilm, navigation]);
  useEffect(() => audioFocus.handBack, []);
}
