/*
 * Shows the user's circles in a grid that can be sorted by dragging, and recommended circles in a
 * plain grid below. Both lists live in the answer of useAnswer: a drag, a circle that changed
 * elsewhere and new recommendations all write to it through change. The new order stays on this
 * page until the confirm button sends it to the server. While a cell is dragged, both the
 * scrolling of the page and the swipe back are switched off.
 */
import { type ReactNode, useEffect, useState } from 'react';
import type { CircleInfo } from '../../../data/requests/circles';
import { G, ke } from '../../../framework';
import { ScrollView, Text, useHear, View } from '../../../framework/rx';
import { editMyCircleListSort, getRecommendCircleList, obtainMineCircleList } from '../../../model/rest/services';
import {
  Button,
  ButtonShell,
  CacheImage,
  du,
  Empty,
  getBottomSpace,
  Icon,
  NavHeader,
  Page,
  useAnswer,
  useThisPage,
} from '../../../ui';
import { GREY_550, GREY_700, GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { SortableGrid } from './SortableGrid';
import { withChangedCircle } from './useSquareCircles';

/**
 * Shared by both grids, so that their columns line up: the lower one gives each cell 100 / 4 = 25%
 * of the width.
 */
const COLUMNS = 4;
/**
 * A fixed height, because SortableGrid computes positions from it. The content fits: 20 padding +
 * 116 logo + 12 gap + 2 lines of 32 = 212 of 230.
 */
const CELL = du(230);

/**
 * Handles no touches itself: above, SortableGrid wraps it for dragging, and below, a button wraps
 * it for opening the circle.
 */
const Cell = ({ circle: { icon, name } }: { circle: CircleInfo }): ReactNode => (
  <View style={{ alignItems: 'center', gap: du(12), paddingTop: du(20) }}>
    <CacheImage source={{ uri: icon }} resizeMode="cover" style={LOGO} />
    <Text numberOfLines={2} style={NAME}>
      {name}
    </Text>
  </View>
);

const askOthers = () => getRecommendCircleList();
/**
 * The two requests run side by side, and if either fails the whole answer fails.
 */
async function ask() {
  const [mine, others] = await Promise.all([obtainMineCircleList(), askOthers()]);
  return { mine, others };
}

/** Lets users sort their circles. */
export default function EditSpecialCircleList({ navigation }: ScreenProps): ReactNode {
  const { data, change, pending } = useAnswer(ask);
  // Until the answer is there both lists count as empty, which also hides the confirm button.
  const { mine = [], others = [] } = data ?? {};
  const [isDragging, setDragging] = useState(false);
  // On iPhones a swipe back would take the finger from a circle beside the edge, and the new order would be lost.
  useEffect(
    () => navigation.setOptions?.({ gestureEnabled: isDragging ? false : undefined }),
    [navigation, isDragging],
  );
  useHear({
    REFRESH_CIRCLE_LIST: (circle) => {
      // The changed circle is worked into the list already held rather than loading it again, so
      // an order that is not yet saved is not replaced by the server's.
      change((known) => ({ mine: withChangedCircle(known.mine, circle) }));
      // The recommendations may differ after a change of membership, so they are asked for again;
      // if that fails, the old ones stay.
      askOthers().then((others) => change({ others }), ke.quietly);
    },
  });
  const { leave } = useThisPage();
  // Numbers the circles from 1 in their present order: after C is dragged before A and B, C gets
  // sort 1, A 2 and B 3. The page closes only on success; after a failure it stays open with the
  // order intact.
  const save = () =>
    editMyCircleListSort(mine.map((circle, at) => ({ ...circle, sort: at + 1 }))).then(
      () => {
        // Despite its name, the event is sent here after a change of order, before the page is
        // left.
        ke.send('WS_CIRCLE_CREATE');
        leave();
      },
      () => {},
    );
  const openSquare = (): void => {
    G.biCommunity.event('click_circle_square', { circle_square_position: '圈子排序页面' });
    // The catalogue gets 1 if the user has circles and 0 if not, as from the circles' tab.
    G.moduleMgr.navigate('CircleCatelog', { param: { initMenuNum: mine.length ? 1 : 0 } });
  };
  const { LANG } = G;
  return (
    <Page style={{ backgroundColor: '#FFF' }}>
      <NavHeader
        navigation={G.moduleMgr}
        center={LANG.my_circle}
        sideWidth={du(160)}
        right={
          mine.length > 0 && (
            <ButtonShell hitSlop={du(16)} style={{ paddingRight: du(16) }} onPress={save}>
              <Text style={{ fontSize: du(29), color: VIOLET_TEXT }}>{LANG.confirm}</Text>
            </ButtonShell>
          )
        }
      />
      {pending ?? (
        <ScrollView
          scrollEnabled={!isDragging}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: du(60) + getBottomSpace() }}
        >
          {mine.length ? (
            <Text style={HINT}>{LANG.drag_sort}</Text>
          ) : (
            <Empty text={`${LANG.no_join_circles}\n${LANG.go_stroll_circle}`} />
          )}
          <SortableGrid
            items={mine}
            keyOf={({ circleId }) => String(circleId)}
            columns={COLUMNS}
            cellHeight={CELL}
            renderItem={(circle) => <Cell circle={circle} />}
            onOrder={(ordered) => change({ mine: ordered })}
            onDragging={setDragging}
          />
          {others.length > 0 && <Text style={TITLE}>{LANG.recommend_circle}</Text>}
          <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
            {others.map((circle) => (
              <ButtonShell
                key={circle.circleId}
                aria-label={circle.name}
                style={{ width: `${100 / COLUMNS}%`, height: CELL }}
                onPress={() => G.moduleMgr.push('CircleDetail', { param: { circleId: circle.circleId } })}
              >
                <Cell circle={circle} />
              </ButtonShell>
            ))}
          </View>
          <Button
            look="outlined"
            title={LANG.circle_square}
            style={{
              width: '90%',
              alignSelf: 'center',
              marginTop: du(32),
              height: du(84),
              flexDirection: 'row-reverse',
            }}
            onPress={openSquare}
          >
            <Icon source="common_next" size={du(28)} color={VIOLET_TEXT} />
          </Button>
        </ScrollView>
      )}
    </Page>
  );
}
const HINT = { fontSize: du(24), color: GREY_550, textAlign: 'center', marginTop: du(24) } as const;
const TITLE = { fontSize: du(32), fontWeight: '700', color: GREY_900, margin: du(30), marginBottom: du(8) } as const;
const LOGO = { width: du(116), height: du(116), borderRadius: du(28), overflow: 'hidden' } as const;
const NAME = {
  fontSize: du(24),
  lineHeight: du(32),
  color: GREY_700,
  textAlign: 'center',
  paddingHorizontal: du(8),
} as const;
