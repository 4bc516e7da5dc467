import { BACKGROUNDS } from './backgrounds';
import { CURRENCY } from './currency';
import { type Amount, tableOnDemand } from './table';

export const ITEM_TYPE = { currency: 1, gift: 3, avatarFrame: 4, medal: 5, giftRoll: 6 } as const;

/** Places where gifts are given; builds outside China add 10,000 to the number of the gift panel. */
export const PLACE = { post: 1, chat: 2, room: 3, game: 4, guard: 5 } as const;
const CHILD = { gift: 1, dressUp: 2 } as const;

export interface Item {
  name: string;
  desc?: string;
  /** The name of the picture: five digits. */
  icon: string;
  itemType?: number;
  /** 1 a still picture, 2 an animation. */
  iconType?: number;
  /** 0 draws the animation at the size of `iconScaleS`, anything else across the screen. */
  iconDisplayMode?: number;
  /** Width and height of the animation, "750/750". */
  iconScaleS?: string;
  /** How many single pictures of the animation exist. */
  imageSequences?: number;
  /** How many hours a wearable item lasts. */
  expire?: number;
  /** 1 classic, 2 rare. */
  gift_quality?: number;
  appliedRange?: readonly number[];
  sort?: readonly (readonly [place: number, child: number, sort: number])[];
  sortglobal?: readonly (readonly [place: number, child: number, sort: number])[];
  consume?: readonly Amount[];
  consumeShow?: readonly Amount[];
  receiveGiftObshow?: readonly Amount[];
  receiveGiftObtain?: readonly Amount[];
  GiftObshow?: readonly Amount[];
  giftObtain?: readonly Amount[];
  roleProtect?: readonly Amount[];
  gift_Call?: readonly Amount[];
  items?: readonly Amount[];
  /** 1 moves, 2 is still. */
  party_Bg_Type?: number;
  party_Bg_Display_Type?: number;
  btype?: number;
}

/** The drawing of an item, by its name in the icon set of `art/look.ts`: the lower-case name of an emoji. */
type Thing = string;

const { gold, bean, diamond } = CURRENCY;

const COUNTED: readonly (readonly [id: number, name: string, thing: Thing, desc: string])[] = [
  [gold, 'Gold Coin', 'coin', 'Earned with tasks, spent on small gifts.'],
  [CURRENCY.points, 'Level Points', 'star', 'Raise your level.'],
  [bean, 'Vosta Bean', 'beans', 'Earned in parties and games.'],
  [diamond, 'Diamond', 'gem-stone', 'Buys gifts, costumes and backgrounds.'],
  [CURRENCY.charm, 'Vostaness', 'sparkling-heart', 'Shows how much you are liked.'],
  [CURRENCY.guard, 'Guardian Points', 'heart-with-ribbon', 'Shows how well a character is guarded.'],
  [CURRENCY.call, 'Call Value', 'megaphone', 'Lifts a post in the gift ranking.'],
];

/** Gifts of quality 2 are rare; "moves" means that the tile in the gift panel is animated too. */
const GIFTS: readonly (readonly [
  id: number,
  name: string,
  thing: Thing,
  price: Amount,
  quality?: 1 | 2,
  moves?: 'moves',
])[] = [
  [10015, 'Candy', 'candy', [gold, 10]],
  [10001, 'Rose', 'rose', [gold, 100]],
  [10005, 'Bubble Tea', 'bubble-tea', [bean, 100]],
  [10004, 'Lollipop', 'lollipop', [diamond, 1]],
  [10006, 'Ice Cream', 'ice-cream', [diamond, 5]],
  [10010, 'Kiss', 'kiss-mark', [diamond, 10]],
  [10003, 'Bouquet', 'bouquet', [diamond, 20]],
  [10008, 'Teddy Bear', 'teddy-bear', [diamond, 30]],
  [10016, 'Chocolate', 'chocolate-bar', [diamond, 52], 1, 'moves'],
  [10007, 'Birthday Cake', 'birthday-cake', [diamond, 66]],
  [10017, 'Cherry Blossom', 'cherry-blossom', [diamond, 88], 1, 'moves'],
  [10013, "Cupid's Arrow", 'heart-with-arrow', [diamond, 99]],
  [10030, 'Rainbow', 'rainbow', [diamond, 188], 2, 'moves'],
  [10032, 'Party Popper', 'party-popper', [diamond, 233], 2, 'moves'],
  [10035, 'Champagne', 'bottle-with-popping-cork', [diamond, 299], 2, 'moves'],
  [10022, 'Ring', 'ring', [diamond, 520], 2, 'moves'],
  [10056, 'Sailboat', 'sailboat', [diamond, 666], 2, 'moves'],
  [10057, 'Private Jet', 'airplane', [diamond, 999], 2, 'moves'],
  [10061, 'Unicorn', 'unicorn', [diamond, 1314], 2, 'moves'],
  [10062, 'Dragon', 'dragon', [diamond, 5200], 2, 'moves'],
];

/** Surprise boxes with the gifts that they may contain. */
const BLIND_BOXES: readonly (readonly [id: number, name: string, thing: Thing, price: Amount, gifts: number[]])[] = [
  [1014, 'Lucky Box', 'wrapped-gift', [diamond, 20], [10006, 10010, 10003, 10008]],
  [1015, 'Starlight Box', 'crystal-ball', [diamond, 100], [10008, 10007, 10013, 10030]],
  [1016, 'Dream Box', 'magic-wand', [diamond, 300], [10017, 10030, 10035, 10022]],
];

/** Vouchers for a number of gifts of one kind. */
const GIFT_ROLLS: readonly (readonly [id: number, gift: number, count: number])[] = [
  [3001, 10006, 1],
  [3002, 10003, 1],
  [3003, 10008, 1],
  [3004, 10017, 1],
  [3006, 10030, 1],
];

/** Avatar frames; those with a frame count are animated. */
const FRAMES: readonly (readonly [
  id: number,
  name: string,
  thing: Thing,
  price: Amount,
  hours: number,
  frames?: number,
])[] = [
  [20001, 'Morning Dew', 'droplet', [gold, 3000], 72],
  [20002, 'Peach Fizz', 'peach', [gold, 3000], 72],
  [20003, 'Blue Hour', 'crescent-moon', [bean, 3000], 72],
  [20012, 'Mint Breeze', 'herb', [diamond, 30], 72],
  [20013, 'Sweetheart', 'sparkling-heart', [diamond, 30], 72],
  [20004, 'Stargazer', 'glowing-star', [diamond, 99], 168, 18],
  [20005, 'Carousel', 'carousel-horse', [diamond, 99], 168, 20],
  [20008, 'Milky Way', 'ringed-planet', [diamond, 199], 168, 32],
  [20010, 'Firefly Night', 'butterfly', [diamond, 199], 168, 20],
  [22003, 'Crown of Light', 'crown', [diamond, 520], 720, 20],
];

/** The badge of users who have bought diamonds. */
export const FIRST_TOP_UP = 3005;
const MEDALS: readonly (readonly [id: number, name: string, thing: Thing, desc: string, hours?: number])[] = [
  [FIRST_TOP_UP, 'First Top-up', 'military-medal', 'Worn by whoever has topped up.'],
  [3019, 'Lucky Star', 'glowing-star', 'For a lucky hand.', 168],
  [3020, 'Party Hero', 'sports-medal', 'For the soul of a party.', 168],
];

const icon = (id: number): string => String(id).padStart(5, '0');

/** The value for the receiver: ten points per diamond, or one for ten of another currency. */
const worth = ([money, price]: Amount): number => (money === diamond ? price * 10 : Math.ceil(price / 10));

/** From this price in diamonds on, a gift's animation fills the screen. */
const GREAT_FROM = 99;

const EVERYWHERE = Object.values(PLACE);

/** Common fields of gifts and wearable items: where they are offered, the price, and the rewards for both users. */
function offer(id: number, price: Amount, child: number, places: readonly number[], position: number) {
  const sort = places.map((place) => [place, child, position] as const);
  const received = [[CURRENCY.charm, worth(price)]] as const;
  const earned = [[CURRENCY.points, worth(price)]] as const;
  return {
    icon: icon(id),
    iconDisplayMode: 1,
    iconScaleS: price[0] === diamond && price[1] >= GREAT_FROM ? '750/1334' : '750/750',
    appliedRange: places,
    sort,
    sortglobal: sort,
    consume: [price],
    consumeShow: [price],
    receiveGiftObshow: received,
    receiveGiftObtain: received,
    GiftObshow: earned,
    giftObtain: earned,
  };
}

const gift = (id: number, price: Amount, places: readonly number[], position: number) => ({
  ...offer(id, price, CHILD.gift, places, position),
  itemType: ITEM_TYPE.gift,
  iconType: 1,
  gift_quality: 1,
  roleProtect: [[CURRENCY.guard, worth(price)]] as const,
  gift_Call: [[CURRENCY.call, worth(price)]] as const,
});

const GIFT_ROLL_HOURS = 14 * 24;
function giftRoll(inner: number, count: number): Item {
  const [, name, , [money, price]] = GIFTS.find(([id]) => id === inner) ?? GIFTS[0]!;
  return {
    name: `${name} Voucher`,
    desc: `Good for ${count} × ${name}.`,
    icon: icon(inner),
    itemType: ITEM_TYPE.giftRoll,
    appliedRange: [PLACE.post, PLACE.chat, PLACE.room],
    gift_Call: [[CURRENCY.call, worth([money, price]) * count]],
    items: [[inner, count]],
    consumeShow: [[money, price * count]],
    btype: 4,
    expire: GIFT_ROLL_HOURS,
  };
}

export const ITEMS = tableOnDemand(() => {
  const rows: Record<number, Item> = {};
  for (const [id, name, , desc] of COUNTED) rows[id] = { name, desc, icon: icon(id), itemType: ITEM_TYPE.currency };
  for (const [index, [id, name, , price, gift_quality = 1, moves]] of GIFTS.entries()) {
    rows[id] = { ...gift(id, price, EVERYWHERE, index + 1), name, gift_quality, iconType: moves ? 2 : 1 };
  }
  for (const [index, [id, name, , price, inside]] of BLIND_BOXES.entries()) {
    const items = inside.map((one) => [one, 1] as const);
    rows[id] = {
      ...gift(id, price, [PLACE.room], GIFTS.length + index + 1),
      name,
      desc: 'Opens to a surprise gift.',
      items,
    };
  }
  for (const [id, inner, count] of GIFT_ROLLS) rows[id] = giftRoll(inner, count);
  for (const [index, [id, name, , price, expire, imageSequences]] of FRAMES.entries()) {
    const costume = offer(id, price, CHILD.dressUp, [PLACE.chat, PLACE.room], index + 1);
    // Rare frames are animated.
    const kind = imageSequences ? 2 : 1;
    const look = { iconType: kind, gift_quality: kind, imageSequences };
    rows[id] = { ...costume, ...look, name, itemType: ITEM_TYPE.avatarFrame, expire, btype: 2 };
  }
  for (const [id, name, , desc, expire] of MEDALS) {
    // Medals can't be given.
    rows[id] = { name, desc, icon: icon(id), itemType: ITEM_TYPE.medal, appliedRange: [], expire };
  }
  for (const [id, name, moves] of BACKGROUNDS) {
    rows[id] = { name, icon: icon(id), party_Bg_Type: moves ? 1 : 2, party_Bg_Display_Type: 0 };
  }
  return rows;
});

/** The name of the drawing for each item's picture. */
export const THINGS: Readonly<Record<string, Thing>> = Object.fromEntries([
  ...[...COUNTED, ...GIFTS, ...BLIND_BOXES, ...FRAMES, ...MEDALS].map(([id, , thing]) => [icon(id), thing]),
  ...GIFT_ROLLS.map(([id, inner]) => [icon(id), GIFTS.find(([giftId]) => giftId === inner)?.[2]]),
]);

interface GiftPanel {
  itemIds_gift: number[];
  itemIds_dressup: number[];
}
const OVERSEAS = 10_000;

/** The gift panel of each place, derived from the places in the items. */
export const GIFT_PANELS = tableOnDemand<GiftPanel>(() =>
  Object.fromEntries(
    Object.values(PLACE).flatMap((place) => {
      const offered = (type: number) =>
        Object.entries(ITEMS.rows)
          .filter(([, { itemType, appliedRange }]) => itemType === type && appliedRange?.includes(place))
          .map(([id]) => Number(id));
      const panel = { itemIds_gift: offered(ITEM_TYPE.gift), itemIds_dressup: offered(ITEM_TYPE.avatarFrame) };
      return [place, place + OVERSEAS].map((id) => [id, panel]);
    }),
  ),
);
