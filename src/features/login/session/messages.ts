import { G, ke } from '../../../framework';
import { forgetCommunity } from './forgetCommunity';
import { report } from './report';

const SOCKET_VOLUME = 100;

/** Messages of this account must not reach the next one. */
export function endMessages(): void {
  G.imMgr?.destroy();
  G.chatListMgr?.destroy();
  G.imMgr = undefined;
  G.chatListMgr = undefined;
}

/** Every login has messages and conversations of its own. */
export function beginMessages(): void {
  endMessages();
  G.imMgr = new ke.IM.IMMgr();
  G.imMgr.on(ke.IM.IMMgr.ON_OTHER_COMMUNITY, () => void forgetCommunity());
  if (G.ChatListMgr) G.chatListMgr = new G.ChatListMgr();
}

/** Connects the messages in parallel; the login doesn't wait for them. */
export function connectMessages(): void {
  const im = G.imMgr;
  if (!im) return;
  const { appId_im, wsServerUrl } = ke.PROJ;
  const { uid = '', token = '' } = G.accCtrl.data;
  im.setCfg({ appId: appId_im, userId: uid });
  im.ws.connect([{ url: wsServerUrl, count: 1, volume: SOCKET_VOLUME }], (error) => {
    if (ke.isError(error)) return report('ws.connect', error);
    im.login(String(token), (refusal) => {
      if (!ke.isError(refusal)) return;
      report('ws.login', refusal);
      // The reconnection logic starts only when the connection is closed.
      im.ws.close();
    });
  });
}
