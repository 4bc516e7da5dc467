import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { type StyleInput, useHear, View } from '../../../framework/rx';
import { ButtonShell, du, MediaPlayer, ThumbnailImage } from '../../../ui';
import { PlaySign } from '../../../ui/media/PlaySign';
import { useClip } from '../../../ui/media/useClip';

interface InlineVideoProps {
  source?: string;
  cover?: string;
  style: StyleInput;
  onOpen?: () => void;
}

/** A video that plays inline while its page is in front. */
export function InlineVideo({ source, cover, style, onOpen }: InlineVideoProps): ReactNode {
  const { player, isWanted, isLoaded, play } = useClip({ autoPlay: G.NetInfoUtil.autoPlay });
  useHear({ VIDEO_STATUS_CHANGE: (state) => play(state.play) });
  return (
    <View style={[style, { backgroundColor: '#000' }]}>
      {/* It shows no times, so it needn't render again with each report. */}
      <MediaPlayer {...player} isBeside onProgress={undefined} repeat resizeMode="cover" source={source} style={FILL} />
      {!isLoaded && (
        <View style={[FILL, { pointerEvents: 'none' }]}>
          <ThumbnailImage source={cover} resizeMode="cover" style={FILL} />
        </View>
      )}
      <ButtonShell aria-label={G.LANG.look_picture} activeOpacity={1} style={FILL} onPress={onOpen} />
      {!isWanted && (
        <ButtonShell aria-label={G.LANG.continue_play_video} style={MIDDLE} onPress={() => play(true)}>
          <PlaySign size={DISC} />
        </ButtonShell>
      )}
    </View>
  );
}
const FILL = { position: 'absolute', width: '100%', height: '100%' } as const;
const DISC = du(112);
const MIDDLE = { position: 'absolute', top: '50%', left: '50%', margin: -DISC / 2 } as const;
