import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, ImageBackground, type StyleInput, Text, useData } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { AnimationAdapter, BtnShell, CSvg, transformSize as du, MediaPlayer } from '../../../ui';
import { SEX } from '../completion/profileData';
import { clipTime, useVoice, type Voice } from './useVoice';

interface Props {
  accountInfoCtrl: AccountInfoCtrl;
  style?: StyleInput;
}

/** What can be pressed to hear a voice; nothing where another user has none. */
function Shell({ voice, style, children }: { voice: Voice; style?: StyleInput; children: ReactNode }): ReactNode {
  const { isMine, isPlaying, source, length, press, stop } = voice;
  if (!isMine && !source) return null;
  const label = source ? `${G.LANG.voice_signature} ${clipTime(length)}` : G.LANG.record_sound;
  return (
    <BtnShell aria-label={label} aria-pressed={isPlaying} style={style} onPress={press}>
      {children}
      {isPlaying && <MediaPlayer source={source} onEnd={stop} />}
    </BtnShell>
  );
}

/** The pill beside the head on somebody's page. */
export function CVoiceSign_003({ accountInfoCtrl, style }: Props): ReactNode {
  const voice = useVoice(accountInfoCtrl, '个人主页');
  const { length, left, isPlaying, isMine } = voice;
  useData(isMine ? G.accCtrl : undefined, ['newVoiceSign']);
  const isInReview = isMine && !!G.accCtrl.data.newVoiceSign;
  return (
    <Shell voice={voice} style={style}>
      <ImageBackground source="hp_voice__bg" resizeMode="stretch" style={PILL}>
        {length && !isInReview ? (
          <>
            <Image source={isPlaying ? 'hp_voice__suspended' : 'hp_voice__broadcast'} style={STATE} />
            <Image source="hp_voice__waveform" resizeMode="contain" style={WAVE} />
            <Text style={TIME}>{clipTime(left)}</Text>
          </>
        ) : (
          <>
            <CSvg source="home_voice_start" size={du(28)} color="#fff" />
            <Text style={{ color: '#fff', fontSize: du(26) }}>
              {isInReview ? G.LANG.in_review : G.LANG.record_sound}
            </Text>
          </>
        )}
      </ImageBackground>
    </Shell>
  );
}

const LONG_S = 60;

/** The button on the card of a private chat. */
export function CVoiceSign_002({ accountInfoCtrl, style }: Props): ReactNode {
  const voice = useVoice(accountInfoCtrl, '私聊信息卡片');
  const { length, left, isPlaying } = voice;
  const colour = Number(accountInfoCtrl.data.sex) === SEX.male ? '#7087FF' : '#FF88B6';
  const width = du(length < LONG_S ? 116 : 146);
  return (
    <Shell voice={voice} style={[CARD_PILL, { width, backgroundColor: colour }, style]}>
      {isPlaying ? (
        <AnimationAdapter source="dy/animation/message/message_voice.pag" imageSequences={10} style={SMALL} />
      ) : (
        <Image source="message_voice" style={SMALL} />
      )}
      <Text style={{ flex: 1, textAlign: 'right', color: '#fff', fontSize: du(26) }}>{clipTime(left)}</Text>
    </Shell>
  );
}

const PILL = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  gap: du(12),
  minWidth: du(190),
  height: du(64),
  paddingHorizontal: du(20),
} as const;
const STATE = { width: du(36), height: du(36) };
const WAVE = { width: du(56), height: du(32) };
const TIME = { color: '#fff', fontSize: du(28), fontWeight: '700' } as const;
const CARD_PILL = {
  flexDirection: 'row',
  alignItems: 'center',
  height: du(48),
  paddingHorizontal: du(16),
  borderRadius: du(24),
} as const;
const SMALL = { width: du(26), height: du(26) };
