import { memo, type ReactNode, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { G, ke } from '../../../framework';
import { Image, screen, Text, useData, useEvents, useNativeDriver, View } from '../../../framework/rx';
import type { PackageCtrl } from '../../../model/wallet/backpack';
import { ButtonShell, du } from '../../../ui';
import { centred, row } from '../../../ui/layout';
import { CurrencySign } from '../../../ui/pictures/CurrencySign';
import { CornerTag } from '../../../ui/texts/CornerTag';
import { tileWidth } from '../../../ui/tiles';
import { artworkOf } from '../artwork';
import { COLUMNS, GiftPages, ROW } from '../GiftPages';
import { type GiftSummary, isFrame } from '../summary';
import { endTimeHandle } from './expiry';
import { GiftTags } from './extras';
import { type Giving, type Item, isBlindBox } from './Giving';
import { CHOSEN, words } from './look';

const POP_DELAY_MS = 100;
const GUARD_MS = 100;

/** The last entry of the backpack opens the user's gift wall. */
const WALL = 'wall';
type Entry = Item | typeof WALL;

interface ItemPagesProps {
  giving: Giving;
  close: () => void;
}
/** The items of the tab; selecting one renders only the affected tiles again. */
export const ItemPages = memo(function ItemPages({ giving, close }: ItemPagesProps): ReactNode {
  useData(giving, ['isBagReady']);
  useData(G.dataInfoCtrl, ['bindBoxSwitch']);
  // Not watched: tab, as this event tells when it and its items have changed.
  useEvents(giving, ['ON_SWITCH']);
  const { tab = 'gift', isBagReady } = giving.data;
  // The user may be giving items from another phone too.
  useEvents(tab === 'backpack' ? G.packageMgr : undefined, ['ON_UPDATE_MB_MAP']);
  const isWithWall = tab === 'backpack' && isBagReady;
  const entries: Entry[] = [...giving.itemsOf(tab), ...(isWithWall ? ([WALL] as const) : [])];
  return (
    <View style={{ height: HEIGHT + du(40) }}>
      <GiftPages
        entries={entries}
        style={GRID}
        dotStyle={DOT}
        activeDotStyle={{ backgroundColor: '#FFF' }}
        renderEntry={(entry) =>
          entry === WALL ? (
            <WallTile key={WALL} close={close} />
          ) : (
            <Cell key={String(entry.id)} giving={giving} item={entry} />
          )
        }
      />
    </View>
  );
});

/** Animates the picture of a newly selected gift. */
function jump(scale: Animated.Value): void {
  const grow = Animated.timing(scale, { toValue: 1.15, duration: 150, useNativeDriver });
  const settle = Animated.spring(scale, { toValue: 1, speed: 10, bounciness: 10, useNativeDriver });
  Animated.sequence([grow, settle]).start();
}

const Cell = memo(function Cell({ giving, item }: { giving: Giving; item: Item }): ReactNode {
  // Only the two affected tiles out of hundreds render again. Not watched: tab, as each has tiles of its own.
  const wasChosen = useRef(false);
  const isChosen = giving.data.item === item;
  useData(giving, ['item'], () => (giving.data.item === item) !== wasChosen.current);
  wasChosen.current = isChosen;
  const [scale] = useState(() => new Animated.Value(1));
  const { tab = 'gift' } = giving.data;
  const gift = item.data as GiftSummary & { count?: number };
  const isBag = tab === 'backpack';
  useData(isBag ? (item as PackageCtrl) : undefined, ['count']);
  const hasValue = !isBag || !isFrame(item);
  const lasts = endTimeHandle(tab, item);
  const choose = () => {
    giving.take(item);
    ke.setTimeout(() => jump(scale), POP_DELAY_MS);
  };
  return (
    <ButtonShell
      role="radio"
      aria-checked={isChosen}
      duration={GUARD_MS}
      onPress={choose}
      style={[CELL, isChosen && { backgroundColor: CHOSEN, borderColor: '#C99BFF' }]}
    >
      {isChosen && <View style={LIGHT} />}
      <Animated.View style={{ transform: [{ scale }] }}>
        <Image source={artworkOf(gift, 'png')} resizeMode="contain" style={isBag && hasValue ? SMALL : PICTURE} />
      </Animated.View>
      <Text numberOfLines={isBag ? 2 : 1} style={NAME}>
        {gift.name}
      </Text>
      {hasValue && (
        <View style={[row, { gap: du(6), marginTop: du(6) }]}>
          {!isBag && <CurrencySign id={gift.tipPay?.id} size={du(22)} />}
          <Text style={words(24, '#CFC6E6')}>
            {isBag ? `x${G.convertNum(gift.count ?? 0)}` : G.convertNum(gift.tipPay?.money ?? 0)}
          </Text>
        </View>
      )}
      {!!lasts && <CornerTag text={lasts} at="left" size={17} />}
      <GiftTags giftType={Number(isBlindBox(item))} />
    </ButtonShell>
  );
});

function WallTile({ close }: { close: () => void }): ReactNode {
  const open = () => {
    close();
    G.biCommunity.event('giftwall_click', { click_type: '礼物' });
    G.biCommunity.event('visit_giftwall', { giftwall_position: '背包' });
    G.moduleMgr.push('PresentsWall');
  };
  return (
    <ButtonShell aria-label={G.LANG.mine_giftwall} onPress={open} style={CELL}>
      <Image source="gift_icon" resizeMode="contain" style={PICTURE} />
      <Text style={NAME}>{G.LANG.mine_giftwall}</Text>
    </ButtonShell>
  );
}

const GAP = du(12);
const HEIGHT = 2 * ROW + GAP;
const SIDE = du(25);
const GRID = { gap: GAP, height: HEIGHT, paddingHorizontal: SIDE } as const;
const CELL = {
  width: tileWidth(COLUMNS, screen.width - 2 * SIDE, GAP),
  height: ROW,
  borderRadius: du(20),
  borderWidth: du(2),
  borderColor: 'transparent',
  backgroundColor: 'rgba(255,255,255,0.05)',
  ...centred,
  overflow: 'hidden',
} as const;
/** Shines from behind the chosen gift. */
const LIGHT = {
  position: 'absolute',
  top: du(76),
  alignSelf: 'center',
  width: 0,
  height: 0,
  boxShadow: `0 0 ${du(70)}px ${du(46)}px rgba(214,160,255,0.5)`,
} as const;
const NAME = { ...words(22), lineHeight: du(27), maxWidth: '92%', marginTop: du(8), textAlign: 'center' } as const;
const PICTURE = { width: du(120), height: du(120) };
/** Leaves room for a name of two lines and the count. */
const SMALL = { width: du(98), height: du(98) };
const DOT = { width: du(20), height: du(6), borderRadius: du(3), backgroundColor: 'rgba(255,255,255,0.22)' } as const;
