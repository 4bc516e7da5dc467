import { G, ke } from '../../framework';

/** A file that isn't there now may be in order. A phone also counts a Wi-Fi without the Internet as a connection. */
export const isOffline = (): boolean => !G.NetInfoUtil.state.isConnected || !G.imMgr?.ws.connected;

/** A voice couldn't be played. */
export const tellUnplayable = (): void =>
  void ke.MSG.show(isOffline() ? G.LANG.net_weak_retry : G.LANG.voice_unplayable);
