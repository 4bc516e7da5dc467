import { type ReactNode, useEffect, useState } from 'react';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { Image, ScrollView, screen, Text, useData, View } from '../../../framework/rx';
import { Avatar, ButtonShell, du, Icon, openUser } from '../../../ui';
import { BACKGROUND, GREY_550, GREY_900 } from '../../../ui/colours';
import { centred, disc, row } from '../../../ui/layout';
import { nameOf } from '../../../ui/people/user';
import { openRanking } from '../actions';
import { type Post, tipsOf } from '../post';

type Giver = RecordOf<'ITopTip'>;
const SEATS = 4;
const CROWNS = 3;
/** The page's number in the statistics. */
const GIVER = 12;
const CELL = (screen.width - du(64)) / 5;

/** The top givers for a post, followed by empty places. */
export function RewardRankingStrip({ post, onGive }: { post: Post; onGive: () => void }): ReactNode {
  const [listed, setListed] = useState<readonly Giver[]>([]);
  useData(post, ['tipListVo']);
  const { id: postId } = post;
  const { candyNumber, userInfoVos = [] } = tipsOf(post);
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads after a new gift.
  useEffect(() => {
    let isShown = true;
    const take = (): void => {
      if (isShown) setListed(G.topTipMgr.getSortMbs().map(({ data }) => ({ ...data })));
    };
    G.topTipMgr.receiveList({ postId }, take, ke.quietly);
    return () => {
      isShown = false;
    };
  }, [postId, candyNumber]);
  // Until the list has loaded, or if that fails, the post's own data contains the first givers.
  const givers = listed.length ? listed : userInfoVos;
  if (!givers.length) {
    return (
      <ButtonShell style={INVITATION} onPress={onGive}>
        <View style={row}>
          <View style={PLACE} />
          <View style={[PLACE, NEXT]} />
          <View style={[PLACE, NEXT]}>
            <Image source="ic_gift_selected" resizeMode="contain" style={{ width: du(28), height: du(28) }} />
          </View>
        </View>
        <Text numberOfLines={2} style={{ flex: 1, fontSize: du(26), color: GREY_550 }}>
          {G.LANG.leave_vacant_on_list}
        </Text>
        <Icon source="common_next" size={du(24)} color={GREY_550} />
      </ButtonShell>
    );
  }
  const free = Array.from({ length: Math.max(0, SEATS - givers.length) }, (_, at) => `free${at}`);
  return (
    <View style={{ paddingTop: du(24) }}>
      <ButtonShell style={TITLE} onPress={() => openRanking(post)}>
        <Text role="heading" style={{ fontSize: du(30), fontWeight: 'bold', color: GREY_900 }}>
          {G.LANG.gift_rank_name}
        </Text>
        <Icon source="common_next" size={du(24)} color="#A6A6B8" />
      </ButtonShell>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={{ paddingHorizontal: du(32) }}
      >
        {givers.map((giver, place) => (
          <View key={giver.accountId} style={SEAT}>
            <Avatar
              data={giver}
              size={96}
              onPress={() => {
                G.biCommunity.event('visitor_user', { visitor_user_type: GIVER });
                openUser(giver);
              }}
            />
            {place < CROWNS && <Image source={`detail_reward_crown_${place + 1}`} resizeMode="contain" style={CROWN} />}
            <Name text={nameOf(giver)} />
          </View>
        ))}
        {free.map((seat) => (
          <Free key={seat} picture="reward_sofa_gift_gray" name={G.LANG.leave_a_seat_vacant} onPress={onGive} />
        ))}
        <Free isRed picture="ic_gift_selected" name={G.LANG.on_the_list} onPress={() => openRanking(post)} />
      </ScrollView>
    </View>
  );
}

const Name = ({ text }: { text: string }): ReactNode => (
  <Text numberOfLines={1} style={{ maxWidth: CELL - 4, marginTop: du(12), fontSize: du(23), color: GREY_550 }}>
    {text}
  </Text>
);

interface FreeProps {
  picture: string;
  name: string;
  isRed?: boolean;
  onPress: () => void;
}
const Free = ({ picture, name, isRed, onPress }: FreeProps): ReactNode => (
  <ButtonShell aria-label={name} style={SEAT} onPress={onPress}>
    <View style={[ROUND, isRed && { backgroundColor: '#FFF0F5' }]}>
      <Image source={picture} resizeMode="contain" style={{ width: du(52), height: du(46) }} />
    </View>
    <Name text={name} />
  </ButtonShell>
);

const TITLE = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingHorizontal: du(32),
  paddingBottom: du(20),
} as const;
const SEAT = { width: CELL, alignItems: 'center' } as const;
const CROWN = { position: 'absolute', top: du(72), width: du(65), height: du(32) } as const;
const ROUND = {
  width: du(96),
  height: du(96),
  borderRadius: du(48),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: BACKGROUND,
} as const;
const INVITATION = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(18),
  marginHorizontal: du(32),
  marginTop: du(4),
  minHeight: du(84),
} as const;
/** An empty place on the ranking. */
const PLACE = { ...disc(56), ...centred, borderWidth: 2, borderColor: '#FFF', backgroundColor: '#EFECFC' } as const;
const NEXT = { marginLeft: du(-16) } as const;
