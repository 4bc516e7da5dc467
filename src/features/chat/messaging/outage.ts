import { G, ke } from '../../../framework';

/** Tells the user if the message server can't be reached although the phone is online; returns whether that is so. */
export function warnOfOutage(): boolean {
  const isDown = !G.imMgr?.ws.connected && !!G.NetInfoUtil.state.isConnected;
  if (isDown) ke.MSG.show(G.LANG.chat_service_unavailable);
  return isDown;
}
