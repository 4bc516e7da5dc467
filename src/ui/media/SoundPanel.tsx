import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { formatSeconds } from '../../data/locale/times';
import { G } from '../../framework';
import { LinearGradient, type StyleInput, Text, useData, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { GREY_550, GREY_800, LILAC_BACKGROUND, VIOLET_BACKGROUND } from '../colours';
import { du } from '../design';
import { getBottomSpace } from '../device/insets';
import { centred, row } from '../layout';
import { Loop } from '../motion/Loop';
import { CircleProgress } from '../pictures/CircleProgress';
import { Icon } from '../pictures/Icon';
import type { SoundNote, SoundPhase } from './SoundNote';

const CAPTIONS = {
  idle: 'click_start',
  recording: 'click_stop',
  held: 'click_play',
  playing: 'audio_playing',
} as const satisfies Record<SoundPhase, keyof typeof G.LANG>;

interface SoundPanelProps {
  note: SoundNote;
  /** The ring shows the remaining time instead of the recorded one. */
  isCountdown?: boolean;
  style?: StyleInput;
}
/** Records and plays a sound: one large button, the time, and a button to start over. */
export function SoundPanel({ note, isCountdown, style }: SoundPanelProps): ReactNode {
  useData(note, ['phase', 'seconds']);
  const { phase = 'idle', seconds = 0 } = note.data;
  const [progress] = useState(() => new Animated.Value(0));
  const share = seconds / note.mostSeconds;
  const ring = isCountdown ? 1 - share : share;
  useEffect(() => progress.setValue(phase === 'recording' ? ring : 0), [progress, phase, ring]);
  const hasVoice = phase === 'held' || phase === 'playing';
  const caption = G.LANG[CAPTIONS[phase]];
  return (
    <View style={[PANEL, style]}>
      <Text style={{ fontSize: du(44), fontWeight: 'bold', color: GREY_800 }}>{formatSeconds(seconds)}</Text>
      <View style={{ ...row, gap: du(60) }}>
        {hasVoice ? (
          <ButtonShell aria-label={G.LANG.common_btn_del} style={DELETE} onPress={note.remove}>
            <Icon source="common_close" size={du(36)} color={GREY_550} />
          </ButtonShell>
        ) : (
          <View style={{ width: DELETE.width }} />
        )}
        <ButtonShell aria-label={caption} style={RING} onPress={note.press}>
          <Loop poses={BEAT} ms={BEAT_MS} isOn={phase === 'recording'} style={{ position: 'absolute' }}>
            <CircleProgress
              progress={progress}
              size={du(180)}
              strokeWidth={du(8)}
              strokeColor="#B885FF"
              fillColor={phase === 'recording' ? VIOLET_BACKGROUND : undefined}
            />
          </Loop>
          <LinearGradient angle={145} colors={['#A99BFF', '#C98BFF']} style={DISC}>
            {phase === 'idle' && <Icon source="home_voice_start" size={du(60)} color="#FFF" />}
            {phase === 'recording' && <View style={SQUARE} />}
            {phase === 'held' && <Icon source="party_focus_broadcast" size={du(60)} color="#FFF" />}
            {phase === 'playing' && <Icon source="party_wave" size={du(60)} color="#FFF" />}
          </LinearGradient>
        </ButtonShell>
        <View style={{ width: DELETE.width }} />
      </View>
      <Text style={{ fontSize: du(28), color: GREY_550 }}>{caption}</Text>
    </View>
  );
}

const BEAT = [{ scale: 1 }, { scale: 1.1 }, { scale: 1 }];
const BEAT_MS = 1200;

const PANEL = {
  ...centred,
  gap: du(40),
  paddingTop: du(32),
  paddingBottom: getBottomSpace() + du(32),
  borderTopLeftRadius: du(40),
  borderTopRightRadius: du(40),
  backgroundColor: '#FFF',
} as const;
const DELETE = {
  width: du(92),
  height: du(92),
  ...centred,
  borderRadius: du(46),
  backgroundColor: LILAC_BACKGROUND,
} as const;
const RING = { width: du(180), height: du(180), ...centred } as const;
const DISC = {
  width: du(140),
  height: du(140),
  ...centred,
  borderRadius: du(70),
} as const;
const SQUARE = { width: du(44), height: du(44), borderRadius: du(10), backgroundColor: '#FFF' };
