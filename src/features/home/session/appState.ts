import { G, ke } from '../../../framework';
import { reconnectChat } from '../../../model/rest/reconnect';
import { CommCacheKey } from '../../../model/storage/keys';

const report = (status: 'alive' | 'background'): void => ke.send('APP_STATE_CHANGED', { status });

/** The app has returned to the foreground: reloads data that may have changed, and reconnects the sockets. */
export function comeToFront(): void {
  G.packageMgr.pullNewItems(undefined, ke.quietly);
  // Notices are lost in the background: a photo may have been reviewed, or the teenager mode turned on elsewhere.
  G.accCtrl.syscUserInfo(undefined, ke.quietly);
  // The names that the user has given to others on another phone.
  G.dataInfoCtrl.getNicknameRemark(undefined, ke.quietly);
  // It may be a new day, with new matches.
  G.userMatchPlayCtrl.pullMatchCount(G.accCtrl.data.sex, () => {});
  ke.send('SEND_BI_LOGIN');
  ke.send('GO_BACK');
  G.messageStore?.actions.getMessage(G.accCtrl.data.uid ?? '');
  G.APIClient.checkRNVersion({}).catch(ke.quietly);
  G.WsManager?.getInstance().restart();
  G.orderInfoCtrl.wsReLineSendItem(undefined, ke.quietly);
  // The picker never answers a chat whose user has refused access to the photos.
  G.bizInfoCtrl.setData({ appState: '1', onChatSlectPhotoOrVideo: 0 });
  report('alive');
  reconnectChat();
}

export function goToBack(): void {
  ke.send('SEND_BI_LOGIN');
  G.bizInfoCtrl.setData({ appState: '0' });
  report('background');
  // The phone's photo picker also moves the app to the background; a chat that waits for a picture must stay connected.
  if (G.imMgr?.ws.connected && !G.bizInfoCtrl.data.onChatSlectPhotoOrVideo) G.imMgr.ws.close();
}

/** Stores when the user left the app, as a party replays later messages: the app's own time until the server answers. */
export async function storeListingTime(): Promise<void> {
  if (!G.imMgr?.ws.connected) return;
  const note = (timestamp: unknown) =>
    G.LocalStorage.setItem(CommCacheKey.PARTY_SEEN_UNTIL, JSON.stringify({ timestamp }));
  await note(ke.DATE.now());
  const time = await G.APIClient.getSystemTime({}).catch(ke.quietly);
  if (time) await note(time);
}
