import { type ReactElement, type ReactNode, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { G, type ke } from '../../framework';
import { Image, LinearGradient, Text, useData, useHear, View } from '../../framework/rx';
import {
  BackButton,
  ButtonShell,
  CacheImage,
  createEmitter,
  du,
  getBottomSpace,
  getStatusBarHeight,
  Icon,
  LABELS,
  SkeletonPosts,
  StickyTabs,
  type TabsHandle,
} from '../../ui';
import { EVENING, LILAC_BACKGROUND, VIOLET } from '../../ui/colours';
import { LightStatusBar } from '../../ui/device/LightStatusBar';
import { BAR } from '../../ui/headers/bar';
import { EVEN_TITLES, TAB_BAR_HEIGHT } from '../../ui/headers/Tabs';
import { centred, covering, disc, pill, row } from '../../ui/layout';
import { heightIn } from '../../ui/pages/heightIn';

const COVER_HEIGHT = du(440);

interface Tab {
  key: string;
  title: string;
}
interface CoverPageProps<Key extends Tab> {
  title?: string;
  cover?: string;
  /** Shown over the cover. */
  header?: ReactElement;
  /** Shown instead of the whole page until there is a header. */
  pending?: ReactNode;
  /** Shown between the cover and the tabs. */
  below?: ReactElement;
  coverHeight?: number;
  /** Called by the button that scrolls to the first post. */
  onTop?: (tab: Key) => void;
  /** Switches to the first tab when the user has published something new. */
  isNewsFirst?: boolean;
  onSearch?: () => void;
  onBack?: () => void;
  tabs: Key[];
  onTab?: (tab: Key) => void;
  renderTab: (tab: Key) => ReactNode;
  children?: ReactNode;
}

/** A page below a cover picture that collapses to a title bar when the posts scroll. */
export function CoverPage<Key extends Tab>({
  title,
  cover,
  header,
  below,
  coverHeight = COVER_HEIGHT,
  tabs,
  ...page
}: CoverPageProps<Key>): ReactNode {
  const [offset] = useState(() => new Animated.Value(0));
  const [belowHeight, setBelowHeight] = useState(0);
  const view = useRef<TabsHandle>(null);
  const [place] = useState(() => createEmitter<Scrolled>({ index: 0, offsets: {} }));
  const kept = getStatusBarHeight() + BAR.height;
  /** Here the large title has disappeared behind the bar. */
  const end = Math.min(kept, coverHeight - kept);
  const fade = Math.min(FADE, end / 2);
  const over = (inputRange: [number, number], outputRange: [number, number]) =>
    offset.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
  // Only new posts change the tab, not forwarded or deleted ones.
  useHear({
    PUBLISH_SUCCESS: (news) => {
      if (page.isNewsFirst && news && !news.isForward) view.current?.show(0);
    },
  });
  // The picture stands still while the page scrolls, so that it continues from the title bar without an edge.
  const ground = (
    <View style={[PICTURE, { height: coverHeight }]}>
      <Image source="personal_bg" resizeMode="cover" style={[SKY, { height: Math.max(coverHeight, COVER_HEIGHT) }]} />
      {!!cover && (
        <>
          <CacheImage source={{ uri: cover }} resizeMode="cover" style={covering} />
          <LinearGradient colors={VEIL} angle={180} style={covering} />
        </>
      )}
      <Animated.View style={[covering, { backgroundColor: DUSK, opacity: over([0, end], [0, 0.6]) }]} />
    </View>
  );
  return (
    <View style={{ flex: 1, backgroundColor: LILAC_BACKGROUND }}>
      <LightStatusBar />
      <View style={{ flex: 1 }}>
        {header ? (
          <StickyTabs
            lazy
            ref={view}
            routes={tabs}
            firstTabItemStyle={{ marginLeft: du(16) }}
            {...EVEN_TITLES}
            headerHeight={coverHeight + (below ? belowHeight : 0)}
            keptHeight={kept}
            offset={offset}
            onListScroll={(index, by) => place.setData({ offsets: { ...place.data.offsets, [index]: by } })}
            header={
              <View>
                <View style={[COVER, { height: coverHeight }]}>
                  <Animated.View style={[covering, { transform: [{ translateY: offset }] }]}>{ground}</Animated.View>
                  {header}
                </View>
                {below && <View onLayout={(event) => setBelowHeight(heightIn(event))}>{below}</View>}
              </View>
            }
            renderOnpress={(all, index) => {
              place.setData({ index });
              if (all[index]) page.onTab?.(all[index]);
            }}
            renderScene={({ route }) => page.renderTab(route)}
          />
        ) : (
          <>
            <View style={[COVER, { height: coverHeight }]}>{ground}</View>
            {page.pending}
          </>
        )}
        <View style={[TOP, { height: kept, paddingTop: getStatusBarHeight() }]}>
          <Animated.View style={[covering, { opacity: over([0, fade], [0, 1]), overflow: 'hidden' }]}>
            {ground}
          </Animated.View>
          <BackButton onPress={page.onBack} />
          <Animated.View style={{ flex: 1, opacity: over([end - fade, end], [0, 1]) }}>
            <Text numberOfLines={1} style={TITLE}>
              {title}
            </Text>
          </Animated.View>
          {page.onSearch && (
            <ButtonShell aria-label={G.LANG.search} hitSlop={du(20)} onPress={page.onSearch}>
              <Icon source="common_search" size={du(40)} color="#FFF" />
            </ButtonShell>
          )}
        </View>
        {page.children}
        {page.onTop && <ToTop place={place} onPress={(index) => tabs[index] && page.onTop?.(tabs[index])} />}
      </View>
      <G.PublishTipsBar isBottomSpace style={OVER_FOOT} />
    </View>
  );
}

/** The button for a new post, above it, has also left space for the system's bar. */
const OVER_FOOT = { marginTop: -getBottomSpace() };

/** Stands for the tabs and the posts until the page has loaded. */
export const SkeletonFeed = ({ gap = 16 }: { gap?: number }): ReactNode => (
  <>
    <View style={{ height: TAB_BAR_HEIGHT, marginBottom: du(gap), backgroundColor: '#FFF' }} />
    <SkeletonPosts />
  </>
);

interface Scrolled {
  index: number;
  offsets: Readonly<Record<number, number>>;
}
const FAR = 400;
/** Appears after scrolling far. */
function ToTop({ place, onPress }: { place: ke.Emitter<Scrolled>; onPress: (index: number) => void }): ReactNode {
  useData(place);
  const { index = 0, offsets = {} } = place.data;
  if ((offsets[index] ?? 0) <= FAR) return null;
  return (
    <View style={TO_TOP}>
      <ButtonShell aria-label={LABELS.toTop} style={DISC} onPress={() => onPress(index)}>
        <View style={{ transform: [{ rotate: '-90deg' }] }}>
          <Icon source="common_next" size={du(44)} color={VIOLET} />
        </View>
      </ButtonShell>
    </View>
  );
}

interface CoverButtonProps {
  title: string;
  /** The background for light text; white by default. */
  ground?: string;
  onPress: () => void;
}
/** A pill-shaped button on a cover. */
export const CoverButton = ({ title, ground, onPress }: CoverButtonProps): ReactNode => (
  <ButtonShell aria-label={title} onPress={onPress} style={[PILL, !!ground && { backgroundColor: ground }]}>
    <Text style={[PILL_TEXT, !!ground && { color: '#FFF' }]}>{title}</Text>
  </ButtonShell>
);

/** Low covers show only its lower part, which has no lanterns that they would cut. */
const SKY = { position: 'absolute', left: 0, bottom: 0, width: '100%' } as const;
/** Darker behind text: at the top bar and in the lower half. */
const VEIL = ['rgba(20,16,60,0.7)', 'rgba(20,16,60,0.3)', 'rgba(20,16,60,0.62)', 'rgba(20,16,60,0.78)'];
/** Darkens the picture while the page scrolls, so that it doesn't run through the title. */
const DUSK = 'rgb(20,16,60)';
/** The way on which the title bar's ground and, later, its title appear. */
const FADE = 12;
const PICTURE = { position: 'absolute', top: 0, left: 0, right: 0, overflow: 'hidden' } as const;
const COVER = {
  height: COVER_HEIGHT,
  overflow: 'hidden',
  justifyContent: 'flex-end',
  padding: du(32),
  // The hills in the evening don't reach into the corners.
  backgroundColor: EVENING,
} as const;
const TO_TOP = { position: 'absolute', right: du(32), bottom: getBottomSpace() + du(120) } as const;
const DISC = {
  ...disc(104),
  ...centred,
  backgroundColor: '#FFF',
  boxShadow: '0 2px 14px rgba(60,50,120,0.16)',
} as const;
const TOP = {
  ...row,
  position: 'absolute',
  top: 0,
  left: 0,
  right: 0,
  zIndex: 2,
  paddingRight: du(28),
} as const;
const TITLE = { color: '#FFF', fontSize: du(34), fontWeight: '700' } as const;
const PILL = { ...pill(60), minWidth: du(150), paddingHorizontal: du(28), backgroundColor: '#FFF' } as const;
const PILL_TEXT = { color: '#4A3FB5', fontSize: du(26), fontWeight: '600' } as const;
