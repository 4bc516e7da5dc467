import type { AnimationItem } from 'lottie-web';
import { type ReactNode, useEffect, useRef } from 'react';
import { View as Box } from 'react-native';
import { ke } from '../framework';
import { type StyleInput, styleMgr } from '../framework/rx';

export interface PagProps {
  /** Path of the animation, like "dy/animation/loading/loading.pag". */
  source: string;
  action?: 'start' | 'resume' | 'play' | 'pause';
  /** How often it plays; -1 goes on without end. */
  repeatCount?: number;
  scaleMode?: number;
  style?: StyleInput;
  onEnd?: () => void;
}

/** Plays one of the app's animations. */
export function Pag({ source, action = 'start', repeatCount = -1, style, onEnd }: PagProps): ReactNode {
  const box = useRef<Box>(null);
  const player = useRef<AnimationItem>(undefined);
  const ended = useRef(onEnd);
  ended.current = onEnd;

  useEffect(() => {
    const path = ke.R.getCrc32Url(source, ke.R.getResItem(source), true);
    let isGone = false;
    if (!path) return;
    // The player is only loaded with the first animation.
    void import('lottie-web/build/player/lottie_light').then(({ default: lottie }) => {
      const container = box.current as unknown as Element | null;
      if (isGone || !container) return;
      const loop = repeatCount < 0 ? true : repeatCount - 1;
      const item = lottie.loadAnimation({ container, path, loop, autoplay: action !== 'pause', renderer: 'svg' });
      item.addEventListener('complete', () => ended.current?.());
      player.current = item;
    });
    return () => {
      isGone = true;
      player.current?.destroy();
      player.current = undefined;
    };
  }, [source, repeatCount]);

  useEffect(() => {
    if (action === 'pause') player.current?.pause();
    else if (action === 'start') player.current?.goToAndPlay(0);
    else player.current?.play();
  }, [action]);

  return <Box ref={box} pointerEvents="none" style={styleMgr.use(style)} />;
}
