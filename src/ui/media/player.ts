import type { Ref } from 'react';
import type { StyleInput } from '../../framework/rx';

/** All times are in seconds. */
export interface MediaPlayerHandle {
  seek(time: number): void;
}

export interface MediaPlayerProps {
  ref?: Ref<MediaPlayerHandle>;
  /** An address; without one nothing plays. */
  source?: string;
  paused?: boolean;
  repeat?: boolean;
  muted?: boolean;
  /** From 0 to 1. */
  volume?: number;
  resizeMode?: 'contain' | 'cover' | 'stretch';
  /** The music of other apps goes on, as nobody has asked for this sound. */
  isBeside?: boolean;
  /** A player without a style is audible but invisible, and goes on behind other apps. */
  style?: StyleInput;
  /** The duration is infinite while it isn't known. */
  onLoad?: (media: { duration: number; width: number; height: number }) => void;
  onProgress?: (progress: { currentTime: number; duration: number }) => void;
  onEnd?: () => void;
  /** The system has paused it, as for a phone call or without headphones. It stays silent until it is started again. */
  onPause?: () => void;
  onError?: () => void;
}
