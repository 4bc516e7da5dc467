import { G, ke } from '../../framework';

const LOG_OUT_DELAY_MS = 300;
const DRAFTS = ['post_draft_post_', 'post_draft_image_'];

interface Stores {
  logOut(): void;
  setDraft(draft: null): void;
  setCurVoice(voice: null): void;
  clearAllMsg?: () => void;
}

/** Leaves the room first: whoever the server keeps in one stays logged in. */
export function leaveAndLogOut(stores: Stores, onLeft: () => void): void {
  const logOut = (): void => {
    onLeft();
    G.DeeplinkUtil.updatePushUnread(0);
    stores.clearAllMsg?.();
    stores.setCurVoice(null);
    // The session ends on this phone whatever the server answers.
    G.APIClient.exit().catch(ke.quietly);
    G.CPartyFloatBtn_Mgr.close();
    ke.send('ON_BEFORE_LOGOUT');
    const { accountId } = G.accCtrl.data;
    void G.LocalStorage.removeItem(`publish_${accountId}`).then(() => stores.setDraft(null));
    for (const kind of DRAFTS) void G.LocalStorage.removeItem(kind + accountId);
    ke.setTimeout(() => {
      stores.logOut();
      G.NativeUtil.callNative('messageBadge', { unread: 0 });
    }, LOG_OUT_DELAY_MS);
  };
  G.VoiceManager.leaveRoom(undefined, logOut);
}
