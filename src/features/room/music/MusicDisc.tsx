import { type ReactNode, useEffect } from 'react';
import { Animated } from 'react-native';
import { G } from '../../../framework';
import { Image, LinearGradient, screen, useData } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { countPress, isOwner } from '../../../model/rooms/roles';
import {
  ButtonShell,
  betweenBars,
  du,
  getStatusBarHeight,
  LABELS,
  Loop,
  ThumbnailImage,
  turn,
  useDrag,
} from '../../../ui';
import { offerUpdate } from '../../../ui/community/offerUpdate';
import { centred, spread } from '../../../ui/layout';
import { modal } from '../../../ui/panels/modal';
import { VoiceManager } from '../audio/VoiceManager';
import { CORNER } from '../screen/CornerBanner';
import { CARD_GAP, CARD_HEIGHT, fitsBetween, hasCard } from '../topics/topic';
import { playNext, toggleSong } from './controls';
import { usePlayer } from './usePlayer';

const TURN_MS = 4000;
const EDGE = 10;
const GAP = du(40);
const HEIGHT = du(76);

/** Opens the room's music panel, or asks for an update if the app is too old. */
export function openMusic(room: RoomDetailCtrl, from?: string): void {
  if (from) countPress(room, from);
  if (!G.VerCompatibilityUtil.checkYSDMediaEnable()) offerUpdate();
  else modal.show('bgmOpen', { roomDetailCtrl: room });
}

interface Props {
  room: RoomDetailCtrl;
  /** The bottom edges of the seats and of the chat. */
  below?: number;
  foot?: number;
}
/** The current song as a rotating disc that can be moved aside. */
export function MusicDisc({ room, ...place }: Props): ReactNode {
  useData(room, ['isBanMusic', 'ownerId', 'playWay', 'type']);
  useData(G.dataInfoCtrl, ['roomExtraDataMap']);
  usePlayer();
  if (room.isBanMusic || !G.musicPlayerInfoCtrl.musicId) return null;
  const isInGame = G.isPartyGameModule();
  // A disc that has been dragged would otherwise begin beside its new place, even outside the screen.
  return <Disc key={`${isInGame}`} room={room} isInGame={isInGame} {...place} />;
}

/** The same for other screens. */
export const BgmPlayer = ({ roomDetailCtrl }: { roomDetailCtrl: RoomDetailCtrl }): ReactNode => (
  <MusicDisc room={roomDetailCtrl} />
);

/** Places the disc below the seats or the card there; on small phones below the banner, which is already there. */
const topUnder = (edge: number): number => (edge + GAP + HEIGHT > CORNER.top ? CORNER.bottom : edge + GAP);

/** Beside the ranking at the top, above the header: further down the disc would cover a game's board. */
const AT_TOP = { top: getStatusBarHeight() + du(103) };

function Disc({ room, isInGame, ...given }: Props & { isInGame: boolean }): ReactNode {
  const { below = getStatusBarHeight() + du(830), foot = screen.height } = given;
  const { data: player } = G.musicPlayerInfoCtrl;
  const isOwn = isOwner(room);
  const width = du(isOwn ? 236 : 154);
  const farthest = screen.width - width - EDGE;
  const fits = fitsBetween(below, foot);
  const isBelowCard = hasCard(room, fits);
  const isCrowded = isInGame || (isBelowCard && !fits);
  const place = isCrowded ? AT_TOP : { top: topUnder(isBelowCard ? below + CARD_GAP + CARD_HEIGHT : below) };
  const { style, ...drag } = useDrag((x) => (-x >= farthest / 2 ? -farthest : 0), betweenBars(place.top, HEIGHT));
  useEffect(() => {
    if (isOwn) VoiceManager.playOn();
  }, [isOwn]);
  return (
    <Animated.View {...drag} style={[PLACE, place, { width }, style]}>
      <LinearGradient colors={['#6666A9', '#8282B9']} angle={90} style={PILL}>
        <ButtonShell aria-label={player.name} onPress={() => openMusic(room, '点歌悬浮小窗')}>
          <Cover picture={player.musicImageUrl} isTurning={!!player.playStatus} />
          {isOwn && <Image source="party_list" style={LIST_MARK} />}
        </ButtonShell>
        {isOwn ? (
          <>
            <Control
              title={player.playStatus ? LABELS.pause : LABELS.play}
              picture={player.playStatus ? 'party_pause' : 'party_play'}
              onPress={() => toggleSong(player)}
            />
            <Control title={LABELS.next} picture="party_next_song_w" onPress={playNext} />
          </>
        ) : (
          <Control title={G.LANG.party_classify_music} picture="party_list" onPress={() => openMusic(room)} />
        )}
      </LinearGradient>
    </Animated.View>
  );
}

const Cover = ({ picture, isTurning }: { picture?: string; isTurning: boolean }): ReactNode => (
  <Loop poses={turn()} ms={TURN_MS} isOn={isTurning} style={DISC}>
    <Image source="party_cd" style={[DISC, { position: 'absolute' }]} />
    <ThumbnailImage source={picture} resizeMode="cover" style={PICTURE} />
  </Loop>
);

/** A small button with a picture, on the disc. */
const Control = ({ title, picture, onPress }: { title: string; picture: string; onPress: () => void }): ReactNode => (
  <ButtonShell aria-label={title} onPress={onPress} style={BUTTON}>
    <Image source={picture} style={{ width: du(34), height: du(34), tintColor: 'white' }} />
  </ButtonShell>
);

/** Above the seats, where the user may have dragged it. */
const PLACE = { position: 'absolute', right: EDGE / 2, zIndex: 2 } as const;
const PILL = {
  ...spread,
  height: HEIGHT,
  borderRadius: du(41),
  paddingLeft: du(8),
  paddingRight: du(14),
} as const;
const DISC = { width: du(62), height: du(62), ...centred } as const;
/** The disc leads to the list of songs; others have a button for that. */
const LIST_MARK = {
  position: 'absolute',
  right: du(-10),
  bottom: 0,
  width: du(20),
  height: du(18),
  tintColor: 'white',
} as const;
const PICTURE = { width: du(46), height: du(46), borderRadius: du(25) };
const BUTTON = { width: du(50), height: du(50), ...centred } as const;
