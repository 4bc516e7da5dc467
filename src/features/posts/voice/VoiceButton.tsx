import type { ReactNode } from 'react';
import { ActivityIndicator, type TextStyle } from 'react-native';
import { formatSeconds } from '../../../data/locale/times';
import { G } from '../../../framework';
import { LinearGradient, type StyleInput, Text, useData, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { ButtonShell, deepened, du, Icon } from '../../../ui';
import { VIVID_GRADIENT } from '../../../ui/colours';
import type { PostVoice } from '../post';
import { useHeard } from './useHeard';
import { type CurrentVoice, voicePlayer } from './VoicePlayer';
import { BARS, Wave } from './Wave';

interface VoiceButtonProps {
  voice: PostVoice;
  postId?: Id;
  isLike?: number;
  entrance?: string;
  /** Called before anything else. */
  onClick?: () => void;
  customStyle?: StyleInput;
}

/** Plays the voice of a post; only one plays in the whole app. */
export function VoiceButton({ voice, postId, isLike, entrance, onClick, customStyle }: VoiceButtonProps): ReactNode {
  useData(voicePlayer, ['voice', 'phase']);
  const own: CurrentVoice = { ...voice, postId, isLike, entrance };
  const isOn = voicePlayer.isOn(own);
  const { phase } = voicePlayer.data;
  const whole = Math.floor(Number(voice.timeLength ?? 0));
  const isHeard = isOn && phase !== 'paused';
  const left = whole - useHeard(isOn, whole);
  const played = useHeard(isOn, BARS);
  return (
    <ButtonShell
      aria-label={`${isHeard ? G.LANG.audio_playing : G.LANG.click_play} ${formatSeconds(left)}`}
      aria-pressed={isHeard}
      onPress={() => {
        onClick?.();
        voicePlayer.toggle(own);
      }}
    >
      <LinearGradient angle={90} colors={VOICE_GROUND} style={[PILL, customStyle]}>
        <View style={DISC}>
          {isOn && phase === 'loading' ? (
            <ActivityIndicator size="small" color={VIVID_GRADIENT[0]} />
          ) : (
            <Icon
              source={isHeard ? 'home_video_pause' : 'party_focus_broadcast'}
              size={du(34)}
              color={VIVID_GRADIENT[0]}
            />
          )}
        </View>
        <Wave seed={Number(postId ?? whole)} played={played} isMoving={isOn && phase === 'playing'} />
        <Text style={TIME}>{formatSeconds(left)}</Text>
      </LinearGradient>
    </ButtonShell>
  );
}
/** The ground of recorded voices: dark enough for white words. */
export const VOICE_GROUND = deepened(['#9D8DFE', '#D69AFE']);
const PILL = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  width: du(436),
  height: du(80),
  borderRadius: du(40),
  paddingLeft: du(14),
  paddingRight: du(28),
} as const;
const DISC = {
  width: du(60),
  height: du(60),
  borderRadius: du(30),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: '#FFF',
} as const;
const TIME = { fontSize: du(26), fontWeight: 'bold', color: '#FFF', fontVariant: ['tabular-nums'] } satisfies TextStyle;
