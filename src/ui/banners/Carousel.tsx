import { memo, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import type { ScrollView as Scroller } from 'react-native';
import { SECOND_MS } from '../../data/durations';
import { G, ke } from '../../framework';
import { ScrollView, type Style, type StyleInput, screen, useData, View } from '../../framework/rx';
import { CardShell } from '../buttons/CardShell';
import { LILAC } from '../colours';
import { du } from '../design';
import { SELF_MOVING } from '../lists/selfMoving';
import { useInFront } from '../motion/useInFront';
import { type Banner, openBanner } from './openBanner';
import { cellWidth, pageAt, pagesOf } from './pages';

export interface CarouselProps<Item> {
  dataList: readonly Item[];
  renderItem: (item: Item, page: number) => ReactNode;
  /** Runs after the banner has been opened. */
  onItemPress?: (item: Item) => void;
  onIndexChanged?: (page: number) => void;
  currentRoomId?: string | number;
  loop?: boolean;
  /** A function is asked before each turn, which renders nothing when the answer changes. */
  autoplay?: boolean | (() => boolean);
  /** Seconds per page. */
  autoplayTimeout?: number;
  horizontal?: boolean;
  showsPagination?: boolean;
  dotStyle?: StyleInput;
  activeDotStyle?: StyleInput;
  activeDotColor?: string;
  paginationStyle?: StyleInput;
  height?: number;
  containerStyle?: StyleInput;
  ItemStyle?: StyleInput;
  /** Items per page, if a page holds several. */
  split?: number;
  splitItemStyle?: StyleInput;
  lineNum?: number;
  /** The place under which presses are counted for the statistics; 0 counts none. */
  biType?: number;
}

const PLACES = ['', '派对内广告', '充值页banner', '首页金刚区广告', '首页banner广告'];

function press<Item>(
  item: Item,
  { biType = 0, currentRoomId, onItemPress }: Pick<CarouselProps<Item>, 'biType' | 'currentRoomId' | 'onItemPress'>,
): void {
  const banner: Banner = item as object;
  if (biType) {
    G.biCommunity.event('click_square_banner', {
      ad_type: PLACES[biType],
      ad_id: banner.id,
      ad_name: banner.name,
      post_id: banner.contentId,
      circle_id: banner.circleId,
      circle_name: banner.circleName,
    });
  }
  openBanner(banner, currentRoomId);
  onItemPress?.(item);
}

/** After this time a turn has certainly ended. */
const TURNED_MS = SECOND_MS;

/** Pages that change automatically while their screen is in front. */
export function Carousel<Item>(props: CarouselProps<Item>): ReactNode {
  const { dataList, horizontal = true, height = du(120), onIndexChanged, autoplay = true, autoplayTimeout = 5 } = props;
  const { split, ItemStyle, splitItemStyle, lineNum, renderItem, biType, currentRoomId, onItemPress } = props;
  const drawn = { split, ItemStyle, splitItemStyle, lineNum, renderItem, biType, currentRoomId, onItemPress };
  const pages = useMemo(() => pagesOf(dataList, split), [dataList, split]);
  const isLoop = (props.loop ?? true) && pages.length > 1;
  /** Only the dots show it: a turn renders nothing else. */
  const [turned] = useState(() => new ke.Emitter<{ page: number }>());
  const [width, setWidth] = useState(screen.width);
  /**
   * Whether a finger has moved the pages. Only then does anything listen to their momentum: Android would report that of the
   * carousel's own turns too, and React Native then keeps touches from the banners.
   */
  const [isPushed, setPushed] = useState(false);
  const list = useRef<Scroller>(null);
  const length = horizontal ? width : height;
  const first = isLoop ? 1 : 0;

  function showPlace(place: number, animated: boolean): void {
    list.current?.scrollTo({ [horizontal ? 'x' : 'y']: place * length, animated });
  }
  const align = (): void => showPlace((turned.data.page ?? 0) + first, false);
  function choose(next: number): void {
    if (next === (turned.data.page ?? 0)) return;
    turned.setData({ page: next });
    onIndexChanged?.(next);
  }
  function settle(offset: number): void {
    setPushed(false);
    const place = Math.round(offset / length);
    const next = isLoop ? pageAt(place, pages.length) : place;
    // After reaching a copy, the carousel jumps to the real page.
    if (next + first !== place) showPlace(next + first, false);
    choose(next);
  }
  function turn(): void {
    if (typeof autoplay === 'function' && !autoplay()) return;
    const { page = 0 } = turned.data;
    const next = (page + 1) % pages.length;
    if (!isLoop && next === 0) return;
    if (page === 0) showPlace(first, false);
    showPlace(page + first + 1, true);
    choose(next);
    // From the copy of the first page, a finger couldn't go on to the second one.
    if (next === 0) ke.setTimeout(() => latest.current.isPushed || latest.current.align(), TURNED_MS);
  }

  const latest = useRef({ align, isPushed, turn });
  latest.current = { align, isPushed, turn };
  const canTurn = useInFront() && !!autoplay && pages.length > 1;
  useEffect(() => {
    if (!canTurn) return;
    const timer = ke.setInterval(() => latest.current.turn(), autoplayTimeout * SECOND_MS);
    return () => ke.clearInterval(timer);
  }, [canTurn, autoplayTimeout]);
  // After a change of width the carousel would rest between two pages. The next frame calculates the layout anyway;
  // doing it here would do it twice.
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever moves its pages.
  useEffect(() => {
    const frame = requestAnimationFrame(() => latest.current.align());
    return () => cancelAnimationFrame(frame);
  }, [length, first, horizontal]);

  const places = isLoop ? [pages.length - 1, ...pages.keys(), 0] : [...pages.keys()];
  const box = horizontal ? { width, height: '100%' as const } : { width: '100%' as const, height };
  return (
    <View
      style={[{ height }, props.containerStyle]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || screen.width)}
    >
      <ScrollView
        {...SELF_MOVING}
        ref={list}
        horizontal={horizontal}
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={false}
        onScrollBeginDrag={() => setPushed(true)}
        {...(isPushed && {
          onMomentumScrollEnd: ({ nativeEvent: { contentOffset } }) =>
            settle(horizontal ? contentOffset.x : contentOffset.y),
        })}
      >
        {places.map((shown, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page and its copy differ by nothing but their place
          <View key={place} aria-hidden={place - first !== shown} style={box}>
            <Page {...drawn} items={pages[shown] ?? NO_ITEMS} page={shown} />
          </View>
        ))}
      </ScrollView>
      {props.showsPagination && pages.length > 1 && <Dots {...props} count={pages.length} turned={turned} />}
    </View>
  );
}

const NO_ITEMS = [] as const;

type Drawn =
  'split' | 'ItemStyle' | 'splitItemStyle' | 'lineNum' | 'renderItem' | 'biType' | 'currentRoomId' | 'onItemPress';
type PageProps<Item> = Pick<CarouselProps<Item>, Drawn> & { items: readonly Item[]; page: number };
function PlainPage<Item>({ items, page, ...props }: PageProps<Item>): ReactNode {
  const { split, lineNum = 1, splitItemStyle, ItemStyle, renderItem } = props;
  const share = split && cellWidth(items.length, split, lineNum);
  const cell: Partial<Style> = split ? (share ? { width: `${share}%` } : { flex: 1 }) : { flex: 1 };
  return (
    <View style={split ? [{ flexDirection: 'row', flexWrap: 'wrap' }, splitItemStyle] : [{ flex: 1 }, ItemStyle]}>
      {items.map((item, index) => (
        <CardShell
          key={String(ke.OBJ.getValue(item, 'id') ?? index)}
          aria-label={String(ke.OBJ.getValue(item, 'name') ?? '')}
          activeOpacity={1}
          style={cell}
          onPress={() => press(item, props)}
        >
          {renderItem(item, page)}
        </CardShell>
      ))}
    </View>
  );
}

/** Doesn't render again when the carousel turns, stops or continues. */
const Page = memo(PlainPage) as typeof PlainPage;

type DotsProps = Pick<CarouselProps<never>, 'activeDotColor' | 'activeDotStyle' | 'dotStyle' | 'paginationStyle'> & {
  count: number;
  turned: ke.Emitter<{ page: number }>;
};
function Dots({
  count,
  turned,
  activeDotColor = LILAC,
  paginationStyle = { bottom: 5 },
  ...look
}: DotsProps): ReactNode {
  useData(turned, ['page']);
  const { page = 0 } = turned.data;
  return (
    <View style={[DOTS, paginationStyle]}>
      {Array.from({ length: count }, (_, dot) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: dots are only places
          key={dot}
          style={[DOT, dot === page ? [{ backgroundColor: activeDotColor }, look.activeDotStyle] : look.dotStyle]}
        />
      ))}
    </View>
  );
}
const DOTS = {
  position: 'absolute',
  left: 0,
  right: 0,
  flexDirection: 'row',
  justifyContent: 'center',
  gap: 6,
  pointerEvents: 'none',
} as const;
const DOT = { width: 5, height: 5, borderRadius: 3, backgroundColor: 'rgba(0,0,0,.2)' } as const;
