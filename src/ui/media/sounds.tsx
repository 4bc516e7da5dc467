import { type ReactNode, useRef, useState } from 'react';
import { G, ke } from '../../framework';
import { useHear } from '../../framework/rx';
import type { SoundReference } from '../buttons/press';
import { MediaPlayer } from './MediaPlayer';
import type { MediaPlayerHandle } from './player';

const addressOf = ({ module, name }: SoundReference): string => {
  const reference = `${module}/${name}.mp3`;
  return ke.R.getCrc32Url(reference, ke.R.getResItem(reference), true);
};

const isInRoom = (): boolean => !ke.OBJ.isEmpty(G.accCtrl?.data.voiceRoomBehave);
/** A voice post continues to play across screens. */
export const isVoicePostPlaying = (): boolean =>
  !!G.bizInfoCtrl?.data.isFloatVoiceTag && G.appMediaStateInfo.isMusicPlaying;
const isQuiet = (): boolean => isInRoom() || isVoicePostPlaying();

/** Plays the app's short sounds, one at a time. */
export function ShortSounds(): ReactNode {
  const [sound, setSound] = useState({ source: '', paused: true });
  const player = useRef<MediaPlayerHandle>(null);
  useHear({
    SOUND_PALY: (reference) => {
      setSound({ source: addressOf(reference), paused: isQuiet() });
      player.current?.seek(0);
    },
  });
  const end = () => setSound({ ...sound, paused: true });
  return <MediaPlayer ref={player} {...sound} onEnd={end} onError={end} />;
}

const redraw = (): boolean => true;
/** The background music of a page, while the page is in front and nothing else plays. */
export function PageMusic({ bgm, enableBgm = true }: { bgm: SoundReference; enableBgm?: boolean }): ReactNode {
  const isFocused = G.useNavState();
  const isFront = G.useAppFront();
  useHear({ VOICE_PLAY_EVENT: redraw, VOICE_PAUSE_EVENT: redraw });
  return <MediaPlayer repeat source={addressOf(bgm)} paused={!enableBgm || !isFocused || !isFront || isQuiet()} />;
}
