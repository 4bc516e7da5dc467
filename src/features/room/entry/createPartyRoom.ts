import { G } from '../../../framework';
import { mayOpenParty, returnToOwnParty } from '../../../ui/community/ownParty';

/** Opens the user's room if there is one, otherwise the page that creates one. */
export function createPartyRoom(): void {
  returnToOwnParty(() => {
    if (!mayOpenParty()) return;
    G.biCommunity.event('chatroom_click', { click_type: '开启派对', is_creator: false, is_admin: false });
    G.moduleMgr.push('PartySetting', { param: { isOpenParty: true } });
  });
}
