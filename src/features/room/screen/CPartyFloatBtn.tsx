import { type ReactNode, useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { G, ke } from '../../../framework';
import { screen, useData, useListener, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CAccountHead_002, CBtnShell, CCacheImage, transformSize as du, Pag, useDrag } from '../../../ui';
import { fill } from '../../../ui/layout';
import { VoiceManager } from '../audio/VoiceManager';
import { forgetKick, kickOutRoomTip, tellOfKick } from '../entry/kickNotice';
import { handleToVoiceRoomActivity } from '../entry/PartyMgr';
import { rejoin } from '../entry/rejoin';
import type { ChatMgr, Line } from '../messages/ChatMgr';
import type { Content } from '../messages/content';
import { handlePartyMessageChange } from '../messages/intake';
import { RoomSound } from '../music/RoomSound';
import { useBrowseTask, useRoomMessages } from './useRoom';

const PARTY = '2';
const REPLAY_PAUSE_MS = 500;
const FIRST_GIFT = 'RECV_FIRST_DRESS_GIFT_GUIDE_MAP';
const PENDING = 1;
const AVATAR = 4;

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

/** The first thing to wear that anybody gave the user: the room tells them where it is. */
async function noteFirstGift({ itemId, receiveAccountIds = [] }: NonNullable<Line['msgContent']>): Promise<void> {
  const { id = '' } = G.accCtrl;
  const isFrame = ke.D.get<{ itemType?: number }>('c_item', Number(itemId))?.itemType === AVATAR;
  if (!isFrame || !receiveAccountIds.some((who) => isSame(who, id))) return;
  const guides = ke.recordFromJson<Record<string, number>>(await G.LocalStorage.getItem(FIRST_GIFT));
  if (guides[id]) return;
  await G.LocalStorage.setItem(FIRST_GIFT, JSON.stringify({ ...guides, [id]: PENDING }));
  ke.emitter.emit('PARTY_DRESS_GIFT_RECEIVE');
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
  const replay = useRef(
    G.debounce(
      (ids: readonly string[]) => void handlePartyMessageChange(ids, room.chatId, room.chatRoomId ?? ''),
      REPLAY_PAUSE_MS,
      false,
    ),
  ).current;
  const talk = G.CImMgr?.gocCtrl(PARTY, room.chatRoomId ?? '');
  useListener(talk, ['msgIdList'], () => replay(talk?.data.msgIdList ?? []));
  useEffect(() => {
    forgetKick();
    const listener = VoiceManager.registerListener((event) => {
      if (event !== 'onExitRoom') return;
      G.roomDetailMgr.leaveDestroy({ roomId: room.id, accountId: G.accCtrl.id, chatId: room.chatId });
      G.CPartyFloatBtn_Mgr.close();
      void tellOfKick();
    });
    return () => {
      listener.remove();
      replay.cancel();
    };
  }, [room, replay]);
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
