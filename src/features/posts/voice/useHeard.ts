import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';
import { useData } from '../../../framework/rx';
import { voicePlayer } from './VoicePlayer';

/**
 * How many of these equal parts of the current voice were heard. The player reports several times a second, but the
 * component renders again only for a new part, and only while its page is in front.
 */
export function useHeard(isOn: boolean, parts: number): number {
  const page = useContext(NavigationContext);
  const count = (): number => {
    const { time = 0, length = 0 } = voicePlayer.data;
    return isOn && length ? Math.ceil(Math.min(1, time / length) * parts) : 0;
  };
  const shown = count();
  useData(isOn ? voicePlayer : undefined, ['time'], () => page?.isFocused() !== false && count() !== shown);
  return shown;
}
