import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { Animated, type ScrollView as Scroller } from 'react-native';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, ScrollView, screen, Text, useData, View } from '../../../framework/rx';
import { CAccountHead_002, CBtnShell, transformSize as du } from '../../../ui';
import { GROUND, SLATE } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import type { CardWall, LitEntry } from '../CardWall';
import { expandedGetStatus } from '../people';
import { LIT_HEIGHT, WallCard } from '../WallCard';
import { levelOf } from './levels';
import { SimpleProgressBar } from './time';

const NEXT_MS = 5000;
const CHIP = du(260);
const GAP = du(20);
const PAGE = screen.width;

interface ChipProps {
  entry: LitEntry;
  isChosen: boolean;
  onPress: () => void;
  onEnd: () => void;
}
/** Leads to a card on top; shows what was paid for it, and how long it stays. */
function Chip({ entry: { owner, card }, isChosen, onPress, onEnd }: ChipProps): ReactNode {
  const level = levelOf(card.totalPrice);
  return (
    <CBtnShell aria-label={owner.data.nickname} onPress={onPress}>
      <LinearGradient angle={60} colors={isChosen ? level.chip : ['#EDEEF1', '#EDEEF1']} style={CHIP_BOX}>
        <View style={{ ...row, gap: du(12) }}>
          <CAccountHead_002 data={owner} size={56} disableOnPress />
          <View style={{ flex: 1 }}>
            <Text numberOfLines={1} style={{ fontSize: du(24), fontWeight: '600', color: SLATE }}>
              {owner.data.nickname}
            </Text>
            <Text numberOfLines={1} style={{ fontSize: du(20), color: '#647AC6' }}>
              {expandedGetStatus(owner.data.lastLoginTime)}
            </Text>
          </View>
        </View>
        <View style={{ ...row, gap: du(8) }}>
          <SimpleProgressBar
            startTime={Number(card.startTime)}
            endTime={Number(card.endTime)}
            bgStyle={{ flex: 1, backgroundColor: isChosen ? level.bar : '#C3D2EF' }}
            onEnd={onEnd}
          />
          <Text style={{ fontSize: du(24), fontWeight: '700', color: SLATE }}>
            {G.convertNum(card.totalPrice ?? 0)}
          </Text>
          <Image source="dy/item/00004.png" style={{ width: du(22), height: du(22) }} />
        </View>
      </LinearGradient>
    </CBtnShell>
  );
}

const { whole, small } = LIT_HEIGHT;
/** As the wall is scrolled, the cards on top make room for those below. */
const shrinking = (from: number, to: number) => ({
  inputRange: [0, whole - small],
  outputRange: [from, to],
  extrapolate: 'clamp' as const,
});

interface Props {
  wall: CardWall;
  /** How far the wall is scrolled. */
  offset: Animated.Value;
}
/** Cards whose owners pay to be seen, one after the other. They stay on top, but smaller, while one looks further. */
export function CExpandedCarousel({ wall, offset }: Props): ReactNode {
  useData(wall, ['lit']);
  const { lit = [] } = wall.data;
  const [at, setAt] = useState(0);
  const pages = useRef<Scroller>(null);
  const chips = useRef<Scroller>(null);
  const count = lit.length;
  const select = useCallback((index: number) => {
    pages.current?.scrollTo({ x: index * PAGE, animated: true });
    chips.current?.scrollTo({ x: index * (CHIP + GAP), animated: true });
    setAt(index);
  }, []);
  useEffect(() => {
    if (count < 2) return;
    const timer = ke.setTimeout(() => select((at + 1) % count), NEXT_MS);
    return () => ke.clearTimeout(timer);
  }, [at, count, select]);
  const [refresh] = useState(() => () => wall.loadLit());
  const [{ height, gone, words }] = useState(() => ({
    height: offset.interpolate(shrinking(whole, small)),
    gone: offset.interpolate(shrinking(0, whole - small)),
    words: offset.interpolate(shrinking(1, 0)),
  }));
  if (!count) return null;
  return (
    <View style={{ marginHorizontal: -du(32), pointerEvents: 'box-none' }}>
      <View style={TOP}>
        <ScrollView
          ref={pages}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          onMomentumScrollEnd={({ nativeEvent }) => select(Math.round(nativeEvent.contentOffset.x / PAGE))}
        >
          {lit.map((entry) => (
            <View key={String(entry.card.id)} style={{ width: PAGE, paddingHorizontal: du(32) }}>
              <Animated.View style={{ height, borderRadius: du(24), overflow: 'hidden' }}>
                <WallCard entry={entry} light={entry.card} words={words} />
              </Animated.View>
            </View>
          ))}
        </ScrollView>
        <ScrollView ref={chips} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={CHIPS}>
          {lit.map((entry, index) => (
            <Chip
              key={String(entry.card.id)}
              entry={entry}
              isChosen={index === at}
              onPress={() => select(index)}
              onEnd={refresh}
            />
          ))}
        </ScrollView>
      </View>
      <Animated.View style={{ height: gone, pointerEvents: 'none' }} />
    </View>
  );
}
const TOP = { gap: du(20), paddingTop: du(32), paddingBottom: du(28), backgroundColor: GROUND } as const;
const CHIP_BOX = { width: CHIP, padding: du(16), gap: du(12), borderRadius: du(24) } as const;
const CHIPS = { gap: GAP, paddingHorizontal: du(32) } as const;
