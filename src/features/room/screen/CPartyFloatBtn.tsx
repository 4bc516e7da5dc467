import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CAccountHead_001, CBtnShell, CSvg, transformSize as du } from '../../../ui';
import { leaveRoom } from '../entry/leaveRoom';
import { RoomSound } from '../music/RoomSound';
import { useRoomMessages } from './useRoom';

/** What is left of a room over other screens: its music, and once it was put away its owner's face. */
export function CPartyFloatBtn(): ReactNode {
  useData(G.CPartyFloatBtn_Ctrl, ['show']);
  const room = G.CPartyFloatBtn_Ctrl.data.show ? G.roomDetailMgr?.getCurRoomCtrl() : undefined;
  return (
    <>
      <RoomSound />
      {room && <Float room={room} />}
    </>
  );
}

/** The face leads back, the cross leaves the room. */
function Float({ room }: { room: RoomDetailCtrl }): ReactNode {
  useRoomMessages(room);
  const owner = room.getAccountInfoCtrl(room.ownerId);
  const leave = () => {
    G.CPartyFloatBtn_Mgr.close();
    leaveRoom();
  };
  return (
    <View style={PLACE}>
      <CBtnShell aria-label={room.name} onPress={() => G.moduleMgr.navigate('VoiceRoom', { param: { data: room } })}>
        <CAccountHead_001 data={owner ?? {}} size={92} disableOnPress disShowVoiceRoomState />
      </CBtnShell>
      <CBtnShell aria-label={G.LANG.quit} onPress={leave} style={{ padding: du(14) }}>
        <CSvg source="common_close_white" size={24} />
      </CBtnShell>
    </View>
  );
}

const PLACE = {
  position: 'absolute',
  right: du(24),
  bottom: du(330),
  flexDirection: 'row',
  alignItems: 'center',
  padding: du(8),
  borderRadius: du(56),
  backgroundColor: 'rgba(60,48,120,0.86)',
} as const;
