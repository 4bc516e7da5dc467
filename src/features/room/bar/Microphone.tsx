import type { ReactNode } from 'react';
import { GAME_STATUS } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { useData, useHear } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { switchMicrophone } from '../seats/microphone';
import { Round } from './Round';

/** The mute button for users on a seat. */
export function Microphone({ room }: { room: RoomDetailCtrl }): ReactNode {
  const seat = room.getSeatInfoCtr(G.accCtrl.id);
  useData(seat, ['micDisabled', 'micDisabledByOwner']);
  useData(room, ['gameTypeStatus']);
  // Games announce whose turn it is to speak; each phone mutes or unmutes its own user.
  useHear({
    EMITTER_EVENT_PARTY_USER_MICRO: ({ userId, isOn }) => {
      if (seat && isSame(userId, G.accCtrl.id)) switchMicrophone(room, seat, isOn);
    },
  });
  if (!seat) return null;
  const { micDisabled, micDisabledByOwner } = seat;
  const isOff = !!micDisabled || !!micDisabledByOwner;
  const { party_mic_ban, party_mic_ban_relieve } = G.LANG;
  // In this game users can speak only when it is their turn.
  const isInTurn = G.CWG_mgr.isGame() && G.CWG_mgr.isGameOfSSWD() && room.gameTypeStatus === GAME_STATUS.running;
  const press = () => {
    if (micDisabledByOwner) ke.MSG.show(G.LANG.microphone_locked);
    else switchMicrophone(room, seat, !!micDisabled);
  };
  return (
    <Round
      title={isOff ? party_mic_ban_relieve : party_mic_ban}
      picture={isOff ? 'party_mike_off' : 'party_mike_on'}
      isDisabled={isInTurn}
      onPress={press}
    />
  );
}
