/*
 * Draws the offers for a highlight as two groups of radio tiles, durations and bids, with a dialog
 * for a custom bid. The choice itself is kept in the Exposure: tiles read it to mark themselves
 * and report presses to its methods, which also ask anew for the expected position. Just the text
 * being typed is held here, until the user confirms it.
 */
import { type ReactNode, useState } from 'react';
import type { ConfigRow } from '../../../data';
import { G, ke } from '../../../framework';
import { type Dlg, Image, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, du, getBottomSpace } from '../../../ui';
import { GREY_550, GREY_850, LILAC, LILAC_BACKGROUND, VIOLET_BACKGROUND } from '../../../ui/colours';
import { CountField } from '../../../ui/inputs/CountField';
import { AboveKeyboard } from '../../../ui/kit/AboveKeyboard';
import { centred, fill, row } from '../../../ui/layout';
import { openDialog } from '../../../ui/panels';
import type { ExposureProps } from './Exposure';

/**
 * Also stands beside the total on the buy button, so prices carry the same picture everywhere in
 * the panel.
 */
export const DIAMOND = 'dy/item/00004.png';

/**
 * Durations and bids are rows of the same table. A duration is given in minutes; of a bid, just
 * the price is shown.
 */
type Offer = ConfigRow<'c_expand_pay'>;
const MOST_BID = 999_999;

/**
 * The children follow the number in the same row, which is where a tile puts the old price.
 */
const Price = ({ diamonds, children }: { diamonds: number; children?: ReactNode }): ReactNode => (
  <View style={{ ...row, gap: du(6) }}>
    <Image source={DIAMOND} style={{ width: du(30), height: du(30) }} />
    <Text style={{ fontSize: du(30), fontWeight: '700', color: GREY_850 }}>{diamonds}</Text>
    {children}
  </View>
);

interface TileProps {
  offer: Offer;
  /** The discounted price. */
  offered?: number;
  /**
   * The hours of a duration. Bids have none, so their tiles show the price alone.
   */
  label?: string;
  isChosen: boolean;
  /**
   * The tile stays in its place, but faded and not pressable. This is for durations that don't go
   * beyond the one of the running highlight.
   */
  isClosed?: boolean;
  onPress: () => void;
}
/**
 * `offered` is undefined, not 0, when there is no discount, and the large price falls back to the
 * normal one. An offer of 100 for 60 shows 60 with 100 struck through. Filtering the spoken label
 * drops a missing duration, so no comma is left at its end.
 */
const Tile = ({ offer, offered, label, isChosen, isClosed, onPress }: TileProps): ReactNode => (
  <ButtonShell
    role="radio"
    aria-checked={isChosen}
    aria-label={[offered ?? offer.diamond, label].filter(Boolean).join(', ')}
    disabled={isClosed}
    style={[TILE, isChosen && CHOSEN, isClosed && { opacity: 0.46 }]}
    onPress={onPress}
  >
    <Price diamonds={offered ?? offer.diamond}>
      {offered !== undefined && <Text style={OLD_PRICE}>{offer.diamond}</Text>}
    </Price>
    {!!label && <Text style={{ fontSize: du(22), color: GREY_550 }}>{label}</Text>}
    {offered !== undefined && offer.id === 1 && <Text style={BADGE}>{G.LANG.expand_first_offer}</Text>}
  </ButtonShell>
);

/** Selects the duration of the highlight. */
export function Times({ exposure }: ExposureProps): ReactNode {
  // Choosing a tile that is already chosen clears the duration if a highlight is running, but
  // keeps it for a first purchase, which needs one.
  useData(exposure, ['timeType']);
  // `firstOffer` reads this flag, so the old prices and the badge disappear as soon as it is set.
  useData(G.dataInfoCtrl, ['hadExpandCardFirstPay']);
  // Rounded to whole hours: 1440 minutes give 24, 90 give 2. The space after the number separates
  // it from the unit in the translated text.
  const hours = ({ duration = 0 }: Offer) =>
    ke.STR.placeholder(G.LANG.time_hour, { num: `${Math.round(duration / 60)} ` });
  return (
    <View role="radiogroup" style={GRID}>
      {exposure.times.map((offer) => (
        <Tile
          key={offer.id}
          offer={offer}
          offered={exposure.firstOffer(offer)}
          label={hours(offer)}
          isChosen={exposure.data.timeType === Number(offer.id)}
          isClosed={!exposure.isOpen(offer)}
          onPress={() => exposure.chooseTime(offer)}
        />
      ))}
    </View>
  );
}

/** Selects the bid for a better position. */
export function Bids({ exposure }: ExposureProps): ReactNode {
  useData(exposure, ['bid', 'isOwnBid']);
  // Preset and custom bids share `bid`, and `isOwnBid` tells them apart. A custom bid of 500
  // therefore marks the last tile and not a preset of 500.
  const { bid = 0, isOwnBid } = exposure.data;
  const { LANG } = G;
  // The last tile works as a switch. While a custom bid is set, a press removes it; otherwise the
  // press opens the dialog, and a preset chosen before stays until the new number is confirmed.
  return (
    <View role="radiogroup" style={GRID}>
      {exposure.bids.map((offer) => (
        <Tile
          key={offer.id}
          offer={offer}
          isChosen={!isOwnBid && bid === offer.diamond}
          onPress={() => exposure.chooseBid(offer)}
        />
      ))}
      <ButtonShell
        role="radio"
        aria-checked={!!isOwnBid}
        aria-label={LANG.expand_customize}
        style={[TILE, isOwnBid && CHOSEN]}
        onPress={() => (isOwnBid ? exposure.chooseOwnBid(0) : openDialog(OwnBid, { exposure }, { bgColor: SHADE }))}
      >
        {isOwnBid ? (
          <Price diamonds={bid} />
        ) : (
          <Text style={{ fontSize: du(28), fontWeight: '600', color: GREY_850 }}>{LANG.expand_customize}</Text>
        )}
      </ButtonShell>
    </View>
  );
}

/** A custom bid, entered in a field above the keyboard. */
function OwnBid({ exposure, panel }: ExposureProps & { panel: Dlg }): ReactNode {
  // Kept as text, so that an empty field differs from a typed 0.
  const [typed, setTyped] = useState('');
  const { LANG } = G;
  // Confirming 0 would leave no custom bid, as `chooseOwnBid` marks a bid as the user's own just
  // above 0.
  const choose = () => {
    exposure.chooseOwnBid(Number(typed));
    panel.close();
  };
  return (
    <AboveKeyboard style={AT_THE_FOOT}>
      <View role="dialog" aria-label={LANG.expand_enter_diamond} style={OWN_BID}>
        <CountField
          isNeeded
          most={MOST_BID}
          hint={LANG.expand_enter_diamond}
          refusal={LANG.expand_buy_toast2}
          typed={typed}
          onType={setTyped}
          onDone={choose}
        />
      </View>
    </AboveKeyboard>
  );
}

const SHADE = 'rgba(0,0,0,0.46)';
/**
 * Three tiles of du(216) with two gaps of du(18) take du(684) of a row; making either larger can
 * push the third tile into the next row.
 */
const GRID = { flexDirection: 'row', flexWrap: 'wrap', gap: du(18) } as const;
/**
 * The border is there from the start, though transparent. CHOSEN merely colours it, so a tile
 * keeps its size and its content doesn't jump when selected.
 */
const TILE = {
  width: du(216),
  height: du(120),
  gap: du(6),
  borderRadius: du(24),
  borderWidth: du(3),
  borderColor: 'transparent',
  ...centred,
  backgroundColor: LILAC_BACKGROUND,
} as const;
const CHOSEN = { borderColor: LILAC, backgroundColor: VIOLET_BACKGROUND } as const;
const OLD_PRICE = { fontSize: du(20), color: GREY_550, textDecorationLine: 'line-through' } as const;
/**
 * Reaches du(16) above its tile, which is the top padding of the shop's scroll view; with less
 * padding there, the badge would be cut off. The negative `right` lays it over the tile's border.
 */
const BADGE = {
  position: 'absolute',
  top: -du(16),
  right: -du(3),
  paddingHorizontal: du(12),
  lineHeight: du(30),
  borderRadius: du(15),
  borderBottomRightRadius: du(4),
  fontSize: du(18),
  color: '#FFF',
  backgroundColor: '#FF7A59',
  overflow: 'hidden',
} as const;
/**
 * Fills the dialog to push the field down to the keyboard. With `box-none` the empty area takes no
 * touches itself, so they reach what lies behind, while the field remains usable.
 */
const AT_THE_FOOT = { ...fill, justifyContent: 'flex-end', pointerEvents: 'box-none' } as const;
const OWN_BID = {
  ...row,
  gap: du(20),
  padding: du(30),
  paddingBottom: du(30) + getBottomSpace(),
  borderTopLeftRadius: du(40),
  borderTopRightRadius: du(40),
  backgroundColor: '#FFF',
} as const;
