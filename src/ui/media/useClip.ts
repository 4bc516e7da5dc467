import { type RefObject, useEffect, useRef, useState } from 'react';
import { useScreenInFront } from '../motion/useInFront';
import type { MediaPlayerHandle, MediaPlayerProps } from './player';
import { useAudioFocus } from './useAudioFocus';

interface ClipOptions {
  /** Whether it is the one in sight, where several can be swiped. */
  isShown?: boolean;
  /** Plays automatically whenever it appears; undefined while the user is asked about it. */
  autoPlay?: boolean;
  /** In seconds; an estimate until the player reports the real length. */
  length?: number;
  /** Whether it has no picture. */
  isSound?: boolean;
}
export interface Clip {
  player: Pick<MediaPlayerProps, 'paused' | 'onLoad' | 'onProgress' | 'onPause' | 'onError'> & {
    ref: RefObject<MediaPlayerHandle | null>;
  };
  isPlaying: boolean;
  /** It plays, or will when its page is in front again. */
  isWanted: boolean;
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

/** A sound or film on a page: plays while it is in sight, from the start each time it appears. */
export function useClip({ isShown = true, autoPlay, length: told = 0, isSound = false }: ClipOptions): Clip {
  const ref = useRef<MediaPlayerHandle>(null);
  const [isWanted, want] = useState(!!autoPlay);
  const [{ time, length, isLoaded }, follow] = useState({ time: 0, length: told, isLoaded: false });
  const isInFront = useScreenInFront();
  const isPlaying = isShown && isWanted && isInFront;
  useAudioFocus(isPlaying, () => want(false), !isSound);
  const rule = useRef(autoPlay);
  rule.current = autoPlay;
  const isDecided = autoPlay !== undefined;
  // What is in sight neither stops nor starts when the phone leaves the Wi-Fi or is back there.
  useEffect(() => {
    if (!isShown || !isDecided) return;
    want(!!rule.current);
    ref.current?.seek(0);
  }, [isShown, isDecided]);
  useEffect(() => {
    if (!isShown) want(!!autoPlay);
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
    isWanted,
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
