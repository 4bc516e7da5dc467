import { type RefObject, useEffect, useRef, useState } from 'react';
import type { MediaPlayerHandle, MediaPlayerProps } from '../../../ui';
import { OtherSounds } from './otherSounds';

interface ClipOptions {
  /** Its page is the one on the screen. */
  isShown: boolean;
  /** It plays by itself whenever its page comes. */
  autoPlay: boolean;
  /** In seconds, until the player knows better. */
  length?: number;
}
export interface Clip {
  player: Pick<MediaPlayerProps, 'paused' | 'onLoad' | 'onProgress' | 'onError'> & {
    ref: RefObject<MediaPlayerHandle | null>;
  };
  isPlaying: boolean;
  /** In seconds. */
  time: number;
  length: number;
  toggle: () => void;
  seek: (time: number) => void;
}

/** A clip on a page: it plays while the page is shown, from its start each time the page comes. */
export function useClip({ isShown, autoPlay, length: told = 0 }: ClipOptions): Clip {
  const ref = useRef<MediaPlayerHandle>(null);
  const [isPlaying, play] = useState(isShown && autoPlay);
  const [{ time, length }, follow] = useState({ time: 0, length: told });
  const [others] = useState(() => new OtherSounds());

  useEffect(() => {
    play(isShown && autoPlay);
    if (isShown) ref.current?.seek(0);
  }, [isShown, autoPlay]);
  useEffect(() => {
    if (isPlaying) others.hush();
    else others.releaseSoon();
  }, [isPlaying, others]);
  useEffect(() => () => others.release(), [others]);

  return {
    player: {
      ref,
      paused: !isPlaying,
      onLoad: ({ duration }) => Number.isFinite(duration) && follow((last) => ({ ...last, length: duration })),
      onProgress: ({ currentTime, duration }) =>
        follow((last) => ({ time: currentTime, length: Number.isFinite(duration) ? duration : last.length })),
      onError: () => play(false),
    },
    isPlaying,
    time,
    length,
    toggle: () => play((is) => !is),
    seek(to) {
      ref.current?.seek(to);
      follow((last) => ({ ...last, time: to }));
    },
  };
}
