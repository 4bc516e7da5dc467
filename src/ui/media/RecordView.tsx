import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { SECOND_MS } from '../../data/durations';
import { G, ke } from '../../framework';
import { Image, Text, useHear, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { du } from '../design';
import { GradientGround } from '../kit/Gradient';
import { AnimationAdapter } from '../motion/AnimationAdapter';
import { askForMicrophone } from './askForMicrophone';
import { MediaPlayer } from './MediaPlayer';
import { saveLongRecording } from './saveLongRecording';
import { tellUnplayable } from './unplayable';
import { useAudioFocus } from './useAudioFocus';
import { useAudioPermission } from './useAudioPermission';
import { useIsBehind } from './useIsBehind';

interface RecordViewProps {
  /** The user's recorded introduction, if there is one. */
  userData?: { voiceUrl?: string; timeLength?: number } | null;
  isMine?: boolean;
  /** Starts playing when it becomes true, without stopping other sounds. */
  isPlay?: boolean;
  onPlayClick?: () => void;
  onPlayEnd?: () => void;
  /** Called when the user opens the system settings. */
  closeSelf?: () => void;
}

/** The voice introduction on a profile: plays it, or opens the recorder for its owner. */
export function RecordView({
  userData,
  isMine,
  isPlay,
  onPlayClick,
  onPlayEnd,
  closeSelf,
}: RecordViewProps): ReactNode {
  const { voiceUrl, timeLength = 0 } = userData ?? {};
  const [isPlaying, setPlaying] = useState(false);
  const [isAlone, setAlone] = useState(false);
  const isAllowed = useAudioPermission();
  const told = useRef({ onPlayClick, onPlayEnd });
  told.current = { onPlayClick, onPlayEnd };

  const stop = useCallback(() => {
    setPlaying(false);
    setAlone(false);
  }, []);
  const start = useCallback(() => {
    told.current.onPlayClick?.();
    setPlaying(true);
  }, []);
  const startAlone = useCallback(() => {
    ke.send('VOICE_PAUSE');
    setAlone(true);
    start();
  }, [start]);
  useAudioFocus(isAlone, stop, false);

  const isBehind = useIsBehind(false);
  // Stops when the recording is replaced or removed, or the user goes to another page or app.
  useEffect(() => (voiceUrl && !isBehind ? stop : undefined), [voiceUrl, isBehind, stop]);
  useEffect(() => {
    if (isPlay && voiceUrl) start();
  }, [isPlay, voiceUrl, start]);
  useEffect(() => {
    if (!isPlaying) return;
    const timer = setTimeout(stop, (timeLength + 1) * SECOND_MS);
    return () => {
      clearTimeout(timer);
      told.current.onPlayEnd?.();
    };
  }, [isPlaying, timeLength, stop]);
  useHear({ VOICE_SIGN_PLAY: (isWanted) => (isWanted ? startAlone() : stop()) });

  useEffect(() => (isMine ? saveLongRecording() : undefined), [isMine]);

  if (!voiceUrl && !isMine) return null;
  const press = () => {
    if (!voiceUrl) G.moduleMgr.navigate('ChangeAudio');
    else if (isPlaying) stop();
    else if (isAllowed) startAlone();
    else askForMicrophone(closeSelf);
  };
  const fail = () => {
    stop();
    tellUnplayable();
  };
  const caption = voiceUrl ? G.LANG.homepage_voice_signature : `+ ${G.LANG.voice_signature_set}`;
  return (
    <View style={{ alignItems: 'center', zIndex: 1 }}>
      <ButtonShell aria-label={caption} aria-pressed={isPlaying} activeOpacity={1} onPress={press}>
        {isPlaying ? (
          <AnimationAdapter
            source="dy/animation/homepage/40003.pag"
            imageSequences={10}
            scaleMode={1}
            action="start"
            repeatCount={-1}
            style={PICTURE}
          />
        ) : (
          <Image source={voiceUrl ? 'dy/animation/homepage/40001/0.png' : 'hp_yqgd'} style={PICTURE} />
        )}
      </ButtonShell>
      {!(voiceUrl && isMine) && (
        <GradientGround angle={90} colors={['#E265FF', '#6CC5FF']} style={CAPTION}>
          <Text style={{ color: 'white', fontSize: du(20), textAlign: 'center' }}>{caption}</Text>
        </GradientGround>
      )}
      {isPlaying && <MediaPlayer source={`${ke.PROJ.fileHost}/${voiceUrl}`} onPause={stop} onError={fail} />}
    </View>
  );
}
const PICTURE = { width: du(150), height: du(150) };
const CAPTION = { width: '100%', height: du(32), marginTop: du(-20) } as const;
