import { type CSSProperties, type ReactNode, useEffect, useImperativeHandle, useRef } from 'react';
import { View } from '../../framework/rx';
import { audioFocus } from './audioFocus';
import type { MediaPlayerProps } from './player';
import { useIsBehind } from './useIsBehind';
import { useSourceWhenNeeded } from './useSourceWhenNeeded';

/** Browsers allow playback only after the user has touched the page. */
function playWhenAllowed(media: HTMLMediaElement): () => void {
  const again = new AbortController();
  // Without a connection it has failed, and browsers don't try again by themselves.
  if (media.error) {
    const { currentTime } = media;
    media.load();
    media.currentTime = currentTime;
  }
  const start = () => void media.play().catch(() => {});
  media.play().catch(({ name }: Error) => {
    if (name !== 'NotAllowedError' || again.signal.aborted) return;
    addEventListener('pointerup', start, { once: true, signal: again.signal });
  });
  return () => again.abort();
}

/** The player of every sound and film: silent as soon as its page is left. */
export function MediaPlayer({
  ref,
  source: film,
  paused: isPausedHere = false,
  repeat,
  muted,
  volume = 1,
  resizeMode = 'contain',
  style,
  isBeside: _browsersMix,
  ...heard
}: MediaPlayerProps): ReactNode {
  const source = useSourceWhenNeeded(film, { paused: isPausedHere, style });
  const media = useRef<HTMLVideoElement>(null);
  /** By its page, not by the user. */
  const wasPaused = useRef(false);
  const isBehind = useIsBehind(!!style, (isNow) => {
    if (isPausedHere) return;
    wasPaused.current = isNow;
    if (isNow) media.current?.pause();
    else media.current?.play().catch(() => {});
  });
  const paused = isPausedHere || isBehind;
  useImperativeHandle(ref, () => ({
    seek(time) {
      if (media.current) media.current.currentTime = time;
    },
  }));
  useEffect(() => {
    const player = media.current;
    if (!player || !source) return;
    wasPaused.current = paused;
    if (!paused) return playWhenAllowed(player);
    player.pause();
  }, [source, paused]);
  useEffect(() => {
    if (media.current) media.current.volume = volume;
  }, [volume]);

  const fit: CSSProperties = {
    width: '100%',
    height: '100%',
    objectFit: resizeMode === 'stretch' ? 'fill' : resizeMode,
  };
  const player = (
    <video
      ref={media}
      src={source || undefined}
      loop={repeat}
      muted={muted}
      playsInline
      preload="auto"
      style={style ? fit : { display: 'none' }}
      onLoadedMetadata={({ currentTarget: { duration, videoWidth: width, videoHeight: height } }) =>
        heard.onLoad?.({ duration, width, height })
      }
      onTimeUpdate={({ currentTarget: { currentTime, duration } }) => heard.onProgress?.({ currentTime, duration })}
      onEnded={heard.onEnd}
      // A key of the keyboard or of the headphones has paused it. Some browsers also pause what nobody sees.
      onPause={({ currentTarget }) => {
        if (wasPaused.current || currentTarget.ended || document.hidden) return;
        audioFocus.forget();
        heard.onPause?.();
      }}
      onError={() => source && heard.onError?.()}
    />
  );
  return style ? <View style={style}>{player}</View> : player;
}
