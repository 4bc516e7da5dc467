import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent, type ScrollView as Scroller } from 'react-native';
import { CURRENCY } from '../../../data/config/currency';
import { G, ke } from '../../../framework';
import {
  ImageBackground,
  LinearGradient,
  ScrollView,
  screen,
  Text,
  useData,
  useListener,
  View,
} from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { isSame } from '../../../model/ids';
import { du, FramedAvatar, getStatusBarHeight, openUser, starSignName } from '../../../ui';
import { CardShell } from '../../../ui/buttons/CardShell';
import { GREY_600, GREY_700, LILAC_BACKGROUND } from '../../../ui/colours';
import { fill, row } from '../../../ui/layout';
import { SELF_MOVING } from '../../../ui/lists/selfMoving';
import { activityOf, distanceOrActivity } from '../../../ui/people/distance';
import { CardSexAndAge } from '../../../ui/people/SexAndAge';
import { CurrencySign } from '../../../ui/pictures/CurrencySign';
import { BOUGHT, type CardWall, type LitEntry } from '../CardWall';
import { useNameOf } from '../people';
import { countPress } from '../SayHi';
import { HANGING, LitCard, LitGround, shrinkingWith, useLines } from './LitCard';
import { levelOf } from './levels';
import { SimpleProgressBar } from './time';

const NEXT_MS = 5000;
const CHIP = du(288);
const GAP = du(20);
const PAGE = screen.width;
const EDGE = du(32);
/** So much of a chip has to be in view to count as visible. */
const VISIBLE = 0.3;
/** Two chips share the width of the page. */
const HALF = (PAGE - 2 * EDGE - GAP) / 2;

interface ChipProps {
  entry: LitEntry;
  isChosen: boolean;
  width: number;
  onPress: () => void;
  onEnd: () => void;
}
/** A small entry that selects a highlighted card; shows its owner, the price and the remaining time. */
function Chip({ entry, isChosen, width, onPress, onEnd }: ChipProps): ReactNode {
  const { owner, card } = entry;
  const { accountId, lastLoginTime } = owner.data;
  const name = useNameOf(owner);
  const level = levelOf(card.totalPrice);
  const visit = () => {
    countPress(entry, true, '用户信息');
    openUser({ accountId });
  };
  const isMine = isOwnId(accountId);
  const place = !isMine && distanceOrActivity(owner.data);
  return (
    <CardShell aria-label={name} onPress={onPress}>
      <LinearGradient angle={60} colors={isChosen ? level.chip : ['#EDEEF1', '#EDEEF1']} style={[CHIP_BOX, { width }]}>
        <View style={{ ...row, gap: du(12) }}>
          <FramedAvatar data={owner} size={56} disShowHeadFrame onPress={visit} />
          <View style={{ flex: 1 }}>
            <Text numberOfLines={1} style={CHIP_NAME}>
              {name}
            </Text>
            <View style={{ ...row, gap: du(8) }}>
              <CardSexAndAge accountInfoCtrl={owner} />
              <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: du(20), color: GREY_600 }}>
                {[starSignName(owner.data.constellation), place].filter(Boolean).join(' ')}
              </Text>
            </View>
          </View>
        </View>
        <View style={{ ...row, gap: du(8) }}>
          <SimpleProgressBar
            startTime={Number(card.startTime)}
            endTime={Number(card.endTime)}
            bgStyle={{ flex: 1, backgroundColor: isChosen ? level.bar : '#C3D2EF' }}
            onEnd={onEnd}
          />
          <Text style={{ fontSize: du(24), fontWeight: '700', color: GREY_700 }}>
            {G.convertNum(card.totalPrice ?? 0)}
          </Text>
          <CurrencySign id={CURRENCY.diamond} size={du(22)} />
        </View>
        <Text numberOfLines={1} style={{ fontSize: du(20), lineHeight: du(26), color: '#647AC6' }}>
          {isMine ? G.LANG.expand_just_active : activityOf(lastLoginTime)}
        </Text>
      </LinearGradient>
    </CardShell>
  );
}

/** The first visible chip when the strip is scrolled that far. */
const firstAt = (x: number): number => Math.max(0, Math.ceil((x - EDGE - (1 - VISIBLE) * CHIP) / (CHIP + GAP)));

const NONE: readonly LitEntry[] = [];

interface Choice {
  id?: LitEntry['card']['id'];
  /** Whether the user chose by scrolling the strip, which then stays where it is. */
  isByStrip?: boolean;
}
interface Props {
  wall: CardWall;
  /** The scroll position of the wall. */
  offset: Animated.Value;
}
/** The highlighted cards in a carousel. It stays at the top and shrinks when the user scrolls down. */
export function Carousel({ wall, offset }: Props): ReactNode {
  useData(wall, ['lit']);
  const { lit = NONE } = wall.data;
  const [{ id: chosen, isByStrip }, setChoice] = useState<Choice>({});
  const [isStripMoving, setStripMoving] = useState(false);
  const pages = useRef<Scroller>(null);
  const chips = useRef<Scroller>(null);
  const count = lit.length;
  const chip = count === 2 ? HALF : CHIP;
  const at = Math.max(
    0,
    lit.findIndex(({ card }) => isSame(card.id, chosen)),
  );
  const select = (index: number, isByStrip = false) => {
    if (index !== at) setChoice({ id: lit[index]?.card.id, isByStrip });
  };
  // It is among the highlighted cards as soon as these have been loaded again.
  useListener(wall, [BOUGHT], () => setChoice({ id: wall.data.own?.data.id }));
  /**
   * What a finger has moved, until it rests. Only then does anything listen to its momentum: Android would report that of the
   * carousel's own movements too, and React Native then keeps touches from the chips.
   */
  const [pushed, setPushed] = useState<'pages' | 'strip'>();
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (isStripMoving) select(firstAt(nativeEvent.contentOffset.x), true);
    setStripMoving(false);
  };
  // A new entry also moves the others.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the number of entries is not used, but moves them.
  useEffect(() => {
    pages.current?.scrollTo({ x: at * PAGE, animated: true });
    if (isByStrip) return;
    chips.current?.scrollTo({ x: at * (CHIP + GAP), animated: true });
  }, [at, count, isByStrip]);
  const next = lit[(at + 1) % count]?.card.id;
  useEffect(() => {
    if (isStripMoving) return;
    const timer = ke.setTimeout(() => setChoice({ id: next }), NEXT_MS);
    return () => ke.clearTimeout(timer);
  }, [next, isStripMoving]);
  const refresh = useCallback(() => {
    wall.loadLit();
    // The highlight that has ended may be the user's own.
    wall.loadOwn();
  }, [wall]);
  const [shrink] = useState(() => shrinkingWith(offset));
  const lines = useLines(shrink);
  if (!wall.data.lit) {
    return (
      <View style={{ marginHorizontal: -du(32) }}>
        <LitGround />
        <Dusk />
        <View style={[STRIP, CHIPS, row]}>
          <View style={WAITING} />
          <View style={WAITING} />
        </View>
      </View>
    );
  }
  if (!count) return <ImageBackground source="home_bg" resizeMode="cover" style={NOBODY} />;
  return (
    <View style={{ marginHorizontal: -du(32), pointerEvents: 'box-none' }}>
      <ScrollView
        {...SELF_MOVING}
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        onScrollBeginDrag={() => setPushed('pages')}
        {...(pushed === 'pages' && {
          onMomentumScrollEnd({ nativeEvent }) {
            setPushed(undefined);
            select(Math.round(nativeEvent.contentOffset.x / PAGE));
          },
        })}
        style={{ flexGrow: 0 }}
      >
        {lit.map((entry) => (
          <LitCard key={String(entry.card.id)} entry={entry} shrink={shrink} lines={lines} />
        ))}
      </ScrollView>
      <Dusk />
      <View style={BELOW}>
        <Animated.View style={[SOFT_EDGE, { opacity: shrink.soft }]}>
          <LinearGradient colors={[LILAC_BACKGROUND, `${LILAC_BACKGROUND}00`]} angle={180} style={fill} />
        </Animated.View>
      </View>
      <ScrollView
        {...SELF_MOVING}
        ref={chips}
        horizontal
        onScrollBeginDrag={() => {
          setPushed('strip');
          setStripMoving(true);
        }}
        onScrollEndDrag={follow}
        {...(pushed === 'strip' && {
          onMomentumScrollBegin: () => setStripMoving(true),
          onMomentumScrollEnd(event) {
            setPushed(undefined);
            follow(event);
          },
        })}
        showsHorizontalScrollIndicator={false}
        style={STRIP}
        contentContainerStyle={CHIPS}
      >
        {lit.map((entry, index) => (
          <Chip
            key={String(entry.card.id)}
            entry={entry}
            isChosen={index === at}
            width={chip}
            onPress={() => select(index)}
            onEnd={refresh}
          />
        ))}
      </ScrollView>
      <Animated.View style={{ height: shrink.gone, pointerEvents: 'none' }} />
    </View>
  );
}
/** The picture runs out into the page behind the chips; its edge would cut through them. */
const Dusk = (): ReactNode => (
  <View style={{ pointerEvents: 'none' }}>
    <LinearGradient colors={[`${LILAC_BACKGROUND}00`, LILAC_BACKGROUND]} angle={180} style={DUSK} />
  </View>
);
const DUSK = { position: 'absolute', bottom: 0, left: 0, right: 0, height: HANGING } as const;

/** Below the page's header, at any height. */
const NOBODY = {
  height: Math.max(du(165), getStatusBarHeight() + du(130)),
  marginHorizontal: -du(32),
  marginBottom: du(20),
};
/** Covers the gap below the carousel. */
const BELOW = { height: HANGING + du(24), marginBottom: -HANGING - du(24), backgroundColor: LILAC_BACKGROUND } as const;
const SOFT_EDGE = {
  position: 'absolute',
  top: '100%',
  left: 0,
  right: 0,
  height: du(44),
  pointerEvents: 'none',
} as const;
/** Half of it lies on the highlighted cards. */
const STRIP = { flexGrow: 0, marginTop: -HANGING, marginBottom: du(24) } as const;
/** Chinese characters are higher, and neighbours must stay aligned. */
const CHIP_NAME = { fontSize: du(24), lineHeight: du(32), fontWeight: '600', color: GREY_700 } as const;
const CHIP_BOX = { height: 2 * HANGING, padding: du(16), gap: du(10), borderRadius: du(24) } as const;
const WAITING = { ...CHIP_BOX, width: HALF, backgroundColor: '#EDEEF1' } as const;
const CHIPS = { gap: GAP, paddingHorizontal: EDGE } as const;
