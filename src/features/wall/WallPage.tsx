import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  Animated,
  type FlatList as List,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  RefreshControl,
} from 'react-native';
import { G, ke } from '../../framework';
import { FlatList, LinearGradient, Text, useData, useListener, useNativeDriver, View } from '../../framework/rx';
import {
  ActionSheet,
  Button,
  ButtonShell,
  deepened,
  du,
  Empty,
  Failed,
  FOOT_BUTTON,
  Icon,
  PAGE_FOOT,
  PageFoot,
  SkeletonRows,
  SlotHeader,
  textColourOn,
} from '../../ui';
import { CarriedAlong } from '../../ui/buttons/press';
import { GREY_550, GREY_900, LILAC_BACKGROUND, VIOLET_TEXT } from '../../ui/colours';
import { atFoot, row } from '../../ui/layout';
import { fading } from '../../ui/motion/fading';
import type { ScreenProps } from '../../ui/screen';
import { BOUGHT, CardStatus, CardWall, CHOSEN, type Preference } from './CardWall';
import { Carousel } from './exposure/Carousel';
import { ExposureShop } from './exposure/ExposureShop';
import { GuideTip } from './GuideTip';
import { openOwnCard } from './OwnCard';
import { statusLabel } from './ownStates';
import { wallRules } from './rules';
import { WallCard } from './WallCard';

const OWN_CARD_MS = 500;
const TOAST_MS = 1000;

interface Choice {
  label: 'all' | 'male' | 'female';
  icon: string;
  colors: readonly string[];
}
const PREFERENCES: Readonly<Record<Preference, Choice>> = {
  3: { label: 'all', icon: 'home_dating_all', colors: ['#85E4DF', '#84CBFF'] },
  1: { label: 'male', icon: 'common_boy', colors: ['#99DFFF', '#46C5FF'] },
  // Pale enough for the dark letters of the other two; a button would deepen it to an alarming red.
  2: { label: 'female', icon: 'common_girl', colors: ['#FFC4D6', '#FF9BB9'] },
};

function choosePreference(wall: CardWall): void {
  G.biCommunity.event('gender_preference_click');
  const choice = (preference: Preference, title: string) => ({
    title,
    isChosen: preference === wall.preference,
    onPress: () => wall.choose(preference),
  });
  const { all, boy, girl } = G.LANG;
  ActionSheet.show({ actions: [choice(3, all), choice(1, boy), choice(2, girl)] });
}

function openRules(): void {
  G.biCommunity.event('expansion_convention');
  wallRules.show();
}

/** Opens the shop for highlights; users without a card write one first. */
function buyExposure(wall: CardWall): void {
  G.biCommunity.event('overlord_expansion_click');
  const onClose = () => {
    wall.refresh();
    wall.emit(BOUGHT);
  };
  const open = () => ExposureShop.show({ onClose });
  const writeFirst = (): void => {
    const hint = ke.MSG.show(G.LANG.expand_buy_toast1);
    ke.setTimeout(() => {
      // It would cover the title of the card.
      hint.close();
      openOwnCard(wall);
    }, TOAST_MS);
  };
  const offer = () => {
    if (G.expandCardLightMgr.getMyExpandCardLight()) open();
    else wall.withOwn((own) => void (own ? open() : writeFirst()));
  };
  ke.waitToSee<void>((...answered) => G.expandCardLightMgr.myExpandCardLight(...answered), offer);
}

const FADE_MS = 200;
const REST_MS = 200;

/** The scroll position, and whether the wall is moving, as floating buttons are hidden meanwhile. */
function useScroll() {
  const [offset] = useState(() => new Animated.Value(0));
  const [opacity] = useState(() => new Animated.Value(1));
  const fade = (toValue: 0 | 1) => Animated.timing(opacity, { toValue, duration: FADE_MS, useNativeDriver }).start();
  const rest = useRef<ke.Timer>(undefined);
  useEffect(() => () => ke.clearTimeout(rest.current), []);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    offset.setValue(nativeEvent.contentOffset.y);
    if (rest.current === undefined) fade(0);
    ke.clearTimeout(rest.current);
    rest.current = ke.setTimeout(() => {
      rest.current = undefined;
      fade(1);
    }, REST_MS);
  };
  return { offset, opacity, onScroll };
}

/** The filter, and the button for the user's own card. */
function Footer({ wall, opacity }: { wall: CardWall; opacity: Animated.Value }): ReactNode {
  useData(wall, ['preference', 'own']);
  const { own } = wall.data;
  useData(own, ['status']);
  const hadCard = useRef(false);
  if (own) hadCard.current = true;
  if (own === undefined) return null;
  const { label, icon, colors } = PREFERENCES[wall.preference];
  const status = (own?.data.status ?? CardStatus.deleted) as CardStatus;
  return (
    <Animated.View style={[AT_FOOT, fading(opacity)]}>
      <PageFoot ground={LILAC_BACKGROUND}>
        <Button
          title={G.LANG[label]}
          colors={colors}
          angle={90}
          style={FOOT_BUTTON}
          onPress={() => choosePreference(wall)}
        >
          <Icon source={icon} size={du(32)} color={textColourOn(deepened(colors))} />
        </Button>
        <View style={{ flex: 1 }}>
          <Button
            title={G.LANG.expand_expansion_card}
            look="answer"
            style={FOOT_BUTTON}
            onPress={() => openOwnCard(wall)}
          >
            <Icon source="home_dating_expand" size={du(36)} color="#FFF" />
          </Button>
          {statusLabel(status) ? (
            <Text style={STATUS}>{statusLabel(status)}</Text>
          ) : (
            <GuideTip isAtOnce={hadCard.current} />
          )}
        </View>
      </PageFoot>
    </Animated.View>
  );
}

function Ending({ wall }: { wall: CardWall }): ReactNode {
  const { isLoading, hasFailed, code, cards = [] } = wall.data;
  if (isLoading && !cards.length) {
    return (
      <View style={WAITING}>
        <SkeletonRows />
      </View>
    );
  }
  if (isLoading || (cards.length && !hasFailed)) {
    return <Text style={END}>{isLoading ? G.LANG.load_more_text : G.LANG.no_more}</Text>;
  }
  return hasFailed ? <Failed code={code} retry={() => wall.refresh()} /> : <Empty text={G.LANG.list_empty} />;
}

/** The wall with the cards of users who look for company. */
export default function WallPage({ route, navigation }: ScreenProps<{ isTask?: boolean }>): ReactNode {
  const [wall] = useState(() => new CardWall());
  const { isTask } = route.params;
  useEffect(() => wall.open(), [wall]);
  useEffect(() => {
    if (!isTask) return;
    const timer = ke.setTimeout(() => openOwnCard(wall), OWN_CARD_MS);
    return () => ke.clearTimeout(timer);
  }, [isTask, wall]);
  useData(wall, ['cards', 'lit', 'isLoading', 'hasFailed', 'code']);
  const { offset, opacity, onScroll } = useScroll();
  const list = useRef<List>(null);
  useListener(wall, [CHOSEN], () => list.current?.scrollToOffset({ offset: 0, animated: false }));
  // Nearly always there are some, so the page looks like that from the start.
  const hasLit = wall.data.lit?.length !== 0;
  const actions = (
    // The last icon ends as far from the edge as in other headers.
    <View style={{ ...row, gap: du(20), marginRight: 1 }}>
      <ButtonShell aria-label={G.LANG.expand_exposure} hitSlop={du(10)} onPress={() => buyExposure(wall)}>
        <LinearGradient colors={EXPOSURE} angle={45} style={ENTRANCE}>
          <Text style={{ fontSize: du(20), fontWeight: '700', color: textColourOn(EXPOSURE) }}>
            {G.LANG.expand_exposure}
          </Text>
        </LinearGradient>
      </ButtonShell>
      <ButtonShell aria-label={G.LANG.expand_illustrate} hitSlop={du(10)} onPress={openRules}>
        <Icon source="common_direction" size={du(40)} color={hasLit ? '#FFF' : GREY_900} />
      </ButtonShell>
    </View>
  );
  return (
    <View style={{ flex: 1, backgroundColor: LILAC_BACKGROUND }}>
      <FlatList
        ref={list}
        data={wall.data.cards}
        keyExtractor={({ card }) => String(card.id)}
        renderItem={({ item }) => <WallCard entry={item} />}
        ItemSeparatorComponent={Gap}
        ListHeaderComponent={
          <CarriedAlong value={hasLit}>
            <Carousel wall={wall} offset={offset} />
          </CarriedAlong>
        }
        stickyHeaderIndices={hasLit ? [0] : undefined}
        onScroll={onScroll}
        scrollEventThrottle={16}
        ListFooterComponent={<Ending wall={wall} />}
        refreshControl={<RefreshControl refreshing={false} onRefresh={() => wall.refresh()} />}
        onEndReached={() => wall.more()}
        onEndReachedThreshold={0.1}
        contentContainerStyle={LIST}
        showsVerticalScrollIndicator={false}
      />
      <View style={HEADER}>
        <SlotHeader
          bgColor="transparent"
          darkTheme={hasLit}
          center={G.LANG.expand}
          titleStyle={{ color: hasLit ? '#FFF' : GREY_900 }}
          right={actions}
          sideWidth={du(240)}
          onpress_LeftGoBack={() => navigation.goBack()}
        />
      </View>
      <Footer wall={wall} opacity={opacity} />
    </View>
  );
}
const AT_FOOT = { ...atFoot, pointerEvents: 'box-none' } as const;
const HEADER = { position: 'absolute', top: 0, left: 0, right: 0 } as const;
const Gap = (): ReactNode => <View style={{ height: du(20) }} />;

const LIST = { paddingHorizontal: du(32), paddingBottom: PAGE_FOOT };
const EXPOSURE = ['#FFCC47', '#FF6D6D'];
const ENTRANCE = {
  height: du(46),
  paddingHorizontal: du(16),
  borderTopLeftRadius: du(24),
  borderTopRightRadius: du(8),
  borderBottomRightRadius: du(24),
  borderBottomLeftRadius: du(12),
  justifyContent: 'center',
} as const;
const WAITING = { borderRadius: du(24), backgroundColor: '#FFF' } as const;
const END = { color: GREY_550, fontSize: du(26), textAlign: 'center', marginVertical: du(32) } as const;
const STATUS = {
  position: 'absolute',
  top: -du(22),
  right: du(20),
  color: VIOLET_TEXT,
  fontSize: du(20),
  lineHeight: du(28),
  paddingHorizontal: du(16),
  paddingVertical: du(4),
  borderRadius: du(18),
  backgroundColor: '#FFF',
  overflow: 'hidden',
} as const;
