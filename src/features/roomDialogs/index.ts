import { ke } from '../../framework';
import { widget } from '../../ui';
import { AnnouncementDialog } from './Announcement';
import { OpenPartyDialog } from './OpenParty';
import { TopicCardDialog } from './TopicCard';

export {
  AnnouncementDialog as MsgDlg_Party_Announcement,
  OpenPartyDialog as MsgDlg_OpenParty,
  TopicCardDialog as MsgDlg_Party_Play,
};

const menus = () => import('./menus');
export const modals = {
  partyTopMenu: { Comp: widget(menus, 'PartyTopMenuModal') },
  updatePartyName: { Comp: widget(menus, 'UpdatePartyNameModal') },
  openAlter: { Comp: widget(menus, 'OpenAlterModal') },
};

/** Registers the dialogs of voice rooms under the names that messages use. */
export function install(): void {
  ke.MSG.register('PartyAnnouncement', (msg) => new AnnouncementDialog(msg));
  ke.MSG.register('PartyPlay', (msg) => new TopicCardDialog(msg));
  ke.MSG.register('OpenParty', (msg) => new OpenPartyDialog(msg));
}
