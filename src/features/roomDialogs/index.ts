import { G, ke } from '../../framework';
import { widget } from '../../ui';
import { AnnouncementDialog } from './Announcement';
import { OpenPartyDialog } from './OpenParty';
import { TopicCardDialog } from './TopicCard';

export {
  AnnouncementDialog as MsgDlg_Party_Announcement,
  OpenPartyDialog as MsgDlg_OpenParty,
  TopicCardDialog as MsgDlg_Party_Play,
};

const MENUS = {
  partyTopMenu: 'PartyTopMenuModal',
  updatePartyName: 'UpdatePartyNameModal',
  openAlter: 'OpenAlterModal',
} as const;

/** The dialogs of voice rooms, by the names under which messages ask for them. */
export function install(): void {
  ke.MSG.register('PartyAnnouncement', (msg) => new AnnouncementDialog(msg));
  ke.MSG.register('PartyPlay', (msg) => new TopicCardDialog(msg));
  ke.MSG.register('OpenParty', (msg) => new OpenPartyDialog(msg));
  for (const [name, comp] of Object.entries(MENUS)) {
    G.registerModal(name, { Comp: widget(() => import('./menus'), comp) });
  }
}
