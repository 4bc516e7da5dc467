import type { ReactNode } from 'react';
import { AnimationFrame } from './AnimationFrame';
import type { AnimationProps } from './animation';
import { AnimationPlayer, PicturePlayer, pausesWhenHidden } from './players';
import { useInFront } from './useInFront';

/** Phones without an animation player show single pictures instead. */
export const canAnimate = !!(PicturePlayer || AnimationPlayer);

/**
 * Plays an animation with the best available player; pauses while its screen is covered or the app is in the
 * background.
 */
export function AnimationAdapter({ usePagImageView = true, action, ...props }: AnimationProps): ReactNode {
  const isInFront = useInFront(!pausesWhenHidden || Number(props.repeatCount) > 0);
  const Player = (usePagImageView && PicturePlayer) || AnimationPlayer;
  const now = isInFront && action !== 'pause' ? 'play' : 'pause';
  return Player ? <Player key={props.source} {...props} action={now} /> : <AnimationFrame {...props} action={now} />;
}
