import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';

const { ORDER_PROCESSING, PAY_SUCCEEDED, PAY_UNKNOWN } = CFG_ID.c_msgCode;
interface Patience {
  ms: number;
  /** What the user is told after that. */
  message: number;
}
/** Goods usually arrive within a few seconds. Later ones reach the user wherever they are by then. */
const PAID: Patience = { ms: 12_000, message: ORDER_PROCESSING };
/** Payment apps report to the server alone, which is asked twice in this time. Perhaps the user has not paid at all. */
const UNKNOWN: Patience = { ms: 5000, message: PAY_UNKNOWN };

const balance = (): number => Number(G.accCtrl.data.dmd ?? 0);

/** Covers every page until the goods arrive, as users who see nothing happen would pay again. */
export function awaitGoods(done: () => void = () => {}, { ms, message } = PAID, before = balance()): void {
  const end = (): void => {
    ke.clearTimeout(timer);
    stop();
    hide();
    done();
  };
  const stop = ke.hear({ ON_SEND_GOODS_ITEMS: end });
  const timer = ke.setTimeout(() => {
    end();
    // Another phone of the user may have received them: then this one hears only of the new balance.
    ke.MSG.show(balance() > before ? PAY_SUCCEEDED : message);
    // They may have arrived, and only the answer was lost.
    G.walletMgr.receiveList({}, undefined, ke.quietly);
  }, ms);
  const hide = ke.showLoading('paying', end);
}

let stopWatching = (): void => {};
/**
 * The payment goes on on a web page, and mostly in another app, whose user comes back to that page. Whoever closes the
 * page has given up, or will see the goods all the same.
 */
export function watchPayPage(): void {
  stopWatching();
  const before = balance();
  stopWatching = ke.hear({
    ON_SEND_GOODS_ITEMS: () => stopWatching(),
    SDK_PAGE_CLOSED() {
      stopWatching();
      G.sdk?.fetchGoods();
    },
    GO_BACK() {
      stopWatching();
      G.sdk?.fetchGoods();
      awaitGoods(undefined, UNKNOWN, before);
    },
  });
}
