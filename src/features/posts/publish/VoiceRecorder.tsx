import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import { MediaPlayer, SoundPanel } from '../../../ui';
import { PostClip } from './PostClip';

/** Records the voice of a post. */
export function VoiceRecorder(): ReactNode {
  const [clip] = useState(() => new PostClip());
  useData(clip, ['phase', 'source']);
  const { phase, source } = clip.data;
  useEffect(() => {
    clip.resume();
    return () => {
      clip.destroy();
      G.bizInfoCtrl.setData({ isRecording: 0 });
    };
  }, [clip]);
  useEffect(() => void G.bizInfoCtrl.setData({ isRecording: Number(phase === 'recording') }), [phase]);
  return (
    <View>
      <SoundPanel note={clip} />
      {phase === 'playing' && <MediaPlayer source={source} />}
    </View>
  );
}
