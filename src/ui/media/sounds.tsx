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
/** Something else is heard or recorded, on any page. */
const isQuiet = (): boolean => isInRoom() || G.appMediaStateInfo.isMusicPlaying;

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
  return <MediaPlayer isBeside ref={player} {...sound} onEnd={end} onPause={end} onError={end} />;
}

/** The background music of a page, while the page is in front and nothing else plays. */
export function PageMusic({ bgm, enableBgm = true }: { bgm: SoundReference; enableBgm?: boolean }): ReactNode {
  const isFocused = G.useNavState();
  const isFront = G.useAppFront();
  useHear({ OTHER_SOUND_CHANGED: () => true });
  const paused = !enableBgm || !isFocused || !isFront || isQuiet();
  return <MediaPlayer isBeside repeat source={addressOf(bgm)} paused={paused} />;
}
