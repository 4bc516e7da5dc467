import { type ReactNode, useEffect, useState } from 'react';
import { LAST_RANK, RANKING } from '../../../data/config/rankings';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { FlatList, Image, ImageBackground, Text, View } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import type { Id } from '../../../model/ids';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { Button, du, EmptyRanking, FramedAvatar, getBottomSpace } from '../../../ui';
import { GREY_550, VIOLET_TEXT } from '../../../ui/colours';
import { PaleGround } from '../../../ui/kit/PaleGround';
import { modal } from '../../../ui/panels/modal';
import { RechargeBadge } from '../../../ui/people/RechargeBadge';
import { nameOf } from '../../../ui/people/user';
import type { ScreenProps } from '../../../ui/screen';
import { GiverHeader } from '../talent/Header';
import { OwnRankBar } from '../widgets/OwnRankBar';
import { RankedRow } from '../widgets/RankedRow';

const GIFTS_OF_POSTS = '8';
const BEST = [
  { ground: 'gift_rank_bg_one', crown: 'icon_crown_1', ring: 'rgba(255,227,95,0.6)', name: '#C99700' },
  { ground: 'gift_rank_bg_two', crown: 'icon_crown_2', ring: 'rgba(191,211,250,0.8)', name: '#5E86C8' },
  { ground: 'gift_rank_bg_three', crown: 'icon_crown_3', ring: 'rgba(255,192,182,0.8)', name: '#D9774E' },
];

const Support = ({ value }: { value: unknown }): ReactNode => (
  <>
    <Text style={VALUE}>{G.convertNum(Number(value ?? 0))}</Text>
    <Image source="give_call" style={{ width: du(32), height: du(32) }} />
  </>
);

/** A giver; the top three have their own background. */
export function GiverRow({ data: row, index }: { data: RankingItemCtrl; index: number }): ReactNode {
  const user = G.rankingMgr.getAccountInfoCtrl(row.accountId);
  const best = BEST[index];
  if (!user) return null;
  const { isFirstRecharge } = row.ext ?? {};
  const face = (
    <View style={[RING, { borderColor: best?.ring ?? 'transparent' }]}>
      <FramedAvatar data={user} size={87} disShowVoiceRoomState />
      {best && <Image source={best.crown} resizeMode="contain" style={CROWN} />}
    </View>
  );
  const giver = (
    <RankedRow
      rank={best ? undefined : index + 1}
      user={user}
      name={nameOf(user)}
      nameColour={best?.name}
      face={face}
      badge={isFirstRecharge === 1 && <RechargeBadge accoutInfoCtrl={user} />}
    >
      <Support value={row.value} />
    </RankedRow>
  );
  if (!best) return giver;
  return (
    <ImageBackground
      source={best.ground}
      resizeMode="stretch"
      style={{ width: '100%' }}
      imageStyle={{ borderRadius: du(20) }}
    >
      {giver}
    </ImageBackground>
  );
}

interface Post {
  id?: Id;
  createAccountId?: Id;
  userUid?: string;
  nickname?: string;
}
interface PageProps {
  postData: Post;
  onPress_Desc?: () => void;
}
/** All givers for a post, with a button to give something. */
export function GiverRanking({ postData: post, onPress_Desc }: PageProps): ReactNode {
  // Only one post's givers are stored, and another page may have loaded others.
  const givers = () => G.rankingMgr.getMbByType(RANKING.postGivers);
  const [list, setList] = useState(givers);
  const own = list?.getSelfItemCtrl();
  const give = (): void => {
    if (!post.userUid) return void ke.MSG.show(G.LANG.user_exception);
    if (isOwnId(post.createAccountId)) {
      return void ke.MSG.show(CFG_ID.c_msgCode.GIVE_YOUTSELF_GIFTS_LIMIT);
    }
    const renew = (rewardNumber: number): void => {
      G.rankingMgr.sync({ type: RANKING.postGivers, postId: post.id }, () => setList(givers));
      // Updates the post's total on other pages.
      ke.send('UPDATE_POST_LIST_ITEM', { operation: 'reward', item: { id: post.id, rewardNumber } });
    };
    const place = { ownerSys: G.GIFT_OWNER_SYS.tip_post, receiptID: post.id, biType: GIFTS_OF_POSTS };
    G.GiftPanel.show({ ...place, postData: post, onTipped: renew });
  };
  return (
    <View style="RankList-Contain">
      <PaleGround />
      <GiverHeader onPress_NavigationIcon={onPress_Desc} />
      <FlatList
        data={list?.getItemCtrlList() ?? []}
        keyExtractor={({ accountId }) => String(accountId)}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={LIST}
        renderItem={({ item, index }) => <GiverRow data={item} index={index} />}
        ListEmptyComponent={<EmptyRanking containStyle={NOBODY} />}
      />
      {own && <OwnGiverRank selfDataCtrl={own} onPress_Right={give} />}
    </View>
  );
}

interface OwnProps {
  selfDataCtrl: RankingItemCtrl;
  onPress_Right?: () => void;
}
export const OwnGiverRank = ({ selfDataCtrl: own, onPress_Right }: OwnProps): ReactNode => (
  <OwnRankBar
    rank={own.index}
    maxRank={LAST_RANK.postGivers}
    accountInfoCtrl={G.rankingMgr.getAccountInfoCtrl(own.accountId)}
    avatarSize={84}
    hasLevel={false}
    centerBottomChildren={
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(6) }}>
        <Text style={{ color: GREY_550, fontSize: du(23) }}>{G.LANG.send_out}</Text>
        <Support value={own.value} />
      </View>
    }
    rightChildren={
      <Button
        title={G.LANG.post_reward_ranking_give}
        style={{ height: du(70), paddingHorizontal: du(28) }}
        onPress={onPress_Right}
      />
    }
  />
);

const explain = (): void => void modal.show('candyDes', { des: G.LANG.gift_rank_2, title: G.LANG.gift_rank_1 });

export default function RewardPostList({ route }: ScreenProps<Post>): ReactNode {
  useEffect(() => G.biCommunity.event('visitor_user', { visitor_user_type: 13 }), []);
  return <GiverRanking postData={route.params} onPress_Desc={explain} />;
}

const LIST = {
  gap: du(10),
  paddingHorizontal: du(25),
  // Leaves room for the first one's crown.
  paddingTop: du(24),
  paddingBottom: du(180) + getBottomSpace(),
};
const NOBODY = { alignItems: 'center', paddingTop: du(200) } as const;
const RING = { borderWidth: du(5), borderRadius: du(50) };
const CROWN = { position: 'absolute', top: du(-24), left: du(-14), width: du(52), height: du(36) } as const;
const VALUE = { color: VIOLET_TEXT, fontSize: du(28), fontWeight: '700' } as const;
