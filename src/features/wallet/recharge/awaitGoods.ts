import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';

/** Goods usually arrive within a few seconds. Later ones reach the user wherever they are by then. */
const GOODS_MS = 12_000;
const PAY_PAGE = 'CommonWebView';

/** Covers every page until the goods arrive, as users who see nothing happen would pay again. */
export function awaitGoods(done: () => void = () => {}): void {
  const end = (): void => {
    ke.clearTimeout(timer);
    stop();
    hide();
    done();
  };
  const stop = ke.hear({ ON_SEND_GOODS_ITEMS: end });
  const timer = ke.setTimeout(() => {
    end();
    ke.MSG.show(CFG_ID.c_msgCode.ORDER_PROCESSING);
  }, GOODS_MS);
  const hide = ke.showLoading('paying', end);
}

let stopWatching = (): void => {};
/** The payment goes on in another app, from which the user returns to the page that has led there. */
export function awaitReturn(): void {
  stopWatching();
  stopWatching = ke.hear({
    ON_SEND_GOODS_ITEMS: () => stopWatching(),
    GO_BACK() {
      stopWatching();
      // Otherwise they have closed it without paying.
      if (G.moduleMgr.activeScreenName === PAY_PAGE) awaitGoods();
    },
  });
}
