import { type ReactNode, type Ref, useImperativeHandle } from 'react';
import { G } from '../../../framework';
import { type StyleInput, View } from '../../../framework/rx';
import { ButtonShell, du, Icon, LABELS } from '../../../ui';
import { DIVIDER, LILAC } from '../../../ui/colours';
import { useClip } from '../../../ui/media/useClip';
import { VideoTile } from './VideoTile';
import { VideoWithControls } from './VideoWithControls';

interface AlbumVideoHandle {
  onReplay(): void;
  onPause(): void;
  onStop(): void;
  onPlay(): void;
}
interface AlbumVideoProps {
  ref?: Ref<AlbumVideoHandle>;
  videoUrl: string;
  coverUrl?: string;
  autoPlay?: boolean;
  /** In a row of pages, only the one with this index plays. */
  activeIndex?: number;
  index?: number;
  style?: StyleInput;
}
/** A video of a person or album, with a progress bar; it plays while it is the page in sight. */
export function AlbumVideo(props: AlbumVideoProps): ReactNode {
  const { ref, videoUrl, coverUrl, autoPlay = false, activeIndex, index, style } = props;
  const clip = useClip({ isShown: activeIndex === index, autoPlay });
  const stop = (): void => clip.play(false);
  useImperativeHandle(ref, () => ({
    onReplay() {
      clip.seek(0);
      clip.play(true);
    },
    onPause: stop,
    onStop: stop,
    onPlay: () => clip.play(true),
  }));
  return (
    <View style={style ?? { flex: 1 }}>
      <VideoWithControls hasTimes clip={clip} source={G.ImagePathUtil.getRealVideoPath(videoUrl)} cover={coverUrl} />
    </View>
  );
}

interface VideoCoverProps {
  source: { uri: string };
  coverUrl?: string;
  /** In seconds. */
  timeLength?: number;
  style?: StyleInput;
  /** Called instead of opening the page that plays it. */
  onCoverClick?: () => void;
  onDelete?: () => void;
}
/** A video's cover, which opens it. */
export const VideoCover = ({
  source,
  coverUrl: coverPhotoUrl,
  timeLength,
  style = BOX,
  onCoverClick = () =>
    G.moduleMgr.push('VideoDetailForChat', { param: { data: { videoUrl: source.uri, coverPhotoUrl, timeLength } } }),
  onDelete,
}: VideoCoverProps): ReactNode => (
  <View>
    <VideoTile
      source={source}
      timeLength={timeLength}
      style={style}
      onCoverClick={onCoverClick}
      cover={coverPhotoUrl}
    />
    {onDelete && (
      <ButtonShell aria-label={LABELS.remove} hitSlop={du(12)} style={REMOVE} onPress={onDelete}>
        <Icon source="common_close_mask" size={du(36)} />
      </ButtonShell>
    )}
  </View>
);

interface ProgressBarProps {
  /** From 0 to 1. */
  progress: number;
  /** The colour of the played part. */
  theme?: string;
  style?: StyleInput;
}
export const ProgressBar = ({ progress, theme = LILAC, style }: ProgressBarProps): ReactNode => (
  <View
    role="progressbar"
    aria-label={G.LANG.audio_progress}
    aria-valuenow={Math.round(progress * 100)}
    style={[TRACK, style]}
  >
    <View style={{ width: `${Math.min(1, Math.max(0, progress)) * 100}%`, height: '100%', backgroundColor: theme }} />
  </View>
);

const BOX = { width: du(200), height: du(200), borderRadius: 4, overflow: 'hidden', backgroundColor: DIVIDER } as const;
const REMOVE = { position: 'absolute', top: du(8), right: du(8) } as const;
const TRACK = { width: '100%', height: 2, overflow: 'hidden', backgroundColor: 'rgba(255,255,255,0.5)' } as const;
