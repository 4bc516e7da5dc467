import { CURRENCY, PER_DIAMOND } from './currency';
import type { Amount, ConfigTable } from './table';

const FREE = 3;
const WEEK_IN_HOURS = 168;

/** The background of a party whose owner has chosen none, or whose own has expired. */
export const DEFAULT_BACKGROUND = 50032;

/** Backgrounds of party rooms by the item behind them; the first three are free. */
export const BACKGROUNDS: readonly (readonly [id: number, name: string, moves?: 'moves'])[] = [
  [DEFAULT_BACKGROUND, 'Starry Night', 'moves'],
  [50033, 'Seaside'],
  [50035, 'Rooftop'],
  [50031, 'Northern Lights', 'moves'],
  [50034, 'Meteor Shower', 'moves'],
  [51001, 'Neon City', 'moves'],
  [51002, 'Fireworks', 'moves'],
  [51006, 'Fairground'],
  [51007, 'Moonlit Lake'],
  [51008, 'Cherry Garden'],
  [51009, 'Sky Castle'],
];

interface Background {
  item_Id: number;
}
export const FREE_BACKGROUNDS: ConfigTable<Background> = {
  rows: Object.fromEntries(BACKGROUNDS.slice(0, FREE).map(([id]) => [id, { item_Id: id }])),
};

interface Good {
  itemIds_sku: readonly number[];
  /** The durations for sale, in hours. */
  specification: readonly number[];
  icon_Price: readonly Amount[];
}
const MOVING: Amount = [CURRENCY.diamond, 300];
const STILL: Amount = [CURRENCY.gold, 60 * PER_DIAMOND];

export const SHOP: ConfigTable<Good> = {
  rows: Object.fromEntries(
    BACKGROUNDS.slice(FREE).map(([id, , moves]) => [
      id,
      { itemIds_sku: [id], specification: [WEEK_IN_HOURS], icon_Price: [moves ? MOVING : STILL] },
    ]),
  ),
};
