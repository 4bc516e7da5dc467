import { type ReactNode, type Ref, useCallback, useEffect, useRef, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { G, ke } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { circleCancelRemind, circleUpdateRemind } from '../../../model/rest/services';
import {
  CBtnShell,
  CSvg,
  CTab,
  transformSize as du,
  getStatusBarHeight,
  KePage,
  LABELS,
  type TabsHandle,
} from '../../../ui';
import { HAZE } from '../../../ui/colours';
import { PublishEntryBtn } from '../PublishEntryBtn';
import { type FeedHandle, SquareCircleTab } from './CircleTab';
import { HotSearchHeader } from './HotSearch';

interface Tab {
  key: string;
  title: string;
  /** How the main tabs and analytics call it. */
  name: string;
  channel: string;
  draw: (list: Ref<FeedHandle>) => ReactNode;
}
const NEWEST = 1;
const SHOWN_MS = 1000;
const FADE_MS = 350;
const ON_A_PAGE = 20;

/** What the server recommends; each new page says so for a moment. */
function Recommended({ ref }: { ref: Ref<FeedHandle> }): ReactNode {
  const [opacity] = useState(() => new Animated.Value(0));
  const loads = useRef(0);
  const tell = (): void => {
    ke.emit('REFRESH_HOTSEARCH');
    if (loads.current++) G.biCommunity.event('refresh', { refresh_module: '广场页', channel_type: '推荐tab' });
    else G.biCommunity.event('browsed_square_page');
    const useNativeDriver = Platform.OS !== 'web';
    Animated.sequence([
      Animated.timing(opacity, { toValue: 1, duration: SHOWN_MS, useNativeDriver }),
      Animated.timing(opacity, { toValue: 0, delay: SHOWN_MS, duration: FADE_MS, useNativeDriver }),
    ]).start();
  };
  return (
    <View style={{ flex: 1 }}>
      <G.PostListView
        ref={ref}
        pageName="Square"
        subName="Recommend"
        channelType="推荐"
        postParams={{ orderType: 3 }}
        header={<HotSearchHeader />}
        refreshEnd={tell}
      />
      <Animated.View style={[NEWS, { opacity }]}>
        <Text style={{ color: '#FFF', fontSize: du(26), textAlign: 'center' }}>
          {ke.STR.placeholder(G.LANG.square_recommend_tips, { num: ON_A_PAGE })}
        </Text>
      </Animated.View>
    </View>
  );
}

/** Posts of friends; whoever has looked again has seen what was new. */
function Friends({ ref }: { ref: Ref<FeedHandle> }): ReactNode {
  const loads = useRef(0);
  const seen = (): void => {
    G.biCommunity.event('refresh', { refresh_module: '广场页', channel_type: '关注tab' });
    if (++loads.current > 1) ke.emit('FRIEND_NEW_POST', false);
  };
  return <G.PostListView ref={ref} pageName="Friend" subName="Friend" channelType="关注" refreshEnd={seen} />;
}

const tabs = (): Tab[] => {
  const { personal_homepage_following, discover, circle, newest } = G.LANG;
  return [
    {
      ...{ key: 'Friend', title: personal_homepage_following, name: 'Friend', channel: '关注' },
      draw: (list) => <Friends ref={list} />,
    },
    {
      ...{ key: 'Recommend', title: discover, name: 'Recommend', channel: '推荐' },
      draw: (list) => <Recommended ref={list} />,
    },
    {
      ...{ key: 'Circle', title: circle, name: 'Circle', channel: '圈子 ' },
      draw: (list) => <SquareCircleTab ref={list} />,
    },
    {
      ...{ key: 'Newest', title: newest, name: 'New', channel: '最新 ' },
      draw: (list) => (
        <G.PostListView ref={list} pageName="Square" subName="New" listType={NEWEST} channelType="最新" />
      ),
    },
  ];
};
const FIRST = 1;
/** The feeds by the numbers that tasks and notices give them. */
const FEEDS = ['Recommend', 'Recommend', 'Recommend', 'Recommend', 'Newest'];
const CIRCLES = 'Circle';
const FRIENDS = 'Friend';

/** Whoever must not notice that they are on the grey list sees a passing network problem. */
function reportTab({ name, channel }: Tab): void {
  if (name !== CIRCLES && G.accCtrl.data.greyUser) ke.MSG.show(G.CFG_ID.c_msgCode.GRAY_LIST);
  else G.biCommunity.event('click_square_tab', { channel_type: channel });
}

/** Whether friends have posted since the user looked last. */
function useFriendDot() {
  const [isOn, setOn] = useState(false);
  const latest = useRef(isOn);
  latest.current = isOn;
  const clear = useCallback(() => {
    if (!latest.current) return;
    const off = () => setOn(false);
    circleCancelRemind().then(off, off);
  }, []);
  useEffect(() => {
    const ask = () => {
      circleUpdateRemind<boolean>().then(
        (hasNews) => setOn(!!hasNews),
        () => setOn(false),
      );
    };
    ask();
    const hearing = ke.listener('FRIEND_NEW_POST', (hasNews?: unknown) => (hasNews ? ask() : clear()));
    return () => hearing.remove();
  }, [clear]);
  return { isOn, clear };
}

const CIRCLE_GUIDE = 1;
const leaveGuide = (): void => G.dataInfoCtrl.saveFrontGuide(CIRCLE_GUIDE);
/** Points newcomers to the circles. */
function CircleGuideTip(): ReactNode {
  useData(G.dataInfoCtrl, ['circleGuideShow']);
  if (G.dataInfoCtrl.data.circleGuideShow !== 1) return null;
  return (
    <View style={GUIDE}>
      <View style={ARROW} />
      <Text style={{ flexShrink: 1, color: '#FFF', fontSize: du(26) }}>{G.LANG.circle_guide}</Text>
      <CBtnShell aria-label={LABELS.close} hitSlop={du(20)} onPress={leaveGuide}>
        <CSvg source="common_close" size={du(24)} color="rgba(255,255,255,0.7)" />
      </CBtnShell>
    </View>
  );
}

function search(): void {
  G.biCommunity.event('click_square_search', { search_position: 1 });
  G.moduleMgr.navigate('Search');
}

/** The community's posts and circles, side by side. */
export function Square(): ReactNode {
  const [routes] = useState(tabs);
  const [place, setPlace] = useState(FIRST);
  const lists = useRef<Record<string, FeedHandle | null>>({});
  const dot = useFriendDot();
  const view = useRef<TabsHandle>(null);
  useEffect(() => {
    const show = (wanted: number | string) => {
      const at = routes.findIndex(({ key }) => key === (FEEDS[Number(wanted)] ?? wanted));
      if (at >= 0) view.current?.show(at);
    };
    ke.keOn('SQUARE_TAB', show);
    return () => ke.keOff('SQUARE_TAB', show);
  }, [routes]);
  useEffect(() => {
    G.NativeUtil.closePage();
    // A second press on the open main tab reloads the feed in front.
    const stops = routes.map(({ key, name }) =>
      ke.listener(`${name.toUpperCase()}_REFRESH`, () => {
        lists.current[key]?.scrollToTop();
        lists.current[key]?.onRefresh();
      }),
    );
    return () => {
      for (const stop of stops) stop.remove();
    };
  }, [routes]);
  const shown = routes.map((route) => ({
    ...route,
    title: route.name === FRIENDS && dot.isOn ? `${route.title} •` : route.title,
  }));
  return (
    <KePage style={{ backgroundColor: HAZE }}>
      <Image source="home_top_bg" resizeMode="cover" style={GROUND} />
      <View style={{ flex: 1, paddingTop: getStatusBarHeight() }}>
        <CTab
          lazy
          ref={view}
          routes={shown}
          customizeIndex={FIRST}
          tabBarStyle={{ width: du(640), backgroundColor: 'transparent' }}
          renderOnpress={(all, index) => {
            const tab = all[index];
            if (!tab) return;
            setPlace(index);
            reportTab(tab);
            if (tab.name === CIRCLES) leaveGuide();
            if (tab.name === FRIENDS) dot.clear();
            ke.emitter.emit('TABINDEX_CHANGE_TAB', tab.name);
          }}
          renderScene={({ route }) =>
            route.draw((handle) => {
              lists.current[route.key] = handle;
            })
          }
        />
      </View>
      <CBtnShell aria-label={G.LANG.search} style={SEARCH} onPress={search}>
        <Image source="search" style={{ width: du(40), height: du(40) }} />
      </CBtnShell>
      <CircleGuideTip />
      {!G.isZirvol && <PublishEntryBtn from={routes[place]?.name} />}
      <G.PublishTipsBar />
    </KePage>
  );
}

const GROUND = { position: 'absolute', top: 0, width: '100%', height: du(170) } as const;
const SEARCH = { position: 'absolute', right: du(24), top: getStatusBarHeight() + du(14), padding: du(16) } as const;
const NEWS = {
  position: 'absolute',
  top: 0,
  left: 0,
  right: 0,
  padding: du(14),
  backgroundColor: '#A0ADFC',
  pointerEvents: 'none',
} as const;
const GUIDE = {
  position: 'absolute',
  left: du(190),
  top: getStatusBarHeight() + du(104),
  maxWidth: du(520),
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  padding: du(20),
  borderRadius: du(20),
  backgroundColor: 'rgba(0,0,0,0.7)',
} as const;
const ARROW = {
  position: 'absolute',
  top: du(-14),
  left: '40%',
  borderWidth: du(14),
  borderTopWidth: 0,
  borderColor: 'transparent',
  borderBottomColor: 'rgba(0,0,0,0.7)',
} as const;
