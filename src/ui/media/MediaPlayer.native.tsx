import { type ReactNode, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Platform } from 'react-native';
import Video, { type VideoRef } from 'react-native-video';
import { SECOND_MS } from '../../data/durations';
import { G, ke } from '../../framework';
import { styleMgr, useData } from '../../framework/rx';
import { audioFocus } from './audioFocus';
import type { MediaPlayerProps } from './player';
import { useInterruption } from './useInterruption';
import { useIsBehind } from './useIsBehind';
import { useSourceWhenNeeded } from './useSourceWhenNeeded';

const UNSEEN = { position: 'absolute', width: 0, height: 0 } as const;
/** How much of a film is loaded ahead: many are left after a few seconds. */
const AHEAD_S = 10;
const AHEAD = { minBufferMs: AHEAD_S * SECOND_MS, maxBufferMs: AHEAD_S * SECOND_MS };
/** So close to its end nothing is left to be played. */
const END_S = 0.2;

type Loaded = Parameters<NonNullable<MediaPlayerProps['onLoad']>>[0];

/** Android reports a negative length as long as it doesn't know it. */
const lengthFrom = (seconds: number): number => (seconds > 0 ? seconds : Number.POSITIVE_INFINITY);

/** The same as in MediaPlayer.tsx. */
export function MediaPlayer({
  ref,
  source: film,
  paused = false,
  style,
  resizeMode = 'contain',
  isBeside,
  ...props
}: MediaPlayerProps): ReactNode {
  const source = useSourceWhenNeeded(film, { paused, style });
  const player = useRef<VideoRef>(null);
  const place = useRef({ source, time: 0 });
  if (place.current.source !== source) place.current = { source, time: 0 };
  const [isStopped, stop] = useState(false);
  useEffect(() => {
    if (!paused) stop(false);
  }, [paused]);
  // An iPhone pauses its players whenever something covers the app, and only the app can start them again.
  const isCovered = useRef(false);
  const isBehind = useIsBehind(!!style, (isNow) => {
    isCovered.current = isNow;
    if (paused || isStopped) return;
    if (isNow) player.current?.pause();
    else player.current?.resume();
  });
  const isPaused = paused || isBehind || isStopped;
  // Also while another app is in front, or it would go on aloud afterwards.
  const halt = (): void => {
    audioFocus.forget();
    if (paused || isStopped) return;
    player.current?.pause();
    stop(true);
    props.onPause?.();
  };
  const isOver = useRef(false);
  // The system's player doesn't recover from a failure, as without a connection: the next start needs a new one.
  const hasFailed = useRef(false);
  const [attempt, setAttempt] = useState(0);
  useEffect(() => {
    if (isPaused) return;
    isOver.current = false;
    if (!hasFailed.current) return;
    hasFailed.current = false;
    setAttempt((last) => last + 1);
  }, [isPaused]);
  // The voices' module owns the sound of iPhones, and lowers the music of other apps while something else is heard.
  const isHeard = !isPaused && !isBeside;
  useEffect(() => {
    if (isHeard) void G.VoiceManager?.prepare?.();
  }, [isHeard]);
  const hasReason = () => isPaused || isCovered.current || hasFailed.current || isOver.current;
  const interruption = useInterruption(player, hasReason, halt);
  // A party has the focus already.
  const { accCtrl } = G;
  useData(accCtrl, ['voiceRoomBehave']);
  const isInParty = !ke.OBJ.isEmpty(accCtrl?.data.voiceRoomBehave);
  useImperativeHandle(ref, () => ({
    seek(time) {
      isOver.current = false;
      player.current?.seek(time);
    },
  }));
  // An iPhone knows a film before it has a picture of it: until then a cover has to stay.
  const known = useRef<Loaded>(undefined);
  const tellLoaded = (): void => {
    if (known.current) props.onLoad?.(known.current);
    known.current = undefined;
  };
  if (!source) return null;
  return (
    <Video
      key={attempt}
      ref={player}
      source={{ uri: source, ...(style && { bufferConfig: AHEAD }) }}
      preferredForwardBufferDuration={style ? AHEAD_S : 0}
      paused={isPaused}
      repeat={props.repeat}
      muted={props.muted}
      volume={props.volume}
      resizeMode={resizeMode}
      disableFocus={isBeside || isInParty}
      playInBackground={!style}
      mixWithOthers="mix"
      ignoreSilentSwitch="ignore"
      // On Android, paused players would keep the display on as well.
      preventsDisplaySleepDuringVideoPlayback={!isPaused}
      style={style ? styleMgr.use(style) : UNSEEN}
      onLoad={({ duration, naturalSize: { width, height } }) => {
        const { time } = place.current;
        // After a failure it goes on where it was.
        if (time && time < lengthFrom(duration) - END_S) player.current?.seek(time);
        known.current = { duration: lengthFrom(duration), width, height };
        if (!style || Platform.OS === 'android') tellLoaded();
      }}
      onReadyForDisplay={tellLoaded}
      onProgress={({ currentTime, seekableDuration }) => {
        const time = Math.max(0, currentTime);
        place.current.time = time;
        if (time) tellLoaded();
        props.onProgress?.({ currentTime: time, duration: lengthFrom(seekableDuration) });
      }}
      onEnd={() => {
        isOver.current = !props.repeat;
        props.onEnd?.();
      }}
      onError={() => {
        hasFailed.current = true;
        // iPhones tell all players of a lost connection.
        if (!isPaused) props.onError?.();
      }}
      onAudioBecomingNoisy={halt}
      {...interruption}
    />
  );
}
