import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, type StyleInput, Text, View } from '../../../framework/rx';
import { ButtonShell, transformSize as du, MediaPlayer, ThumbnailImage } from '../../../ui';
import type { PostVideo } from '../post';
import { PlayedVideo } from './PlayedVideo';

/** Where the video lies: its smaller form, once there is one. */
export const addressOfVideo = ({ finishType, tenAliPath, videoUrl }: PostVideo): string | undefined =>
  G.ImagePathUtil.getRealVideoPath(finishType ? tenAliPath : videoUrl);

interface VideoPreviewProps {
  source: { uri?: string };
  cover?: string;
  style: StyleInput;
  /** Here, instead of a cover that leads to it. */
  isPlay?: boolean;
  playBtnSize?: number;
  /** In seconds. */
  timeLength?: number;
  onCoverClick?: () => void;
}
/** A video within a page; a press opens it over the whole screen. */
export function VideoPreview(props: VideoPreviewProps): ReactNode {
  const { source, cover, style, isPlay, playBtnSize = du(100), timeLength, onCoverClick } = props;
  if (isPlay) return <PlayedVideo source={source.uri} cover={cover} style={style} onOpen={onCoverClick} />;
  const disc = { width: playBtnSize, height: playBtnSize, borderRadius: playBtnSize / 2 };
  return (
    <ButtonShell aria-label={G.LANG.continue_play_video} activeOpacity={0.95} style={style} onPress={onCoverClick}>
      {cover || !source.uri ? (
        <ThumbnailImage source={cover} resizeMode="cover" style={style} />
      ) : (
        <MediaPlayer paused muted source={source.uri} resizeMode="cover" style={style} />
      )}
      <View style={SIGN}>
        <View style={[DISC, disc]}>
          <Image source="play" tintColor="#FFF" style={{ width: playBtnSize * 0.48, height: playBtnSize * 0.48 }} />
        </View>
      </View>
      {!!timeLength && <Text style={LENGTH}>{G.formatSeconds(Math.round(timeLength))}</Text>}
    </ButtonShell>
  );
}

const SIGN = {
  position: 'absolute',
  width: '100%',
  height: '100%',
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.1)',
} as const;
const DISC = {
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.42)',
} as const;
const LENGTH = {
  position: 'absolute',
  right: du(16),
  bottom: du(14),
  paddingHorizontal: du(12),
  paddingVertical: du(4),
  borderRadius: du(16),
  fontSize: du(22),
  color: '#FFF',
  backgroundColor: 'rgba(0,0,0,0.5)',
} as const;
