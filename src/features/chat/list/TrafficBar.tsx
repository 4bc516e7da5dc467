import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { LinearGradient, ScrollView, Text, useData, useListener, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { AnimationAdapter, BtnShell, CAccountHead_001, CSvg, transformSize as du, TextTicker } from '../../../ui';
import { centred } from '../../../ui/layout';
import { getRoomData, playing } from './playing';

const SOON_MS = 500;
const AGAIN_MS = 300_000;
const PASS_MS = 8000;
const ENTRANCE = '聊天页派对引流入口';

function join({ data: { roomId, gameUserBehaviorVo: game } }: AccountInfoCtrl): void {
  if (!game) {
    if (roomId) G.handleToVoiceRoomActivity(roomId);
    G.biCommunity.event('chatroom_access', { chatroom_id: roomId, entrance: ENTRANCE });
    return;
  }
  const { appId, jumpId, gameUserId, roomType } = game as Record<string, number | string | undefined>;
  const joinType = jumpId ? '2' : roomType ? '1' : '0';
  G.biCommunity.event('visit_game', { visit_source: ENTRANCE });
  G.enter139Game({ appId, from: ENTRANCE }, { joinType, joinValue: String(jumpId || gameUserId) });
}

function Friend({ user }: { user: AccountInfoCtrl }): ReactNode {
  useData(user, ['playName', 'roomId', 'gameUserBehaviorVo']);
  const { playName, gameUserBehaviorVo: game, nickname = '', remarkName } = user.data;
  const place = game ? G.LANG.report_vardo : playName || G.LANG.information_partying;
  return (
    <BtnShell aria-label={`${remarkName || nickname}, ${place}`} style="CChat_Traffic_Item" onPress={() => join(user)}>
      <LinearGradient angle={0} colors={['#DB8DFF', '#8894FF']} style={RING}>
        <View style={GAP}>
          <CAccountHead_001 data={user} size={80} disableOnPress />
        </View>
      </LinearGradient>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(4) }}>
        {!game && (
          <AnimationAdapter
            source="dy/animation/party_new/party_friends.pag"
            style={{ width: du(20), height: du(16) }}
          />
        )}
        <TextTicker duration={PASS_MS} repeatSpacer={8} style="CChat_Traffic_Item_Text">
          {place}
        </TextTicker>
      </View>
    </BtnShell>
  );
}
const RING = { ...centred, width: du(96), height: du(96), borderRadius: du(48) } as const;
const GAP = { ...centred, width: du(88), height: du(88), borderRadius: du(44), backgroundColor: '#FFF' } as const;

/** Friends who talk or play now, above the conversations: a press joins them. */
export function Chat_TrafficBar(): ReactNode {
  const [refreshSoon] = useState(() => G.debounce(getRoomData, SOON_MS, false));
  useData(playing, ['roomList']);
  useListener(ke.emitter, ['UPDATE_TRAFFICBAR'], refreshSoon);
  G.usePageFocus(refreshSoon);
  G.useAppFront(refreshSoon);
  useEffect(() => {
    const timer = ke.setInterval(getRoomData, AGAIN_MS);
    return () => ke.clearInterval(timer);
  }, []);
  const users = (playing.data.roomList ?? []).flatMap(
    (id) => G.userListFriendCtrl.getAccountInfoCtrl(id) ?? G.userListPartyPlayCtrl.getAccountInfoCtrl(id) ?? [],
  );
  if (G.checkPartyIsDisabled(true)) return null;
  return (
    <View style={{ paddingTop: du(20), paddingBottom: du(16), backgroundColor: '#F9FAFF' }}>
      <Text style={TITLE}>{G.LANG.looking_for_playmates}</Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={{ paddingHorizontal: du(24), gap: du(12) }}
        onTouchStart={() => ke.emitter.emit('HIDE_ISTOP_BTN')}
      >
        <BtnShell aria-label={G.LANG.my_party} style="CChat_Traffic_Item" onPress={() => G.createPartyRoom()}>
          <LinearGradient angle={135} colors={['#E4E6FF', '#F6E7FF']} style={RING}>
            <CSvg source="message_party" size={du(52)} />
          </LinearGradient>
          <TextTicker duration={PASS_MS} repeatSpacer={8} style="CChat_Traffic_Item_Text">
            {G.LANG.my_party}
          </TextTicker>
        </BtnShell>
        {users.map((user) => (
          <Friend key={String(user.data.accountId)} user={user} />
        ))}
      </ScrollView>
    </View>
  );
}
const TITLE = { marginLeft: du(32), marginBottom: du(14), fontSize: du(26), color: '#6E7280' } as const;
