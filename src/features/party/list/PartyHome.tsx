import { type ReactNode, useEffect, useRef, useState } from 'react';
import { RANKING } from '../../../data/config/rankings';
import { ROOM_LIST } from '../../../data/config/rooms';
import { G } from '../../../framework';
import { Image, LinearGradient, useHear, View } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { isPartyManager } from '../../../model/rooms/roles';
import { BackIcon, BarIcon, du, getBottomSpace, getStatusBarHeight, Page, Tabs, type TabsHandle } from '../../../ui';
import { GREY_700, GREY_900 } from '../../../ui/colours';
import { showsGames } from '../../../ui/community/showsGames';
import { withRanking } from '../../../ui/community/withRanking';
import { TAB_BAR_HEIGHT } from '../../../ui/headers/Tabs';
import type { ScreenProps } from '../../../ui/screen';
import { PartyListBanner } from './Banner';
import { Followed } from './Followed';
import { fetchAhead } from './fetchAhead';
import { GameRooms } from './GameRooms';
import { OpenPartyButton } from './OpenPartyButton';
import { PartyGrid } from './PartyGrid';

const GIFT_STARS = { type: RANKING.popularity, listType: 1, listDateType: 2 };
const GAME_STARS = { type: RANKING.gameStars, listType: 3, listDateType: 1 };
const GAMES = 2;

const tabs = (loadedAt: Record<string, number>) => [
  {
    key: 'Follow',
    title: G.LANG.follow,
    click: '关注点击',
    draw: (isShown: boolean) => <Followed loadedAt={loadedAt} isShown={isShown} />,
  },
  {
    key: 'Party',
    title: G.LANG.party,
    click: '派对点击',
    draw: (isShown: boolean) => (
      <PartyGrid
        type={ROOM_LIST.parties}
        loadedAt={loadedAt}
        isShown={isShown}
        tapIndex={1}
        header={<PartyListBanner renewOn="ON_REFRESH_BANNER_1" />}
      />
    ),
  },
  ...(showsGames()
    ? [
        {
          key: 'ReportVardo',
          title: G.LANG.report_vardo,
          click: '派对点击',
          draw: (isShown: boolean) => <GameRooms isShown={isShown} />,
        },
      ]
    : []),
];
const FIRST = 1;

/** The user's role in their current room, for the statistics. */
function ownPart(): object {
  const room = G.roomDetailMgr.getCurRoomCtrl();
  return { is_creator: !!room && isOwnId(room.ownerId), is_admin: !!room && isPartyManager(room) };
}

function openRankings(tapIndex: number): void {
  G.biCommunity.event('mypage_click', { click_type: '排行榜点击' });
  const hasGameStars = G.dataInfoCtrl.data.commonSwitch?.game_star_open_ranking === 1;
  const stars = tapIndex === GAMES && hasGameStars ? GAME_STARS : GIFT_STARS;
  withRanking({ type: stars.type }, () => G.moduleMgr.push('GiftStarList', { param: { ...stars, page_from: 5 } }));
}
function search(): void {
  G.biCommunity.event('chatroom_click', { click_type: '搜索点击', ...ownPart() });
  G.moduleMgr.push('PartySearch', { param: {} });
}

interface PartyHomeProps extends Partial<ScreenProps> {
  /** Goes back, if this is not a tab. */
  leave?: () => void;
}
/** The open voice rooms. */
export function PartyHome({ leave }: PartyHomeProps): ReactNode {
  const [routes] = useState(() => tabs({}));
  const [tapIndex, setTab] = useState(FIRST);
  const view = useRef<TabsHandle>(null);
  useHear({ SHOW_PARTIES: () => view.current?.show(FIRST) });
  const besideBack = leave ? BACK_WIDTH : 0;
  useEffect(() => {
    G.NativeUtil.closePage();
    fetchAhead();
  }, []);
  return (
    <Page style={{ backgroundColor: '#FFF', paddingBottom: leave && getBottomSpace() }}>
      <Image source="party_new_bg" resizeMode="cover" style={GROUND} />
      <LinearGradient colors={[`${MIST}00`, MIST]} angle={180} style={VEIL} />
      <View style={{ flex: 1, paddingTop: getStatusBarHeight() }}>
        <Tabs
          lazy
          ground={MIST}
          ref={view}
          routes={routes}
          customizeIndex={FIRST}
          tabBarStyle={{ width: du(580 - besideBack), marginLeft: du(besideBack), backgroundColor: 'transparent' }}
          firstTabItemStyle={{ marginLeft: leave ? 0 : du(16) }}
          // Only so do all three fit beside the buttons.
          isTight
          activeTitle={{ color: GREY_900, fontSize: du(36), fontWeight: '600' }}
          inactiveTitle={{ color: GREY_700, fontSize: du(32) }}
          renderOnpress={(all, index) => {
            setTab(index);
            G.biCommunity.event('chatroom_click', { click_type: all[index]?.click, ...ownPart() });
          }}
          renderScene={({ route }) => route.draw(route === routes[tapIndex])}
        />
      </View>
      {leave && <BackIcon colors={GREY_900} onPress={leave} style={BACK} />}
      <View style={CORNER}>
        <BarIcon
          icon="party_leaderboard"
          style={NARROW}
          aria-label={G.LANG.mine_Leaderboard}
          onPress={() => openRankings(tapIndex)}
        />
        <BarIcon icon="common_search" style={NARROW} aria-label={G.LANG.search} onPress={search} />
      </View>
      <OpenPartyButton isGame={tapIndex === GAMES} />
    </Page>
  );
}
/** The lists fade into one colour below the tabs; there it also covers the lights of the picture. */
const MIST = '#EAE3FD';
const VEIL = { position: 'absolute', top: 0, width: '100%', height: getStatusBarHeight() + TAB_BAR_HEIGHT } as const;
const GROUND = { position: 'absolute', top: 0, width: '100%', height: du(600) } as const;
const BACK_WIDTH = 60;
/** On small phones the buttons would cover the titles between them. */
const NARROW = { width: du(76) };
const BACK = { ...NARROW, position: 'absolute', left: 0, top: getStatusBarHeight() } as const;
const CORNER = {
  position: 'absolute',
  right: du(14),
  top: getStatusBarHeight() + du(8),
  flexDirection: 'row',
} as const;
