import type { ReactNode } from 'react';
import { ActivityIndicator, type TextStyle } from 'react-native';
import { formatSeconds } from '../../../data/locale/times';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { ButtonShell, du, Icon, MediaPlayer, ThumbnailImage } from '../../../ui';
import { Slider } from '../../../ui/inputs/Slider';
import { centred, covering } from '../../../ui/layout';
import { PlaySign } from '../../../ui/media/PlaySign';
import type { Clip } from '../../../ui/media/useClip';

interface VideoStageProps {
  clip: Clip;
  source?: string;
  cover?: string;
  /** Repeats the video. */
  repeat?: boolean;
  /** Always shows the controls and the time, not only while paused. */
  hasTimes?: boolean;
  onLongPress?: () => void;
  /** Shown over the picture, above the progress bar. */
  children?: ReactNode;
}

/** A video that fills its page; a touch pauses it and shows the progress bar. */
export function VideoStage({
  clip,
  source,
  cover,
  repeat = true,
  hasTimes,
  onLongPress,
  children,
}: VideoStageProps): ReactNode {
  const { isPlaying, isLoaded, time, length } = clip;
  const played = length ? Math.min(1, time / length) : 0;
  return (
    <View style={{ flex: 1, backgroundColor: '#000' }}>
      <MediaPlayer
        {...clip.player}
        repeat={repeat}
        source={source}
        resizeMode="contain"
        style={covering}
        onEnd={repeat ? undefined : () => clip.play(false)}
      />
      {!isLoaded && (
        <View style={[covering, centred, { pointerEvents: 'none' }]}>
          <ThumbnailImage source={cover} resizeMode="contain" style={covering} />
          {isPlaying && <ActivityIndicator color="#FFF" />}
        </View>
      )}
      <ButtonShell
        aria-label={isPlaying ? G.LANG.pause_video : G.LANG.continue_play_video}
        activeOpacity={1}
        style={[covering, centred]}
        // The second tap of a double tap undoes the first.
        interval={0}
        onPress={clip.toggle}
        onLongPress={onLongPress}
      >
        {!isPlaying && <PlaySign />}
      </ButtonShell>
      <View style={FOOT}>
        {children}
        <View style={LINE}>
          {hasTimes &&
            (isPlaying ? (
              <Icon source="home_video_pause" size={du(32)} color="#FFF" />
            ) : (
              <Image source="play" tintColor="#FFF" style={{ width: du(32), height: du(32) }} />
            ))}
          {(hasTimes || !isPlaying) && <Text style={TIME}>{formatSeconds(Math.floor(time))}</Text>}
          {isPlaying ? (
            <View role="progressbar" style={TRACK}>
              <View style={{ width: `${played * 100}%`, height: '100%', backgroundColor: '#FFF' }} />
            </View>
          ) : (
            <Slider
              title={formatSeconds(Math.floor(time))}
              value={played * 100}
              colours={['rgba(255,255,255,0.35)', '#FFF', '#FFF']}
              onChange={(percent) => clip.seek((percent / 100) * length)}
            />
          )}
          {(hasTimes || !isPlaying) && <Text style={TIME}>{formatSeconds(Math.round(length))}</Text>}
        </View>
      </View>
    </View>
  );
}
const FOOT = { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' } as const;
const LINE = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(24),
  height: du(60),
  paddingHorizontal: du(32),
} as const;
const TIME = { color: '#FFF', fontSize: du(22), fontVariant: ['tabular-nums'] } satisfies TextStyle;
const TRACK = {
  flex: 1,
  height: du(3),
  overflow: 'hidden',
  backgroundColor: 'rgba(255,255,255,0.35)',
} as const;
