import { G, ke } from '../../../framework';
import { debounce } from '../../../model/debounce';
import { RedDotCounter, redDotMgr, UNREAD_MESSAGES } from '../../../model/shared/RedDotMgr';
import { DeeplinkUtil } from '../arrivals/DeeplinkUtil';

const BURST_MS = 500;
const LONGEST_BURST_MS = 1000;

/**
 * Keeps the number on the app's icon the same as on the message tab, and tells it to the server, for push
 * notifications. Returns a function that ends this.
 */
export function followUnread(): () => void {
  const total = redDotMgr.getAllCountsCtrl(UNREAD_MESSAGES);
  let told: number | undefined;
  const tell = debounce(
    () => {
      const { count = 0 } = total.data;
      if (count === told) return;
      told = count;
      G.NativeUtil.callNative('messageBadge', { unread: count });
      DeeplinkUtil.updatePushUnread(count);
    },
    BURST_MS,
    false,
    LONGEST_BURST_MS,
  );
  // Unlike the sum, the counters also report that nothing is unread: the icon may still have the last run's number.
  const counters = UNREAD_MESSAGES.map((type) => redDotMgr.getCtrl(type));
  for (const counter of counters) counter?.on(RedDotCounter.ON_UPDATE, tell);
  // In the background a push notification may have changed the icon, and without a connection the server has heard nothing.
  const stopHearing = ke.hear({
    WS_RECOONTED() {
      told = undefined;
      tell();
    },
  });
  return () => {
    stopHearing();
    for (const counter of counters) counter?.off(RedDotCounter.ON_UPDATE, tell);
    tell.cancel();
  };
}

/** Counts unread conversations again; debounced. */
export const unreadCounter = (): { (): void; cancel(): void } =>
  debounce(() => G.chatListMgr?.getMsgs(), BURST_MS, false, LONGEST_BURST_MS);
