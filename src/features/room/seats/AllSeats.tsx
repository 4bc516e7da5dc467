import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { ScrollView, screen, useData, useEvents, useListener, View } from '../../../framework/rx';
import { CBtnShell, transformSize as du } from '../../../ui';
import { fill } from '../../../ui/layout';
import { CPartyRoom_Game_Item } from './GameSeat';
import { CPartyRoomSeats_MultiSeatName } from './names';
import { CPartyRoomSeats_MultiSeat_Container } from './pictures';
import { GAME_RUNS, PartyRoomSeat_Util } from './roomSeats';
import { CPartyRoomSeats_Bubble } from './SpeechBubble';
import { mayTakeSeat, nameOfSeat, pressSeat, type SeatProps, type SeatsProps, seatWidth, userOn } from './seat';

const GAME_LOADS = 4220;

/** Where people sit: the owner above and the guests below, or everybody in a row over the game. */
export function CPartyRoomSeats({ roomOperCtrl, drawerTray }: SeatsProps): ReactNode {
  const room = PartyRoomSeat_Util.getPartyRoomCtrl();
  useData(room, ['seats', 'gameType', 'ownerId']);
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  useListener(ke.emitter, ['EMITTER_EVENT_PARTY_JOIN_GAME'], ({ index }: { index: number }) => {
    const seat = PartyRoomSeat_Util.getSeatByIndex(index);
    if (!seat || PartyRoomSeat_Util.isInBanded() || seat.withUser || room?.gameTypeStatus === GAME_RUNS) return;
    if (!mayTakeSeat()) return;
    PartyRoomSeat_Util.updateSeatWithPermissionCheck(index, false, seat.accountId, drawerTray, true);
  });
  const { curGameStatusCtrl: latest } = G.CWG_mgr;
  useListener(latest, [ke.Emitter.ON_DATA], () => {
    const { userId: accountId, status: gameState = 'none' } = latest.data;
    PartyRoomSeat_Util.updateUserGameState({ accountId, gameState });
  });
  if (!room) return null;
  const seats = room
    .getSeatInfoCtrlList()
    .map((item, index) => ({ item, index, data: room, roomOperCtrl, drawerTray }));
  if (!G.isPartyGameModule()) {
    return (
      <View style="PartyHome-Seats-Container, PartyHome-Chat-Seats-Container">
        {seats.map((seat) => (
          <CPartyRoomSeats_Item key={seat.index} {...seat}>
            <CPartyRoomSeats_Bubble data={room} roomSeatCtrl={seat.item} index={seat.index} />
            <CPartyRoomSeats_MultiSeatName {...seat} />
          </CPartyRoomSeats_Item>
        ))}
      </View>
    );
  }
  const [owner, ...guests] = seats.map((seat) => (
    <CPartyRoom_Game_Item key={seat.index} {...seat}>
      <CPartyRoomSeats_Item {...seat} />
    </CPartyRoom_Game_Item>
  ));
  return (
    <View style="PartyHome-Seats-Container, PartyHome-Seats-Container-Height">
      {owner}
      <ScrollView horizontal showsHorizontalScrollIndicator={false}>
        {guests}
      </ScrollView>
      <CPartyRoomSeats_Unusable_Mask />
    </View>
  );
}

/** Until the game is there nobody can sit down to play. */
export function CPartyRoomSeats_Unusable_Mask(): ReactNode {
  const [isLoaded, setLoaded] = useState(false);
  useListener(ke.emitter, ['EMITTER_EVENT_PARTY_GAME_WEBLOADED'], (loaded: unknown) => setLoaded(!!loaded));
  if (isLoaded) return null;
  return <CBtnShell aria-hidden activeOpacity={1} style={fill} onPress={() => ke.MSG.show(GAME_LOADS)} />;
}

/** One seat with its picture; a press does what can be done there. */
export function CPartyRoomSeats_Item({ children, ...seat }: SeatProps & { children?: ReactNode }): ReactNode {
  const { item, index } = seat;
  const isGame = G.isPartyGameModule();
  useData(item, ['accountId']);
  useData(userOn(seat), ['nickname']);
  const width = !isGame && index === 0 ? screen.width : seatWidth(isGame);
  return (
    <CBtnShell
      aria-label={nameOfSeat(seat)}
      activeOpacity={0.8}
      onPress={() => pressSeat(seat)}
      style={['PlaySeat-Container', { width, marginTop: isGame ? 0 : du(22) }]}
    >
      <CPartyRoomSeats_MultiSeat_Container {...seat} />
      {children}
    </CBtnShell>
  );
}
