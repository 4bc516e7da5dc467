import { G } from '../../../framework';
import { type Clip, useClip } from '../../../ui/media/useClip';

/** A video of a screen: it waits while another one is in front, or another app. */
export function useVideo(isShown: boolean, autoPlay: boolean, length?: number): Clip {
  const isFocused = G.useNavState();
  const isFront = G.useAppFront();
  return useClip({ isShown, autoPlay, length, isCovered: !isFocused || !isFront });
}
