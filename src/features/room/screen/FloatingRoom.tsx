import { type ReactNode, useEffect, useRef } from 'react';
import { G, ke } from '../../../framework';
import { Ground, screen, useData, useEvents, useHear, useListener, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { Page } from '../../../model/rooms/Visit';
import {
  AnimationAdapter,
  du,
  EdgeButton,
  FLOATING_LAYER,
  FramedAvatar,
  getBottomSpace,
  getStatusBarHeight,
  ThumbnailImage,
  useIsTyping,
} from '../../../ui';
import { floatingRoom, floatingRoomSwitch } from '../../../ui/community/floatingRoom';
import { full } from '../../../ui/layout';
import { partyMgr } from '../entry/PartyMgr';
import { findOwnParty, findOwnPartyAgain, rejoin } from '../entry/rejoin';
import { joinTalk, useMissedMessages, useRoomMessages } from '../messages/roomChat';
import { RoomSound } from '../music/RoomSound';
import { type Place, useFloating } from '../useFloating';
import { Presence } from './Presence';
import { showVoicePlayer } from './putAway';

/** The user may be on their way to the next party. */
const AFTER_END_MS = 1000;

/**
 * The parts of a room that stay active over other screens: its music, its messages and, once minimised, a floating
 * button. That also leads hosts to their own party, which is open without them.
 */
export function FloatingRoom(): ReactNode {
  useData(floatingRoom, ['show']);
  const lookSoon = (): void => void ke.setTimeout(findOwnParty, AFTER_END_MS);
  useHear({
    OTHER_SOUND_CHANGED: () => true,
    VISIT_ENDED: lookSoon,
    // Without an app, another page opens.
    show_mini_container({ show, appId }) {
      if (!show && appId !== undefined) lookSoon();
    },
    PARTY_CLOSED(roomId) {
      if (isSame(roomId, G.roomDetailMgr.ownParty?.id)) G.roomDetailMgr.noteOwnParty();
    },
    WS_RECOONTED: findOwnPartyAgain,
  });
  G.useAppFront(findOwnPartyAgain);
  useEvents(G.roomDetailMgr, ['ON_MOVE']);
  useData(G.accCtrl, ['id', 'teenagerModeOpen']);
  const user = G.accCtrl?.id;
  useEffect(() => {
    if (user) void rejoin();
  }, [user]);
  const visit = G.roomDetailMgr?.visit;
  useData(visit, ['page']);
  useListener(visit, ['page'], (now: Page | undefined, last: Page | undefined) => {
    if (!now && last !== 'opening') showVoicePlayer();
  });
  const page = visit?.page;
  const room = visit?.room;
  const target = room ?? (G.accCtrl?.teenagerModeOpen ? undefined : G.roomDetailMgr?.ownParty);
  // Whoever comes back keeps the button until they see the page. Pages above it show the button by themselves, even just
  // before they cover it.
  useEffect(() => {
    if (!target || page === 'front') floatingRoomSwitch.close();
    else if (!page) floatingRoomSwitch.show();
  }, [target, page]);
  const isShown = !!floatingRoom.data.show && !!target && page !== 'front';
  useEffect(() => void G.bizInfoCtrl?.setData({ isFloatVoiceRoom: Number(isShown) }), [isShown]);
  return (
    <>
      <RoomSound />
      {visit && <Presence key={visit.room.id} visit={visit} />}
      {isShown && room && <Talk room={room} />}
      {isShown && <Float room={target} isInside={!!room} />}
    </>
  );
}

const FACE = 100;
const EDGE = 12;
/** The tabs at the bottom, with the row above them in which the user writes a post or opens a party. */
const BARS_HEIGHT = du(280) + getBottomSpace();
const FARTHEST: Place = { X: screen.width - du(FACE) - EDGE, Y: screen.height - du(FACE) - BARS_HEIGHT };
const START: Place = { X: FARTHEST.X, Y: screen.height * 0.6 };
const BELOW_GAME_BALL: Place = { X: FARTHEST.X, Y: screen.height - du(500) };
/** The highest position that the keyboard of a conversation leaves free. */
const ABOVE_KEYBOARD = screen.height * 0.6 - 150;
const within = ({ X, Y }: Place): Place => ({
  X: ke.NUM.clamp(X, 0, FARTHEST.X),
  Y: ke.NUM.clamp(Y, getStatusBarHeight(), FARTHEST.Y),
});
/** The height at which the user left the button; horizontally it always starts at the edge. */
const kept: Place = { X: START.X, Y: -1 };

/** The chat of a minimised party. */
function Talk({ room }: { room: RoomDetailCtrl }): ReactNode {
  useRoomMessages(room);
  useMissedMessages(room);
  useEffect(() => {
    // A party opened from a conversation has never shown its screen, but its guests may already be there.
    if (!G.imMgr?.gocCtrl(ke.IM.TALK.party, room.chatRoomId ?? '').isLetIn) joinTalk(room);
  }, [room]);
  return null;
}

/** The floating button: a press returns to the room, and it can be dragged. */
function Float({ room, isInside }: { room: RoomDetailCtrl; isInside: boolean }): ReactNode {
  useData(room, ['cover', 'name']);
  useEffect(
    () => () => {
      kept.X = START.X;
    },
    [],
  );
  const { style, drag, moveTo } = useFloating(kept, G.isMiniAppFloating ? BELOW_GAME_BALL : START, within);
  const raisedBy = useRef(0);
  useHear({
    UPDATE_FLOATBTN_POSITION() {
      const Y = Math.min(style.top, ABOVE_KEYBOARD);
      raisedBy.current += style.top - Y;
      moveTo({ X: style.left, Y });
    },
  });
  const owner = room.getAccountInfoCtrl(room.ownerId);
  const isHeard = isInside && G.partyHasEffect();
  const open = () => partyMgr.enterRoom(room.id ?? '');
  const isWriting = useIsTyping();
  return (
    <Ground style={[FLOATING_LAYER, isWriting && GONE]}>
      <View {...drag} style={[style, THROUGH]}>
        <EdgeButton
          label={room.name}
          left={style.left}
          width={du(FACE)}
          // Only dragging slides it out, not making room for a keyboard.
          place={Math.round(style.left + style.top + raisedBy.current)}
          onPress={open}
          sign={BARS.map((height, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: they never change.
            <View key={at} style={[BAR, { height }]} />
          ))}
        >
          <View style={RING}>
            {isHeard && (
              <View style={WAVES}>
                <AnimationAdapter source="dy/animation/party/party_online.pag" repeatCount={-1} style={full} />
              </View>
            )}
            {room.cover === '' ? (
              <FramedAvatar
                data={owner ?? {}}
                size={FACE}
                isBare
                disableOnPress
                disShowHeadFrame
                disShowVoiceRoomState
              />
            ) : (
              <ThumbnailImage source={room.cover || owner?.headImage} resizeMode="cover" style={COVER} />
            )}
          </View>
        </EdgeButton>
      </View>
    </Ground>
  );
}

/** Hidden while the user is typing. */
const GONE = { display: 'none' } as const;
/** What lies below the place that the button has left for the edge stays usable. */
const THROUGH = { pointerEvents: 'box-none' } as const;
const COVER = { width: du(FACE), height: du(FACE), borderRadius: du(FACE / 2) };
const RING = { borderWidth: du(2), borderRadius: du(FACE), borderColor: 'rgba(251,41,255,0.5)' } as const;
/** Sound waves, as on the chips of parties. */
const BARS = [8, 18, 12];
const BAR = { width: 2, borderRadius: 2, backgroundColor: '#FFF' } as const;
const WAVES_SIDE = du(206);
const WAVES = {
  position: 'absolute',
  pointerEvents: 'none',
  width: WAVES_SIDE,
  height: WAVES_SIDE,
  left: (du(FACE) - WAVES_SIDE) / 2,
  top: (du(FACE) - WAVES_SIDE) / 2,
} as const;
