import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { G, ke } from '../../../framework';
import { Image, Text, useData, useEvents, useListener, useNativeDriver, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { tellFailure } from '../../../model/failures';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { CBtnShell, transformSize as du, getBottomSpace, Pag } from '../../../ui';
import { RED } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';
import { CParty_mgr } from '../entry/PartyMgr';
import { partChatStateCtrl, roomBanTip } from '../members/chatBan';
import { onPress_sendGift, seatUsers } from '../members/memberActions';
import { CPartyDra_PlayType } from '../panels/CPartyDra_PlayType';
import { isOwner } from '../roles';
import type { RoomOper } from '../roomOper';
import { GAME_RUNS } from '../seats/PartyRoomSeat_Util';
import { shareRoom } from './CPartyRoom_MoreOper';
import { GLASS, SIDE, text, WHITE } from './look';
import { useGameTypes } from './useGameTypes';

interface BarProps {
  data: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
  routerParam: { taskName?: string };
  isOpenPartyPlay?: boolean;
  isBanedChat: boolean;
}

const TASK_MS = 500;
const MENTION_MS = 300;

/** It changes at once; should the server refuse, it is as before. */
function setMicrophone(room: RoomDetailCtrl, seat: RoomSeatCtrl, micDisabled: number): void {
  const before = seat.micDisabled;
  seat.setData({ micDisabled });
  room.updateMicDisable({ accountId: seat.accountId, status: micDisabled }, undefined, (error) => {
    seat.setData({ micDisabled: before });
    tellFailure(error);
  });
}

/** Saying something, the own microphone, games and gifts. */
export function CPartyRoomBot(props: BarProps): ReactNode {
  const { data: room, roomOperCtrl: oper, routerParam } = props;
  useData(room, ['seats', 'gameType', 'ownerId']);
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  useGameTypes(room);
  const give = () => {
    G.biCommunity.event('chatroom_click', { click_type: '派对公屏底部送礼', is_creator: isOwner(room) });
    onPress_sendGift(false, seatUsers(room), room, oper);
  };
  useListener(ke.emitter, ['ON_SEND_GIFT'], give);
  useListener(ke.emitter, ['ON_MENTION_PARTY_USER'], (accountInfoCtrl: AccountInfoCtrl) => {
    if (partChatStateCtrl.data.isbaned) return roomBanTip.show('Room_baned');
    ke.setTimeout(() => CParty_mgr.notify('PARTY_SHOW_INPUT', { accountInfoCtrl }), MENTION_MS);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: whoever opened the room wanted this once.
  useEffect(() => {
    const tasks: Readonly<Record<string, () => void>> = { share: () => shareRoom(room), gift: give };
    const task = tasks[routerParam.taskName ?? ''];
    if (!task) return;
    const timer = ke.setTimeout(task, TASK_MS);
    return () => ke.clearTimeout(timer);
  }, []);
  return (
    <View>
      <Connection />
      <View style={BAR}>
        <ChatEntry isBanedChat={props.isBanedChat} />
        <Microphone room={room} />
        {isOwner(room) && <PlayTypeEntry room={room} isOpen={props.isOpenPartyPlay} />}
        <CPartyRoomBot_MoreGame data={room} roomOperCtrl={oper} />
        <Round title={G.LANG.give_gift} picture="party_gift_ic" onPress={give} />
      </View>
    </View>
  );
}

const AWAY_MS = 30_000;
const EVENTS = ['IM_CONNECT_EVENT', 'WS_RECOONTED'];
/** Says that messages wait, once that has lasted for a while. */
function Connection(): ReactNode {
  const [isAway, setAway] = useState(false);
  useEffect(() => {
    let timer: ke.Timer | undefined;
    const isThere = () => !!G.CImMgr?.ws.connected;
    const show = (away: boolean) => {
      setAway(away);
      ke.emitter.emit('EMITTER_EVENT_NOT_NETWORK', away);
    };
    const check = () => {
      ke.clearTimeout(timer);
      if (isThere()) return show(false);
      G.CIM_socKetReconncet();
      timer = ke.setTimeout(() => isThere() || show(true), AWAY_MS);
    };
    const follow = ({ status }: { status: string }) => {
      ke.clearTimeout(timer);
      show(false);
      if (status === 'alive') check();
    };
    check();
    for (const event of EVENTS) ke.emitter.on(event, check);
    ke.emitter.on('APP_STATE_CHANGED', follow);
    return () => {
      ke.clearTimeout(timer);
      for (const event of EVENTS) ke.emitter.off(event, check);
      ke.emitter.off('APP_STATE_CHANGED', follow);
    };
  }, []);
  if (!isAway) return null;
  return (
    <View role="status" style={AWAY}>
      <Text style={text(25)}>{G.LANG.connect_chat_service}</Text>
      <Pag
        source="dy/animation/party_new/party_loading.pag"
        repeatCount={-1}
        style={{ width: du(44), height: du(44) }}
      />
    </View>
  );
}

function ChatEntry({ isBanedChat }: { isBanedChat: boolean }): ReactNode {
  const { party_copy_num, party_type_game_input_hint, muted } = G.LANG;
  useData(G.CWG_mgr.curGameCtrl, ['webGameUiLocation']);
  const isGuessing = G.CWG_mgr.isGame() && G.CWG_mgr.isGameOfNHWC();
  const hint = isGuessing ? party_type_game_input_hint : party_copy_num;
  const write = () => {
    if (isBanedChat) roomBanTip.show('Room_chatBan');
    else CParty_mgr.notify('PARTY_SHOW_INPUT', {});
  };
  return (
    <CBtnShell
      aria-label={hint}
      onPress={write}
      style={[isBanedChat ? 'CParty_InputView' : 'CParty_InputView2', FIELD]}
    >
      <Text numberOfLines={1} style={isBanedChat ? 'CParty_InputView_text' : 'CParty_InputView_text2'}>
        {isBanedChat ? muted : hint}
      </Text>
    </CBtnShell>
  );
}

function Microphone({ room }: { room: RoomDetailCtrl }): ReactNode {
  const seat = room.getSeatInfoCtr(G.accCtrl.id);
  useData(seat, ['micDisabled', 'micDisabledByOwner']);
  useData(room, ['gameTypeStatus']);
  // A game tells everybody whose turn it is to speak; each phone answers for its own user.
  useListener(ke.emitter, ['EMITTER_EVENT_PARTY_USER_MICRO'], ({ userId, isOn }: { userId: string; isOn: boolean }) => {
    if (seat && isSame(userId, G.accCtrl.id)) setMicrophone(room, seat, isOn ? 0 : 1);
  });
  if (!seat) return null;
  const { micDisabled, micDisabledByOwner } = seat;
  const isOff = !!micDisabled || !!micDisabledByOwner;
  const { party_mic_ban, party_mic_ban_relieve } = G.LANG;
  // In this game everybody speaks in turn.
  const isInTurn = G.CWG_mgr.isGame() && G.CWG_mgr.isGameOfSSWD() && room.gameTypeStatus === GAME_RUNS;
  const press = () => {
    if (micDisabledByOwner) ke.MSG.show(LOCKED_BY_KEEPER);
    else setMicrophone(room, seat, micDisabled ? 0 : 1);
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
/** The app's texts have no word for it. */
const LOCKED_BY_KEEPER = 'Your microphone has been locked by the host';

const DOT_SEEN = 'PARTY_RED_DOT_ISSHOW';
const NEWS_END_MS = 1_687_881_600_000 + 1_209_600_000;

/** The owner chooses what the party plays. */
function PlayTypeEntry({ room, isOpen }: { room: RoomDetailCtrl; isOpen?: boolean }): ReactNode {
  const [isNew, setNew] = useState(false);
  const open = () => {
    void G.LocalStorage.setItem(DOT_SEEN, '1');
    setNew(false);
    CPartyDra_PlayType.show({ partyType: room.gameType, roomDetailCtrl: room });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: as the room opens.
  useEffect(() => {
    if (isOpen) open();
    else if (Date.now() < NEWS_END_MS) void G.LocalStorage.getItem(DOT_SEEN).then((seen) => setNew(!seen));
  }, []);
  return (
    <View>
      <Round title={G.LANG.party_type_change} picture="party_type_entrance" onPress={open} />
      {isNew && <View style={DOT} />}
    </View>
  );
}

const TOO_FAST_MS = 3000;
const POPUP_MS = 150;

/** Dice and fingers, for everybody to see. */
export function CPartyRoomBot_MoreGame({ data: room, roomOperCtrl: oper }: Pick<BarProps, 'data' | 'roomOperCtrl'>) {
  const [isOpen, setOpen] = useState(false);
  const [scale] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(scale, { toValue: Number(isOpen), duration: POPUP_MS, useNativeDriver }).start();
  }, [isOpen, scale]);
  const isTouched = useRef(false);
  // Every touch says this first; one that is meant for the games leaves them open.
  useListener(ke.emitter, ['CLOSE_PARTY_MORE_GAMES_DLG'], () => {
    isTouched.current = false;
    ke.setTimeout(() => isTouched.current || setOpen(false), 0);
  });
  const keepOpen = (): boolean => {
    isTouched.current = true;
    return false;
  };
  const { party_play_game, finger_game, roll_dice } = G.LANG;
  const play = (emoji_type: 1 | 2) => () => {
    const { NetInfoUtil, LANG, CImMgr } = G;
    if (!NetInfoUtil.state.isConnected) return void ke.MSG.show(LANG.net_weak_retry_1);
    if (!CImMgr?.ws.connected) return void ke.MSG.show(LANG.chat_service_unavailable);
    const now = Date.now();
    if (now - Number(oper.data.partyMoraTime ?? 0) < TOO_FAST_MS) return void ke.MSG.show(LANG.guessing_fists);
    oper.setData({ partyMoraTime: now });
    if (emoji_type === 1) CParty_mgr.Im.send_guess_msg(room);
    else CParty_mgr.Im.send_dice_msg(room);
    G.biCommunity.event('party_interactive_emoji', { emoji_type, chat_id: roleNow(room) });
  };
  const toggle = () => (partChatStateCtrl.data.isbaned ? roomBanTip.show('Room_baned') : setOpen(!isOpen));
  return (
    <View onStartShouldSetResponderCapture={keepOpen}>
      <Round title={party_play_game} picture="party_game_entrance" onPress={toggle} />
      {isOpen && (
        <Animated.View style={[POPUP, { opacity: scale, transform: [{ scale }] }]}>
          <CPartyGamesDLG onPress_partyMora={play(1)} onPress_partyDice={play(2)} titles={[finger_game, roll_dice]} />
        </Animated.View>
      )}
    </View>
  );
}
/** As what the user is here, in the words of the statistics. */
export function roleNow(room: RoomDetailCtrl): string {
  if (isOwner(room)) return '房主';
  return room.seats?.some((id) => isSame(id, G.accCtrl.id)) ? '麦位' : '观众';
}

interface GamesProps {
  onPress_partyMora: () => void;
  onPress_partyDice: () => void;
  titles: readonly [string, string];
}
export const CPartyGamesDLG = ({ onPress_partyMora, onPress_partyDice, titles }: GamesProps): ReactNode => (
  <View style="party-bottom-moreGames-DLG">
    {(
      [
        ['party_rock', titles[0], onPress_partyMora],
        ['party_dice_1', titles[1], onPress_partyDice],
      ] as const
    ).map(([picture, title, onPress]) => (
      <CBtnShell key={picture} aria-label={title} onPress={onPress} style="party-bottom-moreGames-play-img-con_000">
        <Image source={picture} resizeMode="contain" style="party-bottom-moreGames-play-img-001" />
        <Text numberOfLines={1} style="party-bottom-moreGames-DLG-textName">
          {title}
        </Text>
      </CBtnShell>
    ))}
    <View style="party-bottom-moreGames-DLG-triangle" />
  </View>
);

interface RoundProps {
  title: string;
  picture: string;
  isDisabled?: boolean;
  onPress: () => void;
}
const Round = ({ title, picture, isDisabled, onPress }: RoundProps): ReactNode => (
  <CBtnShell aria-label={title} disabled={isDisabled} onPress={onPress} style={[ROUND, isDisabled && { opacity: 0.4 }]}>
    <Image source={picture} resizeMode="contain" style={{ width: du(44), height: du(44) }} />
  </CBtnShell>
);

const BAR = {
  ...row,
  gap: du(16),
  paddingHorizontal: SIDE,
  paddingTop: du(10),
  paddingBottom: getBottomSpace() || du(24),
} as const;
const FIELD = { flex: 1, height: du(72), justifyContent: 'center' } as const;
const ROUND = {
  width: du(72),
  height: du(72),
  borderRadius: du(36),
  backgroundColor: GLASS,
  ...centred,
} as const;
const AWAY = { ...row, justifyContent: 'center', gap: du(12) } as const;
const DOT = {
  position: 'absolute',
  top: 0,
  right: 0,
  width: du(16),
  height: du(16),
  borderRadius: du(8),
  backgroundColor: RED,
  borderWidth: 1,
  borderColor: WHITE,
} as const;
const POPUP = { position: 'absolute', bottom: du(98), right: du(-70), transformOrigin: 'bottom' } as const;
