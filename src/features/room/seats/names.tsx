import type { ReactNode } from 'react';
import { SEX } from '../../../data/config/sex';
import { worded } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, Text, useData, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner } from '../../../model/rooms/roles';
import { du } from '../../../ui';
import { row } from '../../../ui/layout';
import { nameOf } from '../../../ui/people/user';
import { hasNumberFont } from '../../../ui/texts/numberFont';
import { shortenText } from '../../../ui/texts/shorten';
import { GLASS, text, WHITE } from '../screen/look';
import { isLocked } from './roomSeats';
import { type SeatProps, userOn } from './seat';

const LONGEST_NAME = { owner: 7, guest: 5 };
const MEN = ['#599BFE', '#4F69FF'];
const WOMEN = ['#FE82CF', '#FF3BA7'];

/** The seat's number, the user's name, and their gift points. */
export function SeatName(seat: SeatProps): ReactNode {
  const { item, index, data: room } = seat;
  const user = userOn(seat);
  useData(user, ['nickname', 'remarkName', 'sex']);
  const { LANG } = G;
  if (!user) {
    const isOwn = isOwner(room);
    const invitation = isLocked(item) ? worded('已关闭') : LANG.join_chat;
    return (
      <View style={[NAME_BLOCK, row, { alignItems: 'flex-start' }]}>
        {!isOwn && (
          <View style={['CPartySeat-MicNum-Container-Common', EMPTY_TAG]}>
            <Text style={TAG}>{index}</Text>
          </View>
        )}
        <Text numberOfLines={1} style={[NAME, INVITATION]}>
          {isOwn ? ke.STR.placeholder(LANG.mic_number, { num: index }) : invitation}
        </Text>
      </View>
    );
  }
  const longest = index === 0 ? LONGEST_NAME.owner : LONGEST_NAME.guest;
  return (
    <View style={NAME_BLOCK}>
      <View style={row}>
        <LinearGradient
          angle={90}
          colors={user.sex === SEX.man ? MEN : WOMEN}
          style={['CPartySeat-MicNum-Container-Common', index === 0 && OWNER_TAG]}
        >
          <Text style={TAG}>{index === 0 ? LANG.party_owner : index}</Text>
        </LinearGradient>
        <Text numberOfLines={1} style={NAME}>
          {shortenText(nameOf(user), longest)}
        </Text>
      </View>
      <SeatHearts roomDetailCtrl={room} accountInfoCtrl={user} />
    </View>
  );
}

const MANY_HEARTS = 10_000;

interface HeartProps {
  roomDetailCtrl: RoomDetailCtrl;
  accountInfoCtrl: AccountInfoCtrl;
}
export function SeatHearts({ roomDetailCtrl: room, accountInfoCtrl: user }: HeartProps): ReactNode {
  useData(room, ['excitingInfoMap']);
  const value = room.getExcitingInfoByAccountId(user.accountId ?? 0) ?? 0;
  return (
    <View style={HEARTS}>
      <Image source="party_cardiac_ic" resizeMode="contain" style={{ width: du(20), height: du(20) }} />
      <Text style={['party-CardiacValue-num-party-seats', hasNumberFont() && 'party-CardiacValue_TextFontFamily']}>
        {value > MANY_HEARTS ? G.convertNum(value, 1) : value}
      </Text>
    </View>
  );
}

const NAME_BLOCK = { height: du(74), marginTop: du(10), alignItems: 'center' } as const;
/** The padding keeps browsers, which round widths, from cutting the last letter. */
const NAME = { ...text(22), lineHeight: du(32), maxWidth: du(150), paddingRight: 1 } as const;
/** Quieter than the names of the people. */
const INVITATION = { color: 'rgba(255,255,255,0.8)', fontSize: du(19), maxWidth: du(136) } as const;
const OWNER_TAG = { width: du(70) };
const EMPTY_TAG = { marginTop: du(3), backgroundColor: GLASS };
/** Without a line height, which browsers round up or down, it stays in the middle of its badge. */
const TAG = text(17, WHITE, '600');
const HEARTS = {
  ...row,
  height: du(30),
  marginTop: du(6),
  paddingHorizontal: du(12),
  borderRadius: du(15),
  backgroundColor: 'rgba(0,0,0,0.2)',
} as const;
