import { memo, type ReactNode } from 'react';
import { ROOM_TYPE } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { Image, screen, Text, useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { getPartyPlayWayTypeNameByGameTypeId } from '../../../model/rooms/RunningGame';
import { Avatar, ButtonShell, du, ENUM_IMG_SCENE, Icon, type ShownUser, ThumbnailImage } from '../../../ui';
import { centred, covering, fill, row } from '../../../ui/layout';
import { ActivitySign, CoverFoot, CoverGround, MoodChip, RoomLanguage, shortMood } from '../cover';
import { enterRoom } from './enterRoom';

const LAST_FACE = 4;
/** The activity in a room, by the type of its topic. */
const MOODS = ['party_customize', 'party_friends', 'party_music', 'party_radio'];

interface PartyCardProps {
  room: RoomDetailCtrl;
  tapIndex: number;
  /** The owner has not started the party yet. */
  isWaiting?: boolean;
}

const WATCHED = [
  'cover',
  'name',
  'playWay',
  'type',
  'gameType',
  'lang',
  'seats',
  'audiences',
  'audienceNum',
  'headImgList',
] as const;

/** A room's card with the host's picture, the activity and the guests. */
export const PartyCard = memo(function PartyCard({ room, tapIndex, isWaiting }: PartyCardProps): ReactNode {
  useData(room, WATCHED);
  const owner = room.getAccountInfoCtrl(room.ownerId);
  return (
    <ButtonShell
      aria-label={room.name}
      aria-valuetext={onlineText(room)}
      activeOpacity={0.9}
      style={CARD}
      onPress={() => enterRoom(room, tapIndex)}
    >
      <CoverGround gameType={room.gameType} />
      {room.type === ROOM_TYPE.partnerGame && !room.cover ? (
        <Image source="party_cover" resizeMode="cover" style={covering} />
      ) : (
        <ThumbnailImage
          source={room.cover || owner?.headImage || ''}
          scene={ENUM_IMG_SCENE.PARTY_LIST}
          resizeMode="cover"
          style={covering}
        />
      )}
      {isWaiting ? <Waiting /> : <Mood room={room} />}
      {!G.appInfo.isCN && <RoomLanguage lang={room.lang} />}
      <CoverFoot>
        <Text numberOfLines={1} style={{ color: '#FFF', fontSize: du(29), fontWeight: '600' }}>
          {room.name}
        </Text>
        <Visitors room={room} />
      </CoverFoot>
    </ButtonShell>
  );
});

function Mood({ room }: { room: RoomDetailCtrl }): ReactNode {
  useData(G.dataInfoCtrl, ['gameTypeList']);
  const { playWay, type, gameType = '' } = room;
  if (type === ROOM_TYPE.partnerGame) {
    return <MoodChip sign={<ActivitySign talk="party_game" />} text={shortMood(G.LANG.report_vardo)} />;
  }
  const talk = playWay?.id ? MOODS[Number(playWay.type ?? 0)] : undefined;
  return (
    <MoodChip
      sign={<ActivitySign gameType={gameType} talk={talk} />}
      text={shortMood(playWay?.name || getPartyPlayWayTypeNameByGameTypeId(gameType))}
    />
  );
}

const Waiting = (): ReactNode => (
  <MoodChip sign={<Icon source="party_wave" size={du(24)} color="#FFF" />} text={G.LANG.party_underway_not} />
);

function onlineText(room: RoomDetailCtrl): string | undefined {
  const num = room.getOnlineNum();
  return num > 0 ? ke.STR.placeholder(G.LANG.party_online_users, { num }) : undefined;
}

/** The first guests' avatars; in a full row the last one shows that there are more. */
function Visitors({ room }: { room: RoomDetailCtrl }): ReactNode {
  const online = onlineText(room);
  const faces = (room.headImgList ?? []).map((headImage): ShownUser => ({ headImage: String(headImage) }));
  const known = room.getListShowAcc().map((id) => room.getAccountInfoCtrl(id) as ShownUser | undefined);
  const guests = room.type === ROOM_TYPE.partnerGame ? faces : known.filter((user) => !!user);
  return (
    <View style={[row, { marginTop: du(8) }]}>
      {guests.map((user, index) => (
        <View key={user.accountId ?? user.headImage} style={[RIM, !!index && { marginLeft: du(-12) }]}>
          <Avatar data={user} size={40} flagStyle={FLAG} disableOnPress disShowVoiceRoomState />
          {index === LAST_FACE && (
            <View style={MORE}>
              <Icon source="party_avatar_more" size={du(24)} color="#FFF" />
            </View>
          )}
        </View>
      ))}
      {online && <Text style={{ color: '#FFF', fontSize: du(20), marginLeft: du(10) }}>{online}</Text>}
    </View>
  );
}

const CARD = {
  width: screen.width / 2 - du(40),
  height: du(296),
  margin: du(9),
  borderRadius: du(24),
  overflow: 'hidden',
  justifyContent: 'flex-end',
} as const;
/** A border between the avatars and the picture. */
const RIM = { padding: du(2), borderRadius: du(22), backgroundColor: '#FFF' } as const;
const FLAG = { width: du(16), height: du(16), bottom: 0 };
const MORE = { ...fill, borderRadius: du(20), backgroundColor: 'rgba(34,34,34,0.46)', ...centred } as const;
