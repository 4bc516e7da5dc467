import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext } from 'react';
import { G } from '../../framework';
import { AnimationFrame } from './AnimationFrame';
import type { AnimationProps } from './animation';
import { Pag, PagImageView } from './players';

/** Plays an animation with the best player at hand. On a screen it rests while the screen is covered or the app away. */
export function AnimationAdapter(props: AnimationProps): ReactNode {
  const isOnScreen = !!useContext(NavigationContext);
  if (!Pag) return <AnimationFrame {...props} />;
  return isOnScreen ? <OnScreen {...props} /> : <Player {...props} />;
}

function OnScreen({ action, ...props }: AnimationProps): ReactNode {
  const isFocused = G.useNavState();
  const isFront = G.useAppFront();
  return <Player {...props} action={action !== 'pause' && isFocused && isFront ? 'play' : 'pause'} />;
}

function Player({ usePagImageView = true, ...props }: AnimationProps): ReactNode {
  const Best = (usePagImageView && PagImageView) || Pag;
  return Best && <Best key={props.source} {...props} />;
}
