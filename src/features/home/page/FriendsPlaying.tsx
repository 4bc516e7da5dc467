import { memo, type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { gradient, ScrollView, type StyleInput, Text, useData, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { partiesAreClosed } from '../../../model/rooms/partiesClosed';
import { AnimationAdapter, ButtonShell, du, FramedAvatar, Icon, sexIcon } from '../../../ui';
import { GREY_550, GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import { LIVE } from '../../../ui/community/live';
import { PartnerGameEntrance } from '../../../ui/community/PartnerGameEntrance';
import { isInGame } from '../../../ui/community/showsGames';
import { centred, disc, row } from '../../../ui/layout';
import { useGrowing } from '../../../ui/lists/useGrowing';
import { SECTION } from './look';
import type { Friends } from './PlayTogether';
import { headOf, isSet, visitRoom } from './visits';

const TURN_MS = 3000;
/** More than fit on the screen. */
const AT_ONCE = 8;
/** With this many friends in rooms or games, no other users are shown. */
const ENOUGH = 3;
/** The variant of the game's entrance for this place. */
const AMONG_FRIENDS = 0;

type Person = AccountInfoCtrl['data'];

/** Of friends who didn't play when the list was loaded only the id may be known. */
export const isPlaying = ({ data }: AccountInfoCtrl): boolean =>
  !!data.nickname && (isSet(data.roomId) || isInGame(data.gameUserBehaviorVo));

function joinGame({ gameUserBehaviorVo: game }: Person): void {
  G.enter139Game?.({ appId: game?.appId }, { joinType: '1', joinValue: String(game?.gameUserId) });
}
function joinRoom({ roomId }: Person): void {
  G.biCommunity.event('friend_play');
  visitRoom(roomId);
  if (isSet(roomId)) G.biCommunity.event('chatroom_access', { chatroom_id: roomId, entrance: '好友在玩' });
}

function joinByHead(person: Person): void {
  if (isInGame(person.gameUserBehaviorVo)) return joinGame(person);
  G.biCommunity.event('visitor_user', { visitor_user_type: 30 });
  visitRoom(person.roomId);
}

interface CardProps {
  user: AccountInfoCtrl;
  title: string;
  titleStyle?: StyleInput;
  /** What the user is doing; pressing it has the same effect as pressing the name. */
  line?: ReactNode;
  /** The words of that line. */
  place?: string;
  /** Replaces that line with a button. */
  entrance?: ReactNode;
  style?: StyleInput;
  onPress: () => void;
}
const Card = ({ user, title, titleStyle = NAME, line, place, entrance, style, onPress }: CardProps): ReactNode => (
  <View style={[CARD, style]}>
    <View>
      {/* The icon replaces the badge that some users have. */}
      <FramedAvatar
        data={{ ...headOf(user), accountType: undefined }}
        size={84}
        onPress={() => joinByHead(user.data)}
      />
      <View style={SEX_SIGN}>
        <Icon source={sexIcon(user.data.sex)} size={du(20)} />
      </View>
    </View>
    <View style={[WORDS, !!entrance && { maxWidth: undefined }]}>
      <ButtonShell aria-label={title} aria-valuetext={place} activeOpacity={0.8} onPress={onPress}>
        <Text numberOfLines={1} style={titleStyle}>
          {title}
        </Text>
        {line && <View style={LINE}>{line}</View>}
      </ButtonShell>
      {entrance}
    </View>
  </View>
);

interface FriendProps {
  user: AccountInfoCtrl;
  style?: StyleInput;
}
const Friend = memo(({ user, style }: FriendProps): ReactNode => {
  useData(user, ['nickname', 'remarkName', 'playName', 'roomId', 'gameUserBehaviorVo']);
  if (!isPlaying(user)) return null;
  const { remarkName, nickname = '', playName, gameUserBehaviorVo } = user.data;
  const who = { user, style, title: remarkName || nickname };
  if (isInGame(gameUserBehaviorVo)) {
    const entrance = <PartnerGameEntrance type={AMONG_FRIENDS} gameUserBehaviorVo={gameUserBehaviorVo} />;
    return <Card {...who} entrance={entrance} onPress={() => joinGame(user.data)} />;
  }
  const place = playName || G.LANG.party_chat_friends;
  const line = (
    <>
      <AnimationAdapter source="dy/animation/party_new/party_customize.pag" style={WAVE} />
      <Text numberOfLines={1} style={PLACE}>
        {place}
      </Text>
    </>
  );
  return <Card {...who} line={line} place={place} onPress={() => joinRoom(user.data)} />;
});

/** Users in voice rooms, shown one after another while the tab is in front. */
function Others({ users }: { users: readonly AccountInfoCtrl[] }): ReactNode {
  const isFront = G.useNavState();
  const [at, setAt] = useState(0);
  useEffect(() => {
    if (!isFront) return;
    const timer = ke.setInterval(() => setAt((now) => now + 1), TURN_MS);
    return () => ke.clearInterval(timer);
  }, [isFront]);
  const user = users[at % users.length];
  if (!user) return null;
  const follow = (): void => {
    G.biCommunity.event('follow_party');
    visitRoom(user.data.roomId);
  };
  const line = (
    <>
      <Text style={JOIN}>{G.LANG.fast_follow}</Text>
      <Icon source="common_next" size={du(22)} color={VIOLET_TEXT} />
    </>
  );
  return <Card user={user} title={G.LANG.they_are_playing} titleStyle={PLACE} line={line} onPress={follow} />;
}

interface Props {
  /** Users in voice rooms. */
  roomCtrl: { getAccountInfoList(): readonly AccountInfoCtrl[] };
  friendsListCtrl: ke.Emitter<Friends>;
}
/** Friends who are in a room or game now; a press joins them. */
export function FriendsPlaying({ roomCtrl, friendsListCtrl }: Props): ReactNode {
  useData(friendsListCtrl, ['friendesList']);
  useData(G.dataInfoCtrl, ['isDisableRoom']);
  const playing = (friendsListCtrl.data.friendesList ?? []).filter(isPlaying);
  const { shown, strip } = useGrowing(playing, AT_ONCE);
  if (partiesAreClosed(true)) return null;
  if (!playing.length) return null;
  const others = playing.length < ENOUGH ? roomCtrl.getAccountInfoList() : [];
  /** Then both cards fit on the page. */
  const isSingle = playing.length === 1;
  return (
    <>
      <Text style={TITLE}>{G.LANG.friends_playing}</Text>
      <ScrollView
        {...strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={[STRIP, isSingle && { width: '100%' }]}
      >
        {shown.map((user) => (
          <Friend key={String(user.data.accountId)} user={user} style={isSingle && SHRINKS} />
        ))}
        {others.length > 0 && <Others users={others} />}
      </ScrollView>
    </>
  );
}

const SHRINKS = { flexShrink: 1 };
const TITLE = { ...SECTION, marginHorizontal: du(32), marginTop: du(44) } as const;
const STRIP = { paddingHorizontal: du(32), gap: du(16), marginTop: du(20) };
/** As wide as the name and the place need. */
const WORDS = { flexShrink: 1, minWidth: du(150), maxWidth: du(290) };
const CARD = {
  ...row,
  gap: du(18),
  padding: du(16),
  paddingRight: du(22),
  borderRadius: du(62),
  ...gradient(LIVE),
} as const;
const SEX_SIGN = {
  ...disc(28),
  ...centred,
  position: 'absolute',
  right: du(-4),
  bottom: 0,
  backgroundColor: '#FFF',
} as const;
const NAME = { fontSize: du(28), lineHeight: du(38), fontWeight: '600', color: GREY_900 } as const;
const LINE = { ...row, gap: du(6), marginTop: du(4) } as const;
const WAVE = { width: du(24), height: du(24) };
const PLACE = { flexShrink: 1, fontSize: du(22), lineHeight: du(30), color: GREY_550 } as const;
const JOIN = { fontSize: du(26), lineHeight: du(36), fontWeight: '600', color: VIOLET_TEXT } as const;
