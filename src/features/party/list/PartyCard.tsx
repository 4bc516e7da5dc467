import { memo, type ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, screen, Text, useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CAccountHead_001, CBtnShell, CCacheImage, CSvg, transformSize as du, type ShownUser } from '../../../ui';
import { CoverFoot, FILL, MoodChip, RoomLanguage, shortMood } from '../cover';
import { enterRoom } from './enterRoom';

const PARTNER_GAME = 2;
/** What a room does, by the kind of its play way. */
const MOODS = ['party_customize', 'party_friends', 'party_music', 'party_radio'];

interface PartyCardProps {
  room: RoomDetailCtrl;
  tapIndex: number;
  /** Its owner has not opened it yet. */
  isWaiting?: boolean;
}

/** A room as a picture of its host, with what goes on and who is there. */
export const CPartyListItem = memo(function CPartyListItem({ room, tapIndex, isWaiting }: PartyCardProps): ReactNode {
  useData(room, ['cover', 'name', 'playWay', 'gameType', 'seats', 'audiences', 'audienceNum']);
  const owner = room.getAccountInfoCtrl(room.ownerId);
  return (
    <CBtnShell aria-label={room.name} activeOpacity={0.9} style={CARD} onPress={() => enterRoom(room, tapIndex)}>
      <LinearGradient colors={['#E7E9F3', '#F6F7FB']} angle={180} style={FILL} />
      {room.type === PARTNER_GAME ? (
        <Image source="party_cover" resizeMode="cover" style={FILL} />
      ) : (
        <CCacheImage source={room.cover || owner?.headImage} resizeMode="cover" style={FILL} />
      )}
      {isWaiting ? <Waiting /> : <Mood room={room} />}
      {!G.appInfo.isCN && <RoomLanguage lang={room.lang} />}
      <CoverFoot>
        <Text numberOfLines={1} style={{ color: '#FFF', fontSize: du(27), fontWeight: '500' }}>
          {room.name}
        </Text>
        <Visitors room={room} />
      </CoverFoot>
    </CBtnShell>
  );
});

function Mood({ room }: { room: RoomDetailCtrl }): ReactNode {
  const { playWay, type } = room;
  const mood =
    type === PARTNER_GAME ? 'party_game' : ((playWay?.name && MOODS[Number(playWay.type ?? 0)]) ?? 'party_friends');
  const text = type === PARTNER_GAME ? G.LANG.report_vardo : playWay?.name || G.LANG.party_chat;
  return <MoodChip sign={mood} text={shortMood(text)} />;
}

const Waiting = (): ReactNode => (
  <MoodChip sign={<CSvg source="party_wave" size={du(24)} color="#FFF" />} text={G.LANG.party_underway_not} />
);

function Visitors({ room }: { room: RoomDetailCtrl }): ReactNode {
  const online = room.getOnlineNum();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', marginTop: du(8) }}>
      {room.getListShowAcc().map((id, index) => {
        const user = room.getAccountInfoCtrl(id) as ShownUser | undefined;
        return (
          user && (
            <View key={id} style={{ marginLeft: index ? du(-10) : 0 }}>
              <CAccountHead_001 data={user} size={40} disableOnPress disShowVoiceRoomState />
            </View>
          )
        );
      })}
      {online > 0 && (
        <Text style={{ color: '#FFF', fontSize: du(20), marginLeft: du(10) }}>
          {ke.STR.placeholder(G.LANG.party_online_users, { num: online })}
        </Text>
      )}
    </View>
  );
}

export const CARD_HEIGHT = du(334);
const CARD = {
  width: screen.width / 2 - du(33),
  height: CARD_HEIGHT,
  margin: du(9),
  borderRadius: du(24),
  overflow: 'hidden',
  justifyContent: 'flex-end',
} as const;
