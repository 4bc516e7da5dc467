import { type ReactNode, useEffect, useImperativeHandle, useRef, useState } from 'react';
import Video, { type VideoRef } from 'react-native-video';
import { styleMgr } from '../../framework/rx';
import type { MediaPlayerProps } from './player';

const UNSEEN = { position: 'absolute', width: 0, height: 0 } as const;

/** Plays a sound or video without stopping other sounds on the phone. */
export function MediaPlayer({ ref, source, style, resizeMode = 'contain', ...props }: MediaPlayerProps): ReactNode {
  const player = useRef<VideoRef>(null);
  const duration = useRef(0);
  // The system's player doesn't recover from a failure, as without a connection: the next start needs a new one.
  const hasFailed = useRef(false);
  const [attempt, setAttempt] = useState(0);
  useEffect(() => {
    if (props.paused || !hasFailed.current) return;
    hasFailed.current = false;
    setAttempt((last) => last + 1);
  }, [props.paused]);
  useImperativeHandle(ref, () => ({ seek: (time) => player.current?.seek(time) }));
  if (!source) return null;
  return (
    <Video
      key={attempt}
      ref={player}
      source={{ uri: source }}
      paused={props.paused}
      repeat={props.repeat}
      muted={props.muted}
      volume={props.volume}
      resizeMode={resizeMode}
      disableFocus
      mixWithOthers="mix"
      ignoreSilentSwitch="ignore"
      style={style ? styleMgr.use(style) : UNSEEN}
      onLoad={({ duration: length, naturalSize: { width, height } }) => {
        duration.current = length;
        props.onLoad?.({ duration: length, width, height });
      }}
      onProgress={({ currentTime }) => props.onProgress?.({ currentTime, duration: duration.current })}
      onEnd={props.onEnd}
      onError={() => {
        hasFailed.current = true;
        props.onError?.();
      }}
    />
  );
}
