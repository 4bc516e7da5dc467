import { type ReactNode, useState } from 'react';
import { formatSeconds } from '../../../data/locale/times';
import { G } from '../../../framework';
import { Text, TouchableOpacity, View } from '../../../framework/rx';
import { ButtonShell, du, getBottomSpace, MediaPlayer, ThumbnailImage } from '../../../ui';
import { centred, full, row } from '../../../ui/layout';
import { PlaySign } from '../../../ui/media/PlaySign';
import { useClip } from '../../../ui/media/useClip';
import { SCREEN } from '../stage/screen';
import type { PreviewPage } from './pages';

interface VideoPageProps {
  video: NonNullable<PreviewPage['video']>;
  isShown: boolean;
}

/** A video with its cover until it starts; a touch pauses and resumes it. */
export function VideoPage({ video, isShown }: VideoPageProps): ReactNode {
  const clip = useClip({ isShown, autoPlay: G.NetInfoUtil.autoPlay, length: video.timeLength });
  const [width, setWidth] = useState(0);
  const played = clip.length ? Math.min(1, clip.time / clip.length) : 0;
  return (
    <View style={SCREEN}>
      <MediaPlayer
        {...clip.player}
        repeat
        source={G.ImagePathUtil.getRealVideoPath(video.videoUrl)}
        style={[FILL, { backgroundColor: 'transparent' }]}
      />
      {clip.time === 0 && !!video.coverPhotoUrl && (
        <View style={[FILL, { pointerEvents: 'none' }]}>
          <ThumbnailImage source={{ uri: video.coverPhotoUrl }} style={FILL} />
        </View>
      )}
      <ButtonShell
        aria-label={clip.isPlaying ? G.LANG.pause_video : G.LANG.continue_play_video}
        activeOpacity={1}
        style={[FILL, centred]}
        onPress={clip.toggle}
      >
        {!clip.isPlaying && <PlaySign />}
      </ButtonShell>
      <View style={CONTROLS}>
        <Text style={TIME}>{formatSeconds(clip.time)}</Text>
        <TouchableOpacity
          activeOpacity={1}
          style={{ flex: 1, height: du(60), justifyContent: 'center' }}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          onPress={({ nativeEvent }) => width && clip.seek((nativeEvent.locationX / width) * clip.length)}
        >
          <View role="progressbar" aria-valuenow={Math.round(played * 100)} style={TRACK}>
            <View style={[TRACK, { width: `${played * 100}%`, backgroundColor: '#FFF' }]} />
          </View>
        </TouchableOpacity>
        <Text style={TIME}>{formatSeconds(clip.length)}</Text>
      </View>
    </View>
  );
}
const FILL = { position: 'absolute', ...full } as const;
const CONTROLS = {
  position: 'absolute',
  left: du(40),
  right: du(40),
  bottom: getBottomSpace() + du(60),
  ...row,
  gap: du(20),
} as const;
const TIME = { color: '#FFF', fontSize: du(24), fontVariant: ['tabular-nums'] } as object;
const TRACK = { height: du(6), borderRadius: du(3), backgroundColor: 'rgba(255,255,255,0.35)' } as const;
