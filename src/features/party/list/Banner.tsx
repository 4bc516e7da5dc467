import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { PARTY_RANKING, RANKING } from '../../../data/config/rankings';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, Text, useHear, View } from '../../../framework/rx';
import { AD_PLACE } from '../../../model/shared/AdInfoMgr';
import { Avatar, type Banner, ButtonShell, CacheImage, Carousel, du, HeadImage, Icon, openUser } from '../../../ui';
import { useAds } from '../../../ui/banners/useAds';
import { CardShell } from '../../../ui/buttons/CardShell';
import { VIOLET } from '../../../ui/colours';
import { withRanking } from '../../../ui/community/withRanking';
import { covering } from '../../../ui/layout';
import { useOnce } from '../../../ui/useOnce';

const STARS = 6;
const PARTY_RANKINGS = 8;
const TURN_S = { banners: 9, rankings: 3 };

/** The top three of each party ranking; a press opens the ranking. */
const BOARDS = [
  { best: PARTY_RANKING.parties.topThree, opens: PARTY_RANKING.parties.today, title: 'voice_room_list' },
  { best: PARTY_RANKING.wealth.topThree, opens: PARTY_RANKING.wealth.today, title: 'rich_list' },
  { best: PARTY_RANKING.popularity.topThree, opens: PARTY_RANKING.popularity.today, title: 'popularity_list' },
] as const;
const GOLD = '#FFE08A';
/** Behind the title, so that it can be read on any picture. */
const DUSK = ['rgba(42,23,102,0.8)', 'rgba(42,23,102,0)'];
const RINGS = ['#FAD111', '#C6D3E2', '#FFBB8A'];
const FROM_HALL = 2;
/** A press on a head leads to the user's party, or to their profile. */
const TO_PARTY = 2;

function Board({ index }: { index: number }): ReactNode {
  const { best, opens, title } = BOARDS[index] ?? BOARDS[0];
  const rows = G.rankingMgr.getLast({ type: best })?.getItemCtrlList() ?? [];
  const open = () =>
    withRanking({ type: opens }, () =>
      G.moduleMgr.navigate('RankingPartyList', { param: { tapIndex: index, from_Index: FROM_HALL } }),
    );
  return (
    <CardShell aria-label={G.LANG[title]} style={BOARD} onPress={open}>
      <LinearGradient angle={90} colors={DUSK} style={covering} />
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(12) }}>
        <Icon source="party_leaderboard_icon" size={du(40)} color={GOLD} />
        <Text style={{ color: GOLD, fontSize: du(30), fontWeight: '700' }}>{G.LANG[title]}</Text>
      </View>
      <View style={{ flexDirection: 'row', gap: du(10) }}>
        {RINGS.map((colour, rank) => {
          const user = rows[rank] && G.rankingMgr.getAccountInfoCtrl(rows[rank].accountId);
          return (
            <View key={colour} style={[RING, { borderColor: colour }]}>
              {user ? (
                <Avatar data={user} size={62} onPressType={TO_PARTY} disShowVoiceRoomState />
              ) : (
                <Image source="common_avatar" style={HEAD} />
              )}
            </View>
          );
        })}
      </View>
    </CardShell>
  );
}

interface ItemProps {
  banner: Banner;
  isShown: () => boolean;
}

const drawBoard = (board: (typeof BOARDS)[number]): ReactNode => <Board index={BOARDS.indexOf(board)} />;

/** Three rankings in a carousel, which runs only while visible. */
function Boards({ banner, isShown }: ItemProps): ReactNode {
  const [boards, setBoards] = useState<readonly (typeof BOARDS)[number][]>(BOARDS);
  // The carousel draws a page again only for another list.
  const show = () => setBoards([...BOARDS]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever the banners are loaded, as they stand there for days.
  useEffect(() => G.rankingMgr.sync({ type: RANKING.topThrees }, show, ke.quietly), [banner]);
  return (
    <Carousel
      dataList={boards}
      horizontal={false}
      autoplay={isShown}
      autoplayTimeout={TURN_S.rankings}
      height={HEIGHT}
      renderItem={drawBoard}
    />
  );
}

interface StarProps {
  data: Banner;
  type: 'star' | 'wealth';
}
/** Yesterday's winner of the ranking for gifts or wealth. */
export function YesterdaysStar({ data, type }: StarProps): ReactNode {
  const [accountId, headImage] =
    type === 'star' ? [data.accountId, data.headImage] : [data.financeAccountId, data.financeHeadImage];
  const open = (): void => {
    if (!accountId) return;
    G.biCommunity.event('visitor_user', { visitor_user_type: 18 });
    openUser({ accountId });
  };
  return (
    <ButtonShell aria-label={G.LANG[type === 'star' ? 'gift_star' : 'fortune_star']} activeOpacity={0.9} onPress={open}>
      <HeadImage data={{ headImage }} defaultStyle={1} size={63} />
      <Image source="qgzx_txhg" resizeMode="contain" style={CROWN} />
    </ButtonShell>
  );
}

function Item({ banner, isShown }: ItemProps): ReactNode {
  return (
    <View style={BANNER}>
      <CacheImage source={{ uri: banner.img }} resizeMode="cover" style={covering} />
      {banner.showType === STARS && (
        <View style={HEADS}>
          <YesterdaysStar data={banner} type="star" />
          <YesterdaysStar data={banner} type="wealth" />
        </View>
      )}
      {banner.showType === PARTY_RANKINGS && <Boards banner={banner} isShown={isShown} />}
    </View>
  );
}

/** The advertisements of the party hall; takes no space without any. */
export function PartyListBanner({ renewOn }: { renewOn: 'ON_REFRESH_BANNER_1' | 'ON_REFRESH_BANNER_2' }): ReactNode {
  const shown = useRef(0);
  const drawPage = useCallback(
    (banner: Banner, page: number) => <Item banner={banner} isShown={() => shown.current === page} />,
    [],
  );
  const [banners, load] = useAds(AD_PLACE.partyHall);
  // A new day has other stars of yesterday.
  useHear({ ON_REFRESH_BANNER: load, DAY_BEGAN: load, [renewOn]: load });
  useOnce(() => {
    if (!banners.length) load();
  });
  if (!banners.length) return null;
  return (
    <View style={{ marginVertical: du(12) }}>
      <Carousel
        dataList={banners}
        autoplayTimeout={TURN_S.banners}
        height={HEIGHT}
        onIndexChanged={(page) => {
          shown.current = page;
        }}
        renderItem={drawPage}
        onItemPress={load}
      />
    </View>
  );
}

const HEIGHT = du(110);
const BANNER = {
  height: HEIGHT,
  marginHorizontal: du(32),
  borderRadius: du(20),
  backgroundColor: VIOLET,
  overflow: 'hidden',
} as const;
const BOARD = {
  height: HEIGHT,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingHorizontal: du(28),
} as const;
const RING = { borderWidth: du(4), borderRadius: du(40) };
const HEAD = { width: du(62), height: du(62), borderRadius: du(31) };
const CROWN = { position: 'absolute', top: du(-20), left: du(10), width: du(44), height: du(30) } as const;
const HEADS = { position: 'absolute', right: du(24), top: du(30), flexDirection: 'row', gap: du(16) } as const;
