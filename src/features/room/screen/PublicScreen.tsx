import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { FlatList as List } from 'react-native';
import { G, ke } from '../../../framework';
import { FlatList, Text, useEvents, useListener, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CBtnShell, transformSize as du } from '../../../ui';
import { CParty_mgr } from '../entry/PartyMgr';
import { LINE } from '../messages/content';
import { LineView } from './lines';
import { SIDE, text } from './look';

const FEW = 4;

/** What is said in the room, the newest at the bottom. */
export function PublicScreen({ room }: { room: RoomDetailCtrl }): ReactNode {
  const [chat] = useState(() => CParty_mgr.Im.init(room));
  const list = useRef<List<string>>(null);
  const offset = useRef(0);
  const [unseen, setUnseen] = useState(0);
  useEvents(chat, ['ON_LAST_MSG_CTRL']);

  const toNewest = () => {
    setUnseen(0);
    list.current?.scrollToOffset({ offset: 0, animated: true });
  };
  useListener(chat, ['ON_LAST_MSG_CTRL'], (id: string) => {
    const isMine = isSame(chat?.getItemCtrl(id)?.data.msgContent?.accountId, G.accCtrl.id);
    if ((chat?.getMsgIdList().length ?? 0) > FEW && offset.current > 0 && !isMine) setUnseen((count) => count + 1);
    else toNewest();
  });
  useEffect(() => {
    CParty_mgr.Im.connect(room, () => {
      if (chat?.getMsgIdList().length) return;
      CParty_mgr.Im.note({ type: LINE.system, message: { text: G.LANG.party_violation } });
      if (!isSame(room.ownerId, G.accCtrl.id)) CParty_mgr.Im.sendEntrance(room);
    });
  }, [room, chat]);

  return (
    <View style={{ flex: 1, marginTop: du(10) }}>
      <FlatList<string>
        ref={list}
        inverted
        data={chat?.getMsgIdList() ?? []}
        keyExtractor={(id) => id}
        renderItem={({ item }) => <LineView room={room} line={chat?.getItemCtrl(item)} />}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingHorizontal: SIDE, paddingVertical: du(12) }}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
          if (offset.current <= 0) setUnseen(0);
        }}
      />
      {unseen > 0 && (
        <CBtnShell aria-label={G.LANG.party_information_quantity} onPress={toNewest} style={PILL}>
          <Text style={text(23, '#7F76E2', '500')}>
            {unseen} {ke.STR.placeholder(G.LANG.party_information_quantity, { num: unseen })}
          </Text>
        </CBtnShell>
      )}
    </View>
  );
}

const PILL = {
  position: 'absolute',
  left: SIDE,
  bottom: du(20),
  height: du(50),
  borderRadius: du(25),
  paddingHorizontal: du(22),
  backgroundColor: '#FFFFFF',
  justifyContent: 'center',
} as const;
