import { G, ke } from '../../framework';
import { isReconnecting, reconnectChat } from './reconnect';

/**
 * Tells the user if the message server can't be reached although the phone is online, and tries again at once, as the next
 * attempt may be far off; returns whether that is so.
 */
export function warnOfOutage(): boolean {
  const isDown = !G.imMgr?.ws.connected && !!G.NetInfoUtil.state.isConnected && !isReconnecting();
  if (isDown) {
    ke.MSG.show(G.LANG.chat_service_unavailable);
    reconnectChat();
  }
  return isDown;
}
