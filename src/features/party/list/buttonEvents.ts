import { ke } from '../../../framework';

const QUICK_MS = 300;

/** Handlers that hide floating buttons while a list scrolls. */
export function floatingEvents() {
  let from = Number.NEGATIVE_INFINITY;
  const show = () => ke.send('SHOW_OPEN_PARTY_BTN', { isNeedSlowShow: performance.now() - from <= QUICK_MS });
  return {
    onScrollBeginDrag() {
      from = performance.now();
      ke.send('HIDE_OPEN_PARTY_BTN');
    },
    onScrollEndDrag: show,
    onMomentumScrollEnd: show,
  };
}
