import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { type StyleInput, View } from '../../../framework/rx';
import { ButtonShell, du, MediaPlayer, ThumbnailImage } from '../../../ui';
import { centred, fill } from '../../../ui/layout';
import { PlayLength, PlaySign } from '../../../ui/media/PlaySign';
import type { PostVideo } from '../post';
import { InlineVideo } from './InlineVideo';

/** The address of a video: the smaller version if it exists. */
export const addressOfVideo = ({ finishType, tenAliPath, videoUrl }: PostVideo): string | undefined =>
  G.ImagePathUtil.getRealVideoPath(finishType ? tenAliPath : videoUrl);

interface VideoTileProps {
  source: { uri?: string };
  cover?: string;
  style: StyleInput;
  /** Plays inline instead of showing a cover. */
  isPlay?: boolean;
  playBtnSize?: number;
  /** In seconds. */
  timeLength?: number;
  onCoverClick?: () => void;
}
/** A video within a page; a press opens it in full screen. */
export function VideoTile(props: VideoTileProps): ReactNode {
  const { source, cover, style, isPlay, playBtnSize = du(100), timeLength, onCoverClick } = props;
  if (isPlay) return <InlineVideo source={source.uri} cover={cover} style={style} onOpen={onCoverClick} />;
  return (
    <ButtonShell aria-label={G.LANG.continue_play_video} activeOpacity={0.95} style={style} onPress={onCoverClick}>
      {cover || !source.uri ? (
        <ThumbnailImage source={cover} resizeMode="cover" style={style} />
      ) : (
        <MediaPlayer paused muted source={source.uri} resizeMode="cover" style={style} />
      )}
      <View style={SIGN}>
        <PlaySign size={playBtnSize} />
      </View>
      {!!timeLength && <PlayLength seconds={timeLength} />}
    </ButtonShell>
  );
}

const SIGN = { ...fill, ...centred, backgroundColor: 'rgba(0,0,0,0.1)' } as const;
