import { NavigationRouteContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect } from 'react';
import { GAME } from '../../../data/config/parties';
import { G, ke } from '../../../framework';
import { Text, useData, useEvents, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { runningGame } from '../../../model/rooms/RunningGame';
import { isOwner } from '../../../model/rooms/roles';
import { ButtonShell, du, getFootSpace } from '../../../ui';
import { joined } from '../../../ui/inputPanel/partyDrafts';
import { row } from '../../../ui/layout';
import { preloadPictures } from '../../../ui/media/preloadPictures';
import { partyMgr } from '../entry/PartyMgr';
import { giveToSeats } from '../members/memberActions';
import { silenceNotice } from '../members/silence';
import { PartyTypePicker } from '../panels/PartyTypePicker';
import type { RoomOper } from '../roomOper';
import { SIDE } from '../screen/look';
import { draftIn } from '../screen/MessageInput';
import { shareRoom } from '../screen/MoreMenu';
import { useGameTypes } from '../screen/useGameTypes';
import { Connection } from './Connection';
import { Microphone } from './Microphone';
import { MoreGames } from './MoreGames';
import { Round } from './Round';

interface BarProps {
  data: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
  routerParam: { taskName?: string };
  /** Opens the panel with games at once. */
  isOpenPartyPlay?: boolean;
  isBanedChat: boolean;
  /** Called when messages start or stop waiting for the connection. */
  onAway: (isAway: boolean) => void;
  /** Called when the popup with the small games opens or closes. */
  onPopup: (isOpen: boolean) => void;
}

const TASK_MS = 500;
/** Of the games and the message field, which open later. */
const PICTURES = ['party_rock', 'party_dice_1', 'emoji', 'keyboard'];

/** The bar with the message field, microphone, games and gifts. */
export function BottomBar(props: BarProps): ReactNode {
  const { data: room, roomOperCtrl: oper, routerParam } = props;
  useData(room, ['seats', 'gameType', 'ownerId']);
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  useGameTypes(room);
  const give = () => giveToSeats(room, oper);
  useEffect(() => {
    G.GiftPanel.fetchAhead(G.GIFT_OWNER_SYS.voice_room);
    preloadPictures(() => PICTURES);
  }, []);
  const choosePlay = () => PartyTypePicker.show({ partyType: room.gameType, roomDetailCtrl: room });
  // Each way to the screen may ask for a panel, also back to the open one. It opens after the screen is in front; before that
  // it would close with the previous screen.
  const opening = useContext(NavigationRouteContext)?.params;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only once for each opening.
  useEffect(() => {
    const tasks: Readonly<Record<string, () => void>> = { share: () => shareRoom(room), gift: give };
    const task = props.isOpenPartyPlay && isOwner(room) ? choosePlay : tasks[routerParam.taskName ?? ''];
    if (!task) return;
    const timer = ke.setTimeout(task, TASK_MS);
    return () => ke.clearTimeout(timer);
  }, [opening]);
  return (
    <View>
      <Connection onAway={props.onAway} />
      <View style={BAR}>
        <ChatEntry room={room} isBanedChat={props.isBanedChat} />
        <Microphone room={room} />
        {isOwner(room) && <Round title={G.LANG.party_type_change} picture="party_type_entrance" onPress={choosePlay} />}
        <MoreGames data={room} roomOperCtrl={oper} onPopup={props.onPopup} />
        <Round title={G.LANG.give_gift} picture="party_gift_ic" onPress={give} />
      </View>
    </View>
  );
}

/** The closed message field, with what waits in it unsent. */
function ChatEntry({ room, isBanedChat }: { room: RoomDetailCtrl; isBanedChat: boolean }): ReactNode {
  const { party_copy_num, party_type_game_input_hint, muted, image } = G.LANG;
  const draft = draftIn(room);
  useData(draft);
  useEffect(() => void draft.read(), [draft]);
  const { inputValue = '', photo } = draft.data;
  const unsent = joined(inputValue, photo ? `[${image}]` : '');
  useData(runningGame.curGameCtrl, ['webGameUiLocation']);
  const isGuessing = runningGame.isGame() && runningGame.isGameOf(GAME.drawing);
  const hint = isGuessing ? party_type_game_input_hint : party_copy_num;
  const write = () => {
    if (isBanedChat) silenceNotice.show('Room_chatBan');
    else partyMgr.notify('PARTY_SHOW_INPUT', {});
  };
  return (
    <ButtonShell
      aria-label={isBanedChat ? muted : joined(hint, unsent)}
      onPress={write}
      style={[isBanedChat ? 'CParty_InputView' : 'CParty_InputView2', FIELD]}
    >
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit={isBanedChat}
        style={isBanedChat ? 'CParty_InputView_text' : 'CParty_InputView_text2'}
      >
        {isBanedChat ? muted : unsent || hint}
      </Text>
    </ButtonShell>
  );
}

const BAR = {
  ...row,
  gap: du(16),
  paddingHorizontal: SIDE,
  paddingTop: du(10),
  paddingBottom: getFootSpace(du(24)),
} as const;
const FIELD = { flex: 1, height: du(72), justifyContent: 'center' } as const;
