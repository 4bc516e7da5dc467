import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { G, ke } from '../../../framework';
import { screen, useData, useEvents, useHear, useListener, useNativeDriver, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import {
  AnimationAdapter,
  ButtonShell,
  du,
  FramedAvatar,
  getBottomSpace,
  getStatusBarHeight,
  ThumbnailImage,
  useIsScrollingDown,
  useIsTyping,
} from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import { centred, fill, full, row } from '../../../ui/layout';
import { partyMgr } from '../entry/PartyMgr';
import { rejoin } from '../entry/rejoin';
import { joinTalk, useMissedMessages, useRoomMessages } from '../messages/roomChat';
import { RoomSound } from '../music/RoomSound';
import { type Place, useFloating } from '../useFloating';
import { Presence } from './Presence';

/**
 * The parts of a room that stay active over other screens: its music, its messages and, once minimised, a floating
 * button.
 */
export function FloatingRoom(): ReactNode {
  useData(G.floatingRoom, ['show']);
  useHear({ refresh: () => true });
  useEvents(G.roomDetailMgr, ['ON_MOVE']);
  useData(G.accCtrl, ['id']);
  const user = G.accCtrl?.id;
  useEffect(() => {
    if (user) rejoin();
  }, [user]);
  const room = G.roomDetailMgr?.getCurRoomCtrl();
  const { show } = G.floatingRoom.data;
  const isShown = !!show && !!room;
  useEffect(() => {
    G.bizInfoCtrl?.setData({ isFloatVoiceRoom: Number(isShown) });
    // The button ends with the visit, and the next one begins without it.
    if (show && !isShown) G.floatingRoomSwitch.close();
  }, [show, isShown]);
  return (
    <>
      <RoomSound />
      {room && <Presence key={room.id} room={room} />}
      {isShown && <Float room={room} />}
    </>
  );
}

const FACE = 100;
const EDGE = 12;
/**
 * After this time, or when the user scrolls down a list or opens another page, the button becomes a narrow tab at the edge
 * of the screen.
 */
const OUT_MS = 3000;
const TUCK_MS = 250;
/** For as long, a press where the button was is still meant for it, not for what lies below. */
const LATE_PRESS_MS = 600;
/** Within a page's margin, so that the tab covers and touches nothing. */
const TAB_WIDTH = du(28);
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

interface Tuck {
  /** From 0 (fully visible) to 1 (only the tab). */
  tucked: Animated.Value;
  /** Whether the button has only just left its place by itself. */
  isLeaving: boolean;
}
/** Moving the button shows it fully for a while. */
function useTuck(place: number): Tuck {
  const [isLeaving, setLeaving] = useState(false);
  const [{ tucked, slide, stay, stop }] = useState(() => {
    const value = new Animated.Value(0);
    let timer: ke.Timer | undefined;
    const end = () => ke.clearTimeout(timer);
    const to = (toValue: number) => {
      end();
      setLeaving(false);
      Animated.timing(value, { toValue, duration: TUCK_MS, useNativeDriver }).start();
    };
    const leave = () => {
      to(1);
      setLeaving(true);
      timer = ke.setTimeout(() => setLeaving(false), LATE_PRESS_MS);
    };
    const wait = () => {
      timer = ke.setTimeout(leave, OUT_MS);
    };
    return { tucked: value, slide: to, stay: wait, stop: end };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: slides out again when its place changes.
  useEffect(() => {
    slide(0);
    stay();
    return stop;
  }, [slide, stay, stop, place]);
  const isReading = useIsScrollingDown();
  useEffect(() => {
    if (isReading) slide(1);
  }, [slide, isReading]);
  useListener(G.moduleMgr, ['FRONT_CHANGED'], () => slide(1));
  return { tucked, isLeaving };
}

/** The floating button: a press returns to the room, and it can be dragged. */
function Float({ room }: { room: RoomDetailCtrl }): ReactNode {
  useRoomMessages(room);
  useData(room, ['cover']);
  useMissedMessages(room);
  useEffect(() => {
    // A party opened from a conversation has never shown its screen, but its guests may already be there.
    if (!G.imMgr?.gocCtrl(ke.IM.TALK.party, room.chatRoomId ?? '').isLetIn) joinTalk(room);
  }, [room]);
  useEffect(
    () => () => {
      kept.X = START.X;
    },
    [],
  );
  const { style, drag, moveTo } = useFloating(kept, G.isMiniAppFloating ? BELOW_GAME_BALL : START, within);
  useHear({ UPDATE_FLOATBTN_POSITION: () => moveTo({ X: style.left, Y: Math.min(style.top, ABOVE_KEYBOARD) }) });
  const owner = room.getAccountInfoCtrl(room.ownerId);
  const isHeard = G.partyHasEffect();
  const open = () => partyMgr.enterRoom(room.id ?? '');
  const { tucked, isLeaving } = useTuck(style.left + style.top);
  const isWriting = useIsTyping();
  const between = (outputRange: number[]) => tucked.interpolate({ inputRange: [0, 1], outputRange });
  const isRight = style.left + du(FACE) / 2 > screen.width / 2;
  const way = isRight ? screen.width - TAB_WIDTH - style.left : TAB_WIDTH - du(FACE) - style.left;
  return (
    <View style={[LAYER, isWriting && GONE]}>
      <View {...drag} style={[style, THROUGH]}>
        {isLeaving && <ButtonShell aria-hidden focusable={false} activeOpacity={1} style={fill} onPress={open} />}
        <Animated.View style={{ transform: [{ translateX: between([0, way]) }] }}>
          <ButtonShell aria-label={room.name} onPress={open}>
            <Animated.View style={[RING, { opacity: between([1, 0]) }]}>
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
            </Animated.View>
            <Animated.View style={[TAB, isRight ? AT_RIGHT : AT_LEFT, { opacity: tucked }]}>
              {BARS.map((height, at) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: they never change.
                <View key={at} style={[BAR, { height }]} />
              ))}
            </Animated.View>
          </ButtonShell>
        </Animated.View>
      </View>
    </View>
  );
}

/** Hidden while the user is typing. */
const GONE = { display: 'none' } as const;
/** The button's waves extend beyond the edge of the screen, which must not grow. Panels are above it. */
const LAYER = { ...fill, overflow: 'hidden', pointerEvents: 'box-none' } as const;
/** What lies below the place that the button has left for the edge stays usable. */
const THROUGH = { pointerEvents: 'box-none' } as const;
const COVER = { width: du(FACE), height: du(FACE), borderRadius: du(FACE / 2) };
const RING = { borderWidth: du(2), borderRadius: du(FACE), borderColor: 'rgba(251,41,255,0.5)' } as const;
const TAB = {
  ...row,
  ...centred,
  position: 'absolute',
  top: 0,
  bottom: 0,
  width: TAB_WIDTH,
  gap: 1.5,
  backgroundColor: VIOLET_TEXT,
} as const;
const AT_RIGHT = { left: 0, borderTopLeftRadius: 12, borderBottomLeftRadius: 12 } as const;
const AT_LEFT = { right: 0, borderTopRightRadius: 12, borderBottomRightRadius: 12 } as const;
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
