import type { ReactNode } from 'react';
import { AnimationFrame } from './AnimationFrame';
import type { AnimationProps } from './animation';
import { AnimationPlayer, PicturePlayer, restsUnseen } from './players';
import { useInFront } from './useInFront';

/** Some phones have no player: they show single pictures. */
export const canAnimate = !!(PicturePlayer || AnimationPlayer);

/** Plays an animation with the best player at hand. On a screen it rests while the screen is covered or the app away. */
export function AnimationAdapter({ usePagImageView = true, action, ...props }: AnimationProps): ReactNode {
  const isInFront = useInFront(!restsUnseen || Number(props.repeatCount) > 0);
  const Player = (usePagImageView && PicturePlayer) || AnimationPlayer;
  const now = isInFront && action !== 'pause' ? 'play' : 'pause';
  return Player ? <Player key={props.source} {...props} action={now} /> : <AnimationFrame {...props} action={now} />;
}
