import { G } from '../../../framework';
import { type Clip, useClip } from '../../../ui/media/useClip';

/** The state of a video, which pauses while another screen or app is in front. */
export function useVideo(isShown: boolean, autoPlay: boolean, length?: number): Clip {
  const isFocused = G.useNavState();
  const isFront = G.useAppFront();
  return useClip({ isShown, autoPlay, length, isCovered: !isFocused || !isFront });
}
