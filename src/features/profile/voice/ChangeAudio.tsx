import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { LinearGradient, onBackPress, Text, useData, View } from '../../../framework/rx';
import {
  AnimationAdapter,
  BtnShell,
  CBtnShell,
  CircleProgress,
  CSvg,
  transformSize as du,
  getBottomSpace,
  KePage,
  MediaPlayer,
  NavHeader,
} from '../../../ui';
import { type Phase, VoiceNote } from './VoiceNote';

const MOST_S = 600;
const GIVE_UP = 4021;
const CAPTIONS = {
  idle: 'click_start',
  recording: 'click_stop',
  held: 'click_play',
  playing: 'audio_playing',
} as const satisfies Record<Phase, keyof typeof G.LANG>;

function useVoiceNote(): VoiceNote {
  const [note] = useState(() => new VoiceNote());
  useEffect(() => {
    G.APIClient.getUserInfo<{ userInfo?: Pick<RecordOf<'IAccountInfo'>, 'voiceSign'> }>({
      userId: G.accCtrl.data.accountId,
    }).then(
      ({ userInfo }) => {
        // Who has begun to record meanwhile keeps that.
        if (!note.destroyed && note.data.phase === 'idle' && !note.isEdited) note.hold(userInfo?.voiceSign);
      },
      () => {},
    );
    return () => note.destroy();
  }, [note]);
  return note;
}

/** Some seconds of the user's voice, for everybody who visits their page. */
export default function ChangeAudio({ navigation }: ScreenProps): ReactNode {
  const note = useVoiceNote();
  useData(note, ['phase', 'source']);
  const { phase, source } = note.data;
  useEffect(
    () =>
      onBackPress(() => {
        if (note.isRecording) ke.MSG.show(G.LANG.recording);
        return note.isRecording;
      }),
    [note],
  );
  const leave = (): void => {
    if (note.isRecording) ke.MSG.show(G.LANG.recording);
    else if (note.isEdited) ke.MSG.show(GIVE_UP, undefined, () => navigation.goBack());
    else navigation.goBack();
  };
  const save = async (): Promise<void> => {
    if (note.isRecording) return void ke.MSG.show(G.LANG.recording);
    const loading = ke.JH.getCtrl('default')?.show();
    try {
      const { isEdited } = note;
      await note.save();
      if (isEdited) ke.MSG.show(G.LANG.set_successfully);
      navigation.goBack();
    } catch (error) {
      G.log.warn('The voice signature was not saved', error);
      ke.MSG.show(G.LANG.update_fail);
    } finally {
      loading?.close();
    }
  };
  return (
    <KePage style={{ backgroundColor: '#F6F5FD' }}>
      <NavHeader
        navigation={navigation}
        leftOnPress={leave}
        sideWidth={du(150)}
        center={G.LANG.voice_signature_set}
        titleStyle={{ fontWeight: 'bold' }}
        right={<SaveButton isReady={phase !== 'recording'} onPress={save} />}
      />
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
        <Wave isMoving={phase === 'playing' || phase === 'recording'} />
      </View>
      <Panel note={note} />
      {phase === 'playing' && <MediaPlayer source={source} />}
    </KePage>
  );
}

const SaveButton = ({ isReady, onPress }: { isReady: boolean; onPress: () => void }): ReactNode => (
  <CBtnShell aria-disabled={!isReady} onPress={onPress}>
    <LinearGradient angle={105} colors={isReady ? ['#A0ADFC', '#E9BCFD'] : ['#ccc', '#ccc']} style={SAVE}>
      <Text style={{ fontSize: du(26), color: '#fff' }}>{G.LANG.party_btn_save}</Text>
    </LinearGradient>
  </CBtnShell>
);

const BARS = [28, 52, 80, 44, 96, 64, 112, 72, 100, 48, 84, 56, 32];
/** Stands still until something is heard. */
function Wave({ isMoving }: { isMoving: boolean }): ReactNode {
  const [swing] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (!isMoving) return swing.setValue(0);
    const to = (toValue: number) => Animated.timing(swing, { toValue, duration: 400, useNativeDriver: false });
    const moving = Animated.loop(Animated.sequence([to(1), to(0)]));
    moving.start();
    return () => moving.stop();
  }, [isMoving, swing]);
  return (
    <View aria-hidden style={{ flexDirection: 'row', alignItems: 'center', gap: du(12), height: du(140) }}>
      {BARS.map((height, at) => {
        const other = BARS[(at + 5) % BARS.length] ?? height;
        const drawn = swing.interpolate({ inputRange: [0, 1], outputRange: [du(height), du(other)] });
        return (
          <Animated.View
            // biome-ignore lint/suspicious/noArrayIndexKey: the bars never change places.
            key={at}
            style={{ width: du(10), height: drawn, borderRadius: du(5), backgroundColor: '#B9AEF7' }}
          />
        );
      })}
    </View>
  );
}

function Panel({ note }: { note: VoiceNote }): ReactNode {
  useData(note, ['phase', 'seconds']);
  const { phase = 'idle', seconds = 0 } = note.data;
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => progress.setValue(phase === 'recording' ? seconds / MOST_S : 0), [progress, phase, seconds]);
  const hasVoice = phase === 'held' || phase === 'playing';
  const caption = G.LANG[CAPTIONS[phase]];
  return (
    <View style={PANEL}>
      <Text style={{ fontSize: du(44), fontWeight: 'bold', color: '#333' }}>{G.formatSeconds(seconds)}</Text>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(60) }}>
        {hasVoice ? (
          <BtnShell aria-label={G.LANG.common_btn_del} style={DELETE} onPress={note.remove}>
            <CSvg source="common_close" size={du(36)} color="#8A8A9E" />
          </BtnShell>
        ) : (
          <View style={{ width: DELETE.width }} />
        )}
        <BtnShell aria-label={caption} style={RING} onPress={note.press}>
          <View style={{ position: 'absolute' }}>
            <CircleProgress progress={progress} size={du(180)} strokeWidth={du(8)} strokeColor="#B885FF" />
          </View>
          <LinearGradient angle={145} colors={['#A99BFF', '#C98BFF']} style={DISC}>
            {phase === 'idle' && <CSvg source="home_voice_start" size={du(60)} color="#fff" />}
            {phase === 'recording' && <View style={SQUARE} />}
            {phase === 'held' && <CSvg source="party_focus_broadcast" size={du(60)} color="#fff" />}
            {phase === 'playing' && (
              <AnimationAdapter source="dy/animation/homepage/hp_online.pag" imageSequences={10} style={PLAYS} />
            )}
          </LinearGradient>
        </BtnShell>
        <View style={{ width: DELETE.width }} />
      </View>
      <Text style={{ fontSize: du(28), color: '#8A8A9E' }}>{caption}</Text>
    </View>
  );
}

const SAVE = { marginRight: du(16), paddingHorizontal: du(26), paddingVertical: du(10), borderRadius: du(30) };
const PANEL = {
  alignItems: 'center',
  justifyContent: 'center',
  gap: du(40),
  minHeight: du(560),
  paddingBottom: getBottomSpace(),
  borderTopLeftRadius: du(40),
  borderTopRightRadius: du(40),
  backgroundColor: '#fff',
} as const;
const DELETE = {
  width: du(92),
  height: du(92),
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: du(46),
  backgroundColor: '#F2F2F7',
} as const;
const RING = { width: du(180), height: du(180), alignItems: 'center', justifyContent: 'center' } as const;
const DISC = {
  width: du(140),
  height: du(140),
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: du(70),
} as const;
const SQUARE = { width: du(44), height: du(44), borderRadius: du(10), backgroundColor: '#fff' };
const PLAYS = { width: du(60), height: du(60) };
