import { type ReactNode, useEffect } from 'react';
import { useData } from '../../framework/rx';
import { MediaPlayer } from './MediaPlayer';
import type { SoundNote } from './SoundNote';
import { useIsAway } from './useIsAway';

/** Plays a recording while its user listens to it. */
export function NoteSound({ note }: { note: SoundNote }): ReactNode {
  useData(note, ['phase', 'source']);
  const { phase, source } = note.data;
  const isPlaying = phase === 'playing';
  const isAway = useIsAway(false);
  useEffect(() => {
    if (isPlaying && isAway) note.stopPlaying();
  }, [note, isPlaying, isAway]);
  return isPlaying && <MediaPlayer source={source} onPause={note.stopPlaying} />;
}
