import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, type View as Box, Pressable } from 'react-native';
import { GAME_STATUS } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Image, TapGuard, Text, useData, useFocusTrap, useNativeDriver, useWayOut, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { runningGame } from '../../../model/rooms/RunningGame';
import { countPress, isOwner } from '../../../model/rooms/roles';
import { ButtonShell, du, LABELS, usePull } from '../../../ui';
import { NIGHT } from '../../../ui/colours';
import { askPlayer } from '../../../ui/community/askPlayer';
import { openReport } from '../../../ui/community/report';
import { usePartyPause } from '../../../ui/community/usePartyPause';
import { fill, noRing } from '../../../ui/layout';
import { opens } from '../../../ui/pages/opens';
import { modal } from '../../../ui/panels/modal';
import { leaveParty } from '../entry/visit';
import { markAllSeen } from '../messages/intake';
import { openMusic } from '../music/MusicDisc';
import { BackgroundPicker } from '../panels/BackgroundPicker';
import { HeartRate } from '../panels/HeartRate';
import type { RoomOper } from '../roomOper';
import { minimiseRoom } from './putAway';

interface Props {
  data: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
}
interface Entry {
  title: string;
  image: string;
  onPress: () => void;
  /** Returns why the entry can't be opened now; the menu then stays open. */
  refusal?: () => string | undefined;
}

const SLIDE_MS = 300;
const ABOVE = -350;
const COLUMNS = 4;
const { END_PARTY } = CFG_ID.c_msgCode;

/** Asks owners whether to end their party; "No" only minimises it. */
function askToLeave(room: RoomDetailCtrl): void {
  const leave = () => {
    if (room.gameTypeStatus === GAME_STATUS.running) runningGame.notify('selfEnd');
    leaveParty(() => {
      markAllSeen();
      G.biCommunity.event('chatroom_quit', { quit_entrance: '更多退出按钮' });
    });
  };
  if (isOwner(room)) ke.MSG.show(END_PARTY, minimiseRoom, leave);
  else askPlayer(leave);
}

/** Shares the party with friends or other apps. */
export function shareRoom(room: RoomDetailCtrl): void {
  const owner = room.getAccountInfoCtrl(room.ownerId);
  const realCoverSource = G.ImagePathUtil.getRealImagePath(room.cover || owner?.headImage);
  const { accountId: createAccountId, headImage: createHeadImage, nickname: createNickname } = owner ?? {};
  const shareInfo = { ...room.data, realCoverSource, createAccountId, createHeadImage, createNickname };
  modal.show('shareVoiceRoom', { shareInfo });
}

function report(room: RoomDetailCtrl): void {
  const { ownerId: uuId, name: roomName, code: roomCode } = room;
  const params = { uuId, reportSource: 'voice_room' as const, roomName, roomCode, vostaId: room.data.vostaCode };
  openReport(params);
}

function entriesOf(room: RoomDetailCtrl, oper: RoomOper): Entry[] {
  const { LANG, moduleMgr } = G;
  const isOwn = isOwner(room);
  const share = { image: 'party_share_top', title: LANG.share, onPress: () => shareRoom(room) };
  const beat = () => {
    countPress(room, '心动值');
    HeartRate.show({ roomDetailCtrl: room });
  };
  const hearts = oper.data.isChatRoom ? [{ image: 'party_cardiac', title: LANG.cardiac_value, onPress: beat }] : [];
  const leave = () => askToLeave(room);
  if (!isOwn) {
    return [
      { image: 'party_report', title: LANG.report, onPress: () => report(room) },
      share,
      ...hearts,
      { image: 'party_close', title: LANG.quit, onPress: leave },
    ];
  }
  const changeBackground = () => void BackgroundPicker.show({ roomDetailCtrl: room });
  const refusal = () => (G.NetInfoUtil.state.isConnected ? undefined : LANG.net_weak_retry_1);
  return [
    {
      image: 'party_blacklist',
      title: LANG.blacklist,
      onPress: opens('PartyBlacklist', { param: { roomId: room.id } }),
    },
    share,
    { image: 'party_start_background', title: LANG.background, onPress: changeBackground },
    {
      image: 'party_manage',
      title: LANG.party_admin,
      onPress: opens('PartyManagerList', { param: { roomDetailCtrl: room } }),
    },
    ...hearts,
    {
      image: 'party_start_set',
      title: LANG.setting,
      refusal,
      onPress: () => moduleMgr.push('PartySetting', { param: { isOpenParty: false, roomDetailCtrl: room } }),
    },
    ...(room.isBanMusic
      ? []
      : [{ image: 'party_bgm', title: LANG.party_classify_music, onPress: () => openMusic(room, '点歌按钮') }]),
    { image: 'party_close', title: LANG.party_play_close, onPress: leave },
  ];
}

/** The menu with further functions, which drops from the top of the room. */
export function MoreMenu(props: Props): ReactNode {
  useData(props.roomOperCtrl, ['moreViewOpened']);
  return props.roomOperCtrl.data.moreViewOpened ? <Menu {...props} /> : null;
}

function Menu({ data: room, roomOperCtrl: oper }: Props): ReactNode {
  useData(room, ['isBanMusic', 'ownerId']);
  useData(oper, ['isChatRoom']);
  const box = useRef<Box>(null);
  useFocusTrap(box);
  usePartyPause();
  const [top] = useState(() => new Animated.Value(ABOVE));
  const isClosing = useRef(false);
  const [close] = useState(() => (then?: () => void) => {
    // The second half of a double tap must not undo the choice while the menu is closing.
    if (isClosing.current) return;
    isClosing.current = true;
    Animated.timing(top, { toValue: ABOVE, duration: SLIDE_MS, useNativeDriver }).start(({ finished }) => {
      oper.setData({ moreViewOpened: false });
      if (finished) then?.();
    });
  });
  useEffect(() => {
    const opening = Animated.timing(top, { toValue: 0, duration: SLIDE_MS, useNativeDriver });
    opening.start();
    return () => opening.stop();
  }, [top]);
  useWayOut(close);
  const pull = usePull('up', close);
  const press = ({ refusal, onPress }: Entry) => {
    const why = refusal?.();
    if (why) ke.MSG.show(why);
    else close(onPress);
  };
  const entries = entriesOf(room, oper);
  return (
    <View ref={box} tabIndex={-1} onAccessibilityEscape={() => close()} style={[fill, noRing, { zIndex: 99 }]}>
      <Animated.View
        style={[fill, SHADE, { opacity: top.interpolate({ inputRange: [ABOVE, 0], outputRange: [0, 1] }) }]}
      >
        <Pressable aria-hidden tabIndex={-1} style={fill} onPress={() => close()} />
      </Animated.View>
      <Animated.View {...pull} style={[PANEL, { transform: [{ translateY: top }] }]}>
        <View role="menu" style={['PartyMoreView-List-Root', entries.length < COLUMNS && { justifyContent: 'center' }]}>
          {entries.map((entry) => (
            <ButtonShell
              key={entry.image}
              role="menuitem"
              aria-label={entry.title}
              onPress={() => press(entry)}
              style="PartyMoreViewBtn-Btn-Root"
            >
              <Image
                source={entry.image}
                resizeMode="contain"
                tintColor={PALE_LILAC}
                style={{ width: ICON, height: ICON }}
              />
              <Text numberOfLines={1} style="PartyMoreViewBtn-Btn-Text">
                {entry.title}
              </Text>
            </ButtonShell>
          ))}
        </View>
        <ButtonShell aria-label={LABELS.close} onPress={() => close()} style="PartyMoreView-Handle">
          <View style="PartyMoreView-Handle-Image" />
        </ButtonShell>
      </Animated.View>
      <TapGuard />
    </View>
  );
}

const SHADE = { backgroundColor: '#00000040' } as const;
const PANEL = {
  position: 'absolute',
  top: 0,
  left: 0,
  right: 0,
  backgroundColor: NIGHT,
  borderBottomLeftRadius: 30,
  borderBottomRightRadius: 30,
} as const;
const ICON = du(84);
const PALE_LILAC = '#C9C5FF';
