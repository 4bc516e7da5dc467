import { type RefObject, useEffect, useRef, useState } from 'react';
import type { MediaPlayerHandle, MediaPlayerProps } from './player';
import { useQuiet } from './useQuiet';

interface ClipOptions {
  /** Its page is the one on the screen. */
  isShown: boolean;
  /** It plays by itself whenever its page comes. */
  autoPlay: boolean;
  /** In seconds, until the player knows better. */
  length?: number;
  /** Something lies over its page: it waits. */
  isCovered?: boolean;
}
export interface Clip {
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

/** A clip on a page: it plays while the page is shown, from its start each time the page comes. */
export function useClip({ isShown, autoPlay, length: told = 0, isCovered = false }: ClipOptions): Clip {
  const ref = useRef<MediaPlayerHandle>(null);
  const [isWanted, want] = useState(autoPlay);
  const [{ time, length, isLoaded }, follow] = useState({ time: 0, length: told, isLoaded: false });
  const isPlaying = isShown && isWanted && !isCovered;
  useQuiet(isPlaying);
  useEffect(() => {
    if (!isShown) return;
    want(autoPlay);
    ref.current?.seek(0);
  }, [isShown, autoPlay]);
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
