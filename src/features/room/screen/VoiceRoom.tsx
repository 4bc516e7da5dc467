import { type ComponentRef, type ReactNode, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';
import { G, ke } from '../../../framework';
import {
  CTray,
  Ground,
  LinearGradient,
  type Panel,
  Tray,
  useData,
  useHear,
  useListener,
  View,
} from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner } from '../../../model/rooms/roles';
import { createEmitter, du, getFootSpace } from '../../../ui';
import { DarkPage } from '../../../ui/device/DarkPage';
import { atFoot } from '../../../ui/layout';
import { Later } from '../../../ui/pages/Later';
import type { ScreenProps } from '../../../ui/screen';
import { BottomBar } from '../bar/BottomBar';
import { partyMgr } from '../entry/PartyMgr';
import { RoomGame } from '../game/RoomGame';
import { ChatArea } from '../lines/ChatArea';
import { type Held, LineMenu } from '../lines/LineMenu';
import { PublicChat } from '../lines/PublicChat';
import { seatUsers } from '../members/memberActions';
import { useSilence } from '../members/silence';
import { useRoomMessages } from '../messages/roomChat';
import { MusicDisc } from '../music/MusicDisc';
import { newRoomOper, type RoomOper } from '../roomOper';
import { AllSeats } from '../seats/AllSeats';
import { TopicFloats } from '../topics/TopicFloats';
import { CornerBanner } from './CornerBanner';
import { useFirstGift } from './firstGift';
import { Header } from './Header';
import { MessageInput, RoomInput } from './MessageInput';
import { MoreMenu } from './MoreMenu';
import { RoomBackground } from './RoomBackground';
import { SubHeader } from './SubHeader';
import { TopNotice } from './TopNotice';
import { useFollowPrompt } from './useFollowPrompt';
import { useRoomVisit } from './useRoomVisit';

interface RoomParams {
  data?: RoomDetailCtrl;
  /** The owner has just created the party. */
  isCreate?: boolean;
  isOpenPartyPlay?: boolean;
  taskName?: string;
}
interface RoomProps extends RoomParams {
  data: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
}

/** The screen of the current party. If the user moves to another one, it starts again. */
export default function VoiceRoom({ route: { params } }: ScreenProps<RoomParams>): ReactNode {
  const { data } = params;
  return data ? <Opened key={data.id} {...params} data={data} /> : null;
}
function Opened(params: RoomParams & { data: RoomDetailCtrl }): ReactNode {
  const [oper] = useState(() => newRoomOper(isOwner(params.data)));
  return <Room {...params} roomOperCtrl={oper} />;
}

export function Room({ data: room, roomOperCtrl: oper, ...params }: RoomProps): ReactNode {
  const [input] = useState(() => {
    partyMgr.Im.init(room.chatRoomId, room.ownerUid, room.id);
    const made = new RoomInput();
    made.room = room;
    return made;
  });
  const [held] = useState(() => createEmitter<Held>({ visible: false }));
  const [[drawerTray, promptTray, dialogTray]] = useState(() => [1, 2, 3].map(() => new Tray<Panel>()) as Trays);
  useData(room, ['gameType', 'type']);
  useData(G.dataInfoCtrl, ['gameTypeList']);
  const isGame = G.isPartyGameModule();
  const [isCutOff, setCutOff] = useState(false);
  const [hasPopup, setPopup] = useState(false);
  useEffect(() => void oper.setData({ isChatRoom: !isGame }), [oper, isGame]);

  useRoomMessages(room);
  useRoomVisit({ room, oper, input, isCreate: params.isCreate });
  const gifts = useRef<ComponentRef<typeof G.GiftShow>>(null);
  G.usePageBlur(() => gifts.current?.closePaglay());
  useFirstGift(room, oper);
  const { isBanedChat } = useSilence({ roomId: room.id });
  useEffect(() => {
    if (!isBanedChat) return;
    ke.send('MODAL_CLOSE');
    ke.send('CLOSE_PARTY_MORE_GAMES_DLG');
  }, [isBanedChat]);

  useHear({
    PARTY_MSG_LONG_PRESS: (line) => void held.setData({ ...line, visible: true }),
    EMITER_EVENT_GAME_WORD: (word) => {
      input.word = word;
    },
  });
  useListener(partyMgr, ['PARTY_SHOW_INPUT'], (whom?: { accountInfoCtrl?: AccountInfoCtrl }) => input.open(whom));
  useListener(room, ['seats'], () => ke.send('UPDATE_GIFT_VISITORS', seatUsers(room)));
  const [lines, setLines] = useState<LayoutRectangle>();
  const measureHeader = ({ nativeEvent }: LayoutChangeEvent) => {
    if (!isGame) room.emit('resize_play_way', nativeEvent.layout.height);
  };
  const touch = (): boolean => {
    ke.send('CLOSE_PARTY_MORE_GAMES_DLG');
    ke.send('CLOSE_POP_OVER');
    return false;
  };
  const shared = { roomDetailCtrl: room, data: room, roomOperCtrl: oper };
  return (
    <View style={{ flex: 1, overflow: 'hidden', backgroundColor: '#2B2350' }}>
      <DarkPage />
      <Ground style={{ flex: 1 }} onStartShouldSetResponderCapture={touch}>
        <RoomBackground data={room} />
        <View style="PartyHome-Shadow-View" />
        <LinearGradient colors={DUSK} angle={180} style={BEHIND_BAR} />
        <View style={isGame ? ABOVE_GAME : ABOVE_CHAT} onLayout={measureHeader}>
          <Later>
            <Header {...shared} drawerTray={drawerTray} tray={dialogTray} />
            <SubHeader {...shared} />
          </Later>
          <Later>
            <AllSeats roomOperCtrl={oper} drawerTray={drawerTray} />
          </Later>
        </View>
        {isGame && (
          <View style={{ flex: 1 }}>
            <RoomGame data={room} />
          </View>
        )}
        <ChatArea
          input={input}
          isGame={isGame}
          style={isGame ? [OVER_GAME, isCutOff && { bottom: FOOT + du(30) }] : BELOW_SEATS}
          onPlace={setLines}
        >
          <Later>
            <PublicChat {...shared} pagPlayRef={gifts} held={held} />
          </Later>
        </ChatArea>
        <Later>
          <CornerBanner roomDetailCtrl={room} />
        </Later>
        {/* Needs the height of the seats. */}
        <TopicFloats room={room} foot={lines && lines.y + lines.height} />
        <Later>
          <MusicDisc room={room} below={lines?.y} foot={lines && lines.y + lines.height} />
        </Later>
        <View style={[isGame && atFoot, hasPopup && ABOVE_DISC]}>
          <BottomBar
            {...shared}
            {...params}
            routerParam={params}
            isBanedChat={isBanedChat}
            onAway={setCutOff}
            onPopup={setPopup}
          />
        </View>
      </Ground>
      <Later>
        <LongStay room={room} tray={promptTray} />
        <MessageInput inputCtrl={input} onSend={input.send} onClose={input.close} />
        <MoreMenu {...shared} />
        <G.GiftShow ref={gifts} />
      </Later>
      <TopNotice />
      <LineMenu ctrl={held} lines={lines} />
      <CTray tray={drawerTray} />
      <CTray tray={promptTray} />
      <CTray tray={dialogTray} />
    </View>
  );
}
/** After a while, asks guests to follow the owner. */
function LongStay({ room, tray }: { room: RoomDetailCtrl; tray: Tray<Panel> }): ReactNode {
  useFollowPrompt(room, tray);
  return null;
}
type Trays = [Tray<Panel>, Tray<Panel>, Tray<Panel>];

/** Lets the white words of the bar be read on light backgrounds. */
const DUSK = ['rgba(20,10,50,0)', 'rgba(20,10,50,0.6)'];
const BEHIND_BAR = { ...atFoot, height: du(260), pointerEvents: 'none' } as const;
const ABOVE_GAME = { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 } as const;
/** Two lines said on the lowest seats reach below their seats, but not over the chat. */
const ABOVE_CHAT = { zIndex: 1 } as const;
/** The music disc is often where the popup of the bar opens. Otherwise it stays on top, as it can be dragged onto the bar. */
const ABOVE_DISC = { zIndex: 3 } as const;
const BELOW_SEATS = { flex: 1, marginTop: du(28) } as const;
const FOOT = getFootSpace(du(45)) + du(70);
const OVER_GAME = { position: 'absolute', left: 0, right: 0, bottom: FOOT, height: du(200) } as const;
