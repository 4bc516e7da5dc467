import type { AnimationItem } from 'lottie-web';
import { type ComponentType, type ReactNode, useEffect, useRef } from 'react';
import { View as Box } from 'react-native';
import { ke } from '../../framework';
import { styleMgr, useData } from '../../framework/rx';
import type { AnimationProps } from './animation';
import { startLoop, stopLoop } from './loops';

/** A browser has one player for all animations. */
export const PicturePlayer: ComponentType<AnimationProps> | undefined = undefined;

/** Plays one of the app's animations. */
export function AnimationPlayer(props: AnimationProps): ReactNode {
  const { source, action, repeatCount = -1, style, width, height } = props;
  const box = useRef<Box>(null);
  const player = useRef<AnimationItem>(undefined);
  const isHidden = useRef(false);
  const latest = useRef(props);
  latest.current = props;
  const address = ke.R.getCrc32Url(source, ke.R.getResItem(source), true);
  useData(address ? undefined : ke.R.servers, ['cdnList']);

  const isEndless = repeatCount <= 0;
  const settle = () => {
    const { current: item } = player;
    if (!item) return;
    const rests = latest.current.action === 'pause' || isHidden.current;
    if (isEndless) (rests ? stopLoop : startLoop)(item);
    else if (rests) item.pause();
    else item.play();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: another file or count needs another player, nothing else does.
  useEffect(() => {
    if (!address) return;
    let isGone = false;
    // The player is only loaded with the first animation.
    void import('lottie-web/build/player/lottie_light').then(({ default: lottie }) => {
      const container = box.current as unknown as Element | null;
      if (isGone || !container) return;
      const item = lottie.loadAnimation({
        ...{ container, path: address, renderer: 'svg' },
        ...(isEndless ? { autoplay: false } : { loop: repeatCount - 1 }),
      });
      // It plays as soon as it has its data, whatever it was told before.
      item.addEventListener('DOMLoaded', settle);
      item.addEventListener('complete', () => latest.current.onEnd?.());
      item.addEventListener('data_failed', () => latest.current.onParseError?.());
      player.current = item;
    });
    // An endless one rests while it is scrolled away; one with an end has somebody who waits for it.
    const place = new IntersectionObserver((seen) => {
      // On a busy phone several come at once, the latest last.
      isHidden.current = !seen.at(-1)?.isIntersecting;
      settle();
    });
    if (isEndless) place.observe(box.current as unknown as Element);
    return () => {
      isGone = true;
      place.disconnect();
      if (player.current) stopLoop(player.current);
      player.current?.destroy();
      player.current = undefined;
    };
  }, [address, repeatCount]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows what it is told to do.
  useEffect(settle, [action]);

  return <Box ref={box} style={{ width, height, ...styleMgr.read(style), pointerEvents: 'none' }} />;
}
