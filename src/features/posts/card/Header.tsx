import type { ReactNode } from 'react';
import { monthName } from '../../../data/locale/times';
import { G, ke } from '../../../framework';
import { gradient, Image, Text, useData, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model';
import { isFollowing } from '../../../model/account/follows';
import { isOwnId } from '../../../model/account/own';
import { getPartyPlayWayTypeNameByGameTypeId } from '../../../model/rooms/RunningGame';
import { AuthorAvatar, Button, ButtonShell, du, FollowButton, type ShownUser } from '../../../ui';
import { GREY_550, GREY_900, VIOLET } from '../../../ui/colours';
import { LIVE, SoundDisc } from '../../../ui/community/live';
import { reportNewChat } from '../../../ui/community/reportNewChat';
import { row } from '../../../ui/layout';
import { useUser } from '../../../ui/people/user';
import { followAuthor, openOperations } from '../actions';
import { type DayHead, isRecommending } from '../feed/feeds';
import { authorOf, isOwn, type Post, reportClick } from '../post';
import type { PostCardProps } from './PostCard';

/** A little higher than the name, as the line below may reach under the buttons. */
const BESIDE_NAME = { height: du(50), marginTop: du(-10) };
/** The page's number in the statistics. */
const FROM_A_POST = 3;
export const HEAD_SIZE = 84;
/** The gap between avatar and name, in points. */
export const HEAD_GAP = 10;

/** A post's author and time, with buttons to follow, join or open the menu. */
export function Header(props: PostCardProps): ReactNode {
  const { data: post, pageName, subName, isDetailPage, isShowBtnChat, isShowUpdateTime, isShowFollow } = props;
  const author = authorOf(post);
  useUser(author, ['voiceRoomBehave', 'followStatus', 'remarkName']);
  useData(post, ['recommendTime', 'interactiveTime', 'createTime', 'distance', 'isCircleAdmin', 'isSmallCircleAdmin']);
  const isRecommended = !isDetailPage && isRecommending(props);
  const time = (isRecommended && post.recommendTime) || (isShowUpdateTime && post.interactiveTime) || post.createTime;
  const hasButton = !!isShowBtnChat && !isOwn(post);
  // Time and distance need the full width, so the buttons are beside the name above them.
  const isFar = isRecommended && !!post.distance;
  return (
    <View
      style={{ flexDirection: 'row', gap: du(12), alignItems: isFar ? 'flex-start' : 'center', marginBottom: du(20) }}
    >
      <View style={{ flex: 1 }}>
        <AuthorAvatar
          data={author}
          size={HEAD_SIZE}
          onPressType={2}
          onPressCallback={() => reportRoomPress(author)}
          isShowFollow={isShowFollow}
          ms={Number(time)}
          createTime={post.createTime}
          pageName={pageName}
          subName={subName}
          isDetailPage={isDetailPage}
          postId={post.id}
          distance={Number(post.distance ?? 0)}
          isShowDistance={isRecommended}
          isCircleAdmin={pageName === 'Circle' && !!post.isCircleAdmin}
          isSmallCircleAdmin={pageName === 'Circle' && !!post.isSmallCircleAdmin}
        />
      </View>
      <View style={[row, isFar && BESIDE_NAME]}>
        {hasButton && <Approach {...props} />}
        {!isDetailPage && <MoreButton {...props} />}
      </View>
    </View>
  );
}

/** The year with the Chinese word for it. */
const yearText = (year: number): string =>
  /^[a-z]/i.test(G.LANG.sys_msg_date_year) ? String(year) : year + G.LANG.sys_msg_date_year;

/** The date above the first post of a day, on a profile. */
export function DayLine({ dayHead: { year, month, day } }: { dayHead: DayHead }): ReactNode {
  if (!month) return null;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: du(10), marginBottom: du(12) }}>
      <Text style={DAY}>{day}</Text>
      <Text style={{ fontSize: du(26), fontWeight: 'bold', color: GREY_900 }}>{monthName(month)}</Text>
      {!!year && <Text style={{ fontSize: du(26), color: GREY_550 }}>{yearText(year)}</Text>}
    </View>
  );
}

/** Reports a press on the avatar that has opened the author's room. */
function reportRoomPress({ voiceRoomBehave }: ShownUser): void {
  const { roomId: chatroom_id, gameType: party_type } = voiceRoomBehave ?? {};
  if (chatroom_id) G.biCommunity.event('chatroom_access', { chatroom_id, party_type, entrance: '文章列表头像' });
}

/** Suggests the next contact with the author: a chat, or following a user who is in a party. */
function Approach({ data: post, channelType }: PostCardProps): ReactNode {
  useData(post, ['isFollow']);
  const author = authorOf(post);
  const isBusy = !!author.voiceRoomBehave?.roomId;
  // Only authors who are in the feeds' records get updates from other pages.
  const { followStatus = post.isFollow } = author;
  if (isBusy && isFollowing(followStatus)) return null;
  const follow = async (): Promise<void> => {
    if (!(await followAuthor(post, FROM_A_POST))) return;
    ke.MSG.show(G.LANG.follow_success);
    reportClick(post, '关注', channelType);
  };
  const talk = (): void => {
    const { createAccountId: chat_receiver = '' } = post;
    ke.waitToSee<PersonalInfoCtrl>(
      (...answered) => G.accCtrl.getUserInfo(chat_receiver, 'simple', ...answered),
      ({ accountInfoCtrl }) => {
        const { uid } = accountInfoCtrl?.data ?? {};
        if (!uid) return;
        reportNewChat('post', chat_receiver, uid);
        G.openChat(uid, { from: '' });
      },
    );
  };
  if (isBusy) return <FollowButton style={{ height: du(48) }} onPress={follow} />;
  const title = G.LANG.chat_discover;
  return (
    <Button aria-label={title} title={title} look="quiet" style={HI} onPress={talk}>
      <Image source="square_hi" resizeMode="contain" tintColor={VIOLET} style={{ width: du(30), height: du(30) }} />
    </Button>
  );
}

/** The button for a post's menu. */
export function MoreButton({ data: post, pageName, circle, change }: PostCardProps): ReactNode {
  return (
    <ButtonShell
      aria-label={G.LANG.more}
      style={{
        height: du(52),
        justifyContent: 'center',
        paddingHorizontal: du(16),
        marginRight: du(-16),
      }}
      hitSlop={{ top: du(18), bottom: du(18), right: du(16) }}
      onPress={() => openOperations(post, { from: pageName, circle, change })}
    >
      <Image
        source="more_operation"
        resizeMode="contain"
        tintColor={GREY_550}
        style={{ width: du(40), height: du(40) }}
      />
    </ButtonShell>
  );
}

const LISTENER = 2;
const PARTYING = '#C32CB4';
/** Shows that the author is listening to a party now; a press joins it. */
export function PartyLine({ data: post }: { data: Post }): ReactNode {
  const author = authorOf(post);
  useUser(author, ['voiceRoomBehave']);
  const { roomId, roomName, roleType, gameType = 0 } = author.voiceRoomBehave ?? {};
  // Not needed on the user's own posts.
  if (!roomId || !roomName || roleType !== LISTENER || isOwnId(author.accountId)) return null;
  const text = ke.STR.placeholder(G.LANG.he_partying, {
    partyname: roomName,
    partyType: getPartyPlayWayTypeNameByGameTypeId(gameType),
  });
  const enter = (): void => {
    void G.enterParty(roomId);
    G.biCommunity.event('chatroom_access', { party_type: gameType, chatroom_id: roomId, entrance: '其他' });
  };
  return (
    <ButtonShell aria-label={text} style={PARTY} onPress={enter}>
      <SoundDisc size={40} />
      <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: du(26), fontWeight: '600', color: PARTYING }}>
        {text}
      </Text>
    </ButtonShell>
  );
}

const DAY = { fontSize: du(48), fontWeight: 'bold', color: GREY_900 } as const;
const HI = { height: du(48), gap: du(8), paddingHorizontal: du(16) };
const PARTY = {
  flexDirection: 'row',
  alignItems: 'center',
  alignSelf: 'flex-start',
  maxWidth: '100%',
  gap: du(14),
  paddingLeft: du(8),
  paddingRight: du(24),
  height: du(56),
  borderRadius: du(28),
  ...gradient(LIVE),
} as const;
