import { CURRENCY, PER_DIAMOND } from './currency';
import type { Amount, ConfigTable } from './table';

const { gold, bean, diamond } = CURRENCY;

/** The prices of the packages in each currency, from the smallest to the largest. */
const PRICES = {
  cost_cny: [6, 30, 68, 128, 328, 648],
  cost_hkd: [8, 38, 78, 158, 388, 788],
  cost_myr: [3.9, 19.9, 39.9, 79.9, 199.9, 399.9],
  cost_usd: [0.99, 4.99, 9.99, 19.99, 49.99, 99.99],
  cost_twd: [30, 150, 300, 590, 1490, 2990],
  cost_php: [49, 249, 499, 999, 2490, 4990],
  cost_inr: [79, 399, 799, 1599, 3999, 7900],
  cost_idr: [15_000, 75_000, 149_000, 299_000, 749_000, 1_499_000],
  cost_aud: [1.49, 7.99, 14.99, 29.99, 79.99, 159.99],
  cost_gbp: [0.99, 4.99, 9.99, 19.99, 49.99, 99.99],
  cost_eur: [0.99, 4.99, 9.99, 19.99, 49.99, 99.99],
  cost_cad: [1.39, 6.99, 13.99, 27.99, 69.99, 139.99],
  cost_brl: [4.9, 24.9, 49.9, 99.9, 249.9, 499.9],
  cost_krw: [1200, 5900, 12_000, 25_000, 65_000, 129_000],
  cost_rub: [79, 399, 799, 1590, 3990, 7990],
  cost_kzt: [490, 2490, 4990, 9990, 24_990, 49_990],
  cost_sgd: [1.48, 6.98, 14.98, 28.98, 68.98, 148.98],
  cost_thb: [35, 179, 349, 699, 1790, 3500],
} as const;

type Prices = { [Money in keyof typeof PRICES]: number };

type Tier = Prices & {
  type: number;
  name: string;
  sort: number;
  /** Where the tier is sold: 1 iOS, 2 Android in China, 3 Android elsewhere. */
  channelButton: readonly number[];
  rewards: readonly Amount[];
  items: readonly Amount[];
  items_Ios: readonly Amount[];
  /** An addition on iOS that compensates for the store's fee. */
  items_Ios_Extention: readonly Amount[];
};
interface RechargeValues {
  /** The bonus for the first purchase. */
  $firstrchgRwd: readonly Amount[];
  /** The packages that show their bonus on iOS, in China and elsewhere. */
  $items_Ios_Extention_Button: readonly number[];
  $items_Ios_Extention_Button2: readonly number[];
}

const DIAMONDS = [60, 300, 680, 1280, 3280, 6480];
const IOS_SHARE = 0.7;
const TIER_IDS = DIAMONDS.map((_, index) => index + 1);

function tier(count: number, index: number): Tier {
  const onIos = Math.round(count * IOS_SHARE);
  const prices = Object.fromEntries(Object.entries(PRICES).map(([money, list]) => [money, list[index]])) as Prices;
  return {
    ...prices,
    type: 1,
    name: `${count} Diamonds`,
    sort: index + 1,
    channelButton: [1, 2, 3],
    rewards: [[diamond, count]],
    items: [[diamond, count]],
    items_Ios: [[diamond, onIos]],
    items_Ios_Extention: [[diamond, count - onIos]],
  };
}
export const RECHARGE: ConfigTable<Tier, RechargeValues> = {
  rows: Object.fromEntries(DIAMONDS.map((count, index) => [index + 1, tier(count, index)])),
  single: {
    $firstrchgRwd: [
      [20_004, 1],
      [3003, 1],
      [gold, 1000],
    ],
    $items_Ios_Extention_Button: TIER_IDS,
    $items_Ios_Extention_Button2: TIER_IDS,
  },
};
/** What the phones' shops call a package. */
export const productOf = ({ items }: Tier): string => `diamonds_${items[0]?.[1]}`;

interface Exchange {
  sort: number;
  appliedRange: number;
  /** 1 sells gold coins, 2 sells beans. */
  type: number;
  items: readonly Amount[];
  diamond: readonly Amount[];
}
const EXCHANGE_PRICES = [10, 60, 300, 680];
const FIRST_EXCHANGE = 10_001;
const exchanges: Exchange[] = [gold, bean].flatMap((money, kind) =>
  EXCHANGE_PRICES.map((price, index) => ({
    sort: kind * EXCHANGE_PRICES.length + index + 1,
    appliedRange: 1,
    type: kind + 1,
    items: [[money, price * PER_DIAMOND]],
    diamond: [[diamond, price]],
  })),
);
export const EXCHANGES: ConfigTable<Exchange> = {
  rows: Object.fromEntries(exchanges.map((exchange, index) => [FIRST_EXCHANGE + index, exchange])),
};

interface Exposure {
  /** 1 buys time, 2 improves the card's position. */
  gear_Type: number;
  diamond: number;
  /** Minutes. */
  duration?: number;
  /** The price for a first purchase. */
  first_Offer?: number;
  bg_Id: number;
}
/** The first five prices also determine the card's design. */
export const EXPOSURE: ConfigTable<Exposure> = {
  rows: {
    1: { gear_Type: 1, diamond: 60, duration: 60, first_Offer: 10, bg_Id: 10_001 },
    2: { gear_Type: 1, diamond: 150, duration: 180, first_Offer: 99, bg_Id: 10_002 },
    3: { gear_Type: 1, diamond: 500, duration: 720, first_Offer: 399, bg_Id: 10_003 },
    4: { gear_Type: 1, diamond: 900, duration: 1440, first_Offer: 799, bg_Id: 10_004 },
    5: { gear_Type: 1, diamond: 2000, duration: 4320, first_Offer: 1799, bg_Id: 10_005 },
    6: { gear_Type: 2, diamond: 50, bg_Id: 10_001 },
    7: { gear_Type: 2, diamond: 100, bg_Id: 10_002 },
    8: { gear_Type: 2, diamond: 500, bg_Id: 10_003 },
    9: { gear_Type: 2, diamond: 1000, bg_Id: 10_004 },
  },
};
