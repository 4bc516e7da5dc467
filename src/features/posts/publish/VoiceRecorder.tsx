import { type ReactNode, useEffect } from 'react';
import { useData } from '../../../framework/rx';
import { SoundPanel } from '../../../ui';
import { keepAwake } from '../../../ui/device/keepAwake';
import type { PostClip } from './PostClip';

/** Records the voice of a post and keeps the display on meanwhile. */
export function VoiceRecorder({ clip }: { clip: PostClip }): ReactNode {
  useData(clip, ['phase']);
  const { phase } = clip.data;
  const hasVoice = phase === 'held' || phase === 'playing';
  useEffect(() => (hasVoice ? undefined : keepAwake()), [hasVoice]);
  return <SoundPanel note={clip} />;
}
