import { type ComponentProps, createContext, type ReactNode, useContext, useRef } from 'react';
import type { View as Box, GestureResponderEvent } from 'react-native';
import { G, ke } from '../../../framework';
import { LinearGradient, type StyleInput, Text, TouchableOpacity, useData, View } from '../../../framework/rx';
import { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner, isPartyManager } from '../../../model/rooms/roles';
import { du, WealthMedal } from '../../../ui';
import { openUserCard } from '../members/openUserCard';
import type { Line } from '../messages/ChatMgr';
import type { Content } from '../messages/content';
import type { RoomOper } from '../roomOper';
import { text, WHITE } from '../screen/look';

/** The props of every chat line. */
export interface ItemProps {
  roomDetailCtrl: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
  itemCtrl: ke.Emitter<Line>;
  /** The user whom the line is about. */
  usrInfoCtrl?: AccountInfoCtrl;
  /** The line is about to grow, because the user wants to read all of it. */
  onUnfold?: () => void;
}

export const GOLD = '#FFC466';
export const CYAN = '#49F2EA';
export const PALE = '#DDDDDD';
const GOLDEN_LEVEL = 20;
/** Names of users with a high level have a bright colour. */
export const nameColour = (level: number | undefined, usual: string): string =>
  (level ?? 0) >= GOLDEN_LEVEL ? GOLD : usual;

/** The author of a line: from the room's records, else from the data in the message. */
export function speakerOf(room: RoomDetailCtrl, { accountId, userInfo }: Content): AccountInfoCtrl | undefined {
  const known = room.getAccountInfoCtrl(accountId);
  if (known || !userInfo) return known;
  const user = new AccountInfoCtrl();
  user.setData({ ...userInfo, accountId: Number(userInfo.accountId ?? accountId) });
  return user;
}

interface NicknameProps extends ItemProps {
  /** Shown after the name. */
  placeHolder?: string;
  isGiveGift?: boolean;
}
type Hold = (event: GestureResponderEvent) => void;
/** A long press on a name counts for the text around it. */
const Holding = createContext<Hold | undefined>(undefined);

/** A user's name; a press opens their card. */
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
      {ke.isolated(replaceLastNewlineString(FilterCharacter(user.nickname)))}
      {placeHolder}
    </Text>
  );
}

/** The wealth level; hidden for users who have never given anything. */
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
/** Marks the owner and the administrators. */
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

/** A user's name with badges, at the start of a line. */
export const Who = ({ usrInfoCtrl, ...line }: NicknameProps): ReactNode => (
  <>
    <WealthBadge accountInfoCtrl={usrInfoCtrl} />
    <RoleBadge accountInfoCtrl={usrInfoCtrl} roomDetailCtrl={line.roomDetailCtrl} />
    <Nickname {...line} usrInfoCtrl={usrInfoCtrl} />
  </>
);

type Touch = { pageX: number; pageY: number };
interface BubbleProps extends Omit<ComponentProps<typeof View>, 'ref'> {
  /** The text to copy on a long press; without it there is no menu. */
  words?: string;
  speaker?: AccountInfoCtrl;
  onHold?: (event: { msgContent: string; accountInfoCtrl: AccountInfoCtrl; nativeEvent: Touch }) => void;
  style?: StyleInput;
}
const REACH = 120;
/** The translucent background of a chat line. */
export function Bubble({ words, speaker, onHold, children, style }: BubbleProps): ReactNode {
  const place = useRef<Box>(null);
  const look: StyleInput = ['PartyMsgList-Item-Container', style];
  if (!words || !speaker || !onHold) return <View style={look}>{children}</View>;
  const hold: Hold = ({ nativeEvent: { pageX, pageY: finger } }) => {
    // Only the end of a long line may be visible.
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

/** Text that contains names and badges. */
export const Flow = ({
  style,
  ...words
}: Pick<ComponentProps<typeof Text>, 'numberOfLines' | 'onPress' | 'children'> & { style?: object }): ReactNode => (
  <Text {...words} style={{ ...text(26, WHITE), lineHeight: du(38), ...style }} />
);
