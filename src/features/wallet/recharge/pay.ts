import { G, ke } from '../../../framework';
import { awaitGoods, watchPayPage } from './awaitGoods';
import { loadSuccessModals } from './successModals';

const BY_MONEY = 2;
const SOURCE = { ios: 1, android: 2 };
/** By then the phone's shop is open; nobody waits while they think there. */
const OPENING_MS = 5000;
const DRAWN_MS = 50;

interface Purchase {
  id: number | string;
  money: number;
  /** The three-letter code. */
  currency: string;
  payType?: number;
}

/** Several payment methods exist only in China on Android; otherwise the phone's store handles the payment. */
export const canChoosePayType = (): boolean => !!G.appInfo.isCN && !ke.SYS.isIOS;

/** Pays for a package, and waits for the goods. The SDK shows errors, and delivers the goods even later. */
export function pay({ id, money, currency, payType }: Purchase, done: (error?: unknown) => void): void {
  loadSuccessModals();
  const paySouce = ke.SYS.isIOS ? SOURCE.ios : SOURCE.android;
  const ext = { currency: currency.toUpperCase(), orderType: BY_MONEY, itemId: id, money, payType, paySouce };
  const hideLoading = ke.showLoading('paying');
  ke.setTimeout(hideLoading, OPENING_MS);
  const take = (error?: unknown): void => {
    ke.setTimeout(hideLoading, 0);
    if (ke.isError(error)) return done(error);
    if (!canChoosePayType()) return awaitGoods(done);
    // So far only the page of the payment method has opened.
    watchPayPage();
    done();
  };
  // By then the indicator is drawn: waits that follow each other keep the look of the first, and the SDK's says nothing.
  ke.setTimeout(() => {
    if (G.sdk) G.sdk.pay({ rchgId: id, ext }, take);
    else take(new Error('The SDK is gone'));
  }, DRAWN_MS);
}
