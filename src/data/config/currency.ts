/** Item ids of currencies, and of the points that gifts and tasks earn. */
export const CURRENCY = {
  gold: 1,
  points: 2,
  bean: 3,
  diamond: 4,
  charm: 10,
  wealth: 11,
  guard: 12,
  call: 50,
} as const;

type Balance = 'gold' | 'bean' | 'dmd';
/** The field of the account's record with the balance of each currency. */
export const BALANCES: Readonly<Record<1 | 3 | 4, Balance> & Record<number, Balance>> = {
  [CURRENCY.gold]: 'gold',
  [CURRENCY.bean]: 'bean',
  [CURRENCY.diamond]: 'dmd',
};

/** What new users get; the gold only once their profile is complete. */
export const NEWCOMER_GIFT = { gold: 200, bean: 0, dmd: 60 };

/** How much of the other currencies one diamond buys. */
export const PER_DIAMOND = 100;
