import { G, ke } from '../../../framework';

const BY_MONEY = 2;
const SOURCE = { ios: 1, android: 2 };

interface Purchase {
  id: number | string;
  money: number;
  /** Three letters. */
  currency: string;
  payType?: number;
}

/** Only there several ways to pay wait for a choice; shops of phones have their own. */
export const canChoosePayType = (): boolean => !!G.appInfo.isCN && !ke.SYS.isIOS;

/** Has one offer paid. The SDK tells what went wrong, and brings the goods whenever they come. */
export function pay({ id, money, currency, payType }: Purchase, done: (error?: unknown) => void = () => {}): void {
  const paySouce = ke.SYS.isIOS ? SOURCE.ios : SOURCE.android;
  const ext = { currency: currency.toUpperCase(), orderType: BY_MONEY, itemId: id, money, payType, paySouce };
  if (G.sdk) G.sdk.pay({ rchgId: id, ext }, done);
  else done(new Error('The SDK is gone'));
}
