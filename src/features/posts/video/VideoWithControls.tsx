import { memo, type ReactNode } from 'react';
import { ActivityIndicator } from 'react-native';
import { G } from '../../../framework';
import { Image, View } from '../../../framework/rx';
import { ButtonShell, du, MediaPlayer, ThumbnailImage } from '../../../ui';
import { centred, covering, full } from '../../../ui/layout';
import { ClipControls } from '../../../ui/media/ClipControls';
import { PlaySign } from '../../../ui/media/PlaySign';
import { getSize } from '../../../ui/media/sizes';
import { getThumbnailPhoto } from '../../../ui/media/thumbnails';
import type { Clip } from '../../../ui/media/useClip';

interface VideoWithControlsProps {
  clip: Clip;
  source?: string;
  cover?: string;
  /** Repeats the video. */
  repeat?: boolean;
  /** Always shows the controls and the time, not only while paused. */
  hasTimes?: boolean;
  /** Only the play sign starts the video, not a touch elsewhere. */
  startsBySign?: boolean;
  onLongPress?: () => void;
  /** Shown over the picture, above the progress bar. */
  children?: ReactNode;
}

/** Mirrors the picture's edges in the room above and below it, so that it seems to fill a higher page. */
const Surroundings = memo(({ cover = '' }: { cover?: string }) => {
  const uri = getThumbnailPhoto(G.ImagePathUtil.getRealImagePath(cover));
  const { width = 0, height = 0 } = getSize(cover) ?? {};
  if (!uri || !width || !height) return null;
  const mirror = (edge: 'top' | 'bottom'): ReactNode => (
    // Reaches a little below the video, so that no gap shows. Margins of the video would only make it larger on phones.
    <View style={{ flex: 1, marginVertical: -1, overflow: 'hidden' }}>
      <Image source={{ uri }} resizeMode="stretch" blurRadius={BLUR} style={[MIRRORED, { [edge]: -2 * BLUR }]} />
    </View>
  );
  return (
    <View style={covering}>
      {mirror('bottom')}
      <View style={{ aspectRatio: width / height }} />
      {mirror('top')}
    </View>
  );
});
const BLUR = 16;
/** Larger than the visible part, as a blurred picture fades out at its edges; and so high that these keep their colour. */
const MIRRORED = {
  position: 'absolute',
  left: -2 * BLUR,
  right: -2 * BLUR,
  height: 3000,
  transform: [{ scaleY: -1 }],
} as const;

/** A video that fills its page; a touch pauses it and shows the progress bar. */
export function VideoWithControls({
  clip,
  source,
  cover,
  repeat = true,
  hasTimes,
  startsBySign,
  onLongPress,
  children,
}: VideoWithControlsProps): ReactNode {
  const { isPlaying, isLoaded } = clip;
  return (
    <View style={{ flex: 1, overflow: 'hidden', backgroundColor: '#000' }}>
      <Surroundings cover={cover} />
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
      <View style={[covering, centred, { pointerEvents: 'box-none' }]}>
        <ButtonShell
          aria-label={isPlaying ? G.LANG.pause_video : G.LANG.continue_play_video}
          activeOpacity={1}
          style={startsBySign && !isPlaying ? undefined : [full, centred]}
          // The second tap of a double tap undoes the first.
          interval={0}
          onPress={clip.toggle}
          onLongPress={onLongPress}
        >
          {!isPlaying && <PlaySign />}
        </ButtonShell>
      </View>
      <View style={FOOT}>
        {children}
        <View style={{ paddingHorizontal: du(32) }}>
          <ClipControls clip={clip} hasTimes={hasTimes} />
        </View>
      </View>
    </View>
  );
}
const FOOT = { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' } as const;
