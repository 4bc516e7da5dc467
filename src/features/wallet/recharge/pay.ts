import { G, ke } from '../../../framework';
import { loadSuccessModals } from './successModals';

const BY_MONEY = 2;
const SOURCE = { ios: 1, android: 2 };

interface Purchase {
  id: number | string;
  money: number;
  /** The three-letter code. */
  currency: string;
  payType?: number;
}

/** Several payment methods exist only in China on Android; otherwise the phone's store handles the payment. */
export const canChoosePayType = (): boolean => !!G.appInfo.isCN && !ke.SYS.isIOS;

/** Pays for a package. The SDK shows errors, and delivers the goods even later. */
export function pay({ id, money, currency, payType }: Purchase, done: (error?: unknown) => void = () => {}): void {
  loadSuccessModals();
  const paySouce = ke.SYS.isIOS ? SOURCE.ios : SOURCE.android;
  const ext = { currency: currency.toUpperCase(), orderType: BY_MONEY, itemId: id, money, payType, paySouce };
  if (G.sdk) G.sdk.pay({ rchgId: id, ext }, done);
  else done(new Error('The SDK is gone'));
}
