import { type ReactNode, useCallback, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import { editMyCircleListSort, getRecommendCircleList, obtainMineCircleList } from '../../../model/rest/services';
import { CacheImage, CBtnShell, transformSize as du, getBottomSpace, KeComps, KePage, NavHeader } from '../../../ui';
import { GREY, INK, SLATE, VIOLET } from '../../../ui/colours';
import type { CircleInfo } from '../records';
import { SortableGrid } from './SortableGrid';

const COLUMNS = 4;
const CELL = du(230);

const Cell = ({ circle: { icon, name } }: { circle: CircleInfo }): ReactNode => (
  <View style={{ alignItems: 'center', gap: du(12), paddingTop: du(20) }}>
    <CacheImage source={{ uri: icon }} resizeMode="cover" style={LOGO} />
    <Text numberOfLines={2} style={NAME}>
      {name}
    </Text>
  </View>
);

const Heading = ({ title, note }: { title: string; note?: string }): ReactNode => (
  <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: du(16), margin: du(30), marginBottom: du(8) }}>
    <Text style={{ fontSize: du(32), fontWeight: '700', color: INK }}>{title}</Text>
    {!!note && <Text style={{ fontSize: du(24), color: GREY }}>{note}</Text>}
  </View>
);

/** The user's circles, in the order in which they want to see them. */
export default function EditSpecialCircleList({ route }: ScreenProps): ReactNode {
  const { editCallback } = (route.params ?? {}) as { editCallback?: (circles: readonly CircleInfo[]) => void };
  const [mine, setMine] = useState<readonly CircleInfo[]>();
  const [others, setOthers] = useState<readonly CircleInfo[]>([]);
  const [isDragging, setDragging] = useState(false);
  const load = useCallback(() => {
    obtainMineCircleList<CircleInfo[] | undefined>().then(
      (circles) => setMine(circles ?? []),
      () => setMine((known) => known ?? []),
    );
    getRecommendCircleList<CircleInfo[] | undefined>().then(
      (circles) => setOthers(circles ?? []),
      () => {},
    );
  }, []);
  useEffect(load, [load]);
  const save = (): void => {
    const sorted = (mine ?? []).map((circle, at) => ({ ...circle, sort: at + 1 }));
    editMyCircleListSort(sorted).then(
      () => {
        ke.emit('WS_CIRCLE_CREATE');
        editCallback?.(sorted);
        G.moduleMgr.goBack();
      },
      () => {},
    );
  };
  const openSquare = (): void => {
    G.biCommunity.event('click_circle_square');
    G.moduleMgr.navigate('CircleCatelog', { param: { initMenuNum: mine?.length ? 1 : 0, callback: load } });
  };
  const { LANG } = G;
  return (
    <KePage style={{ backgroundColor: '#FFF' }}>
      <NavHeader
        navigation={G.moduleMgr}
        center={LANG.my_circle}
        sideWidth={du(160)}
        right={
          <CBtnShell hitSlop={du(16)} style={{ paddingRight: du(16) }} onPress={save}>
            <Text style={{ fontSize: du(29), color: VIOLET }}>{LANG.confirm}</Text>
          </CBtnShell>
        }
      />
      <ScrollView
        scrollEnabled={!isDragging}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: du(60) + getBottomSpace() }}
      >
        <Heading title={LANG.my_circle} note={mine?.length ? LANG.drag_sort : undefined} />
        {mine?.length === 0 && (
          <View style={{ alignItems: 'center', gap: du(24), padding: du(40) }}>
            <Image source="list_no_data" resizeMode="contain" style={{ width: du(260), height: du(230) }} />
            <Text style={{ fontSize: du(26), color: GREY, textAlign: 'center' }}>
              {`${LANG.no_join_circles}\n${LANG.go_stroll_circle}`}
            </Text>
          </View>
        )}
        <SortableGrid
          items={mine ?? []}
          keyOf={({ circleId }) => String(circleId)}
          columns={COLUMNS}
          cellHeight={CELL}
          renderItem={(circle) => <Cell circle={circle} />}
          onOrder={setMine}
          onDragging={setDragging}
        />
        {others.length > 0 && <Heading title={LANG.recommend_circle} />}
        <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
          {others.map((circle) => (
            <CBtnShell
              key={circle.circleId}
              aria-label={circle.name}
              style={{ width: `${100 / COLUMNS}%`, height: CELL }}
              onPress={() => G.moduleMgr.push('CircleDetail', { param: { circleId: circle.circleId } })}
            >
              <Cell circle={circle} />
            </CBtnShell>
          ))}
        </View>
        <KeComps.KeButton
          plain
          title={`${LANG.circle_square} >`}
          containerStyle={{ width: '90%', alignSelf: 'center', marginTop: du(32), height: du(84) }}
          onPress={openSquare}
        />
      </ScrollView>
    </KePage>
  );
}
const LOGO = { width: du(116), height: du(116), borderRadius: du(28), overflow: 'hidden' } as const;
const NAME = {
  fontSize: du(24),
  lineHeight: du(32),
  color: SLATE,
  textAlign: 'center',
  paddingHorizontal: du(8),
} as const;
