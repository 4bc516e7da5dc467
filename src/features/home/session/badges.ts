import { G } from '../../../framework';
import { DeeplinkUtil } from '../arrivals/DeeplinkUtil';

const BURST_MS = 500;
const LONGEST_BURST_MS = 1000;
const COUNTED = ['chat', 'system', 'anonymousChat'];

/** Everything unread that the message tab counts. */
const unreadTotal = (): ReturnType<typeof G.CRedDotMgr.getAllCountsCtrl> => G.CRedDotMgr.getAllCountsCtrl([...COUNTED]);

const showOnIcon = (unread: number): void => G.NativeUtil.callNative('messageBadge', { unread });

/** The app's icon and the server, which sends the notices, count as the message tab does. */
export function syncBadge(): void {
  const { count = 0 } = unreadTotal().data;
  showOnIcon(count);
  DeeplinkUtil.updatePushUnread(count);
}
export const clearIconBadge = (): void => showOnIcon(0);

/** Counts the conversations anew, once for a burst of messages. */
export const badgeRefresher = (): { (): void; cancel(): void } =>
  G.debounce(
    () => {
      G.CChatListMgr?.getMsgs();
      showOnIcon(unreadTotal().data.count ?? 0);
    },
    BURST_MS,
    false,
    LONGEST_BURST_MS,
  );
