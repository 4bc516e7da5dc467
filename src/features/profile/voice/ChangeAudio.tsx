import { type ReactNode, useEffect, useState } from 'react';
import { formatSeconds } from '../../../data/locale/times';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, Text, useBackPress, useData, View } from '../../../framework/rx';
import {
  AnimationAdapter,
  Button,
  ButtonShell,
  du,
  FramedAvatar,
  LABELS,
  NavHeader,
  NoteSound,
  Page,
  SoundPanel,
  showUploadFailure,
} from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { keepAwake } from '../../../ui/device/keepAwake';
import { centred, pill, row } from '../../../ui/layout';
import { askToDiscard } from '../../../ui/panels';
import type { ScreenProps } from '../../../ui/screen';
import { VoiceNote } from './VoiceNote';

function useVoiceNote(): VoiceNote {
  const [note] = useState(() => new VoiceNote());
  useEffect(() => {
    G.APIClient.getUserInfo({ userId: G.accCtrl.data.accountId }).then(({ userInfo }) => {
      // A recording that has already begun is kept.
      if (!note.destroyed && note.data.phase === 'idle' && !note.isEdited) note.hold(userInfo?.voiceSign);
    }, ke.quietly);
    return () => note.destroy();
  }, [note]);
  return note;
}

/** Records a short voice introduction for the user's profile. */
export default function ChangeAudio({ navigation }: ScreenProps): ReactNode {
  const note = useVoiceNote();
  // Not watched: isEdited and length, which change with the phase.
  useData(note, ['phase']);
  const { phase } = note.data;
  const leave = (): void => {
    if (note.isRecording) ke.MSG.show(G.LANG.recording);
    else if (note.isEdited) askToDiscard(() => navigation.goBack());
    else navigation.goBack();
  };
  useBackPress(leave);
  useEffect(() => keepAwake(), []);
  const save = async (): Promise<void> => {
    if (note.isRecording) return void ke.MSG.show(G.LANG.recording);
    const hideLoading = ke.showLoading();
    try {
      const { isEdited } = note;
      await note.save();
      if (isEdited) ke.MSG.show(G.LANG.set_successfully);
      navigation.goBack();
    } catch (error) {
      showUploadFailure(error);
    } finally {
      hideLoading();
    }
  };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader
        navigation={navigation}
        leftOnPress={leave}
        sideWidth={du(180)}
        center={G.LANG.voice_signature_set}
        right={<SaveButton isReady={note.isEdited && phase !== 'recording'} onPress={save} />}
      />
      <View style={STAGE}>
        <FramedAvatar data={G.accCtrl.accountInfoCtrl} size={200} disShowVoiceRoomState disableOnPress />
        <View style={{ height: PILL.height }}>
          {(phase === 'held' || phase === 'playing') && <Held note={note} isPlaying={phase === 'playing'} />}
        </View>
      </View>
      <SoundPanel isCountdown note={note} style={{ minHeight: du(560) }} />
      <NoteSound note={note} />
    </Page>
  );
}

/** The current recording; a press plays or stops it, also during a minimised party, which is silent meanwhile. */
const Held = ({ note, isPlaying }: { note: VoiceNote; isPlaying: boolean }): ReactNode => (
  <View style={HELD}>
    <ButtonShell
      aria-label={isPlaying ? LABELS.pause : LABELS.play}
      onPress={() => (isPlaying ? note.stopPlaying() : note.play())}
    >
      <LinearGradient angle={105} colors={['#A99BFF', '#C98BFF']} style={PILL}>
        {isPlaying ? (
          <AnimationAdapter source="dy/animation/message/message_voice.pag" repeatCount={-1} style={SOUND} />
        ) : (
          <Image source="hp_voice__waveform" resizeMode="contain" style={SOUND} />
        )}
        <Text style={{ fontSize: du(26), color: '#FFF' }}>{formatSeconds(note.data.length)}</Text>
      </LinearGradient>
    </ButtonShell>
    <ButtonShell aria-label={LABELS.remove} hitSlop={du(20)} onPress={note.remove}>
      <Image source="audio_delete" style={{ width: du(40), height: du(40) }} />
    </ButtonShell>
  </View>
);

const SaveButton = ({ isReady, onPress }: { isReady: boolean; onPress: () => void }): ReactNode => (
  <Button title={G.LANG.party_btn_save} disabled={!isReady} onPress={onPress} style={SAVE} />
);

const STAGE = { flex: 1, ...centred, gap: du(48) } as const;
const PILL = { ...pill(72), ...row, gap: du(20), paddingHorizontal: du(32) } as const;
const HELD = { ...row, gap: du(28) } as const;
const SOUND = { width: du(60), height: du(28) };
const SAVE = { height: du(60), marginRight: du(16) };
