import { type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { G } from '../../framework';
import { Image } from '../../framework/rx';
import { du } from '../design';
import { AnimationAdapter } from '../motion/AnimationAdapter';
import { MediaPlayer } from './MediaPlayer';
import { useAudioFocus } from './useAudioFocus';

const BADGE = { width: du(60), height: du(26), margin: du(7) };

/** The icon of a game character's voice, animated during playback. */
export function VoiceMark({ ref }: { ref?: Ref<{ setPause(paused: boolean): void }> }): ReactNode {
  const [paused, setPause] = useState(true);
  useImperativeHandle(ref, () => ({ setPause }));
  if (paused) return <Image source="dy/animation/guard/30001/1.png" style={BADGE} />;
  return (
    <AnimationAdapter
      source="dy/animation/guard/30001.pag"
      imageSequences={10}
      scaleMode={1}
      action="resume"
      repeatCount={-1}
      style={BADGE}
    />
  );
}

export interface RoleVoiceHandle {
  play(): void;
  stop(): void;
  /** Starts or stops the playback. */
  onPress(): void;
}
interface RoleVoiceProps {
  ref?: Ref<RoleVoiceHandle>;
  roleData?: { roleVoice?: string };
  onPlayState?: (paused: boolean) => void;
}

/** An invisible player for a game character's voice, which is said once. */
export function RoleVoice({ ref, roleData, onPlayState }: RoleVoiceProps): ReactNode {
  const [paused, setPaused] = useState(true);
  const stop = () => setPaused(true);
  useAudioFocus(!paused, stop, false);
  useImperativeHandle(ref, () => ({
    play: () => setPaused(false),
    stop,
    onPress: () => setPaused((before) => !before),
  }));
  useEffect(() => onPlayState?.(paused), [paused, onPlayState]);
  const source = G.ImagePathUtil.getRealVideoPath(roleData?.roleVoice);
  return !paused && <MediaPlayer source={source} onEnd={stop} onPause={stop} onError={stop} />;
}
