import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { ButtonShell, du, getBottomSpace, MediaPlayer, ThumbnailImage } from '../../../ui';
import { centred, full } from '../../../ui/layout';
import { ClipControls } from '../../../ui/media/ClipControls';
import { PlaySign } from '../../../ui/media/PlaySign';
import { useClip } from '../../../ui/media/useClip';
import { SCREEN } from '../stage/screen';
import type { PreviewPage } from './pages';

interface FilmProps {
  source?: string;
  cover?: string;
  isShown?: boolean;
  autoPlay?: boolean;
  /** In seconds. */
  length?: number;
}
/** A video in full screen, with its cover until it starts; a touch pauses and resumes it. */
export function Film({ source, cover, isShown = true, autoPlay = true, length }: FilmProps): ReactNode {
  const clip = useClip({ isShown, autoPlay, length });
  return (
    <View style={SCREEN}>
      <MediaPlayer {...clip.player} repeat source={source} style={[FILL, { backgroundColor: 'transparent' }]} />
      {!clip.isLoaded && !!cover && (
        <View style={[FILL, { pointerEvents: 'none' }]}>
          <ThumbnailImage source={{ uri: cover }} style={FILL} />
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
        <ClipControls hasTimes clip={clip} />
      </View>
    </View>
  );
}

interface VideoPageProps {
  video: NonNullable<PreviewPage['video']>;
  isShown: boolean;
}
export const VideoPage = ({ video, isShown }: VideoPageProps): ReactNode => (
  <Film
    source={G.ImagePathUtil.getRealVideoPath(video.videoUrl)}
    cover={video.coverPhotoUrl}
    isShown={isShown}
    autoPlay={G.NetInfoUtil.autoPlay}
    length={video.timeLength}
  />
);

const BELOW = getBottomSpace() + du(60);
/** The space at the bottom of the screen that the slider needs. */
export const CONTROLS_HEIGHT = BELOW + du(60);
const FILL = { position: 'absolute', ...full } as const;
const CONTROLS = {
  position: 'absolute',
  left: du(40),
  right: du(40),
  bottom: BELOW,
} as const;
