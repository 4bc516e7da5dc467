/** Item ids of what is counted rather than owned: money, and the values that gifts and tasks raise. */
export const CURRENCY = {
  gold: 1,
  points: 2,
  bean: 3,
  diamond: 4,
  vostaness: 10,
  guard: 12,
  call: 50,
} as const;

/** Where the account's record says how much there is of each money. */
export const BALANCES: Readonly<Record<number, 'gold' | 'bean' | 'dmd'>> = {
  [CURRENCY.gold]: 'gold',
  [CURRENCY.bean]: 'bean',
  [CURRENCY.diamond]: 'dmd',
};

/** What one diamond buys of the other moneys. */
export const PER_DIAMOND = 100;
