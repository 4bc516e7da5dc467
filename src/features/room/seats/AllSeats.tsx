import { type ReactNode, useState } from 'react';
import { GAME_STATUS } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import {
  ScrollView,
  type StyleInput,
  screen,
  useData,
  useEvents,
  useHear,
  useListener,
  View,
} from '../../../framework/rx';
import { runningGame } from '../../../model/rooms/RunningGame';
import { ButtonShell, du, LABELS } from '../../../ui';
import { useTakesSeats } from '../../../ui/device/useTakesSeats';
import { fill } from '../../../ui/layout';
import { warnIfSilenced } from '../members/silence';
import { GameSeat } from './GameSeat';
import { forgetGameStates } from './gameStates';
import { SeatName } from './names';
import { SeatPicture, useIsMuted } from './pictures';
import { roomSeats } from './roomSeats';
import { SpeechBubble } from './SpeechBubble';
import { mayTakeSeat, nameOfSeat, pressSeat, type SeatProps, type SeatsProps, seatWidth, userOn } from './seat';

const { PARTY_TYPE_GAME_LOADING } = CFG_ID.c_msgCode;

/** The seats: the owner above the guests, or everybody in one row above a game. */
export function AllSeats({ roomOperCtrl, drawerTray }: SeatsProps): ReactNode {
  const room = roomSeats.getPartyRoomCtrl();
  const isTaken = useTakesSeats();
  useData(room, ['seats', 'gameType', 'ownerId']);
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  useHear({
    EMITTER_EVENT_PARTY_JOIN_GAME: ({ index }) => {
      const seat = roomSeats.getSeatByIndex(index);
      if (!seat || warnIfSilenced() || seat.withUser || room?.gameTypeStatus === GAME_STATUS.running) return;
      if (!mayTakeSeat()) return;
      roomSeats.join(index);
    },
  });
  const { curGameStatusCtrl: latest } = runningGame;
  useListener(latest, [ke.Emitter.ON_DATA], () => {
    const { userId: accountId, status: gameState = 'none' } = latest.data;
    roomSeats.updateUserGameState({ accountId, gameState });
  });
  // A reloaded game reports all states again.
  useHear({ EMITTER_EVENT_PARTY_GAME_WEBLOADED: () => forgetGameStates() });
  if (!room) return null;
  const seats = room
    .getSeatInfoCtrlList()
    .map((item, index) => ({ item, index, data: room, roomOperCtrl, drawerTray }));
  if (!G.isPartyGameModule()) {
    return (
      <View style={['PartyHome-Seats-Container', 'PartyHome-Chat-Seats-Container']}>
        {seats.map((seat) => (
          <Seat key={seat.index} {...seat}>
            <SpeechBubble
              // Whoever takes the seat next has not said this.
              key={seat.item.accountId}
              data={room}
              roomSeatCtrl={seat.item}
              index={seat.index}
            />
            <SeatName {...seat} />
          </Seat>
        ))}
      </View>
    );
  }
  const [owner, ...guests] = seats.map((seat) => (
    <GameSeat key={seat.index} {...seat}>
      <Seat {...seat} />
    </GameSeat>
  ));
  return (
    <View style={['PartyHome-Seats-Container', 'PartyHome-Seats-Container-Height', isTaken && HIDDEN]}>
      {owner}
      <ScrollView horizontal showsHorizontalScrollIndicator={false}>
        {guests}
      </ScrollView>
      <GameLoadingMask />
    </View>
  );
}

const HIDDEN = { opacity: 0, pointerEvents: 'none' } as const;

/** Blocks the seats until the game has loaded. */
export function GameLoadingMask(): ReactNode {
  const [isLoaded, setLoaded] = useState(false);
  useHear({ EMITTER_EVENT_PARTY_GAME_WEBLOADED: (loaded) => setLoaded(!!loaded) });
  if (isLoaded) return null;
  return (
    <ButtonShell aria-hidden activeOpacity={1} style={fill} onPress={() => ke.MSG.show(PARTY_TYPE_GAME_LOADING)} />
  );
}

/** A seat with its picture; pressing it depends on the viewer's role. */
export function Seat({ children, ...seat }: SeatProps & { children?: ReactNode }): ReactNode {
  const { item, index } = seat;
  const isGame = G.isPartyGameModule();
  useData(item, ['accountId']);
  useData(userOn(seat), ['nickname']);
  const width = !isGame && index === 0 ? screen.width : seatWidth(isGame);
  return (
    <SeatButton seat={seat} style={['PlaySeat-Container', { width, marginTop: isGame ? 0 : du(25) }]}>
      <SeatPicture {...seat} />
      {children}
    </SeatButton>
  );
}

/** Says who is speaking; with that, only the button itself renders again, not what is in it. */
function SeatButton({ seat, ...look }: { seat: SeatProps; style: StyleInput; children: ReactNode }): ReactNode {
  const { item } = seat;
  useData(item, ['speaking']);
  const isMuted = useIsMuted(item);
  const state = item.speaking ? LABELS.speaking : isMuted ? G.LANG.mic_off : undefined;
  return (
    <ButtonShell
      aria-label={nameOfSeat(seat)}
      aria-valuetext={userOn(seat) && state}
      activeOpacity={0.8}
      onPress={() => pressSeat(seat)}
      {...look}
    />
  );
}
