import { type RefObject, useEffect, useRef, useState } from 'react';
import { G } from '../../../framework';
import type { MediaPlayerHandle, MediaPlayerProps } from '../../../ui';
import { useQuiet } from './useQuiet';

export interface PlayedClip {
  player: Pick<MediaPlayerProps, 'paused' | 'onLoad' | 'onProgress' | 'onError'> & {
    ref: RefObject<MediaPlayerHandle | null>;
  };
  isPlaying: boolean;
  isLoaded: boolean;
  /** In seconds. */
  time: number;
  length: number;
  toggle: () => void;
  play: (isWanted: boolean) => void;
  seek: (time: number) => void;
}

/** Players stop a little before the end, or after it. */
const END_S = 0.2;

/** A video over the whole screen: it plays while it is shown, from its start each time it comes. */
export function useVideo(isShown: boolean, mayPlay: boolean, told = 0): PlayedClip {
  const ref = useRef<MediaPlayerHandle>(null);
  const [isWanted, want] = useState(mayPlay);
  const [{ time, length, isLoaded }, follow] = useState({ time: 0, length: told, isLoaded: false });
  const isFocused = G.useNavState();
  const isFront = G.useAppFront();
  const isPlaying = isShown && isWanted && isFocused && isFront;
  useQuiet(isPlaying);
  useEffect(() => {
    if (!isShown) return;
    want(mayPlay);
    ref.current?.seek(0);
  }, [isShown, mayPlay]);
  return {
    player: {
      ref,
      paused: !isPlaying,
      onLoad: ({ duration }) =>
        follow((last) => ({ ...last, isLoaded: true, length: Number.isFinite(duration) ? duration : last.length })),
      onProgress: ({ currentTime, duration }) =>
        follow((last) => ({ ...last, time: currentTime, length: Number.isFinite(duration) ? duration : last.length })),
      onError: () => want(false),
    },
    isPlaying,
    isLoaded,
    time,
    length,
    toggle() {
      if (!isWanted && length && time > length - END_S) ref.current?.seek(0);
      want(!isWanted);
    },
    play: want,
    seek(to) {
      ref.current?.seek(to);
      follow((last) => ({ ...last, time: to }));
    },
  };
}
