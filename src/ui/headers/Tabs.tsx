import { type ReactNode, type Ref, useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, Platform, type ScrollView as Scroller } from 'react-native';
import { type NavigationState, type Route, type SceneRendererProps, TabView } from 'react-native-tab-view';
import { ScrollView, type StyleInput, screen, styleMgr, Text, TouchableOpacity, View } from '../../framework/rx';
import { GREY_550, GREY_800, GREY_850 } from '../colours';
import { du } from '../design';
import { Badge } from '../kit/Badge';
import { SoftEdge } from '../kit/SoftEdge';
import { centred, fill } from '../layout';
import { Later } from '../pages/Later';

interface TabBarLook {
  tabBarStyle?: StyleInput;
  tabStyle?: StyleInput;
  tabItemStyle?: StyleInput;
  firstTabItemStyle?: StyleInput;
  lastTabItemStyle?: StyleInput;
  activeTitle?: StyleInput;
  inactiveTitle?: StyleInput;
  /** A title takes only its own width; by default it has room to grow, so that the others don't move. */
  isTight?: boolean;
  renderIndicator?: (isActive: boolean) => ReactNode;
  /** Reports where the middle of a title is. */
  onPlace?: (key: string, middle: number) => void;
}

interface TabRoute extends Route {
  /** Shows a red dot. */
  hasNews?: boolean;
}
export interface TabsProps<Tab extends TabRoute> extends TabBarLook {
  routes: Tab[];
  renderScene: (props: SceneRendererProps & { route: Tab }) => ReactNode;
  /** The tab that is shown first. */
  customizeIndex?: number;
  /** Called after each change of tab. */
  renderOnpress?: (routes: Tab[], index: number) => void;
  /** Called when the title of the open tab is pressed. */
  onPressAgain?: (route: Tab) => void;
  tabViewStyle?: StyleInput;
  /** Renders a page only when it is first opened; a function chooses the pages. */
  lazy?: boolean | ((scene: { route: Tab }) => boolean);
  /** The page's colour below the titles, into which the lists fade. */
  ground?: string;
  /** Prevents changing the tab. */
  isLocked?: boolean;
  /** `false` allows only presses on the titles. */
  swipeEnabled?: boolean;
  ref?: Ref<TabsHandle>;
}
/** Changes the tab from outside, like a press on its title. */
export interface TabsHandle {
  show(index: number): void;
}

/** Pages side by side below a bar with their titles. */
export function Tabs<Tab extends TabRoute>({
  routes,
  renderScene,
  customizeIndex = 0,
  renderOnpress,
  onPressAgain,
  tabViewStyle,
  lazy,
  ground,
  isLocked = false,
  swipeEnabled = true,
  ref,
  ...look
}: TabsProps<Tab>): ReactNode {
  const [index, setIndex] = useState(customizeIndex);
  const [isSwiped, setSwiped] = useState(false);
  const change = (next: number): void => {
    Keyboard.dismiss();
    setIndex(next);
    renderOnpress?.(routes, next);
  };
  const press = (key: string, jumpTo: (key: string) => void): void => {
    const open = routes[index];
    if (open?.key === key) onPressAgain?.(open);
    else if (!isLocked) jumpTo(key);
  };
  useImperativeHandle(ref, () => ({ show: (next) => next !== index && change(next) }));
  return (
    <TabView
      // The library's types don't accept the union.
      lazy={lazy as boolean}
      // Who swipes sees the next page before it is open. On the way back the library takes the wrong one for it.
      lazyPreloadDistance={isSwiped ? 1 : 0}
      onSwipeStart={() => setSwiped(true)}
      // By default the keyboard also closes when the tabs appear, such as search results below the field.
      keyboardDismissMode="on-drag"
      swipeEnabled={swipeEnabled && !isLocked}
      navigationState={{ index, routes }}
      initialLayout={{ width: screen.width }}
      // Renders the bar first, then the page.
      renderScene={(scene) => <Later>{renderScene(scene)}</Later>}
      renderTabBar={({ navigationState, jumpTo }) => (
        <>
          <TabBar {...look} state={navigationState} jumpTo={(key) => press(key, jumpTo)} />
          {ground && (
            <View style={{ zIndex: 1 }}>
              <SoftEdge ground={ground} />
            </View>
          )}
        </>
      )}
      onIndexChange={change}
      style={[FRAME, styleMgr.read(tabViewStyle)]}
    />
  );
}

/** Browsers scroll content that is merely hidden when something inside takes the focus. */
export const FRAME = { flex: 1, ...(Platform.OS === 'web' && ({ overflow: 'clip' } as object)) };

interface TabBarProps extends TabBarLook {
  state: NavigationState<TabRoute>;
  jumpTo: (key: string) => void;
}
export function TabBar({ state: { routes, index }, jumpTo, renderIndicator, ...look }: TabBarProps): ReactNode {
  const { activeTitle = ACTIVE, inactiveTitle = INACTIVE, tabBarStyle = { backgroundColor: 'white' }, isTight } = look;
  const bar = useRef<Scroller>(null);
  const places = useRef<{ x: number; width: number }[]>([]);
  const scrolled = useRef(0);
  const centre = useCallback((at: number): void => {
    const place = places.current[at];
    const x = place ? Math.max(0, place.x - (screen.width - place.width) / 2) : 0;
    // Scrolling makes a browser calculate the whole page's layout, so it is skipped when not needed.
    if (x || scrolled.current) bar.current?.scrollTo({ x });
  }, []);
  useEffect(() => centre(index), [index, centre]);
  return (
    <ScrollView
      ref={bar}
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      onScroll={({ nativeEvent }) => {
        scrolled.current = nativeEvent.contentOffset.x;
      }}
      style={[{ flexGrow: 0 }, tabBarStyle]}
    >
      {routes.map(({ key, title, hasNews = false }, at) => {
        const word = (
          <Badge visible={hasNews} badgeStyle={{ right: -10 }}>
            <Text style={at === index ? activeTitle : inactiveTitle}>{title}</Text>
          </Badge>
        );
        return (
          <TouchableOpacity
            key={key}
            role="tab"
            aria-selected={at === index}
            activeOpacity={1}
            onLayout={({ nativeEvent: { layout } }) => {
              places.current[at] = layout;
              look.onPlace?.(key, layout.x + layout.width / 2);
              // The first call comes before the tabs have been measured.
              if (at === index) centre(at);
            }}
            onPress={() => jumpTo(key)}
            style={[
              TAB,
              look.tabStyle,
              look.tabItemStyle,
              at === 0 && look.firstTabItemStyle,
              at === routes.length - 1 && look.lastTabItemStyle,
            ]}
          >
            {at === index || isTight ? (
              word
            ) : (
              <Reserved title={title} styles={[activeTitle, inactiveTitle]} isFirst={at === 0}>
                {word}
              </Reserved>
            )}
            {renderIndicator?.(at === index)}
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
}

interface ReservedProps {
  title?: string;
  /** With the title chosen, and not. */
  styles: readonly [StyleInput, StyleInput];
  isFirst: boolean;
  children: ReactNode;
}
/**
 * As wide as the title will be once it is chosen, or as it is, since Android's bold letters can be the narrower ones. The
 * first title stays at the margin, the others in the middle, with even gaps.
 */
const Reserved = ({ title, styles: [chosen, usual], isFirst, children }: ReservedProps) => (
  <View>
    <Text aria-hidden style={[chosen, { opacity: 0 }]}>
      {title}
    </Text>
    <Text aria-hidden style={[usual, FLAT]}>
      {title}
    </Text>
    <View style={[fill, centred, isFirst && AT_START]}>{children}</View>
  </View>
);

/** Takes only width. */
const FLAT = { opacity: 0, height: 0, marginVertical: 0, marginTop: 0, marginBottom: 0 } as const;
const AT_START = { alignItems: 'flex-start' } as const;

export const TAB_BAR_HEIGHT = du(100);
const TAB = {
  height: TAB_BAR_HEIGHT,
  paddingHorizontal: du(16),
  ...centred,
} as const;
const ACTIVE = { color: GREY_800, fontWeight: 'bold', fontSize: du(36), marginBottom: du(4) } as const;
const INACTIVE = { fontSize: du(30), color: GREY_550 };
/** Titles of one size, which keep even gaps whichever is chosen. */
export const EVEN_TITLES = {
  activeTitle: { color: GREY_850, fontWeight: '600', fontSize: du(34), lineHeight: 22 },
  inactiveTitle: { color: GREY_550, fontSize: du(34), lineHeight: 22 },
} as const;
