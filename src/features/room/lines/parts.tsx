import { type ComponentProps, createContext, type ReactNode, useContext, useRef } from 'react';
import type { View as Box, GestureResponderEvent } from 'react-native';
import { G, type ke } from '../../../framework';
import { LinearGradient, type StyleInput, Text, TouchableOpacity, useData, View } from '../../../framework/rx';
import { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { du, WealthMedal } from '../../../ui';
import { openUserCard } from '../members/openUserCard';
import type { Line } from '../messages/ChatMgr';
import type { Content } from '../messages/content';
import { isOwner, isPartyManager } from '../roles';
import type { RoomOper } from '../roomOper';
import { text, WHITE } from '../screen/look';

/** What every line of the public screen gets. */
export interface ItemProps {
  roomDetailCtrl: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
  itemCtrl: ke.Emitter<Line>;
  /** Whom the line is about. */
  usrInfoCtrl?: AccountInfoCtrl;
}

export const GOLD = '#FFC466';
export const CYAN = '#49F2EA';
export const PALE = '#DDDDDD';
const GOLDEN_LEVEL = 20;
/** People of a high level shine. */
export const nameColour = (level: number | undefined, usual: string): string =>
  (level ?? 0) >= GOLDEN_LEVEL ? GOLD : usual;

/** Whoever speaks: as the room knows them, else as they introduced themselves. */
export function speakerOf(room: RoomDetailCtrl, { accountId, userInfo }: Content): AccountInfoCtrl | undefined {
  const known = room.getAccountInfoCtrl(accountId);
  if (known || !userInfo) return known;
  const user = new AccountInfoCtrl();
  user.setData({ ...userInfo, accountId: Number(userInfo.accountId ?? accountId) });
  return user;
}

interface NicknameProps extends ItemProps {
  /** Stands after the name. */
  placeHolder?: string;
  isGiveGift?: boolean;
}
type Hold = (event: GestureResponderEvent) => void;
/** Holding a name is holding the words around it. */
const Holding = createContext<Hold | undefined>(undefined);

/** A name that leads to its card. */
export function Nickname({ usrInfoCtrl: user, placeHolder = '', isGiveGift, ...line }: NicknameProps) {
  useData(user, ['wealthLvl', 'nickname']);
  const hold = useContext(Holding);
  if (!user) return null;
  const { FilterCharacter, replaceLastNewlineString } = G.StringUtil;
  return (
    <Text
      role="link"
      onPress={() => openUserCard(user, line.roomDetailCtrl, line.roomOperCtrl)}
      onLongPress={hold}
      style={text(26, nameColour(user.wealthLvl, isGiveGift ? CYAN : PALE), '500')}
    >
      {replaceLastNewlineString(FilterCharacter(user.nickname)) ?? ''}
      {placeHolder}
    </Text>
  );
}

/** How much they have given so far; nothing for those who never did. */
export function WealthBadge({ accountInfoCtrl: user }: { accountInfoCtrl?: AccountInfoCtrl }): ReactNode {
  useData(user, ['wealthLvl']);
  if (!user?.wealthLvl) return null;
  return (
    <View style="CPartyLevelMedal-Root02">
      <WealthMedal accountInfoCtrl={user} />
    </View>
  );
}

interface LogoProps {
  accountInfoCtrl?: AccountInfoCtrl;
  roomDetailCtrl: RoomDetailCtrl;
}
/** Marks the owner and those who help to keep the room. */
export function RoleBadge({ accountInfoCtrl: user, roomDetailCtrl: room }: LogoProps): ReactNode {
  useData(room, ['admins', 'ownerId']);
  const { party_owner, party_admin_label } = G.LANG;
  const badge = isOwner(room, user?.accountId)
    ? { title: party_owner, colors: ['#FD5392', '#F86F64'] }
    : isPartyManager(room, user?.accountId) && { title: party_admin_label, colors: ['#FFB30D', '#FC854A'] };
  if (!user || !badge) return null;
  return (
    <View style="CPartyManagerLogo-Root">
      <LinearGradient angle={90} colors={badge.colors} style="CPartyManagerLogo-Contain">
        <Text numberOfLines={1} style="CPartyManagerLogo-Text">
          {badge.title}
        </Text>
      </LinearGradient>
    </View>
  );
}

/** Who they are, before what they say or what is said of them. */
export const Who = ({ usrInfoCtrl, ...line }: NicknameProps): ReactNode => (
  <>
    <WealthBadge accountInfoCtrl={usrInfoCtrl} />
    <RoleBadge accountInfoCtrl={usrInfoCtrl} roomDetailCtrl={line.roomDetailCtrl} />
    <Nickname {...line} usrInfoCtrl={usrInfoCtrl} />
  </>
);

type Touch = { pageX: number; pageY: number };
interface BubbleProps extends Omit<ComponentProps<typeof View>, 'ref'> {
  /** What a long press is about; without it there is none. */
  words?: string;
  speaker?: AccountInfoCtrl;
  onHold?: (event: { msgContent: string; accountInfoCtrl: AccountInfoCtrl; nativeEvent: Touch }) => void;
  style?: StyleInput;
}
const REACH = 120;
/** The dark glass on which everything is said. */
export function Bubble({ words, speaker, onHold, children, style }: BubbleProps): ReactNode {
  const place = useRef<Box>(null);
  const look: StyleInput = ['PartyMsgList-Item-Container', style];
  if (!words || !speaker || !onHold) return <View style={look}>{children}</View>;
  const hold: Hold = ({ nativeEvent: { pageX, pageY: finger } }) => {
    // Of a long line only the end may be in view.
    place.current?.measureInWindow((_left, top) =>
      onHold({
        msgContent: words,
        accountInfoCtrl: speaker,
        nativeEvent: { pageX, pageY: Math.max(top, finger - du(REACH)) },
      }),
    );
  };
  return (
    <View ref={place} collapsable={false} style={{ alignSelf: 'flex-start', maxWidth: '100%' }}>
      <TouchableOpacity role="none" activeOpacity={1} onLongPress={hold} style={look}>
        <Holding value={hold}>{children}</Holding>
      </TouchableOpacity>
    </View>
  );
}

/** One flow of words in which names and badges stand. */
export const Flow = (words: Pick<ComponentProps<typeof Text>, 'numberOfLines' | 'onPress' | 'children'>): ReactNode => (
  <Text {...words} style={{ ...text(26, WHITE), lineHeight: du(38) }} />
);
export const isMe = (id: number | string | undefined): boolean => isSame(id, G.accCtrl.id);
