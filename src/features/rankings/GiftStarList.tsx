import { type ReactNode, useEffect, useState } from 'react';
import { TabView } from 'react-native-tab-view';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import { CBtnShell, CSvg, transformSize as du, getStatusBarHeight } from '../../ui';
import { DayPane } from './DayPane';
import { HallPane } from './HallPane';
import { HALL, NOW, placeOf, STARS, shownStars, YESTERDAY } from './stars';

interface Params {
  type?: number;
  listType?: number;
  listDateType?: number;
  page_from?: number;
}
const PERIODS = [NOW, YESTERDAY, HALL].map((period) => ({ key: String(period), period }));
const PERIOD_NAMES = ['实时', '昨日', '名人堂'];
const ORIGINS = ['推荐页banner', '推送消息', '系统消息', '我页', '派对'];
/** What the page shows first is there in one go: gifts and wealth, by day and by month. */
const FIRST = STARS.slice(0, 2).flatMap(({ lists }) => lists);

function tellVisit({ listType = 1, listDateType = 0, page_from = 0 }: Params): void {
  const when = PERIOD_NAMES[listDateType - 1];
  const page_name = listDateType === HALL + 1 ? undefined : `${STARS[listType - 1]?.name}-${when}`;
  G.biCommunity.event('page_visit', { page_name, page_from: ORIGINS[page_from - 1] });
}

function openRules(): void {
  const url = `${G.accCtrl.economicUrl}/giftstar/?lang=${G.sdkCfg.appConfigData.rnLang}`;
  G.moduleMgr.push('CommonWebView', { param: { url, title: G.LANG.gift_star_description_1 } });
}

/** Who is given most, and who gives most: today, yesterday and in the months before. */
export default function GiftStarList({ route, navigation }: ScreenProps): ReactNode {
  const params = (route.params ?? {}) as Params;
  const [place, setPlace] = useState(() => placeOf(params.type));
  const [isLoading, setLoading] = useState(false);
  const [, redraw] = useState(0);
  const star = STARS[place.star] ?? STARS[0];

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the page opens
  useEffect(() => {
    tellVisit(params);
    for (const type of FIRST) G.rankingMgr.sync({ type }, () => redraw((count) => count + 1));
  }, []);
  if (!star) return null;

  const refresh = (period: number) => {
    const done = () => setLoading(false);
    setLoading(true);
    G.rankingMgr.sync({ type: star.lists[period] ?? 0 }, done, done);
  };
  const choosePeriod = (period: number) => {
    setPlace({ ...place, period });
    G.biCommunity.event('general_list_click', { tab_name: star.name, type: PERIOD_NAMES[period] });
  };
  return (
    <View style={{ flex: 1, backgroundColor: star.colour }}>
      <Image source={place.period === HALL ? star.hallGround : star.ground} resizeMode="cover" style={GROUND} />
      <View style={HEADER}>
        <CBtnShell aria-label={G.LANG.back} style={{ padding: du(16) }} onPress={() => navigation.goBack()}>
          <CSvg source="common_back" size={du(40)} color="#fff" />
        </CBtnShell>
        <View role="tablist" style={{ flexDirection: 'row', gap: du(40), alignItems: 'center' }}>
          {shownStars().map(({ title }, index) => (
            <CBtnShell
              key={title}
              role="tab"
              aria-selected={index === place.star}
              onPress={() => setPlace({ ...place, star: index })}
            >
              <Text style={index === place.star ? CHOSEN : OTHER}>{G.LANG[title]}</Text>
            </CBtnShell>
          ))}
        </View>
        <CBtnShell aria-label={G.LANG.gift_star_description_1} style={{ padding: du(16) }} onPress={openRules}>
          <CSvg source="common_direction" size={du(40)} color="#fff" />
        </CBtnShell>
      </View>
      <View role="tablist" style={PILL}>
        {PERIODS.map(({ key, period }) => {
          const isChosen = period === place.period;
          const title = [G.LANG.gift_star_now, G.LANG.gift_star_yesterday, G.LANG.gift_star_description_7][period];
          return (
            <CBtnShell
              key={key}
              role="tab"
              aria-selected={isChosen}
              style={[PERIOD, isChosen && { backgroundColor: '#fff' }]}
              onPress={() => choosePeriod(period)}
            >
              <Text style={{ color: isChosen ? star.colour : star.paleText, fontWeight: isChosen ? '600' : '500' }}>
                {title}
              </Text>
            </CBtnShell>
          );
        })}
      </View>
      <TabView
        lazy
        navigationState={{ index: place.period, routes: PERIODS }}
        renderTabBar={() => null}
        onIndexChange={choosePeriod}
        renderScene={({ route: { period } }) =>
          period === HALL ? (
            <HallPane key={star.title} star={star} />
          ) : (
            <DayPane
              star={star}
              starIndex={place.star}
              period={period}
              refreshing={isLoading}
              onRefresh={() => refresh(period)}
            />
          )
        }
      />
    </View>
  );
}

const GROUND = { position: 'absolute', top: 0, width: '100%', height: du(900) } as const;
const HEADER = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingTop: getStatusBarHeight() + du(16),
  paddingHorizontal: du(16),
} as const;
const CHOSEN = { color: '#fff', fontSize: du(36), fontWeight: '500' } as const;
const OTHER = { color: 'rgba(255,255,255,0.8)', fontSize: du(28) } as const;
const PILL = {
  flexDirection: 'row',
  alignSelf: 'center',
  marginTop: du(24),
  padding: du(8),
  borderRadius: du(60),
  backgroundColor: 'rgba(11,9,43,0.3)',
} as const;
const PERIOD = {
  width: du(190),
  height: du(58),
  borderRadius: du(29),
  alignItems: 'center',
  justifyContent: 'center',
} as const;
