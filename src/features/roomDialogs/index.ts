import { G, ke } from '../../framework';
import { widget } from '../../ui';
import { MsgDlg_Party_Announcement } from './Announcement';
import { MsgDlg_OpenParty } from './OpenParty';
import { MsgDlg_Party_Play } from './TopicCard';

export { MsgDlg_OpenParty, MsgDlg_Party_Announcement, MsgDlg_Party_Play };

const MENUS = {
  partyTopMenu: 'PartyTopMenuModal',
  updatePartyName: 'UpdatePartyNameModal',
  openAlter: 'OpenAlterModal',
} as const;

/** The dialogs of voice rooms, by the names under which messages ask for them. */
export function install(): void {
  ke.MSG.register('PartyAnnouncement', (msg) => new MsgDlg_Party_Announcement(msg));
  ke.MSG.register('PartyPlay', (msg) => new MsgDlg_Party_Play(msg));
  ke.MSG.register('OpenParty', (msg) => new MsgDlg_OpenParty(msg));
  for (const [name, comp] of Object.entries(MENUS)) {
    G.registerModal(name, { Comp: widget(() => import('./menus'), comp) });
  }
}
