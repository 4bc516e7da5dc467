import { memo, type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, ScrollView, Text, useData, useHear, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { debounce } from '../../../model/debounce';
import { partiesAreClosed } from '../../../model/rooms/partiesClosed';
import { AnimationAdapter, Avatar, ButtonShell, du, Icon, SexBadge } from '../../../ui';
import { GREY_550, SUBMIT_GRADIENT } from '../../../ui/colours';
import { useMoves } from '../../../ui/community/useMoves';
import { centred, row } from '../../../ui/layout';
import { fetchBackgrounds } from '../../../ui/media/fetchBackgrounds';
import { mayPlay } from '../games/mayPlay';
import { joinParty } from '../joinParty';
import { getRoomData, playing } from './playing';

const SOON_MS = 500;
const AGAIN_MS = 300_000;
const ENTRANCE = '聊天页派对引流入口';

function join({ data: { roomId, gameUserBehaviorVo: game } }: AccountInfoCtrl): void {
  if (!game) return void (roomId && joinParty(roomId));
  if (!mayPlay(game.appId)) return;
  const { appId, jumpId, gameUserId, roomType } = game as Record<string, number | string | undefined>;
  const joinType = jumpId ? '2' : roomType ? '1' : '0';
  G.biCommunity.event('visit_game', { visit_source: ENTRANCE });
  G.enter139Game({ appId, from: ENTRANCE }, { joinType, joinValue: String(jumpId || gameUserId) });
}

function Friend({ user }: { user: AccountInfoCtrl }): ReactNode {
  useData(user, ['nickname', 'remarkName', 'sex', 'playName', 'roomId', 'gameUserBehaviorVo']);
  const { playName, gameUserBehaviorVo: game, nickname = '', remarkName, sex } = user.data;
  const place = game ? G.LANG.report_vardo : playName || G.LANG.information_partying;
  return (
    <ButtonShell
      aria-label={`${remarkName || nickname}, ${place}`}
      style="CChat_Traffic_Item"
      onPress={() => join(user)}
    >
      <LinearGradient angle={180} colors={SUBMIT_GRADIENT} style={RING}>
        <View style={GAP}>
          <Avatar data={user} size={80} isBare disableOnPress disShowVoiceRoomState />
        </View>
        <SexBadge sex={sex} size={28} />
      </LinearGradient>
      <View style={NAME}>
        {game ? (
          <Image source="home_new_game" resizeMode="contain" style={SIGN} />
        ) : (
          <AnimationAdapter source="dy/animation/party_new/party_customize.pag" style={SIGN} />
        )}
        <Text numberOfLines={1} style={['CChat_Traffic_Item_Text', { flexShrink: 1 }]}>
          {remarkName || nickname}
        </Text>
      </View>
      <Text numberOfLines={2} style={['CChat_Traffic_Item_Text', PLACE]}>
        {place}
      </Text>
    </ButtonShell>
  );
}
const RING = { ...centred, width: du(96), height: du(96), borderRadius: du(48) } as const;
const SIGN = { width: du(28), height: du(28) };
const NAME = { ...row, gap: du(4), maxWidth: '100%' } as const;
const PLACE = { fontSize: du(21), lineHeight: du(26), color: GREY_550, textAlign: 'center' } as const;
const GAP = { ...centred, width: du(88), height: du(88), borderRadius: du(44), backgroundColor: '#FFF' } as const;

/** `onTouch` closes whatever is open in the list below. */
function FriendsAtPlay({ onTouch }: { onTouch?: () => void }): ReactNode {
  const [refreshSoon] = useState(() => debounce(getRoomData, SOON_MS, false));
  useData(playing, ['users']);
  useData(G.dataInfoCtrl, ['isDisableRoom']);
  useHear({ UPDATE_TRAFFICBAR: refreshSoon });
  G.usePageFocus(refreshSoon);
  G.useAppFront(refreshSoon);
  useMoves(() => playing.data.users, refreshSoon);
  useEffect(() => {
    fetchBackgrounds();
    const timer = ke.setInterval(getRoomData, AGAIN_MS);
    return () => ke.clearInterval(timer);
  }, []);
  const { users = [] } = playing.data;
  const isPartyOff = partiesAreClosed(true);
  const shown = isPartyOff ? users.filter(({ data }) => data.gameUserBehaviorVo) : users;
  if (isPartyOff && !shown.length) return null;
  return (
    <LinearGradient angle={180} colors={GROUND} style={{ paddingTop: du(20), paddingBottom: du(16) }}>
      <Text style={TITLE}>{G.LANG.looking_for_playmates}</Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={STRIP}
        onTouchStart={onTouch}
      >
        {!isPartyOff && (
          <ButtonShell aria-label={G.LANG.my_party} style="CChat_Traffic_Item" onPress={() => G.createPartyRoom()}>
            <LinearGradient angle={135} colors={['#E4E6FF', '#F6E7FF']} style={RING}>
              <Icon source="message_party" size={du(52)} />
            </LinearGradient>
            <Text numberOfLines={1} style="CChat_Traffic_Item_Text">
              {G.LANG.my_party}
            </Text>
          </ButtonShell>
        )}
        {shown.map((user) => (
          <Friend key={String(user.data.accountId)} user={user} />
        ))}
      </ScrollView>
    </LinearGradient>
  );
}
/** Between the white end of the header and the white rows. */
const GROUND = ['#FFF', '#F9FAFF', '#F9FAFF', '#FFF'];
/** Friends who are in a room or game now, above the conversations; a press joins them. */
export const TrafficBar = memo(FriendsAtPlay);

/** The first circle starts where the title does. */
const STRIP = { paddingHorizontal: du(20), gap: du(16) };
const TITLE = { marginLeft: du(32), marginBottom: du(14), fontSize: du(26), color: GREY_550 } as const;
