import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import {
  Image,
  LinearGradient,
  type Panel,
  ScrollView,
  screen,
  Text,
  type Tray,
  useData,
  useEvents,
  useListener,
  View,
} from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { CAccountHead_002, CBtnShell, transformSize as du, Pag } from '../../../ui';
import { DUSK } from '../../../ui/colours';
import { centred, fill, row } from '../../../ui/layout';
import { openUserCard } from '../members/openUserCard';
import { isOwner, isPartyManager } from '../roles';
import type { RoomOper } from '../roomOper';
import { SOFT, text, WHITE } from '../screen/look';
import { CPartyRoomSeats_Bubble } from './CPartyRoomSeats_Bubble';
import { GAME_RUNS, isLocked, isTaken, PartyRoomSeat_Util } from './PartyRoomSeat_Util';
import { LUCK, type PlayType, throwsOf } from './seatGames';

const TAKE_SEAT = 4;
const NOT_IN_THIS_GAME = 4219;
const GAME_LOADS = 4220;
const MANY_HEARTS = 10_000;
const FIGURES = 'D-DIN-Bold';
const SIDES = 44;

interface SeatsProps {
  roomOperCtrl: RoomOper;
  drawerTray?: Tray<Panel>;
}
interface SeatProps extends SeatsProps {
  data: RoomDetailCtrl;
  item: RoomSeatCtrl;
  index: number;
}

/** Seats stand four to a row, six where a game is played. */
const seatWidth = (isGame: boolean): number => (screen.width - du(SIDES)) / (isGame ? 6 : 4);

/** Where people sit: the owner above and the guests below, or everybody in a row over the game. */
export function CPartyRoomSeats({ roomOperCtrl, drawerTray }: SeatsProps): ReactNode {
  const room = PartyRoomSeat_Util.getPartyRoomCtrl();
  useData(room, ['seats', 'gameType', 'ownerId']);
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  useListener(ke.emitter, ['EMITTER_EVENT_PARTY_JOIN_GAME'], ({ index }: { index: number }) => {
    const seat = PartyRoomSeat_Util.getSeatByIndex(index);
    if (!seat || PartyRoomSeat_Util.isInBanded() || seat.withUser || room?.gameTypeStatus === GAME_RUNS) return;
    if (!G.CheckRealNameAuthentication(TAKE_SEAT, '上麦')) return;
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
          <ChatSeat key={seat.index} {...seat} />
        ))}
      </View>
    );
  }
  const [owner, ...guests] = seats;
  return (
    <View style="PartyHome-Seats-Container, PartyHome-Seats-Container-Height">
      {owner && <CPartyRoom_Game_Item {...owner} />}
      <ScrollView horizontal showsHorizontalScrollIndicator={false}>
        {guests.map((seat) => (
          <CPartyRoom_Game_Item key={seat.index} {...seat} />
        ))}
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

const userOn = ({ data: room, item, index }: SeatProps): AccountInfoCtrl | undefined =>
  index === 0 || isTaken(item) ? room.getAccountInfoCtrl(index === 0 ? room.ownerId : item.accountId) : undefined;

function pressSeat(seat: SeatProps): void {
  const { data: room, item, index, roomOperCtrl, drawerTray } = seat;
  const isSilent = PartyRoomSeat_Util.isInBanded();
  const user = userOn(seat);
  if (user) return openUserCard(user, room, roomOperCtrl);
  const isClosed = isLocked(item);
  if (isSilent && !isClosed) return;
  if (isOwner(room) || (isClosed && isPartyManager(room))) {
    return PartyRoomSeat_Util.showSeatManager(room, index, isClosed, item.accountId, drawerTray);
  }
  if (isClosed) {
    const isFull = G.CWG_mgr.isGame() && (G.CWG_mgr.isGameOfWZQ() || G.CWG_mgr.isGameOfFXQ());
    return void ke.MSG.show(isFull ? NOT_IN_THIS_GAME : G.LANG.thie_mic_closed);
  }
  if (!G.CheckRealNameAuthentication(TAKE_SEAT, '上麦')) return;
  PartyRoomSeat_Util.updateSeatWithPermissionCheck(index, false, item.accountId, drawerTray);
}

const nameOfSeat = (seat: SeatProps): string =>
  userOn(seat)?.nickname ?? ke.STR.placeholder(G.LANG.mic_number, { num: seat.index });

const ChatSeat = (seat: SeatProps): ReactNode => (
  <CPartyRoomSeats_Item {...seat}>
    <CPartyRoomSeats_MultiSeatName {...seat} />
  </CPartyRoomSeats_Item>
);

/** One seat with its picture and what its user just said. */
export function CPartyRoomSeats_Item({ children, ...seat }: SeatProps & { children?: ReactNode }): ReactNode {
  const { item, index, data: room } = seat;
  const isGame = G.isPartyGameModule();
  useData(item, ['accountId']);
  useData(userOn(seat), ['nickname']);
  const width = !isGame && index === 0 ? screen.width : seatWidth(isGame);
  return (
    <CBtnShell
      aria-label={nameOfSeat(seat)}
      activeOpacity={0.8}
      onPress={() => void pressSeat(seat)}
      style={['PlaySeat-Container', { width, marginTop: isGame ? 0 : du(22) }]}
    >
      <CPartyRoomSeats_MultiSeat_Container {...seat} />
      {!isGame && <CPartyRoomSeats_Bubble data={room} roomSeatCtrl={item} index={index} />}
      {children}
    </CBtnShell>
  );
}

const CHAT_HEAD = 110;
const GAME_HEAD = 78;

export function CPartyRoomSeats_MultiSeat_Container(seat: SeatProps): ReactNode {
  const { item, data: room, roomOperCtrl } = seat;
  const size = G.isPartyGameModule() ? GAME_HEAD : CHAT_HEAD;
  const user = userOn(seat);
  if (!user) {
    const picture = isLocked(item) ? 'party_lock' : isOwner(room) ? 'party_seat' : 'party_add_new';
    const inner = du(size * 0.46);
    return (
      <View style={['PartySeat-Item-Container', { width: du(size), height: du(size) }]}>
        <Image source={picture} resizeMode="contain" style={{ width: inner, height: inner, opacity: 0.8 }} />
      </View>
    );
  }
  return (
    <View style={{ width: du(size), height: du(size) }}>
      <CPartyRoomSeats_Animate data={item} size={size} />
      <CPartyRoomSeats_Header data={item} accountInfoCtrl={user} roomOperCtrl={roomOperCtrl} size={size} />
      <CPartyRoomSeats_MicIcon data={item} />
    </View>
  );
}

/** A ring around whoever speaks. */
export function CPartyRoomSeats_Animate({ data, size }: { data: RoomSeatCtrl; size: number }): ReactNode {
  useData(data, ['speaking']);
  if (!data.speaking) return null;
  const side = du(size * 1.5);
  const place = { width: side, height: side, left: (du(size) - side) / 2, top: (du(size) - side) / 2 };
  return (
    <Pag source="dy/animation/party/party_online.pag" repeatCount={-1} style={{ position: 'absolute', ...place }} />
  );
}

interface HeaderProps {
  data: RoomSeatCtrl;
  accountInfoCtrl: AccountInfoCtrl;
  roomOperCtrl: RoomOper;
  size: number;
}
/** The user's face, and over it what they have just thrown. */
export function CPartyRoomSeats_Header({ accountInfoCtrl: user, roomOperCtrl, size }: HeaderProps): ReactNode {
  useData(user, ['headFrame', 'headImage']);
  useEvents(roomOperCtrl, [`ON_MORAL_FINISH_${user.accountId}`]);
  const isGame = G.isPartyGameModule();
  const hasRing = !user.headFrame || isGame;
  return (
    <View style={hasRing && { borderRadius: du(size), boxShadow: `0 0 0 ${du(2)}px rgba(255,255,255,0.85)` }}>
      <CAccountHead_002 data={user} size={size} disableOnPress disShowVoiceRoomState disShowHeadFrame={isGame} />
      <Thrown user={user} oper={roomOperCtrl} size={size} />
    </View>
  );
}

function Thrown({ user, oper, size }: { user: AccountInfoCtrl; oper: RoomOper; size: number }): ReactNode {
  const playType = Number(oper.data.gameType) as PlayType;
  const game = LUCK[playType];
  const points = game && throwsOf(oper, playType)[String(user.accountId)];
  const index = game && Number(oper.data[game.index]);
  if (!game || points === undefined || index > game.rolling) return null;
  const side = du(size * 0.82);
  const style = { width: side, height: side };
  return (
    <View style={['PartyHome-Seats-MoraImage-Root', fill]}>
      {index === game.rolling ? (
        <Pag source={game.animation} repeatCount={game.rounds} style={style} />
      ) : (
        <Image source={game.pictureOf(points)} resizeMode="contain" style={style} />
      )}
    </View>
  );
}

/** Says that a microphone is off; one that is on needs no word. */
export function CPartyRoomSeats_MicIcon({ data: seat }: { data: RoomSeatCtrl }): ReactNode {
  useData(seat, ['micDisabled', 'micDisabledByOwner']);
  if (!seat.micDisabled && !seat.micDisabledByOwner) return null;
  return (
    <View style={['PartyChatSeat-Item-Container-Mic-Container', MIC]}>
      <Image source="party_state_off" style={{ width: du(24), height: du(24) }} />
    </View>
  );
}

const LONGEST_NAME = { owner: 7, guest: 5 };
const MEN = ['#599BFE', '#4F69FF'];
const WOMEN = ['#FE82CF', '#FF3BA7'];

/** The number of the seat, who sits there, and how their heart beats. */
export function CPartyRoomSeats_MultiSeatName(seat: SeatProps): ReactNode {
  const { item, index, data: room } = seat;
  const user = userOn(seat);
  useData(user, ['nickname', 'remarkName', 'sex']);
  const { LANG } = G;
  if (!user) {
    const said = isLocked(item) ? LANG.mic_close : isOwner(room) ? '' : LANG.join_chat;
    return (
      <View style={NAME_BLOCK}>
        <Text numberOfLines={1} style={[NAME, { color: SOFT }]}>
          {isOwner(room) ? ke.STR.placeholder(LANG.mic_number, { num: index }) : said}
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
          colors={user.sex === 1 ? MEN : WOMEN}
          style={['CPartySeat-MicNum-Container-Common', index === 0 && OWNER_TAG]}
        >
          <Text style={TAG}>{index === 0 ? LANG.party_owner : index}</Text>
        </LinearGradient>
        <Text numberOfLines={1} style={NAME}>
          {G.shortenText(user.remarkName || user.nickname || '', longest)}
        </Text>
      </View>
      <CPartyRoomSeats_HeartValue roomDetailCtrl={room} accountInfoCtrl={user} />
    </View>
  );
}

interface HeartProps {
  roomDetailCtrl: RoomDetailCtrl;
  accountInfoCtrl: AccountInfoCtrl;
}
export function CPartyRoomSeats_HeartValue({ roomDetailCtrl: room, accountInfoCtrl: user }: HeartProps): ReactNode {
  useData(room, ['excitingInfoMap']);
  const value = room.getExcitingInfoByAccountId(user.accountId ?? 0) ?? 0;
  const hasFont = !!G.bizInfoCtrl.data.supportFamilyArr?.includes(FIGURES);
  return (
    <View style={HEARTS}>
      <Image source="party_cardiac_ic" resizeMode="contain" style={{ width: du(20), height: du(20) }} />
      <Text style={['party-CardiacValue-num-party-seats', hasFont && 'party-CardiacValue_TextFontFamily']}>
        {value > MANY_HEARTS ? G.convertNum(value, 1) : value}
      </Text>
    </View>
  );
}

const GAME_STATES: Readonly<
  Record<
    string,
    { title: 'party_type_game_prepared' | 'party_type_game_unprepared' | 'party_type_game_painting'; color: string }
  >
> = {
  ready: { title: 'party_type_game_prepared', color: '#81FF7E' },
  noready: { title: 'party_type_game_unprepared', color: '#FFDE33' },
  drawing: { title: 'party_type_game_painting', color: '#28FFF2' },
};
const PLAYS = ['gameing', 'drawing'];

/** A seat over a game: whether its player is ready, plays or draws. */
export function CPartyRoom_Game_Item(seat: SeatProps): ReactNode {
  const { item, index } = seat;
  const user = userOn(seat);
  useData(user, ['nickname', 'gameState' as never]);
  useData(item, ['micDisabled', 'micDisabledByOwner']);
  const state = String((user?.data as { gameState?: string } | undefined)?.gameState ?? 'none');
  const { title, color } = GAME_STATES[state] ?? {};
  const name = user?.nickname ?? '';
  return (
    <View style={{ alignItems: 'center', paddingTop: du(26) }}>
      <CPartyRoomSeats_Item {...seat} />
      <Text numberOfLines={1} style={GAME_NAME}>
        {name.length > (index === 0 ? 4 : 5) ? G.shortenText(name, 4) : name || ' '}
      </Text>
      {user && PLAYS.includes(state) && (
        <Image source="party_new_game_on" resizeMode="contain" style={{ ...PLAYING, width: du(32), height: du(24) }} />
      )}
      {user && title && (
        <View style={[STATE, { backgroundColor: color }]}>
          <Text style={text(17, DUSK, '500')}>{G.LANG[title]}</Text>
        </View>
      )}
    </View>
  );
}

const MIC = {
  width: du(34),
  height: du(34),
  borderRadius: du(17),
  backgroundColor: WHITE,
  ...centred,
} as const;
const NAME_BLOCK = { height: du(74), marginTop: du(10), alignItems: 'center' } as const;
const NAME = { ...text(22), lineHeight: du(32), maxWidth: du(150) } as const;
const OWNER_TAG = { width: du(60) };
const TAG = { ...text(17, WHITE, '600'), lineHeight: du(26) } as const;
const HEARTS = {
  ...row,
  height: du(30),
  marginTop: du(6),
  paddingHorizontal: du(12),
  borderRadius: du(15),
  backgroundColor: 'rgba(0,0,0,0.2)',
} as const;
const GAME_NAME = { ...text(20), lineHeight: du(30), marginTop: du(4) } as const;
const PLAYING = { position: 'absolute', bottom: du(30) } as const;
const STATE = {
  position: 'absolute',
  top: du(4),
  height: du(28),
  borderRadius: du(14),
  paddingHorizontal: du(10),
  justifyContent: 'center',
} as const;
