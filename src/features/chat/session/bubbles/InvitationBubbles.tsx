import type { ReactNode } from 'react';
import type { RecordOf } from '../../../../data/records';
import { G, ke } from '../../../../framework';
import { Image, Text, useData, View } from '../../../../framework/rx';
import { gameMap } from '../../../../model/rooms/miniGames';
import { ButtonShell, du, Icon, type IconName, ThumbnailImage } from '../../../../ui';
import { VIOLET } from '../../../../ui/colours';
import { entrancePicture } from '../../games/entrancePicture';
import { mayPlay } from '../../games/mayPlay';
import { joinParty } from '../../joinParty';
import { getGameInfo, partyDescription } from '../../vocabulary/summary';
import { type BubbleProps, holding } from './bubble';

interface CardProps extends BubbleProps {
  picture: ReactNode;
  title: string;
  text?: string;
  action: string;
  icon: IconName;
  onPress: () => void;
}
/** An invitation with a button. */
const Card = ({ picture, title, text, action, icon, onPress, ...props }: CardProps): ReactNode => (
  <ButtonShell
    {...holding(props)}
    aria-label={`${title}, ${action}`}
    activeOpacity={0.95}
    style="CChat_MsgItem_InviteGame_Root"
    onPress={onPress}
  >
    <View style="CChat_MsgItem_InviteGame_SubContent">
      {picture && <View style="CChat_MsgItem_InviteGame_SubContent_Icon">{picture}</View>}
      <View style="CChat_MsgItem_InviteGame_SubContent_TextRoot">
        <Text numberOfLines={2} style="CChat_MsgItem_InviteGame_PartyGame_Title">
          {title}
        </Text>
        {!!text && (
          <Text numberOfLines={2} style="CChat_MsgItem_InviteGame_PartyGame_SubContent_Text">
            {text}
          </Text>
        )}
      </View>
    </View>
    <View style="CChat_MsgItem_InviteGame_Line" />
    <View style="CChat_MsgItem_InviteGame_Type_Root">
      <Icon source={icon} size={du(30)} color={VIOLET} />
      <Text style="CChat_MsgItem_InviteGame_Type">{action}</Text>
      <Icon source="common_next" size={du(22)} color="#9a9eab" />
    </View>
  </ButtonShell>
);
const WHOLE = { width: '100%', height: '100%' } as const;

interface RoomShare {
  room_id?: number | string;
  name?: string;
  realCoverSource?: string;
  room_owner?: { avatar?: string };
  origin_json_data?: RecordOf<'IRoomDetail'>;
}
/** An invitation to a voice room that a friend has shared. */
export function RoomBubble(props: BubbleProps): ReactNode {
  const share = props.message.record as RoomShare;
  const { room_id, name, realCoverSource, room_owner, origin_json_data } = share;
  useData(G.dataInfoCtrl, ['gameTypeList']);
  const { id = room_id, gameType } = origin_json_data ?? {};
  const onEntered = () =>
    G.biCommunity.event('chatroom_access', { chatroom_id: id, party_type: gameType, entrance: '聊天语音房邀请' });
  const enter = () => {
    if (id !== undefined && id !== null) G.enterParty(id, { onEntered });
  };
  return (
    <Card
      {...props}
      picture={<ThumbnailImage source={realCoverSource ?? room_owner?.avatar} resizeMode="cover" style={WHOLE} />}
      title={name || G.LANG.party_friend_title}
      text={partyDescription(share)}
      icon="message_party"
      action={G.LANG.party_share_click}
      onPress={enter}
    />
  );
}

/** An invitation to the sender's own party for a game. */
export function PartyBubble(props: BubbleProps): ReactNode {
  const room = props.message.record as RecordOf<'IRoomDetail'>;
  useData(G.dataInfoCtrl, ['gameTypeList']);
  const game = getGameInfo(room.gameType);
  const { partyTypeName: partytype, webGameUiLocation } = (game ?? {}) as Record<string, string | undefined>;
  const enter = () => {
    // The host is told when the guest has joined.
    if (room.id !== undefined) joinParty(room.id, () => props.message.isOwn || props.chat.acceptParty());
  };
  return (
    <Card
      {...props}
      picture={<Image source={entrancePicture(webGameUiLocation)} resizeMode="cover" style={WHOLE} />}
      title={room.name || (partytype ?? G.LANG.party_friend_title)}
      text={partytype && ke.STR.placeholder(G.LANG.party_share_join_us, { partytype })}
      icon="message_party"
      action={G.LANG.party_share_click}
      onPress={enter}
    />
  );
}

interface GameShare {
  id?: string;
  appId?: number | string;
  title?: string;
  photo?: string;
  shareParam?: { ext?: string };
  roomInfo?: { roomId?: number | string };
}
function play(share: GameShare): void {
  const { appId = '' } = share;
  if (!mayPlay(appId)) return;
  G.enter139Game({ appId, from: '游戏邀请' }, { shareArg: ke.fromJson(share.shareParam?.ext) ?? null });
}
/** An invitation to a mini-game, with the game's picture as background. */
function GameInvitation({ share, ...props }: BubbleProps & { share: GameShare }): ReactNode {
  const { appId = '', title, photo } = share;
  // Games that this app doesn't know have neither a name nor a picture.
  const { name, icon } = gameMap[String(appId)] ?? {};
  const hasPicture = !!(photo || icon);
  const { game_invitation } = G.LANG;
  return (
    <ButtonShell
      {...holding(props)}
      aria-label={[title || name, game_invitation].filter(Boolean).join(', ')}
      activeOpacity={0.95}
      style={['CChat_MsgItem_InviteGame_Root_2', !hasPicture && { height: 'auto' }]}
      onPress={() => play(share)}
    >
      {!!name && (
        <View style="CChat_MsgItem_InviteGame_Game">
          <Image source={icon} resizeMode="cover" style={{ width: du(36), height: du(36), borderRadius: du(18) }} />
          <Text numberOfLines={1} style="CChat_MsgItem_InviteGame_PartyGame_SubContent_Text">
            {name}
          </Text>
        </View>
      )}
      {!!title && (
        <Text numberOfLines={2} style="CChat_MsgItem_InviteGame_Title">
          {title}
        </Text>
      )}
      {hasPicture && (
        <>
          <View style="CChat_MsgItem_InviteGame_Picture">
            {photo ? (
              <ThumbnailImage source={photo.split(',')[0]} resizeMode="cover" style={WHOLE} />
            ) : (
              <Image source={icon} resizeMode="contain" style={WHOLE} />
            )}
          </View>
          <View style="CChat_MsgItem_InviteGame_Line" />
        </>
      )}
      <View style="CChat_MsgItem_InviteGame_Type_Root">
        <Image source="home_new_game" resizeMode="contain" style={{ width: du(26), height: du(20) }} />
        <Text style="CChat_MsgItem_InviteGame_Type">{game_invitation}</Text>
        <Icon source="common_next" size={du(22)} color="#9a9eab" />
      </View>
    </ButtonShell>
  );
}
/** An invitation to a mini-game or one of its rooms. */
export function GameBubble(props: BubbleProps): ReactNode {
  const share = props.message.record as GameShare;
  const { id, appId = '', title, photo, roomInfo } = share;
  const game = gameMap[String(appId)];
  const { LANG } = G;
  if (id !== 'gameShare') return <GameInvitation {...props} share={share} />;
  const room = roomInfo?.roomId && ke.STR.placeholder(LANG.game_invitation_room_number, { num: roomInfo.roomId });
  return (
    <Card
      {...props}
      picture={
        photo ? (
          <ThumbnailImage source={photo.split(',')[0]} resizeMode="cover" style={WHOLE} />
        ) : (
          // This app may not know the game.
          game?.icon && <Image source={game.icon} resizeMode="cover" style={WHOLE} />
        )
      }
      title={LANG.game_share}
      text={title || room || ke.STR.placeholder(LANG.invitation_copywriting_2, { gamename: game?.name ?? appId })}
      icon="message_party_game"
      action={LANG.game_sharing}
      onPress={() => play(share)}
    />
  );
}
