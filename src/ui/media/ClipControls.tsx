import type { ReactNode } from 'react';
import type { TextStyle } from 'react-native';
import { formatSeconds } from '../../data/locale/times';
import { G } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import { du } from '../design';
import { Slider } from '../inputs/Slider';
import { Icon } from '../pictures/Icon';
import type { Clip } from './useClip';

interface ClipControlsProps {
  clip: Clip;
  /** Always shows whether it plays, and the time, not only while paused. */
  hasTimes?: boolean;
}

/** The progress bar of a video; while the video is paused, a slider that moves to another place. */
export function ClipControls({ clip: { isPlaying, time, length, seek }, hasTimes }: ClipControlsProps): ReactNode {
  const played = length ? Math.min(1, time / length) : 0;
  return (
    <View style={LINE}>
      {hasTimes &&
        (isPlaying ? (
          <Icon source="home_video_pause" size={du(32)} color="#FFF" />
        ) : (
          <Image source="play" tintColor="#FFF" style={{ width: du(32), height: du(32) }} />
        ))}
      {(hasTimes || !isPlaying) && <Text style={TIME}>{formatSeconds(Math.floor(time))}</Text>}
      {isPlaying ? (
        <View
          role="progressbar"
          aria-label={G.LANG.audio_progress}
          aria-valuenow={Math.round(played * 100)}
          style={TRACK}
        >
          <View style={{ width: `${played * 100}%`, height: '100%', backgroundColor: '#FFF' }} />
        </View>
      ) : (
        <Slider
          title={formatSeconds(Math.floor(time))}
          value={played * 100}
          colours={['rgba(255,255,255,0.35)', '#FFF', '#FFF']}
          onChange={(percent) => seek((percent / 100) * length)}
        />
      )}
      {(hasTimes || !isPlaying) && <Text style={TIME}>{formatSeconds(Math.round(length))}</Text>}
    </View>
  );
}

const LINE = { flexDirection: 'row', alignItems: 'center', gap: du(24), height: du(60) } as const;
const TIME = { color: '#FFF', fontSize: du(22), fontVariant: ['tabular-nums'] } satisfies TextStyle;
const TRACK = {
  flex: 1,
  height: du(3),
  overflow: 'hidden',
  backgroundColor: 'rgba(255,255,255,0.35)',
} as const;
