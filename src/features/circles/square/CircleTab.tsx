import { type ReactNode, type Ref, useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { FlatList as List } from 'react-native';
import { G, ke } from '../../../framework';
import { FlatList, Text, View } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { getPiazzaHotCircle, obtainMineCircleList } from '../../../model/rest/services';
import { CBtnShell, CSvg, transformSize as du, Waiting } from '../../../ui';
import { DUSK, FAINT, GREY, HAZE, INK, MUTED, VIOLET } from '../../../ui/colours';
import { join } from '../joining';
import type { CircleInfo } from '../records';
import { HotCircleItem, type HotPost } from './HotCircle';
import { createOwnCircle, MyCirclesPanel } from './MyCircles';

interface Hot {
  circleInfo: CircleInfo;
  circleHotPostVo?: readonly HotPost[];
}
const FROM_HERE = 3;
const PAGE = { currentPage: 1, pageSize: 15 };
const MANY = 4;

export interface FeedHandle {
  scrollToTop(): void;
  onRefresh(): void;
  refreshWithOutAnimate(): void;
}

/** The user's circles, and those that everybody reads. */
export function SquareCircleTab({ ref }: { ref?: Ref<FeedHandle> }): ReactNode {
  const [mine, setMine] = useState<readonly CircleInfo[]>([]);
  const [hot, setHot] = useState<readonly Hot[]>();
  const [isRefreshing, setRefreshing] = useState(false);
  const list = useRef<List<Hot>>(null);

  const loadMine = useCallback(() => {
    obtainMineCircleList<CircleInfo[] | undefined>().then(
      (circles) => setMine(circles ?? []),
      () => {},
    );
  }, []);
  const load = useCallback(() => {
    const end = () => setRefreshing(false);
    getPiazzaHotCircle<Hot[] | undefined>(PAGE)
      .then(
        (found) => setHot(found ?? []),
        () => setHot((known) => known ?? []),
      )
      .then(end);
    loadMine();
  }, [loadMine]);
  const reload = (): void => {
    setRefreshing(true);
    load();
  };
  useImperativeHandle(ref, () => ({
    scrollToTop: () => list.current?.scrollToOffset({ offset: 0, animated: true }),
    onRefresh: reload,
    refreshWithOutAnimate: load,
  }));
  useEffect(() => {
    load();
    const follow = (circle: CircleInfo) => {
      const { circleId, isLogin } = circle;
      setMine((known) => {
        const others = known.filter((one) => !isSame(one.circleId, circleId));
        if (!isLogin) return others;
        return others.length < known.length ? known : [circle, ...known];
      });
      setHot((known) =>
        known?.map((one) =>
          isSame(one.circleInfo.circleId, circleId) ? { ...one, circleInfo: { ...one.circleInfo, isLogin } } : one,
        ),
      );
    };
    const drop = ({ isDelete, postId }: { isDelete?: boolean; postId?: Id } = {}) => {
      if (!isDelete || !postId) return;
      setHot((known) =>
        known?.map((one) => ({
          ...one,
          circleHotPostVo: one.circleHotPostVo?.filter(({ id }) => !isSame(id, postId)),
        })),
      );
    };
    const created = (notice?: { relName?: string }) => {
      loadMine();
      if (notice) G.biCommunity.event('create_circle', { circle_name: notice.relName });
    };
    const hearing = [
      ke.listener('REFRESH_CIRCLE_LIST', follow),
      ke.listener('CIRCLE_HOT_ITEM_REFRESH', drop),
      ke.listener('WS_CIRCLE_CREATE', created),
    ];
    return () => {
      for (const each of hearing) each.remove();
    };
  }, [load, loadMine]);

  const enter = async (circle: CircleInfo): Promise<void> => {
    const { circleId } = circle;
    if (circle.isLogin) G.moduleMgr.navigate('CircleDetail', { param: { circleId } });
    else if (await join(circle, FROM_HERE)) load();
  };
  const openAll = (place: string) => (): void => {
    G.biCommunity.event('click_circle_square', { circle_square_position: place });
    G.moduleMgr.navigate('CircleCatelog', { param: { initMenuNum: mine.length ? 1 : 0 } });
  };
  const { LANG } = G;
  return (
    <FlatList<Hot>
      ref={list}
      data={hot ?? []}
      keyExtractor={({ circleInfo }) => String(circleInfo.circleId)}
      showsVerticalScrollIndicator={false}
      refreshing={isRefreshing}
      onRefresh={() => {
        G.biCommunity.event('refresh', { refresh_module: '广场页', channel_type: '圈子tab' });
        reload();
      }}
      style={{ flex: 1, backgroundColor: HAZE }}
      contentContainerStyle={{ paddingBottom: du(160) }}
      ListHeaderComponent={
        <>
          <MyCirclesPanel circles={mine} />
          <View style={HEADING}>
            <Text style={{ fontSize: du(34), fontWeight: '700', color: INK }}>{LANG.hot_circle}</Text>
            <CBtnShell
              style={{ flexDirection: 'row', alignItems: 'center', gap: du(6) }}
              onPress={openAll('热门圈子-顶部')}
            >
              <Text style={{ fontSize: du(26), color: MUTED }}>{LANG.circle_square}</Text>
              <CSvg source="common_next" size={du(22)} color={FAINT} />
            </CBtnShell>
          </View>
          {!hot && <Waiting />}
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
        (hot?.length ?? 0) > MANY ? (
          <View style={{ gap: du(36), padding: du(36), alignItems: 'center' }}>
            <CBtnShell aria-label={LANG.create_my_circle} style={OWN} onPress={createOwnCircle}>
              <View style={PLUS}>
                <Text style={{ fontSize: du(56), lineHeight: du(62), color: VIOLET }}>+</Text>
              </View>
              <View style={{ gap: du(6) }}>
                <Text style={{ fontSize: du(28), color: DUSK }}>{LANG.create_my_circle}</Text>
                <Text style={{ fontSize: du(24), color: GREY }}>{LANG.diy_my_circle}</Text>
              </View>
            </CBtnShell>
            <CBtnShell onPress={openAll('热门圈子-底部')}>
              <Text style={{ fontSize: du(28), color: VIOLET }}>{`${LANG.go_circle_square} >`}</Text>
            </CBtnShell>
          </View>
        ) : undefined
      }
    />
  );
}
const HEADING = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingHorizontal: du(28),
  paddingVertical: du(20),
} as const;
const OWN = { flexDirection: 'row', alignItems: 'center', gap: du(20), alignSelf: 'flex-start' } as const;
const PLUS = {
  width: du(96),
  height: du(96),
  borderRadius: du(24),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: '#EFEBFF',
} as const;
