import { G, ke } from '../../framework';

/** A voice couldn't be played. Without a connection that says nothing about the voice. */
export const tellUnplayable = (): void =>
  void ke.MSG.show(G.NetInfoUtil.state.isConnected ? G.LANG.voice_unplayable : G.LANG.net_weak_retry);
