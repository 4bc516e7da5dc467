import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { type StyleInput, useHear, View } from '../../../framework/rx';
import { ButtonShell, du, MediaPlayer, ThumbnailImage } from '../../../ui';
import { PlaySign } from '../../../ui/media/PlaySign';
import { useAudioFocus } from '../../../ui/media/useAudioFocus';

interface PlayedVideoProps {
  source?: string;
  cover?: string;
  style: StyleInput;
  onOpen?: () => void;
}

/** A video that plays inline while its page is in front. */
export function PlayedVideo({ source, cover, style, onOpen }: PlayedVideoProps): ReactNode {
  const [isPlaying, play] = useState(G.NetInfoUtil.autoPlay);
  const [isLoaded, setLoaded] = useState(false);
  const isFocused = G.useNavState();
  const isHeard = isPlaying && isFocused;
  useAudioFocus(isHeard, () => play(false));
  useHear({ VIDEO_STATUS_CHANGE: (state) => play(state.play) });
  return (
    <View style={[style, { backgroundColor: '#000' }]}>
      <MediaPlayer
        repeat
        resizeMode="cover"
        source={source}
        paused={!isHeard}
        onLoad={() => setLoaded(true)}
        onPause={() => play(false)}
        onError={() => play(false)}
        style={FILL}
      />
      {!isLoaded && (
        <View style={[FILL, { pointerEvents: 'none' }]}>
          <ThumbnailImage source={cover} resizeMode="cover" style={FILL} />
        </View>
      )}
      <ButtonShell aria-label={G.LANG.look_picture} activeOpacity={1} style={FILL} onPress={onOpen} />
      {!isPlaying && (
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
