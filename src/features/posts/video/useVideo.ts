import { G } from '../../../framework';
import { type Clip, useClip } from '../../../ui/media/useClip';

/** The state of a video, which pauses while another screen is in front. */
export function useVideo(isShown: boolean, autoPlay: boolean, length?: number): Clip {
  const isFocused = G.useNavState();
  return useClip({ isShown, autoPlay, length, isCovered: !isFocused });
}
