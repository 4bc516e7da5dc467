import type { ReactNode } from 'react';
import { formatSeconds } from '../../../data/locale/times';
import { G } from '../../../framework';
import { Image, LinearGradient, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, du, Icon, MediaPlayer } from '../../../ui';
import { VOICE_GROUND } from '../voice/VoiceButton';
import { BARS, Wave } from '../voice/Wave';
import type { Composer } from './Composer';
import type { PostClip } from './PostClip';
import { isVideoItem } from './request';

/** The pictures, video or voice of the new post. */
export function MediaList({ composer }: { composer: Composer }): ReactNode {
  useData(composer.album, ['selectList']);
  useData(composer.clip, ['phase']);
  const { media, voice } = composer;
  if (voice) return <VoiceClipItem clip={composer.clip} />;
  if (!media.length) return null;
  return (
    <View style={GRID}>
      {media.map((item) => {
        const { uri, newUri, filename, playableDuration = 0 } = item.image;
        const { videoUri = uri } = item.image;
        const look = () =>
          isVideoItem(item)
            ? G.FullScreenVideo.show({ uri: videoUri, filename })
            : G.AlbumPicturePanel.show({ selectPhoto: item });
        return (
          <View key={filename + item.timestamp} style={CELL}>
            <ButtonShell aria-label={filename} onPress={look}>
              {isVideoItem(item) && !newUri ? (
                <MediaPlayer paused source={uri} resizeMode="cover" style={FILL} />
              ) : (
                <Image source={{ uri: newUri ?? uri }} resizeMode="cover" style={FILL} />
              )}
            </ButtonShell>
            {isVideoItem(item) && <Text style={LENGTH}>{formatSeconds(Math.round(playableDuration))}</Text>}
            <ButtonShell
              aria-label={G.LANG.common_btn_del}
              hitSlop={du(12)}
              style={CROSS}
              onPress={() => composer.album.setData({ selectList: media.filter((each) => each !== item) })}
            >
              <Icon source="common_close" size={du(20)} color="#FFF" />
            </ButtonShell>
          </View>
        );
      })}
    </View>
  );
}

/** The recorded voice; a press plays it. */
function VoiceClipItem({ clip }: { clip: PostClip }): ReactNode {
  useData(clip, ['phase', 'seconds', 'length']);
  const { phase, seconds = 0, length = 0 } = clip.data;
  const isHeard = phase === 'playing';
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(24) }}>
      <ButtonShell
        aria-label={isHeard ? G.LANG.audio_playing : G.LANG.click_play}
        onPress={() => (isHeard ? clip.stopPlaying() : clip.play())}
      >
        <LinearGradient angle={90} colors={VOICE_GROUND} style={PILL}>
          <Icon source={isHeard ? 'home_video_pause' : 'party_focus_broadcast'} size={du(40)} color="#FFF" />
          <Wave seed={length} played={length && (BARS * (length - seconds)) / length} isMoving={isHeard} />
          <Text style={{ fontSize: du(26), color: '#FFF', fontWeight: 'bold' }}>{formatSeconds(seconds)}</Text>
        </LinearGradient>
      </ButtonShell>
      <ButtonShell aria-label={G.LANG.common_btn_del} hitSlop={du(16)} onPress={clip.remove}>
        <Icon source="common_close_grey" size={du(44)} />
      </ButtonShell>
    </View>
  );
}

const GRID = { flexDirection: 'row', flexWrap: 'wrap', gap: du(14) } as const;
const CELL = { width: du(216), height: du(216), borderRadius: du(20), overflow: 'hidden' } as const;
const FILL = { width: du(216), height: du(216) };
const CROSS = {
  position: 'absolute',
  top: du(10),
  right: du(10),
  width: du(42),
  height: du(42),
  borderRadius: du(21),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.5)',
} as const;
const LENGTH = {
  position: 'absolute',
  left: du(12),
  bottom: du(10),
  fontSize: du(22),
  color: '#FFF',
  textShadowColor: 'rgba(0,0,0,0.6)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 3,
} as const;
const PILL = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  width: du(480),
  height: du(96),
  borderRadius: du(48),
  paddingHorizontal: du(30),
} as const;
