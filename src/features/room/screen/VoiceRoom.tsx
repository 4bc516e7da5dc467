import { type ComponentRef, type ReactNode, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import {
  drawerTray as appDrawers,
  CTray,
  onBackPress,
  type Panel,
  Tray,
  useData,
  useListener,
  View,
} from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { createEmitter, transformSize as du, getBottomSpace } from '../../../ui';
import { EXIT, VoiceManager } from '../audio/VoiceManager';
import { type KickNotice, kickOutRoomTip, OnKickoutRoomTip } from '../entry/kickNotice';
import { showFloat } from '../entry/leaveRoom';
import { CParty_mgr } from '../entry/PartyMgr';
import { CPartyRoomMsg } from '../lines/CPartyRoomMsg';
import { CPartyRoomMsg_PopoverMenu, type Held } from '../lines/CPartyRoomMsg_PopoverMenu';
import { useRoomChatBan } from '../members/chatBan';
import { onPress_sendGift, seatUsers } from '../members/memberActions';
import { openUserCard } from '../members/openUserCard';
import type { Content } from '../messages/content';
import { MusicDisc } from '../music/MusicDisc';
import { CPartyDlg_OnRecvFirstGift } from '../panels/CPartyDlg_OnRecvFirstGift';
import { isOwner } from '../roles';
import { newRoomOper, type RoomOper } from '../roomOper';
import { CPartyRoomSeats } from '../seats/CPartyRoomSeats';
import { TopicFloats } from '../topics/TopicFloats';
import { CPartyBanner } from './CPartyBanner';
import { CPartyRoom_Input, RoomInput } from './CPartyRoom_Input';
import { CPartyRoom_MoreOper } from './CPartyRoom_MoreOper';
import { CPartyRoom_PagBg } from './CPartyRoom_PagBg';
import { CPartyRoomBot } from './CPartyRoomBot';
import { CPartyRoomHeader } from './CPartyRoomHeader';
import { CPartyRoomHeader_Sub } from './CPartyRoomHeader_Sub';
import { CPartyRoomNotice_Top } from './CPartyRoomNotice_Top';
import { keepAwake } from './keepAwake';
import { useFollowPrompt } from './useFollowPrompt';
import { useBrowseTask, useRoomMessages, useUpdatePartyData } from './useRoom';

interface RoomParams {
  data?: RoomDetailCtrl;
  /** The owner has just opened the party. */
  isCreate?: boolean;
  isOpenPartyPlay?: boolean;
  taskName?: string;
}
interface RoomProps extends RoomParams {
  data: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
}

/** The party that the user is in. From here they may go to another one, which begins anew. */
export default function CPartyRoom({ route }: ScreenProps): ReactNode {
  const params = route.params as RoomParams;
  const { data } = params;
  return data ? <Opened key={data.id} {...params} data={data} /> : null;
}
function Opened(params: RoomParams & { data: RoomDetailCtrl }): ReactNode {
  const [oper] = useState(() => newRoomOper(isOwner(params.data)));
  return <Room {...params} roomOperCtrl={oper} />;
}

export function Room({ data: room, roomOperCtrl: oper, ...params }: RoomProps): ReactNode {
  const [input] = useState(() => {
    CParty_mgr.Im.init(room.chatRoomId, room.ownerUid, room.id);
    const made = new RoomInput();
    made.room = room;
    return made;
  });
  const [held] = useState(() => createEmitter<Held>({ visible: false }));
  const [[drawerTray, promptTray, dialogTray]] = useState(() => [1, 2, 3].map(() => new Tray<Panel>()) as Trays);
  useData(room, ['gameType']);
  useData(G.dataInfoCtrl, ['gameTypeList']);
  const isGame = G.isPartyGameModule();
  useEffect(() => void oper.setData({ isChatRoom: !isGame }), [oper, isGame]);

  useRoomMessages(room);
  useUpdatePartyData();
  const [stay] = useState<Stay>({});
  useStay(room, oper, stay, input, params.isCreate);
  const gifts = useRef<ComponentRef<typeof G.PagPlayOrTopBar>>(null);
  useFocus(room, oper, stay);
  G.usePageBlur(() => gifts.current?.closePaglay());
  useBrowseTask();
  useFollowPrompt(room, promptTray);
  useFirstGift(room, oper);
  const { isBanedChat } = useRoomChatBan({ roomId: room.id });
  useEffect(() => {
    if (!isBanedChat) return;
    ke.emitter.emit('MODAL_CLOSE');
    input.close();
  }, [isBanedChat, input]);

  useListener(ke.emitter, ['ON_OPEN_USER'], (user?: AccountInfoCtrl) => {
    if (user) openUserCard(user, room, oper);
  });
  useListener(ke.emitter, ['PARTY_MSG_LONG_PRESS'], (line: Held) => void held.setData({ ...line, visible: true }));
  useListener(ke.emitter, ['EMITER_EVENT_GAME_WORD'], (word: RoomInput['word']) => {
    input.word = word;
  });
  useListener(CParty_mgr, ['PARTY_SHOW_INPUT'], (whom?: { accountInfoCtrl?: AccountInfoCtrl }) => input.open(whom));
  useListener(room, ['KICKED'], (content: Content) => kickOutRoomTip(room, oper, content));
  useListener(room, ['seats'], () => ke.emitter.emit('UPDATE_GIFT_VISITORS', seatUsers(room)));
  const measure = (event: string) => (layout: LayoutChangeEvent) => {
    const { height } = layout.nativeEvent.layout;
    ke.emitter.emit(event, height);
    if (event === HEADER_HEIGHT && !isGame) room.emit('resize_play_way', height);
  };
  const touch = (): boolean => {
    for (const event of ['CLOSE_PARTY_MORE_GAMES_DLG', 'CLOSE_POP_OVER']) ke.emitter.emit(event);
    return false;
  };
  const shared = { roomDetailCtrl: room, data: room, roomOperCtrl: oper };
  return (
    <View style={{ flex: 1, overflow: 'hidden', backgroundColor: '#2B2350' }}>
      <View style={{ flex: 1 }} onStartShouldSetResponderCapture={touch}>
        <CPartyRoom_PagBg data={room} />
        <View style="PartyHome-Shadow-View" />
        <View style={isGame && ABOVE_GAME} onLayout={measure(HEADER_HEIGHT)}>
          <CPartyRoomHeader {...shared} drawerTray={drawerTray} tray={dialogTray} />
          <CPartyRoomHeader_Sub {...shared} />
          <CPartyRoomSeats roomOperCtrl={oper} drawerTray={drawerTray} />
        </View>
        {isGame && (
          <View style={{ flex: 1 }}>
            <G.CPartyRoomGame data={room} />
          </View>
        )}
        <View
          style={isGame ? OVER_GAME : { flex: 1 }}
          onLayout={measure('EMITTER_EVENT_PARTY_FOOTER_CONTAINER_HEIGHT')}
        >
          <CPartyRoomMsg {...shared} pagPlayRef={gifts} />
        </View>
        <View style={isGame && AT_FOOT}>
          <CPartyRoomBot {...shared} {...params} routerParam={params} isBanedChat={isBanedChat} />
        </View>
      </View>
      <CPartyBanner roomDetailCtrl={room} />
      <TopicFloats room={room} />
      <CPartyRoom_Input inputCtrl={input} onSend={input.send} onClose={input.close} />
      <CPartyRoom_MoreOper {...shared} />
      <MusicDisc room={room} />
      <G.PagPlayOrTopBar ref={gifts} />
      <CPartyRoomNotice_Top />
      <CPartyRoomMsg_PopoverMenu ctrl={held} />
      <CTray tray={drawerTray} />
      <CTray tray={promptTray} />
      <CTray tray={dialogTray} />
    </View>
  );
}
const HEADER_HEIGHT = 'EMITTER_EVENT_PARTY_HEADER_CONTAINER_HEIGHT';
type Trays = [Tray<Panel>, Tray<Panel>, Tray<Panel>];

/** The stay may end while a panel lies over the room. */
function closePanels(): void {
  G.modal.close();
  ke.emitter.emit('ON_PartyUserInfo_Close');
  for (const panel of appDrawers.panels) panel.close();
}

/** The room has been closed: what it brought is shown in its place. */
function showSummary(room: RoomDetailCtrl): void {
  const isOwn = isOwner(room);
  const failed = () => {
    ke.MSG.show(G.LANG.disconnect_tips);
    G.moduleMgr.goBack();
  };
  const show = (roomReceivedGiftCtrl: object, userInfoCtrl: AccountInfoCtrl) =>
    G.moduleMgr.replace('PartyClose', {
      param: { roomDetail: room, roomReceivedGiftCtrl, isOwner: isOwn, userInfoCtrl },
    });
  G.roomDetailMgr.requestReceivedGift(room.id ?? '', isOwn, show, failed);
}

/** How the stay ended, once it has. */
interface Stay {
  end?: number;
}
function leaveScreen(room: RoomDetailCtrl, oper: RoomOper, reason: number): void {
  closePanels();
  if (reason === EXIT.closed) return showSummary(room);
  G.moduleMgr.goBack();
  if (reason === EXIT.removed) OnKickoutRoomTip(oper.data as KickNotice);
}

const SETTLE_MS = 500;
const BACK_MS = 300;
const FULL_VOLUME = 100;

/** From coming in to going out, by the own wish or by somebody else's. */
function useStay(room: RoomDetailCtrl, oper: RoomOper, stay: Stay, input: RoomInput, isCreate?: boolean): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: one stay lasts as long as the screen.
  useEffect(() => {
    const since = Date.now();
    const letSleep = keepAwake();
    if (isCreate && isOwner(room)) ke.MSG.show(G.LANG.party_start_prompt);
    ke.emit('VIDEO_STATUS_CHANGE', { play: false });
    ke.emit('FLOAT_VOICE_ROOM', { isShow: false });
    ke.emit('SHOW_LISTENER', { show: false });
    G.CPartyFloatBtn_Mgr.close();
    ke.setTimeout(() => VoiceManager.setAudioPlayoutVolume(FULL_VOLUME), SETTLE_MS);
    const listener = VoiceManager.registerListener((event, { reason, userVolumes = [] }) => {
      if (event === 'onUserVoiceVolume') {
        const speaking = userVolumes.filter(({ volume }) => volume).map(({ userId }) => userId || String(G.accCtrl.id));
        room.eachSeat((seat) => seat.updateSpeakingStatus(speaking.includes(String(seat.accountId))));
      }
      if (event !== 'onExitRoom') return;
      stay.end = reason ?? EXIT.own;
      Object.assign(G, { isDestoryPlayWayCardMini: true, isDestoryPlayWayCard: true });
      if (oper.data.isOnVoiceRoom) leaveScreen(room, oper, stay.end);
      G.roomDetailMgr.leaveDestroy({ roomId: room.id, accountId: G.accCtrl.id, chatId: room.chatId });
    });
    // Going back puts the room away; only its own buttons leave it.
    const stopBack = onBackPress(() => {
      if (!oper.data.isOnVoiceRoom) return false;
      ke.emitter.emit('CLOSE_PARTY_MORE_GAMES_DLG');
      if (!G.modal.close()) ke.setTimeout(() => ke.emitter.emit('OnPartyMinimize'), BACK_MS);
      return true;
    });
    return () => {
      VoiceManager.isAnchor = false;
      listener.remove();
      stopBack();
      letSleep();
      input.keepDraft(stay.end === undefined);
      input.destroy();
      const from = isOwner(room) ? Number(room.data.createTime ?? since) : since;
      const liveTime = Math.max(0, Math.floor((Date.now() - from) / 1000));
      ke.emitter.emit('USER_LEAVE_PARTY_ROOM', { isOwner: !!oper.data.isOwner, liveTime });
      for (const event of ['ON_REFRESH_BANNER', 'ON_SOULCARD_VISIABLE']) ke.emitter.emit(event);
      // Another screen took this one's place: the party goes on behind it.
      ke.setTimeout(() => {
        if (stay.end === undefined && G.roomDetailMgr.getCurRoomCtrl() === room) showFloat(room);
      }, 0);
    };
  }, []);
}

const CARD_OF_ROOM = 2;
/** Other screens may lie over the room, and the room may end below them. */
function useFocus(room: RoomDetailCtrl, oper: RoomOper, stay: Stay): void {
  G.usePageBlur(() => {
    oper.setData({ isOnVoiceRoom: false });
    ke.emitter.emit('PARTY_HOME_PAGE_ACTIVE_STATE', { active: false });
  });
  G.usePageFocus(() => {
    ke.emitter.emit('ON_SOULCARD_CLOSE', { from: CARD_OF_ROOM });
    oper.setData({ isOnVoiceRoom: true });
    if (!G.roomDetailMgr.getCurRoomCtrl()) return leaveScreen(room, oper, stay.end ?? EXIT.closed);
    ke.emitter.emit('PARTY_HOME_PAGE_ACTIVE_STATE', { active: true });
    ke.emitter.emit('RETURN_ROOM_MORE_HIDE');
    ke.emit('FLOAT_VOICE_ROOM', { isShow: false, params: { roomDetailCtrl: room } });
    G.CPartyFloatBtn_Mgr.close();
  });
}

const FIRST_GIFT = 'RECV_FIRST_DRESS_GIFT_GUIDE_MAP';
const PENDING = 1;
const SHOWN = -1;
const BACKPACK = 2;
/** Somebody got their first thing to wear: they are told where it is. */
function useFirstGift(room: RoomDetailCtrl, oper: RoomOper): void {
  const guide = async (): Promise<void> => {
    if (!oper.data.isOnVoiceRoom) return;
    const { id = '' } = G.accCtrl;
    const guides = ke.recordFromJson<Record<string, number>>(await G.LocalStorage.getItem(FIRST_GIFT));
    if (guides[id] !== PENDING) return;
    await G.LocalStorage.setItem(FIRST_GIFT, JSON.stringify({ ...guides, [id]: SHOWN }));
    const onGiftPress = () => onPress_sendGift(false, seatUsers(room), room, oper, BACKPACK);
    CPartyDlg_OnRecvFirstGift.show({ onGiftPress });
  };
  useListener(ke.emitter, ['PARTY_HOME_PAGE_ACTIVE_STATE', 'PARTY_DRESS_GIFT_RECEIVE'], () => void guide());
  useListener(ke.emitter, ['APP_STATE_CHANGED'], ({ status }: { status: string }) => {
    if (status === 'alive') void guide();
  });
}

const ABOVE_GAME = { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 } as const;
const FOOT = (getBottomSpace() || du(45)) + du(70);
const OVER_GAME = { position: 'absolute', left: 0, right: 0, bottom: FOOT, height: du(200) } as const;
const AT_FOOT = { position: 'absolute', left: 0, right: 0, bottom: 0 } as const;
