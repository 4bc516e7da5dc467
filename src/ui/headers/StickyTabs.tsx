import {
  createContext,
  type ReactElement,
  type ReactNode,
  type RefObject,
  useContext,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent, PanResponder } from 'react-native';
import { TabView } from 'react-native-tab-view';
import { screen } from '../../framework/rx';
import { SoftEdge } from '../kit/SoftEdge';
import { reportScrollDirection } from '../lists/scrollDirection';
import { SLOP } from '../motion/slop';
import { StickyScroll } from './sticky';
import { FRAME, TAB_BAR_HEIGHT, TabBar, type TabsProps } from './Tabs';

type OnListScroll = (page: number, offset: number) => void;
const Page = createContext<{ sticky: StickyScroll; page: number; onListScroll?: OnListScroll } | undefined>(undefined);

export interface StickyTabsProps<Tab extends { key: string; title?: string }>
  extends Omit<TabsProps<Tab>, 'tabViewStyle'> {
  header: ReactElement;
  /** May change while the page is open. */
  headerHeight: number;
  /** The height of the part that stays visible when the header collapses. */
  keptHeight?: number;
  /** Set to the collapsed height of the header, for components that move with it. */
  offset?: Animated.Value;
  /** Called with the scroll position of a tab's list. */
  onListScroll?: OnListScroll;
}

/** Tabs below a shared header that collapses when any of their lists scrolls. The lists have to use `useStickyList`. */
export function StickyTabs<Tab extends { key: string; title?: string }>({
  header,
  headerHeight,
  keptHeight = 0,
  routes,
  renderScene,
  customizeIndex = 0,
  renderOnpress,
  lazy,
  offset,
  onListScroll,
  ref,
  ...look
}: StickyTabsProps<Tab>): ReactNode {
  const [index, setIndex] = useState(customizeIndex);
  /** How far the header can move. */
  const way = headerHeight - keptHeight;
  const height = headerHeight + TAB_BAR_HEIGHT;
  const [{ gone, sticky }] = useState(() => {
    const value = offset ?? new Animated.Value(0);
    return { gone: value, sticky: new StickyScroll(way, height, (by) => value.setValue(by)) };
  });
  sticky.resize(way, height);
  sticky.front = index;
  const pushes = usePushes(sticky, index);
  const end = Math.max(way, FADE_IN);
  // Only the collapsed header lies over the lists.
  const stuck = gone.interpolate({
    inputRange: [end - FADE_IN, end],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  const change = (next: number): void => {
    sticky.align(index);
    setIndex(next);
    reportScrollDirection(false);
    renderOnpress?.(routes, next);
  };
  useImperativeHandle(ref, () => ({ show: (next) => next !== index && change(next) }));
  return (
    <TabView
      lazy={lazy as boolean}
      navigationState={{ index, routes }}
      initialLayout={{ width: screen.width }}
      renderScene={(scene) => (
        <Page value={{ sticky, page: routes.indexOf(scene.route), onListScroll }}>{renderScene(scene)}</Page>
      )}
      renderTabBar={({ navigationState, jumpTo }) => (
        <Animated.View {...pushes} style={[OVER, { transform: [{ translateY: Animated.multiply(gone, -1) }] }]}>
          {header}
          <TabBar {...look} state={navigationState} jumpTo={jumpTo} />
          <Animated.View style={{ opacity: stuck }}>
            <SoftEdge />
          </Animated.View>
        </Animated.View>
      )}
      onIndexChange={change}
      style={FRAME}
    />
  );
}

/** The soft edge appears over the last points of the way. */
const FADE_IN = 12;
/** How far a list continues after the finger has left, per unit of speed. */
const GLIDE_MS = 250;

/** Swipes and the wheel scroll the visible list even if they begin on the header. */
function usePushes(sticky: StickyScroll, page: number): object {
  const front = useRef(page);
  front.current = page;
  const [handlers] = useState(() => {
    let start = 0;
    const isUpright = (_event: unknown, { dx, dy }: { dx: number; dy: number }) =>
      Math.abs(dy) > SLOP && Math.abs(dy) > Math.abs(dx);
    const pan = PanResponder.create({
      onMoveShouldSetPanResponder: isUpright,
      onPanResponderGrant() {
        start = sticky.placeOf(front.current);
      },
      onPanResponderMove: (_event, { dy }) => sticky.moveTo(front.current, start - dy),
      onPanResponderRelease(_event, { dy, vy }) {
        sticky.moveTo(front.current, start - dy - vy * GLIDE_MS, true);
        sticky.endPull(front.current, start, dy);
      },
    });
    const onWheel = ({ deltaY }: { deltaY: number }) =>
      sticky.moveTo(front.current, sticky.placeOf(front.current) + deltaY);
    return { ...pan.panHandlers, onWheel };
  });
  return handlers;
}

const OVER = { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, pointerEvents: 'box-none' } as const;

interface Scrollable {
  scrollToOffset(to: { offset: number; animated: boolean }): void;
}
type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

interface ScrollHandlers {
  /** `isAligned` if the tabs have moved the list, not the user. */
  onScroll?: (event: ScrollEvent, isAligned?: boolean) => void;
  onScrollEndDrag?: (event: ScrollEvent) => void;
  onMomentumScrollEnd?: (event: ScrollEvent) => void;
  /** Called when the user pulls the header down. */
  reload?: () => void;
}

/**
 * The props that a list needs below a collapsible header, merged with its own handlers; nothing without such a header.
 */
export function useStickyList(list: RefObject<Scrollable | null>, own: ScrollHandlers = {}) {
  const place = useContext(Page);
  const reload = useRef(own.reload);
  reload.current = own.reload;
  useEffect(
    () =>
      place?.sticky.join(
        place.page,
        (offset, animated = false) => list.current?.scrollToOffset({ offset, animated }),
        () => reload.current?.(),
      ),
    [place?.sticky, place?.page, list],
  );
  if (!place) return undefined;
  const { sticky, page, onListScroll } = place;
  const { room } = sticky;
  return {
    // Even a short list must be able to scroll until the header is collapsed.
    contentContainerStyle: { paddingTop: room, minHeight: screen.height + sticky.height },
    progressViewOffset: room,
    scrollEventThrottle: 16,
    onScroll(event: ScrollEvent) {
      const isAligned = sticky.scroll(page, event.nativeEvent.contentOffset.y);
      onListScroll?.(page, event.nativeEvent.contentOffset.y);
      own.onScroll?.(event, isAligned);
    },
    // An iPhone's list that was let go at rest reports no momentum.
    onScrollEndDrag(event: ScrollEvent) {
      sticky.align(page);
      own.onScrollEndDrag?.(event);
    },
    onMomentumScrollEnd(event: ScrollEvent) {
      sticky.align(page);
      own.onMomentumScrollEnd?.(event);
    },
  };
}
