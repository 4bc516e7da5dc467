/*
 * Puts the community's feeds into tabs, under a search button and with a guide that points to the
 * circles' tab. Each feed leaves a FeedHandle in lists under its tab's key, and refreshing and the
 * guide's closing act on the feeds through it. A request for a certain feed may come before the
 * first render, before mounting or later, so it is looked for at each of these times. place
 * follows the selected tab and decides which feed the other parts mean.
 */
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { useHear, View } from '../../../framework/rx';
import { BarIcon, du, getStatusBarHeight, Page, Tabs, type TabsHandle } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { BAR_GROUND } from '../../../ui/headers/bar';
import { PublishButton } from '../PublishButton';
import { CircleGuideTip, leaveCircleGuide, useGuideRoom } from './CircleGuideTip';
import type { FeedHandle } from './CircleTab';
import { type SquareTab, squareTabs } from './feeds';
import { takeFeedRequest } from './requestedFeed';
import { useFriendDot } from './useFriendDot';

/**
 * The index of the tab shown when no request names an existing one.
 */
const FIRST = 1;
/** The feeds by the numbers that web pages may send. */
const FEEDS = ['Recommend', 'Recommend', 'Recommend', 'Recommend', 'Newest'];
const CIRCLES = 'Circle';
const FRIENDS = 'Friend';

/** Reports the selected tab to the statistics. */
function reportTab({ name, channel }: SquareTab): void {
  // Grey users get a message instead of a report on tabs other than the circles'; the tab is
  // selected all the same.
  if (name !== CIRCLES && G.accCtrl.data.greyUser) ke.MSG.show(CFG_ID.c_msgCode.GRAY_LIST);
  else G.biCommunity.event('click_square_tab', { channel_type: channel });
}

function search(): void {
  G.biCommunity.event('click_square_search', { search_position: 1 });
  G.moduleMgr.navigate('Search');
}

/** The community's posts and circles, in tabs. */
export function Square(): ReactNode {
  const [routes] = useState(squareTabs);
  // A request is either a number into FEEDS or a tab's key: 4 gives 'Newest', while 'Friend' is
  // not a number, finds nothing in FEEDS and is used as it is. The result is -1 if no tab matches.
  const wished = (): number => {
    const request = takeFeedRequest();
    return routes.findIndex(({ key }) => key === (FEEDS[Number(request)] ?? request));
  };
  // Fixed for the life of the page, as Tabs takes it only as the index to start with; later
  // changes go through view.
  const [first] = useState(() => {
    const at = wished();
    return at < 0 ? FIRST : at;
  });
  const [place, setPlace] = useState(first);
  // Stays undefined, and the guide's tip hidden, until Tabs reports where the circles' tab is
  // while the guide has room.
  const [circlesAt, setCirclesAt] = useState<number>();
  // An entry is missing before its feed has been drawn and can be null after it is gone, so each
  // use allows for that.
  const lists = useRef<Record<string, FeedHandle | null>>({});
  const dot = useFriendDot();
  const room = useGuideRoom();
  const lastRoom = useRef(room);
  // The posts stay where they are when the guide above them has closed.
  useLayoutEffect(() => {
    // Only a shrinking room counts: from 120 to 0 the current feed is told 120. Being a layout
    // effect, this happens before the screen is painted, so no jump is seen.
    if (room < lastRoom.current) lists.current[routes[place]?.key ?? '']?.growUp(lastRoom.current - room);
    lastRoom.current = room;
  }, [room, routes, place]);
  const view = useRef<TabsHandle>(null);
  // An unknown or absent request leaves the present tab alone.
  const fulfil = (): void => {
    const at = wished();
    if (at >= 0) view.current?.show(at);
  };
  const refresh = (tab: SquareTab | undefined): void => {
    const list = lists.current[tab?.key ?? ''];
    list?.scrollToTop();
    list?.onRefresh();
  };
  // Pressing the selected main tab again reloads the current feed.
  useHear({ SQUARE_TAB: fulfil, SQUARE_REFRESH: () => refresh(routes[place]) });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only on mount.
  useEffect(() => {
    G.NativeUtil.closePage();
    // The page may have been rendered before the request for a feed.
    fulfil();
  }, []);
  // Runs when a tab is selected and also when it is pressed again.
  const open = (tab: SquareTab): void => {
    reportTab(tab);
    if (tab.name === CIRCLES) leaveCircleGuide();
    if (tab.name === FRIENDS) {
      // Must come before dot.clear, since the dot is the sign that the friends' feed is out of
      // date. If that feed is not drawn yet, refresh does nothing.
      if (dot.isOn) refresh(tab);
      dot.clear();
    }
  };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <View style={{ flex: 1 }}>
        <View style={[GROUND, BAR_GROUND]} />
        <View style={{ flex: 1, paddingTop: getStatusBarHeight() }}>
          <Tabs
            // The circles are rendered in advance.
            lazy={({ route }) => route.name !== CIRCLES}
            ref={view}
            routes={routes.map((route) => ({ ...route, hasNews: route.name === FRIENDS && dot.isOn }))}
            customizeIndex={first}
            isTight
            ground={LILAC_BACKGROUND}
            firstTabItemStyle={{ marginLeft: du(16) }}
            tabBarStyle={{ width: du(640), backgroundColor: 'transparent' }}
            onPlace={(key, middle) => {
              // A room of 0 means there is no guide to place, so the position is ignored.
              if (key === CIRCLES && room) setCirclesAt(middle);
            }}
            renderOnpress={(all, index) => {
              setPlace(index);
              if (all[index]) open(all[index]);
            }}
            onPressAgain={open}
            renderScene={({ route }) =>
              route.draw((handle) => {
                // The feed's ref ends here, which is how lists gets its handles.
                lists.current[route.key] = handle;
              })
            }
          />
        </View>
        <BarIcon icon="common_search" aria-label={G.LANG.search} style={SEARCH} onPress={search} />
        {circlesAt !== undefined && <CircleGuideTip at={circlesAt} />}
        {!G.isZirvol && <PublishButton from={routes[place]?.name} />}
      </View>
      <G.PublishTipsBar />
    </Page>
  );
}

/**
 * Reaches from the top of the screen to 104 below the status bar. It is drawn before the tabs and
 * so lies behind their transparent bar.
 */
const GROUND = { position: 'absolute', top: 0, width: '100%', height: getStatusBarHeight() + du(104) } as const;
const SEARCH = { position: 'absolute', right: 8, top: getStatusBarHeight() + du(12) } as const;
