import { ke } from '../../../framework';

const QUICK_MS = 300;

/** Handlers that hide floating buttons while a list scrolls. */
export function floatingEvents() {
  let from = 0;
  const show = () => ke.send('SHOW_OPEN_PARTY_BTN', { isNeedSlowShow: Date.now() - from <= QUICK_MS });
  return {
    onScrollBeginDrag() {
      from = Date.now();
      ke.send('HIDE_OPEN_PARTY_BTN');
    },
    onScrollEndDrag: show,
    onMomentumScrollEnd: show,
  };
}
