import type { AnimationItem } from 'lottie-web';
import { type ComponentType, type ReactNode, useEffect, useRef } from 'react';
import { View as Box } from 'react-native';
import { ke } from '../../framework';
import { styleMgr, useData } from '../../framework/rx';
import type { AnimationProps } from './animation';

/** A browser has one player for all animations. */
export const PagImageView: ComponentType<AnimationProps> | undefined = undefined;

type Action = AnimationProps['action'];
function obey(player: AnimationItem, action: Action): void {
  if (action === 'pause') player.pause();
  else if (action === 'start') player.goToAndPlay(0);
  else player.play();
}

/** Plays one of the app's animations. */
export function Pag(props: AnimationProps): ReactNode {
  const { source, action = 'start', repeatCount = -1, style, width, height } = props;
  const box = useRef<Box>(null);
  const player = useRef<AnimationItem>(undefined);
  const latest = useRef(props);
  latest.current = props;
  const address = ke.R.getCrc32Url(source, ke.R.getResItem(source), true);
  useData(address ? undefined : ke.R.servers, ['cdnList']);

  useEffect(() => {
    if (!address) return;
    let isGone = false;
    // The player is only loaded with the first animation.
    void import('lottie-web/build/player/lottie_light').then(({ default: lottie }) => {
      const container = box.current as unknown as Element | null;
      if (isGone || !container) return;
      const loop = repeatCount <= 0 || repeatCount - 1;
      const autoplay = latest.current.action !== 'pause';
      const item = lottie.loadAnimation({ container, path: address, loop, autoplay, renderer: 'svg' });
      // It plays as soon as it has its data, whatever it was told before.
      item.addEventListener('DOMLoaded', () => latest.current.action === 'pause' && item.pause());
      item.addEventListener('complete', () => latest.current.onEnd?.());
      item.addEventListener('data_failed', () => latest.current.onParseError?.());
      player.current = item;
    });
    return () => {
      isGone = true;
      player.current?.destroy();
      player.current = undefined;
    };
  }, [address, repeatCount]);

  useEffect(() => {
    if (player.current) obey(player.current, action);
  }, [action]);

  return <Box ref={box} style={{ width, height, ...styleMgr.read(style), pointerEvents: 'none' }} />;
}
