import { G } from '../../../framework';
import { DeeplinkUtil } from '../arrivals/DeeplinkUtil';
import { redDotMgr } from '../redDots/RedDotMgr';

const BURST_MS = 500;
const LONGEST_BURST_MS = 1000;
const COUNTED = ['chat', 'system', 'anonymousChat'];

/** The sum of everything that the message tab counts as unread. */
const unreadTotal = (): ReturnType<typeof redDotMgr.getAllCountsCtrl> => redDotMgr.getAllCountsCtrl([...COUNTED]);

const showOnIcon = (unread: number): void => G.NativeUtil.callNative('messageBadge', { unread });

/** Sets the number on the app's icon, and reports it to the server for push notifications. */
export function syncBadge(): void {
  const { count = 0 } = unreadTotal().data;
  showOnIcon(count);
  DeeplinkUtil.updatePushUnread(count);
}
export const clearIconBadge = (): void => showOnIcon(0);

/** Counts unread conversations again; debounced. */
export const badgeRefresher = (): { (): void; cancel(): void } =>
  G.debounce(
    () => {
      G.chatListMgr?.getMsgs();
      showOnIcon(unreadTotal().data.count ?? 0);
    },
    BURST_MS,
    false,
    LONGEST_BURST_MS,
  );
