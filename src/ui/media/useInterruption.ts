import { type RefObject, useRef } from 'react';
import { Platform } from 'react-native';
import type { ReactVideoEvents, VideoRef } from 'react-native-video';
import { ke } from '../../framework';
import { useHear } from '../../framework/rx';

/** Until then a player that has stopped may have failed, or the focus may come back after a phone call. */
const DOUBT_MS = 500;

/**
 * Hears when a phone call, an alarm or another app silences a phone's player. Android says when that is over, and the player
 * goes on. An iPhone only stops the player, and the user has to start it again: `halt` tells them. `hasReason` says whether the
 * player is silent anyway.
 */
export function useInterruption(
  player: RefObject<VideoRef | null>,
  hasReason: () => boolean,
  halt: () => void,
): Pick<ReactVideoEvents, 'onPlaybackStateChanged' | 'onAudioFocusChanged'> {
  const isSilenced = useRef(false);
  const doubt = useRef<ke.Timer>(undefined);
  const latest = useRef({ hasReason, halt });
  latest.current = { hasReason, halt };
  const judgeSoon = (): void => {
    ke.clearTimeout(doubt.current);
    doubt.current = ke.setTimeout(() => {
      if (isSilenced.current && !latest.current.hasReason()) latest.current.halt();
    }, DOUBT_MS);
  };
  useHear({
    APP_STATE_FRONT(isFront) {
      if (isFront && isSilenced.current) judgeSoon();
    },
  });
  return {
    onPlaybackStateChanged({ isPlaying }) {
      if (isPlaying) isSilenced.current = false;
      // Android's players also stop while they load.
      if (isPlaying || Platform.OS === 'android') return;
      isSilenced.current = true;
      judgeSoon();
    },
    // Android draws nothing new in the background, so only commands reach a player there.
    onAudioFocusChanged({ hasAudioFocus }) {
      if (latest.current.hasReason() || hasAudioFocus !== isSilenced.current) return;
      isSilenced.current = !hasAudioFocus;
      if (hasAudioFocus) player.current?.resume();
      else player.current?.pause();
    },
  };
}
