interface Reward {
  id?: number;
  name?: string;
  count?: number;
}
/** An exchange of diamonds for gold or beans. */
export interface ExchangeOffer {
  id?: number | string;
  consume?: unknown;
  exchanges?: unknown;
}

export const firstOf = (rewards: unknown): Reward => (rewards as Reward[] | undefined)?.[0] ?? {};
export const pictureOfOffer = ({ id }: ExchangeOffer): string => `dy/exchange/${id}.png`;
