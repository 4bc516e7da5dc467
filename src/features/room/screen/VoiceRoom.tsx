import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { drawerTray, Image, LinearGradient, onBackPress, useData, useListener, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CInputPanel } from '../../../ui';
import { EXIT, VoiceManager } from '../audio/VoiceManager';
import { minimiseRoom } from '../entry/leaveRoom';
import { CParty_mgr } from '../entry/PartyMgr';
import { MusicDisc } from '../music/MusicDisc';
import { isOwner } from '../roles';
import { AnnouncementEntry } from './Announcement';
import { BottomBar } from './BottomBar';
import { FILL } from './look';
import { PublicScreen } from './PublicScreen';
import { RoomHeader } from './RoomHeader';
import { Seats } from './Seats';
import { useRoomMessages, useStatusSync } from './useRoom';

const BROWSE_TASK_MS = 180_000;

export default function VoiceRoom({ route }: ScreenProps): ReactNode {
  const { data, isCreate } = route.params as { data?: RoomDetailCtrl; isCreate?: boolean };
  return data ? <Room room={data} isCreate={isCreate} /> : null;
}

function Room({ room, isCreate }: { room: RoomDetailCtrl; isCreate?: boolean }): ReactNode {
  useRoomMessages(room);
  useStatusSync(room);
  useStay(room, isCreate);
  return (
    <View style={{ flex: 1, backgroundColor: '#2B2350' }}>
      <Background room={room} />
      <RoomHeader room={room} />
      <AnnouncementEntry room={room} />
      <Seats room={room} />
      <PublicScreen room={room} />
      <BottomBar room={room} />
      <MusicDisc room={room} />
      <Writing room={room} />
    </View>
  );
}

/** From coming in to going out, by the own wish or by somebody else's. */
function useStay(room: RoomDetailCtrl, isCreate?: boolean): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: one stay lasts as long as the screen.
  useEffect(() => {
    const since = Date.now();
    G.CPartyFloatBtn_Mgr.close();
    if (isCreate) ke.MSG.show(G.LANG.party_start_prompt);
    const listener = VoiceManager.registerListener((event, { reason }) => {
      if (event !== 'onExitRoom') return;
      leaveScreen();
      G.roomDetailMgr.leaveDestroy({ roomId: room.id, accountId: G.accCtrl.id, chatId: room.chatId });
      if (reason === EXIT.removed) ke.MSG.show(G.LANG.move_out_room);
    });
    // Going back puts the room away; only its own buttons leave it.
    const stopBack = onBackPress(() => {
      if (G.moduleMgr.activeScreenName !== 'VoiceRoom') return false;
      minimiseRoom();
      return true;
    });
    const browsed = ke.setTimeout(() => G.commonCtrl.roomBrowseTime(), BROWSE_TASK_MS);
    return () => {
      listener.remove();
      stopBack();
      ke.clearTimeout(browsed);
      const liveTime = Math.floor((Date.now() - since) / 1000);
      ke.emitter.emit('USER_LEAVE_PARTY_ROOM', { isOwner: isOwner(room), liveTime });
    };
  }, []);
}

/** The stay may end while a panel or another screen lies over the room. */
function leaveScreen(): void {
  for (const panel of drawerTray.panels) panel.close();
  if (G.moduleMgr.activeScreenName === 'VoiceRoom') G.moduleMgr.goBack();
  else G.moduleMgr.reset('MyHome');
}

function Background({ room }: { room: RoomDetailCtrl }): ReactNode {
  useData(room, ['bg']);
  return (
    <View style={FILL}>
      <Image
        source={G.RES_PATH.getPartyBg(Number(room.bg))}
        resizeMode="cover"
        style={{ width: '100%', height: '100%' }}
      />
      <LinearGradient colors={['rgba(16,10,48,0.25)', 'rgba(16,10,48,0.6)']} angle={180} style={FILL} />
    </View>
  );
}

interface Draft {
  user?: AccountInfoCtrl;
  text: string;
}
/** The field over the room in which a message is written; what was not sent is there again next time. */
function Writing({ room }: { room: RoomDetailCtrl }): ReactNode {
  const [draft, setDraft] = useState<Draft>();
  const [last, setLast] = useState('');
  useListener(CParty_mgr, ['PARTY_SHOW_INPUT'], () => setDraft({ text: last }));
  useListener(ke.emitter, ['ON_MENTION_PARTY_USER'], (user: AccountInfoCtrl) => setDraft({ user, text: last }));
  if (!draft) return null;
  return (
    <CInputPanel
      param={{ source: 'voice_room', realId: room.id }}
      mentionUser={draft.user as never}
      initValue={draft.text}
      onSend={(text, photo) => (text || photo) && CParty_mgr.Im.sendText(room, text, photo as never)}
      onClose={({ inputValue }) => {
        setLast(inputValue);
        setDraft(undefined);
      }}
    />
  );
}
