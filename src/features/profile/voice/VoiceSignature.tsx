import { type ReactNode, useState } from 'react';
import { SEX } from '../../../data/config/sex';
import { G, ke } from '../../../framework';
import { Image, ImageBackground, LinearGradient, type StyleInput, Text, useData, useHear } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { isOwnId } from '../../../model/account/own';
import { AnimationAdapter, ButtonShell, createEmitter, du, Icon, MediaPlayer } from '../../../ui';
import { centred, row } from '../../../ui/layout';
import { tellUnplayable } from '../../../ui/media/unplayable';
import { clipTime, pressVoice, useExclusivePlayback, useTimeLeft, type VoiceState } from './playing';

interface Props {
  accountInfoCtrl: AccountInfoCtrl;
  style?: StyleInput;
}
/** The props of the different play buttons. */
interface LookProps extends Props {
  operCtrl: ke.Emitter<VoiceState>;
  isMine: boolean;
}
type Look = (props: LookProps) => ReactNode;

/** A user's voice introduction; hidden if another user has none. */
export function VoiceSignature({ accountInfoCtrl, style, comp }: Props & { comp?: Look }): ReactNode {
  const [operCtrl] = useState(() => createEmitter<VoiceState>({ state: 'stop' }));
  useData(accountInfoCtrl, ['voiceSign']);
  const { accountId, voiceSign } = accountInfoCtrl.data;
  const isMine = isOwnId(accountId);
  useExclusivePlayback(operCtrl);
  useHear({
    VOICE_SIGN_PLAY: (isWanted) => operCtrl.setData({ state: isWanted && voiceSign?.voiceUrl ? 'playing' : 'stop' }),
  });
  if (!isMine && !voiceSign?.voiceUrl) return null;
  const Shown = comp ?? VoiceButton;
  return <Shown accountInfoCtrl={accountInfoCtrl} operCtrl={operCtrl} isMine={isMine} style={style} />;
}

interface InnerProps extends LookProps {
  /** The page that shows it. */
  type?: 'person' | 'chat_user_card';
  uiComp?: Look;
}
/** The button that plays a voice introduction. */
export function VoiceButton({ type = 'person', uiComp: Shown = VoiceIcon, ...look }: InnerProps): ReactNode {
  const { accountInfoCtrl, operCtrl, isMine, style } = look;
  useData(operCtrl, ['state']);
  useData(accountInfoCtrl, ['voiceSign']);
  const { voiceUrl, timeLength = 0 } = accountInfoCtrl.data.voiceSign ?? {};
  return (
    <ButtonShell
      aria-label={voiceUrl ? `${G.LANG.voice_signature} ${clipTime(timeLength)}` : G.LANG.record_sound}
      aria-pressed={operCtrl.data.state === 'playing'}
      style={style}
      onPress={() => pressVoice(accountInfoCtrl, operCtrl, isMine, type)}
    >
      <Shown {...look} />
      <VoiceSound accountInfoCtrl={accountInfoCtrl} operCtrl={operCtrl} />
    </ButtonShell>
  );
}

/** The player, mounted during playback. */
export function VoiceSound({ accountInfoCtrl, operCtrl }: Omit<LookProps, 'isMine'>): ReactNode {
  useData(operCtrl, ['state']);
  const { voiceUrl } = accountInfoCtrl.data.voiceSign ?? {};
  if (operCtrl.data.state !== 'playing' || !voiceUrl) return null;
  const stop = () => operCtrl.setData({ state: 'stop' });
  const fail = () => {
    stop();
    tellUnplayable();
  };
  return <MediaPlayer source={`${ke.PROJ.fileHost}/${voiceUrl}`} onEnd={stop} onPause={stop} onError={fail} />;
}

/** The default play button. */
export function VoiceIcon({ accountInfoCtrl, operCtrl, isMine }: LookProps): ReactNode {
  useData(operCtrl, ['state']);
  if (operCtrl.data.state === 'playing') {
    return <AnimationAdapter source="dy/animation/homepage/40003.pag" imageSequences={20} style={PICTURE} />;
  }
  const hasVoice = !isMine || !!accountInfoCtrl.data.voiceSign?.voiceUrl;
  return <Image source={hasVoice ? 'dy/animation/homepage/40001/0.png' : 'hp_yqgd'} style={PICTURE} />;
}

/** The text beside the button. */
export function VoiceTip({ accountInfoCtrl, isMine }: Omit<LookProps, 'operCtrl'>): ReactNode {
  useData(accountInfoCtrl, ['voiceSign']);
  const { LANG } = G;
  const own = accountInfoCtrl.data.voiceSign?.voiceUrl ? LANG.my_voice : `+ ${LANG.voice_signature_set}`;
  const text = G.accCtrl.data.newVoiceSign?.voiceUrl ? `${LANG.in_review}..` : own;
  return (
    <LinearGradient colors={['#8195FF', '#B79DFF', '#E5ADFF', '#FF9BE9']} angle={90} style={TIP}>
      <Text style={{ color: '#FFF', fontSize: du(24) }}>{isMine ? text : LANG.homepage_voice_signature}</Text>
    </LinearGradient>
  );
}

function Pill({ accountInfoCtrl, operCtrl, isMine }: LookProps): ReactNode {
  const { left, length, isPlaying } = useTimeLeft(accountInfoCtrl, operCtrl);
  useData(isMine ? G.accCtrl : undefined, ['newVoiceSign']);
  const isInReview = isMine && !!G.accCtrl.data.newVoiceSign?.voiceUrl;
  return (
    <ImageBackground source="hp_voice__bg" resizeMode="stretch" style={PILL}>
      {length && !isInReview ? (
        <>
          <Image source={isPlaying ? 'hp_voice__suspended' : 'hp_voice__broadcast'} style={STATE} />
          <Image source="hp_voice__waveform" resizeMode="contain" style={WAVE} />
          <Text style={TIME}>{clipTime(left)}</Text>
        </>
      ) : (
        <>
          <Icon source="home_voice_start" size={du(28)} color="#FFF" />
          <Text style={{ color: '#FFF', fontSize: du(26) }}>{isInReview ? G.LANG.in_review : G.LANG.record_sound}</Text>
        </>
      )}
    </ImageBackground>
  );
}
const PersonLook: Look = (props) => <VoiceButton {...props} type="person" uiComp={Pill} />;
/** The variant beside the avatar on a profile. */
export const PageVoiceSignature = (props: Props): ReactNode => <VoiceSignature {...props} comp={PersonLook} />;

const LONG_S = 60;

function CardPill({ accountInfoCtrl, operCtrl }: LookProps): ReactNode {
  const { left, isPlaying } = useTimeLeft(accountInfoCtrl, operCtrl);
  return (
    <>
      {isPlaying ? (
        <AnimationAdapter source="dy/animation/message/message_voice.pag" imageSequences={10} style={SMALL} />
      ) : (
        <Image source="message_voice" style={SMALL} />
      )}
      <Text style={{ flex: 1, textAlign: 'right', color: '#FFF', fontSize: du(26) }}>{clipTime(left)}</Text>
    </>
  );
}
const CardLook: Look = ({ style, ...props }) => {
  const { sex, voiceSign } = props.accountInfoCtrl.data;
  // The colours of both, deep enough for the white sign.
  const backgroundColor = Number(sex) === SEX.man ? '#5C72E6' : '#D94F86';
  const width = du((voiceSign?.timeLength ?? 0) < LONG_S ? 116 : 146);
  const pill = [CARD_PILL, { width, backgroundColor }, style];
  return <VoiceButton {...props} style={pill} type="chat_user_card" uiComp={CardPill} />;
};
/** The variant on the card in a private chat. */
export const CardVoiceSignature = (props: Props): ReactNode => <VoiceSignature {...props} comp={CardLook} />;

const PICTURE = { width: du(150), height: du(150) };
const TIP = { alignSelf: 'center', paddingHorizontal: du(20), paddingVertical: du(6), borderRadius: du(24) } as const;
const PILL = {
  ...centred,
  flexDirection: 'row',
  gap: du(12),
  minWidth: du(190),
  height: du(64),
  paddingHorizontal: du(20),
} as const;
const STATE = { width: du(36), height: du(36) };
const WAVE = { width: du(56), height: du(32) };
const TIME = { color: '#FFF', fontSize: du(28), fontWeight: '700' } as const;
const CARD_PILL = {
  ...row,
  height: du(48),
  paddingHorizontal: du(16),
  borderRadius: du(24),
} as const;
const SMALL = { width: du(26), height: du(26) };
