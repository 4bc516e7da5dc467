import { type RefObject, useEffect, useRef, useState } from 'react';
import type { MediaPlayerHandle, MediaPlayerProps } from './player';
import { useAudioFocus } from './useAudioFocus';

interface ClipOptions {
  /** Whether its page is visible. */
  isShown: boolean;
  /** Plays automatically whenever its page appears. */
  autoPlay: boolean;
  /** In seconds; an estimate until the player reports the real length. */
  length?: number;
  /** Whether something covers its page, which pauses it. */
  isCovered?: boolean;
  /** Whether it has no picture. */
  isSound?: boolean;
}
export interface Clip {
  player: Pick<MediaPlayerProps, 'paused' | 'onLoad' | 'onProgress' | 'onPause' | 'onError'> & {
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

/** Players may report the end slightly early or late. */
const END_S = 0.2;

/** A clip on a page: plays while the page is visible, from the start each time the page appears. */
export function useClip({
  isShown,
  autoPlay,
  length: told = 0,
  isCovered = false,
  isSound = false,
}: ClipOptions): Clip {
  const ref = useRef<MediaPlayerHandle>(null);
  const [isWanted, want] = useState(autoPlay);
  const [{ time, length, isLoaded }, follow] = useState({ time: 0, length: told, isLoaded: false });
  const isPlaying = isShown && isWanted && !isCovered;
  useAudioFocus(isPlaying, () => want(false), !isSound);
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
      onPause: () => want(false),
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
