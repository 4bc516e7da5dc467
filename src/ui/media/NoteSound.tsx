import { type ReactNode, useEffect } from 'react';
import { useData } from '../../framework/rx';
import { MediaPlayer } from './MediaPlayer';
import type { SoundNote } from './SoundNote';
import { useIsBehind } from './useIsBehind';

/** Plays a recording while its user listens to it. */
export function NoteSound({ note }: { note: SoundNote }): ReactNode {
  useData(note, ['phase', 'source']);
  const { phase, source } = note.data;
  const isPlaying = phase === 'playing';
  const isBehind = useIsBehind(false);
  useEffect(() => {
    if (isPlaying && isBehind) note.stopPlaying();
  }, [note, isPlaying, isBehind]);
  return isPlaying && <MediaPlayer source={source} onEnd={note.stopPlaying} onPause={note.stopPlaying} />;
}
