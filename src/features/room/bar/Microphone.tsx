import type { ReactNode } from 'react';
import { worded } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { Image, useData, useEvents, useHear } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner } from '../../../model/rooms/roles';
import { Button, du } from '../../../ui';
import { takeSoundBack } from '../audio/VoiceManager';
import { isSilenced, ownSilence, warnIfSilenced } from '../members/silence';
import { roomSeats } from '../seats/roomSeats';
import { mayTakeSeat } from '../seats/seat';
import { Round } from './Round';

/** Takes the first free seat, from which everybody hears the user; pale for those who may not speak. */
function SpeakButton({ room }: { room: RoomDetailCtrl }): ReactNode {
  useData(ownSilence);
  const seat = room.freeSeat();
  // Above a game, whoever takes a seat plays.
  if (!seat || isOwner(room) || G.isPartyGameModule()) return null;
  const sit = () => {
    if (!warnIfSilenced() && mayTakeSeat()) roomSeats.join(seat);
  };
  return (
    <Button title={worded('上麦')} look="vivid" style={[SPEAK, isSilenced() && PALE]} onPress={sit}>
      <Image source="party_mike_on" resizeMode="contain" tintColor="#FFF" style={SIGN} />
    </Button>
  );
}

/** The mute button for users on a seat; others are offered one. */
export function Microphone({ room }: { room: RoomDetailCtrl }): ReactNode {
  useEvents(G.roomDetailMgr, ['ON_MOVE']);
  const { visit } = G.roomDetailMgr;
  const seat = visit?.seat;
  useData(seat, ['micDisabled', 'micDisabledByOwner']);
  useData(room, ['gameType', 'gameTypeStatus']);
  useData(visit, ['said', 'absence']);
  const turn = (isOn: boolean) => (isOn ? visit?.speak() : visit?.mute());
  // Games announce whose turn it is to speak; each phone mutes or unmutes its own user.
  useHear({
    EMITTER_EVENT_PARTY_USER_MICRO: ({ userId, isOn }) => {
      if (isOwnId(userId)) turn(isOn);
    },
  });
  if (!seat) return <SpeakButton room={room} />;
  const { micDisabledByOwner } = seat;
  const isOff = visit.microphone !== 'open';
  const { party_mic_ban, party_mic_ban_relieve } = G.LANG;
  const press = () => {
    // Another device of the user may have the voices: they then speak into this one.
    takeSoundBack(visit);
    if (micDisabledByOwner) ke.MSG.show(G.LANG.microphone_locked);
    else turn(isOff);
  };
  return (
    <Round
      title={isOff ? party_mic_ban_relieve : party_mic_ban}
      picture={isOff ? 'party_mike_off' : 'party_mike_on'}
      isDisabled={room.isSteered}
      isPale={!!micDisabledByOwner}
      onPress={press}
    />
  );
}

const SIGN = { width: du(40), height: du(40) };
const PALE = { opacity: 0.5 };
const SPEAK = { height: du(72), gap: du(6), paddingHorizontal: du(26) } as const;
