import { type ComponentType, type ReactNode, useEffect, useRef } from 'react';
import { View as Box } from 'react-native';
import { ke } from '../../framework';
import { styleMgr, useData } from '../../framework/rx';
import type { AnimationProps } from './animation';
import { type CssAnimation, type LottieData, toCssAnimation } from './cssAnimation';
import { wantsLessMotion } from './lessMotion';
import { playLottie } from './lottie';
import { type Player, playCssAnimation } from './playCssAnimation';

/** Browsers have one player for all animations. */
export const PicturePlayer: ComponentType<AnimationProps> | undefined = undefined;

/** Browsers pause endless animations while they are invisible. */
export const pausesWhenHidden = true;

/** Files that are used many times, such as the ring around avatars, are loaded once. */
const cache = new Map<string, Promise<CssAnimation | LottieData>>();

async function read(address: string): Promise<CssAnimation | LottieData> {
  const reply = await fetch(address);
  const data: LottieData = await reply.json();
  const animation = toCssAnimation(data);
  // Vector animations are large, and their player modifies the data, so they are not cached.
  if (!animation) cache.delete(address);
  return animation ?? data;
}
function load(address: string): Promise<CssAnimation | LottieData> {
  const known = cache.get(address) ?? read(address);
  cache.set(address, known);
  known.catch(() => cache.delete(address));
  return known;
}

/** Plays one of the app's animations. */
export function AnimationPlayer(props: AnimationProps): ReactNode {
  const { source, action, repeatCount = -1, style, width, height } = props;
  const box = useRef<Box>(null);
  const player = useRef<Player>(undefined);
  const latest = useRef(props);
  latest.current = props;
  const address = ke.R.getCrc32Url(source, ke.R.getResItem(source), true);
  useData(address ? undefined : ke.R.servers, ['cdnList']);

  const isStill = wantsLessMotion();
  const settle = () => player.current?.[isStill ? 'rest' : latest.current.action === 'pause' ? 'pause' : 'play']();

  // biome-ignore lint/correctness/useExhaustiveDependencies: another file or count needs another player, nothing else does.
  useEffect(() => {
    if (!address) return;
    let isGone = false;
    let ending: ke.Timer | undefined;
    const rounds = repeatCount > 0 ? repeatCount : Number.POSITIVE_INFINITY;
    const onEnd = () => isGone || latest.current.onEnd?.();
    async function begin(address: string): Promise<void> {
      const animation = await load(address);
      const container = box.current as unknown as HTMLElement | null;
      if (isGone || !container) return;
      const made =
        'pictures' in animation
          ? playCssAnimation(animation, container, rounds, onEnd)
          : await playLottie(animation, container, rounds, onEnd);
      if (isGone) return made.end();
      player.current = made;
      settle();
      // Its picture stays as long as the animation would have taken.
      if (isStill && repeatCount > 0) ending = ke.setTimeout(onEnd, made.ms * repeatCount);
    }
    begin(address).catch(() => isGone || latest.current.onParseError?.());
    return () => {
      isGone = true;
      ke.clearTimeout(ending);
      player.current?.end();
      player.current = undefined;
    };
  }, [address, repeatCount]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows what it is told to do.
  useEffect(settle, [action]);

  return <Box ref={box} style={{ width, height, ...styleMgr.read(style), pointerEvents: 'none' }} />;
}
