import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, type FlatList as List, RefreshControl } from 'react-native';
import { G, ke } from '../../../framework';
import { FlatList, Text, useData, useHear, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { UserInfoService } from '../../../model/account/userInfoService';
import { lastHome } from '../../../model/storage/lastHome';
import { du, Failed, getStatusBarHeight, PressRunner, SkeletonRows } from '../../../ui';
import { GREY_550, GREY_900 } from '../../../ui/colours';
import { useMoves } from '../../../ui/community/useMoves';
import { BAR_GROUND, EVENING } from '../../../ui/headers/bar';
import { SoftEdge } from '../../../ui/kit/SoftEdge';
import { Arrival } from '../../../ui/motion/Arrival';
import { fading } from '../../../ui/motion/fading';
import { Later, useLater } from '../../../ui/pages/Later';
import { useReturn } from '../../../ui/pages/useReturn';
import { useIsLoggingIn } from '../early/useIsLoggingIn';
import { FriendsPlaying } from './FriendsPlaying';
import { HeaderCards } from './HeaderCards';
import { SECTION } from './look';
import { makeSoulMatch } from './matching';
import { PartyGames } from './PartyGames';
import { PersonRow } from './PersonRow';
import { PlayTogether } from './PlayTogether';
import { TopMenu } from './TopMenu';

/** The bar replaces the list's heading where both titles are in the same place; a longer fade would show both. */
const MEET = du(34);
const FADE = 2;
/** The number of rows rendered at first; the others follow at once. */
const IN_SIGHT = 1;
/** The number of rows rendered at a time, so that the phone remains responsive. */
const AT_ONCE = 3;
/** How many screen heights of rows stay rendered, including the visible one. */
const WINDOW = 5;
/** The default until the list's header has been measured. */
const BELOW_THE_CARDS = 300;
const NOBODY: readonly AccountInfoCtrl[] = [];

/** Reloads numbers that may have changed while the tab was in the background. */
function useOwnNumbers(state: ReturnType<typeof makeSoulMatch>, isEarly: boolean): void {
  useEffect(() => {
    if (isEarly) return;
    G.userMatchPlayCtrl.pullMatchCount(G.accCtrl.data.sex, () => {});
    return UserInfoService.subUserInfo(({ taskCenterUnclaimedCount: taskRedCount = 0 }) =>
      state.setData({ taskRedCount }),
    );
  }, [state, isEarly]);
  // Also runs when the login ends, as the page is in front since before it.
  useFocusEffect(
    useCallback(() => {
      if (!isEarly) UserInfoService.updateUserInfo();
    }, [isEarly]),
  );
}

function Footer({ feed }: { feed: PlayTogether }): ReactNode {
  const { hasData, hasFailed, code, userList } = feed.data;
  if (hasData && !hasFailed && !userList?.length) return <SkeletonRows />;
  if (!hasFailed) return <Text style={END}>{hasData ? G.LANG.load_more_text : G.LANG.no_more}</Text>;
  return (
    <View style={{ paddingBottom: du(60) }}>
      <Failed code={code} retry={() => feed.load(true)} />
    </View>
  );
}

/** The first tab: suggestions for meeting people, and a list of users. */
export function HomePage(): ReactNode {
  const [soulMatch] = useState(makeSoulMatch);
  const [feed] = useState(() => new PlayTogether());
  const [offset] = useState(() => new Animated.Value(0));
  const [headingAt, setHeadingAt] = useState(BELOW_THE_CARDS);
  const list = useRef<List<AccountInfoCtrl>>(null);
  const isEarly = useIsLoggingIn();
  const showsList = useLater();
  useOwnNumbers(soulMatch, isEarly);
  useData(feed, ['userList', 'hasData', 'refreshing', 'hasFailed', 'code']);
  const updateFriends = (): void => {
    if (!isEarly) feed.loadFriends(ke.quietly);
  };
  const update = (): void => {
    updateFriends();
    if (!isEarly) void feed.findParties();
  };
  useReturn(update);
  G.useAppFront(update);
  useMoves(() => feed.data.friendesList, updateFriends);
  useHear({
    PARTY_CLOSED: (roomId) => feed.dropParty(roomId),
    PERSON_CHANGED: (person) => feed.move(person),
    WS_RECOONTED: update,
  });

  useEffect(() => G.NativeUtil.closePage(), []);
  useEffect(() => {
    if (isEarly) return;
    feed.load(true);
    const refresh = (toTop = 1): void => {
      if (toTop === 1) list.current?.scrollToOffset({ offset: 0, animated: true });
      feed.refresh();
    };
    return ke.hear({ onFreshMyHome: refresh });
  }, [feed, isEarly]);

  const opacity = offset.interpolate({
    inputRange: [headingAt + MEET - FADE, headingAt + MEET],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  // Many changes after a login or a new list have no event of their own, and nothing else renders the cards again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above.
  const cards = useMemo(
    () => (
      <View onLayout={({ nativeEvent }) => setHeadingAt(nativeEvent.layout.height)}>
        <View style={[LIGHT, BAR_GROUND]} />
        <TopMenu ctrl={soulMatch} />
        <HeaderCards soulMatchCtrl={soulMatch} />
        <PartyGames />
        <Later>
          <FriendsPlaying roomCtrl={G.userListRoomCtrl} friendsListCtrl={feed} />
        </Later>
      </View>
    ),
    [soulMatch, feed, isEarly, feed.data.userList],
  );
  const header = (
    <>
      {cards}
      {showsList && <Text style={HEADING}>{G.LANG.play_together}</Text>}
    </>
  );
  return (
    <PressRunner value={lastHome.follow}>
      <View style={PAGE}>
        <View style={FOOT} />
        <FlatList
          ref={list}
          data={showsList ? feed.data.userList : NOBODY}
          keyExtractor={({ data }) => String(data.accountId)}
          renderItem={({ item, index }) => (
            <Arrival at={index}>
              <PersonRow user={item} />
            </Arrival>
          )}
          ListHeaderComponent={header}
          ListFooterComponent={showsList ? <Footer feed={feed} /> : <SkeletonRows />}
          refreshControl={
            <RefreshControl
              refreshing={!!feed.data.refreshing}
              onRefresh={isEarly ? undefined : () => feed.refresh()}
            />
          }
          onEndReached={() => showsList && !isEarly && feed.more()}
          onEndReachedThreshold={0.01}
          initialNumToRender={IN_SIGHT}
          maxToRenderPerBatch={AT_ONCE}
          windowSize={WINDOW}
          onScroll={({ nativeEvent }) => offset.setValue(nativeEvent.contentOffset.y)}
          scrollEventThrottle={16}
          contentContainerStyle={CONTENT}
          showsVerticalScrollIndicator={false}
        />
        <SoftEdge ground={EVENING[0]} style={{ top: getStatusBarHeight() }} />
        <Animated.View style={[BAR, BAR_GROUND, fading(opacity, -BAR.height)]}>
          <Text style={BAR_TITLE}>{G.LANG.play_together}</Text>
          <SoftEdge style={{ top: '100%' }} />
        </Animated.View>
      </View>
    </PressRunner>
  );
}

/** The light begins behind the status bar, which the list never reaches. It also shows above a list that is pulled down. */
const PAGE = { flex: 1, backgroundColor: EVENING[0], paddingTop: getStatusBarHeight() } as const;
const FOOT = { position: 'absolute', top: '50%', left: 0, right: 0, bottom: 0, backgroundColor: '#FFF' } as const;
const CONTENT = { flexGrow: 1, backgroundColor: '#FFF' } as const;
const LIGHT = { position: 'absolute', top: 0, width: '100%', height: du(104) } as const;
const HEADING = { ...SECTION, marginHorizontal: du(32), marginTop: du(44) } as const;
const END = { color: GREY_550, fontSize: du(24), textAlign: 'center', marginVertical: du(32) } as const;
/** It also keeps presses from the rows that it covers. */
const BAR = {
  position: 'absolute',
  top: 0,
  left: 0,
  right: 0,
  height: du(80) + getStatusBarHeight(),
  justifyContent: 'flex-end',
  backgroundColor: '#FFF',
} as const;
const BAR_TITLE = {
  fontSize: du(32),
  fontWeight: '700',
  color: GREY_900,
  marginLeft: du(32),
  marginBottom: du(20),
} as const;
