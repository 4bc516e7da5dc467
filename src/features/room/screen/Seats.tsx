import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Image, Text, useData, useEvents, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { CAccountHead_002, CBtnShell, transformSize as du, Pag } from '../../../ui';
import { isOwner } from '../roles';
import { isLocked, isTaken, pressFreeSeat } from '../seats';
import { FILL, GLASS, SEAT_WIDTH, SOFT, text, WHITE } from './look';
import { MemberCard } from './MemberCard';

const HEAD = 104;
const LONGEST_NAME = 6;

/** The owner above, the guests four to a row. */
export function Seats({ room }: { room: RoomDetailCtrl }): ReactNode {
  useData(room, ['seats', 'gameType', 'ownerId', 'excitingInfoMap']);
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  return (
    <View style={AREA}>
      {room.getSeatInfoCtrlList().map((seat, index) => (
        <Seat
          // biome-ignore lint/suspicious/noArrayIndexKey: a seat is its place.
          key={index}
          room={room}
          seat={seat}
          index={index}
        />
      ))}
    </View>
  );
}

function Seat({ room, seat, index }: { room: RoomDetailCtrl; seat: RoomSeatCtrl; index: number }): ReactNode {
  useData(seat, ['accountId', 'speaking', 'micDisabled', 'micDisabledByOwner']);
  const user = index === 0 ? room.getAccountInfoCtrl(room.ownerId) : room.getAccountInfoCtrl(seat.accountId);
  useData(user, ['nickname', 'remarkName', 'headImage']);
  const isSomebody = !!user && (index === 0 || isTaken(seat));
  const empty = ke.STR.placeholder(G.LANG.mic_number, { num: index });
  const name = isSomebody ? G.shortenText(user.remarkName || user.nickname || '', LONGEST_NAME) : empty;
  const press = () => (isSomebody ? MemberCard.show(room, user) : pressFreeSeat(room, seat, index));
  return (
    <CBtnShell
      aria-label={isSomebody ? (user.nickname ?? empty) : empty}
      activeOpacity={0.8}
      onPress={press}
      style={[SEAT, index === 0 && { width: '100%' }]}
    >
      {isSomebody ? (
        <View>
          {!!seat.speaking && <Pag source="dy/animation/party/party_online.pag" repeatCount={-1} style={RING} />}
          <CAccountHead_002 data={user} size={HEAD} disableOnPress disShowVoiceRoomState />
          {(!!seat.micDisabled || !!seat.micDisabledByOwner) && (
            <View style={MIC}>
              <Image source="party_state_off" style={{ width: du(22), height: du(22) }} />
            </View>
          )}
        </View>
      ) : (
        <View style={EMPTY}>
          <Image
            source={isLocked(seat) ? 'party_lock' : isOwner(room) ? 'party_seat' : 'party_add_new'}
            style={{ width: du(48), height: du(48), opacity: 0.85 }}
          />
        </View>
      )}
      <View style={{ flexDirection: 'row', alignItems: 'center', marginTop: du(10), gap: du(6) }}>
        {index === 0 && <Text style={OWNER}>{G.LANG.party_owner}</Text>}
        <Text numberOfLines={1} style={text(22, isSomebody ? WHITE : SOFT)}>
          {name}
        </Text>
      </View>
      {isSomebody && <Hearts value={room.getExcitingInfoByAccountId(user.accountId ?? 0) ?? 0} />}
    </CBtnShell>
  );
}

const Hearts = ({ value }: { value: number }): ReactNode => (
  <View style={HEARTS}>
    <Image source="party_cardiac_ic" style={{ width: du(20), height: du(20) }} />
    <Text style={text(18)}>{value > 10_000 ? G.convertNum(value, 1) : value}</Text>
  </View>
);

const AREA = { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', marginTop: du(20) } as const;
const SEAT = { width: SEAT_WIDTH, height: du(208), alignItems: 'center' } as const;
const EMPTY = {
  width: du(HEAD),
  height: du(HEAD),
  borderRadius: du(HEAD / 2),
  backgroundColor: GLASS,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const RING = { ...FILL, top: du(-20), left: du(-20), right: du(-20), bottom: du(-20) } as const;
const MIC = {
  position: 'absolute',
  right: du(-2),
  bottom: du(-2),
  width: du(34),
  height: du(34),
  borderRadius: du(17),
  backgroundColor: WHITE,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const OWNER = {
  ...text(17, WHITE, '600'),
  backgroundColor: '#FF5EB0',
  borderRadius: du(14),
  overflow: 'hidden',
  paddingHorizontal: du(9),
  paddingVertical: du(3),
} as const;
const HEARTS = { flexDirection: 'row', alignItems: 'center', gap: du(4), marginTop: du(5) } as const;
