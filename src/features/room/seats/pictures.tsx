import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, useData, useEvents, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { isOwner } from '../../../model/rooms/roles';
import { AnimationAdapter, du, FramedAvatar, LABELS, Loop } from '../../../ui';
import { centred, fill } from '../../../ui/layout';
import type { RoomOper } from '../roomOper';
import { WHITE } from '../screen/look';
import { isPlaying, useGameState } from './gameStates';
import { isLocked } from './roomSeats';
import { type SeatProps, userOn } from './seat';
import { isAnimated, seatEvent, throwOf } from './seatGames';

const CHAT_HEAD = 110;
const GAME_HEAD = 78;

/** The user on the seat, or the icon of a free or locked one. */
export function SeatPicture(seat: SeatProps): ReactNode {
  const { item, data: room, roomOperCtrl } = seat;
  const size = G.isPartyGameModule() ? GAME_HEAD : CHAT_HEAD;
  const user = userOn(seat);
  if (!user) {
    const picture = isLocked(item) ? 'party_lock' : isOwner(room) ? 'party_seat' : 'party_add_new';
    const inner = du(size * 0.38);
    return (
      <View style={['PartySeat-Item-Container', { width: du(size), height: du(size) }]}>
        <Image source={picture} resizeMode="contain" style={{ width: inner, height: inner, opacity: 0.8 }} />
      </View>
    );
  }
  return (
    <View style={{ width: du(size), height: du(size) }}>
      <SpeakingRing data={item} size={size} />
      <SeatFace data={item} accountInfoCtrl={user} roomOperCtrl={roomOperCtrl} size={size} />
      <MutedIcon data={item} />
    </View>
  );
}

const GLOW = {
  position: 'absolute',
  borderRadius: 999,
  boxShadow: '0 0 0 3px #B4BEFF, 0 0 18px 6px rgba(150,165,255,0.8)',
  pointerEvents: 'none',
} as const;

/** A glow and waves around users who are speaking. */
export function SpeakingRing({ data, size }: { data: RoomSeatCtrl; size: number }): ReactNode {
  useData(data, ['speaking']);
  if (!data.speaking) return null;
  const side = { width: du(size), height: du(size) };
  return (
    <View role="img" aria-label={LABELS.speaking} style={{ position: 'absolute', ...side }}>
      <View style={[GLOW, side]} />
      {[0, WAVE_MS / 2].map((delay) => (
        <Loop key={delay} poses={WAVE} ms={WAVE_MS} delayMs={delay} style={[WAVE_LINE, side]} />
      ))}
    </View>
  );
}
const WAVE_MS = 1800;
const WAVE = [
  { opacity: 0.95, scale: 1 },
  { opacity: 0, scale: 1.5 },
] as const;
const WAVE_LINE = {
  position: 'absolute',
  borderRadius: 999,
  borderWidth: 3,
  borderColor: '#D9DEFF',
  backgroundColor: 'rgba(150,165,255,0.35)',
  pointerEvents: 'none',
} as const;

interface HeaderProps {
  data: RoomSeatCtrl;
  accountInfoCtrl: AccountInfoCtrl;
  roomOperCtrl: RoomOper;
  size: number;
}
/** The user's avatar, covered by the result of a dice or finger game. */
export function SeatFace({ data: seat, accountInfoCtrl: user, roomOperCtrl, size }: HeaderProps): ReactNode {
  useData(user, ['headFrame', 'headImage']);
  useEvents(roomOperCtrl, [seatEvent(user.accountId)]);
  const isGame = G.isPartyGameModule();
  const state = useGameState(seat, user);
  const isMuted = useIsMuted(seat);
  // The sign of a player or of a muted user takes the place of the badge, which would look out behind it.
  const isBare = isGame ? isPlaying(state) : isMuted;
  const hasRing = !user.headFrame || isGame;
  return (
    <View style={hasRing && { borderRadius: du(size), boxShadow: `0 0 0 ${du(2)}px rgba(255,255,255,0.85)` }}>
      <FramedAvatar
        data={user}
        size={size}
        isBare={isBare}
        disableOnPress
        disShowVoiceRoomState
        disShowHeadFrame={isGame}
      />
      <Thrown user={user} oper={roomOperCtrl} size={size} />
    </View>
  );
}

function Thrown({ user, oper, size }: { user: AccountInfoCtrl; oper: RoomOper; size: number }): ReactNode {
  const thrown = throwOf(oper, user.accountId);
  if (!thrown) return null;
  const { animation, rounds, pictureOf, points } = thrown;
  const side = du(size * 0.82);
  const style = { width: side, height: side };
  return (
    <View style={['PartyHome-Seats-MoraImage-Root', fill]}>
      {isAnimated(seatEvent(user.accountId)) ? (
        <AnimationAdapter source={animation} repeatCount={rounds} style={style} />
      ) : (
        <Image source={pictureOf(points)} resizeMode="contain" style={style} />
      )}
    </View>
  );
}

export function useIsMuted(seat: RoomSeatCtrl): boolean {
  useData(seat, ['micDisabled', 'micDisabledByOwner']);
  return !!seat.micDisabled || !!seat.micDisabledByOwner;
}
/** Shown only while the microphone is off. */
export function MutedIcon({ data: seat }: { data: RoomSeatCtrl }): ReactNode {
  if (!useIsMuted(seat)) return null;
  return (
    <View style={['PartyChatSeat-Item-Container-Mic-Container', MIC, G.isPartyGameModule() && UPPER_LEFT]}>
      <Image source="party_state_off" style={{ width: du(24), height: du(24) }} />
    </View>
  );
}
/** During games the sign of those who play is at the foot. */
const UPPER_LEFT = { right: undefined, bottom: undefined, left: -du(12), top: du(2) } as const;
const MIC = {
  width: du(34),
  height: du(34),
  borderRadius: du(17),
  backgroundColor: WHITE,
  ...centred,
} as const;
