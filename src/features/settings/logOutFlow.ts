import { G, ke } from '../../framework';
import { accountHistory } from '../../model/account/history';
import { appStores } from '../../model/shared/appStores';

const LOG_OUT_DELAY_MS = 300;
const DRAFTS = ['post_draft_post_', 'post_draft_image_'];
const OTHER_DRAFTS = ['post_draft_ask_', 'post_draft_video_'];

/**
 * Leaves the voice room first, as the server keeps users in a room logged in. If `isShared`, somebody else uses this phone
 * too, and the user's messages, drafts and password are deleted from it.
 */
export function leaveAndLogOut(onLeft: () => void, isShared = false): void {
  const { user, edit, voice } = appStores;
  const logOut = (): void => {
    onLeft();
    G.APIClient.updatePushUnread(0).catch(ke.quietly);
    G.messageStore?.actions.clearAllMsg();
    voice.actions.setCurVoice(null);
    // The session ends on this phone whatever the server answers.
    G.APIClient.exit().catch(ke.quietly);
    ke.send('ON_BEFORE_LOGOUT');
    const { accountId, name = '' } = G.accCtrl.data;
    if (isShared) {
      void G.forgetMessages().catch(ke.quietly);
      accountHistory.forget(name);
    }
    const login = ke.getGMgr();
    const { isLogin } = user.state.data.user;
    void G.LocalStorage.removeItem(`publish_${accountId}`).then(() => edit.actions.setDraft(null));
    const drafts = isShared ? [...DRAFTS, ...OTHER_DRAFTS] : DRAFTS;
    for (const kind of drafts) void G.LocalStorage.removeItem(kind + accountId);
    ke.setTimeout(() => {
      // An answer that the login has expired may have ended it meanwhile; twice would open the login page twice.
      if (ke.getGMgr() === login && user.state.data.user.isLogin === isLogin) user.actions.logOut();
    }, LOG_OUT_DELAY_MS);
  };
  // A party in which the user is with another device, too, goes on there.
  const leaveToOther = (): void => {
    G.VoiceManager.exitRoom();
    logOut();
  };
  const { visit } = G.roomDetailMgr;
  if (!visit) return logOut();
  if (visit.absence === 'elsewhere') return leaveToOther();
  const hideLoading = ke.showLoading();
  G.roomDetailMgr.checkOtherDevice((isThere) => {
    hideLoading();
    if (!isThere) return G.leaveParty(logOut);
    // The other device speaks only once its microphone is pressed.
    visit.mute();
    leaveToOther();
  });
}
