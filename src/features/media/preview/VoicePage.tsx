import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { formatSeconds } from '../../../data/locale/times';
import { G, type ke } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, CircleProgress, du, Icon, Loop, MediaPlayer, turn } from '../../../ui';
import { centred, fill, full } from '../../../ui/layout';
import { useClip } from '../../../ui/media/useClip';
import { SCREEN } from '../stage/screen';
import type { PreviewPage } from './pages';

const TURN_MS = 10_000;
/** How often players report their position; the ring is animated in between. */
const PROGRESS_MS = 250;

interface VoicePageProps {
  voice: NonNullable<PreviewPage['voiceSign']>;
  headImage?: string;
  isShown: boolean;
}

/** A voice recording: the avatar rotates inside a progress ring. */
export function VoicePage({ voice, headImage, isShown }: VoicePageProps): ReactNode {
  const clip = useClip({ isShown, autoPlay: true, length: voice.timeLength, isSound: true });
  const { time, length, isPlaying } = clip;
  const [ring] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const toValue = length ? Math.min(1, time / length) : 0;
    if (time === 0) return ring.setValue(0);
    Animated.timing(ring, { toValue, duration: PROGRESS_MS, easing: Easing.linear, useNativeDriver: false }).start();
  }, [ring, time, length]);
  useEffect(() => {
    G.appMediaStateInfo.isInVoiceSignPage = isShown;
    return () => {
      G.appMediaStateInfo.isInVoiceSignPage = false;
    };
  }, [isShown]);

  return (
    <View style={[SCREEN, centred, { gap: du(40) }]}>
      <Image source="home_new_voice_bg" resizeMode="cover" style={[fill, full]} />
      <MediaPlayer {...clip.player} repeat source={G.ImagePathUtil.getRealVideoPath(voice.voiceUrl)} />
      <View style={[centred, { width: RING, height: RING }]}>
        <Image source="home_new_voice" resizeMode="contain" style={GLOW} />
        <View style={{ position: 'absolute' }}>
          <CircleProgress progress={ring} size={RING} strokeWidth={du(12)} strokeColor="#6BC1FF" isDot />
        </View>
        <Loop poses={turn()} ms={TURN_MS} isOn={isPlaying} style={{ opacity: isPlaying ? 1 : 0.46 }}>
          <Image source={{ uri: G.ImagePathUtil.getRealImagePath(headImage) }} resizeMode="cover" style={FACE} />
        </Loop>
      </View>
      <Text style={{ color: '#FFF', fontSize: du(36), fontWeight: 'bold' }}>
        {formatSeconds(Math.min(voice.timeLength, Math.max(0, length - time)))}
      </Text>
      <ButtonShell aria-label={isPlaying ? G.LANG.pause_video : G.LANG.continue_play_video} onPress={clip.toggle}>
        <View style={BUTTON}>
          {isPlaying ? (
            <Icon source="home_video_pause" size={du(56)} color="#FFF" />
          ) : (
            <Image source="play" tintColor="#FFF" style={{ width: du(56), height: du(56) }} />
          )}
        </View>
      </ButtonShell>
    </View>
  );
}

interface PreviewVoiceProps extends Omit<VoicePageProps, 'isShown'> {
  /** The index of the visible page. */
  dlgCtrl: ke.Emitter<{ activeInddex: number }>;
  index: number;
}
/** The same for previews that pass the visible page in a record. */
export function PreviewedVoice({ dlgCtrl, index, ...page }: PreviewVoiceProps): ReactNode {
  useData(dlgCtrl, ['activeInddex']);
  return <VoicePage {...page} isShown={dlgCtrl.data.activeInddex === index} />;
}

const RING = du(488);
const GLOW = { position: 'absolute', width: RING * 1.3, height: RING * 1.3 } as const;
const FACE = { width: du(400), height: du(400), borderRadius: du(200), borderWidth: du(4), borderColor: '#FFF' };
const BUTTON = {
  ...centred,
  width: du(128),
  height: du(128),
  borderRadius: du(64),
  backgroundColor: 'rgba(255,255,255,0.16)',
} as const;
