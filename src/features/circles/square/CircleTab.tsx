/*
 * Shows a vertical list of popular circles, with the user's own circles as a panel in its header
 * and links to the full catalogue. useSquareCircles supplies both groups and reload, which a pull,
 * the parent's handle and a successful join all end in. A parent drives the list through the
 * FeedHandle it gets by ref. A press on a card's button comes back here, where it opens the circle
 * or joins it.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import type { FlatList as List } from 'react-native';
import type { CircleInfo, HotCircle } from '../../../data/requests/circles';
import { G } from '../../../framework';
import { FlatList, Text, View } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { MoreLink } from '../../../ui/buttons/MoreLink';
import { GREY_550, GREY_850, GREY_900, LILAC_BACKGROUND, VIOLET_BACKGROUND, VIOLET_TEXT } from '../../../ui/colours';
import { centred, row, spread } from '../../../ui/layout';
import { createOwnCircle } from '../createOwnCircle';
import { join } from '../joining';
import { HotCircleItem } from './HotCircle';
import { MyCirclesPanel } from './MyCircles';
import { useSquareCircles } from './useSquareCircles';

const FROM_HERE = 3;
/**
 * The footer needs more circles than this: with 4 it is absent, with 5 it appears.
 */
const MANY = 4;

export interface FeedHandle {
  scrollToTop(): void;
  onRefresh(): void;
  refreshWithOutAnimate(): void;
  /**
   * The height is what the guide above the list has just given up, as a positive number.
   */
  growUp(height: number): void;
}

/** The user's circles, and popular ones. */
export function SquareCircleTab({ ref }: { ref?: Ref<FeedHandle> }): ReactNode {
  // While mine is undefined no panel is drawn, but an empty array still draws it. Any pending
  // other than null or undefined takes the place of the heading.
  const { mine, hot, reload, pending } = useSquareCircles();
  const [isRefreshing, setRefreshing] = useState(false);
  const list = useRef<List<HotCircle>>(null);
  // Only this path turns the spinner on, and it goes off once reload has resolved;
  // refreshWithOutAnimate calls reload directly instead.
  const refresh = (): void => {
    setRefreshing(true);
    void reload().then(() => setRefreshing(false));
  };
  // Without a dependency list the handle is built again with each render, so it holds the current
  // refresh and reload.
  useImperativeHandle(ref, () => ({
    scrollToTop: () => list.current?.scrollToOffset({ offset: 0, animated: true }),
    onRefresh: refresh,
    refreshWithOutAnimate: () => void reload(),
    // The guide above it closes as soon as this list is opened.
    growUp() {},
  }));

  // A member goes straight to the circle's page. For others the lists are reloaded only if join
  // resolves to something truthy.
  const enter = async (circle: CircleInfo): Promise<void> => {
    const { circleId } = circle;
    if (circle.isLogin) G.moduleMgr.push('CircleDetail', { param: { circleId } });
    else if (await join(circle, FROM_HERE)) await reload();
  };
  // Takes the place for the statistics and returns the press handler. With 3 own circles
  // initMenuNum is 1; with none, or before they are known, it is 0.
  const openAll = (place: string) => (): void => {
    G.biCommunity.event('click_circle_square', { circle_square_position: place });
    G.moduleMgr.navigate('CircleCatelog', { param: { initMenuNum: mine?.length ? 1 : 0 } });
  };
  const { LANG } = G;
  return (
    <FlatList<HotCircle>
      ref={list}
      data={hot}
      keyExtractor={({ circleInfo }) => String(circleInfo.circleId)}
      // Each circle has a row of posts: more at once would block a slow phone.
      initialNumToRender={2}
      maxToRenderPerBatch={1}
      showsVerticalScrollIndicator={false}
      refreshing={isRefreshing}
      onRefresh={() => {
        // Only a pull by the user is reported; a refresh through the handle skips this event.
        G.biCommunity.event('refresh', { refresh_module: '广场页', channel_type: '圈子tab' });
        refresh();
      }}
      style={{ flex: 1, backgroundColor: LILAC_BACKGROUND }}
      contentContainerStyle={{ paddingBottom: du(160) }}
      ListHeaderComponent={
        <>
          {mine && <MyCirclesPanel circles={mine} />}
          {pending ?? (
            <View style={HEADING}>
              <Text style={{ fontSize: du(34), fontWeight: '700', color: GREY_900 }}>{LANG.hot_circle}</Text>
              <MoreLink title={LANG.circle_square} onPress={openAll('热门圈子-顶部')} />
            </View>
          )}
        </>
      }
      renderItem={({ item }) => (
        <HotCircleItem
          circleInfo={item.circleInfo}
          postList={item.circleHotPostVo}
          position="广场圈子"
          onJoinPress={(circle) => void enter(circle)}
        />
      )}
      ListFooterComponent={
        hot.length > MANY ? (
          <View style={{ gap: du(36), padding: du(32), alignItems: 'center' }}>
            <ButtonShell aria-label={LANG.create_my_circle} style={OWN} onPress={createOwnCircle}>
              <View style={PLUS}>
                <Text style={{ fontSize: du(56), lineHeight: du(62), color: VIOLET_TEXT }}>+</Text>
              </View>
              <View style={{ gap: du(6) }}>
                <Text style={{ fontSize: du(28), color: GREY_850 }}>{LANG.create_my_circle}</Text>
                <Text style={{ fontSize: du(24), color: GREY_550 }}>{LANG.diy_my_circle}</Text>
              </View>
            </ButtonShell>
            <ButtonShell onPress={openAll('热门圈子-底部')}>
              <Text style={{ fontSize: du(28), color: VIOLET_TEXT }}>{`${LANG.go_circle_square} >`}</Text>
            </ButtonShell>
          </View>
        ) : undefined
      }
    />
  );
}
const HEADING = { ...spread, paddingHorizontal: du(32), paddingVertical: du(20) } as const;
const OWN = { ...row, gap: du(20), alignSelf: 'flex-start' } as const;
const PLUS = {
  ...centred,
  width: du(96),
  height: du(96),
  borderRadius: du(24),
  backgroundColor: VIOLET_BACKGROUND,
} as const;
