import { type ReactNode, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Platform } from 'react-native';
import Video, { type VideoRef } from 'react-native-video';
import { SECOND_MS } from '../../data/durations';
import { G, ke } from '../../framework';
import { styleMgr, useData, useHear } from '../../framework/rx';
import { Playback } from './Playback';
import type { MediaPlayerProps } from './player';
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
  const [playback] = useState(() => new Playback(player));
  // Not watched: cover, which is made with the player.
  useData(playback, ['state', 'attempt']);
  const { state, attempt } = playback.data;
  const isBehind = useIsBehind(!!style, playback.cover);
  const isWanted = !paused && !isBehind;
  Object.assign(playback, { isWanted: !paused, isBehind, onHalt: props.onPause });
  useEffect(() => {
    if (isWanted) playback.start();
  }, [playback, isWanted]);
  useHear({ APP_STATE_FRONT: (isFront) => isFront && playback.judgeSoon() });
  useEffect(() => () => playback.destroy(), [playback]);
  const isPaused = !isWanted || state === 'halted';
  // The voices' module owns the sound of iPhones, and lowers the music of other apps while something else is heard.
  const isHeard = !isPaused && !isBeside;
  useEffect(() => {
    if (isHeard) void G.VoiceManager?.prepare?.();
  }, [isHeard]);
  // A party has the focus already.
  const { accCtrl } = G;
  useData(accCtrl, ['voiceRoomBehave']);
  const isInParty = !ke.OBJ.isEmpty(accCtrl?.data.voiceRoomBehave);
  useImperativeHandle(ref, () => ({
    seek(time) {
      place.current.time = time;
      playback.seek(time);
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
      // On Android, paused players would keep the display on as well, and mere music until the battery is empty. Behind a
      // dark display no voice post would follow another one.
      preventsDisplaySleepDuringVideoPlayback={!isPaused && (!!style || !props.repeat)}
      style={style ? styleMgr.use(style) : UNSEEN}
      onLoad={({ duration, naturalSize: { width, height } }) => {
        const { time } = place.current;
        // After a failure it goes on where it was, or where the user has moved it since.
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
        if (!props.repeat) playback.end();
        props.onEnd?.();
      }}
      onError={() => {
        playback.fail();
        // iPhones tell all players of a lost connection.
        if (!isPaused) props.onError?.();
      }}
      onAudioBecomingNoisy={playback.halt}
      onPlaybackStateChanged={playback.follow}
      onAudioFocusChanged={playback.followFocus}
    />
  );
}
