import { SCENE } from '../../../data/config/scenes';
import { G } from '../../../framework';
import { offerUpdate } from '../../../ui/community/offerUpdate';
import { returnToOwnParty } from '../../../ui/community/ownParty';

/** Opens the user's room if there is one, otherwise the page that creates one. */
export function createPartyRoom(): void {
  returnToOwnParty(() => {
    if (G.checkPartyIsDisabled?.()) return;
    if (!G.CheckRealNameAuthentication(SCENE.openParty, '开启派对')) return;
    if (!G.VerCompatibilityUtil.checkTxMediaEnable()) return offerUpdate('openParty');
    G.biCommunity.event('chatroom_click', { click_type: '开启派对', is_creator: false, is_admin: false });
    G.moduleMgr.push('PartySetting', { param: { isOpenParty: true } });
  });
}
