import type { AnimationItem } from 'lottie-web';
import { type ComponentType, type ReactNode, useEffect, useRef } from 'react';
import { View as Box } from 'react-native';
import { ke } from '../../framework';
import { styleMgr, useData } from '../../framework/rx';
import type { AnimationProps } from './animation';

/** A browser has one player for all animations. */
export const PagImageView: ComponentType<AnimationProps> | undefined = undefined;

/** Plays one of the app's animations. */
export function Pag(props: AnimationProps): ReactNode {
  const { source, action, repeatCount = -1, style, width, height } = props;
  const box = useRef<Box>(null);
  const player = useRef<AnimationItem>(undefined);
  const isHidden = useRef(false);
  const latest = useRef(props);
  latest.current = props;
  const address = ke.R.getCrc32Url(source, ke.R.getResItem(source), true);
  useData(address ? undefined : ke.R.servers, ['cdnList']);

  const settle = () => {
    if (latest.current.action === 'pause' || isHidden.current) player.current?.pause();
    else player.current?.play();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: another file or count needs another player, nothing else does.
  useEffect(() => {
    if (!address) return;
    let isGone = false;
    // The player is only loaded with the first animation.
    void import('lottie-web/build/player/lottie_light').then(({ default: lottie }) => {
      const container = box.current as unknown as Element | null;
      if (isGone || !container) return;
      const loop = repeatCount <= 0 || repeatCount - 1;
      const item = lottie.loadAnimation({ container, path: address, loop, renderer: 'svg' });
      // Decoration that never ends keeps to its own few frames, and leaves the phone its battery.
      item.setSubframe(repeatCount > 0);
      // It plays as soon as it has its data, whatever it was told before.
      item.addEventListener('DOMLoaded', settle);
      item.addEventListener('complete', () => latest.current.onEnd?.());
      item.addEventListener('data_failed', () => latest.current.onParseError?.());
      player.current = item;
    });
    // An endless one rests while it is scrolled away; one with an end has somebody who waits for it.
    const place = new IntersectionObserver(([seen]) => {
      isHidden.current = !seen?.isIntersecting;
      settle();
    });
    if (repeatCount <= 0) place.observe(box.current as unknown as Element);
    return () => {
      isGone = true;
      place.disconnect();
      player.current?.destroy();
      player.current = undefined;
    };
  }, [address, repeatCount]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows what it is told to do.
  useEffect(settle, [action]);

  return <Box ref={box} style={{ width, height, ...styleMgr.read(style), pointerEvents: 'none' }} />;
}
