import { type ReactNode, useEffect } from 'react';
import { Animated } from 'react-native';
import { G, ke } from '../../../framework';
import { screen, useData, useListener, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CAccountHead_002, CBtnShell, CCacheImage, transformSize as du, Pag, useDrag } from '../../../ui';
import { fill } from '../../../ui/layout';
import { VoiceManager } from '../audio/VoiceManager';
import { forgetKick, kickOutRoomTip, tellOfKick } from '../entry/kickNotice';
import { handleToVoiceRoomActivity } from '../entry/PartyMgr';
import { rejoin } from '../entry/rejoin';
import type { ChatMgr } from '../messages/ChatMgr';
import type { Content } from '../messages/content';
import { RoomSound } from '../music/RoomSound';
import { noteFirstGift } from './firstGift';
import { useBrowseTask, useMissedMessages, useRoomMessages } from './useRoom';

/** What goes on of a room over other screens: its music, what happens in it, and once it was put away its face. */
export function CPartyFloatBtn(): ReactNode {
  useData(G.CPartyFloatBtn_Ctrl, ['show']);
  useListener(ke.emitter, ['ON_BEFORE_LOGOUT', 'refresh'], () => true);
  // Somebody has logged in; later logins are noticed by their connection.
  useData(G.accCtrl, ['id']);
  const user = G.accCtrl?.id;
  useEffect(() => {
    if (user) rejoin();
  }, [user]);
  useListener(ke.emitter, ['IM_CONNECT_EVENT'], () => rejoin());
  const isShown = !!G.CPartyFloatBtn_Ctrl.data.show;
  useEffect(() => void G.bizInfoCtrl?.setData({ isFloatVoiceRoom: Number(isShown) }), [isShown]);
  const room = G.roomDetailMgr?.getCurRoomCtrl();
  return (
    <>
      <RoomSound />
      {room && <Behind key={room.id} room={room} />}
      {room && isShown && <Float room={room} />}
    </>
  );
}

/** What concerns the user while they are in the room, whichever screen they look at. */
function Behind({ room }: { room: RoomDetailCtrl }): ReactNode {
  useData(G.CPartyFloatBtn_Ctrl, ['show']);
  const chat = (G.chatMgr0 as ChatMgr).open(room.chatId, room.id);
  useListener(chat, ['ON_LAST_MSG_CTRL'], (id: string) => {
    const { msgContent } = chat?.getItemCtrl(id)?.data ?? {};
    if (msgContent) void noteFirstGift(msgContent);
  });
  useListener(room, ['KICKED'], (content: Content) => kickOutRoomTip(room, undefined, content));
  // Another player of the app has the word.
  if (!G.partyHasEffect()) VoiceManager.setAudioPlayoutVolume(0);
  return null;
}

const EDGE = 15;
const REACH = [Math.min(du(1000), screen.height * 0.5), du(250)] as const;

/** The room's face: a press leads back, a finger moves it out of the way. */
function Float({ room }: { room: RoomDetailCtrl }): ReactNode {
  useRoomMessages(room);
  useBrowseTask();
  useData(room, ['cover']);
  useMissedMessages(room);
  useEffect(() => {
    forgetKick();
    const listener = VoiceManager.registerListener((event) => {
      if (event !== 'onExitRoom') return;
      G.roomDetailMgr.leaveDestroy({ roomId: room.id, accountId: G.accCtrl.id, chatId: room.chatId });
      G.CPartyFloatBtn_Mgr.close();
      void tellOfKick();
    });
    return () => listener.remove();
  }, [room]);
  const farthest = screen.width - du(FACE) - 2 * EDGE;
  const { style, ...drag } = useDrag((x) => ke.NUM.clamp(x, -farthest, 0), REACH);
  const owner = room.getAccountInfoCtrl(room.ownerId);
  const isHeard = G.partyHasEffect();
  const open = () => handleToVoiceRoomActivity(room.id ?? '');
  return (
    <View style={LAYER}>
      <Animated.View {...drag} style={[PLACE, style]}>
        <View style={RING}>
          {isHeard && <Pag source="dy/animation/party/party_online.pag" repeatCount={-1} style={WAVES} />}
          <CBtnShell aria-label={room.name} onPress={open}>
            {room.cover === '' ? (
              <CAccountHead_002 data={owner ?? {}} size={FACE} disableOnPress disShowHeadFrame disShowVoiceRoomState />
            ) : (
              <CCacheImage source={room.cover || owner?.headImage} resizeMode="cover" style={COVER} />
            )}
          </CBtnShell>
        </View>
      </Animated.View>
    </View>
  );
}

/** Its waves reach over the edge of the screen, which must not grow with them. */
const LAYER = { ...fill, overflow: 'hidden', pointerEvents: 'box-none', zIndex: 1000 } as const;
const FACE = 110;
const COVER = { width: du(FACE), height: du(FACE), borderRadius: du(FACE / 2) };
const PLACE = { position: 'absolute', right: EDGE, top: screen.height * 0.6 } as const;
const RING = { borderWidth: du(2), borderRadius: du(FACE), borderColor: 'rgba(251,41,255,0.5)' } as const;
const WAVES_SIDE = du(206);
const WAVES = {
  position: 'absolute',
  width: WAVES_SIDE,
  height: WAVES_SIDE,
  left: (du(FACE) - WAVES_SIDE) / 2,
  top: (du(FACE) - WAVES_SIDE) / 2,
} as const;
