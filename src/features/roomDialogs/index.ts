import { ke } from '../../framework';
import { widget } from '../../ui';
import { AnnouncementDialog } from './Announcement';
import { OpenPartyDialog } from './OpenParty';
import { TopicCardDialog } from './TopicCard';

const menus = () => import('./menus');

export * from './published';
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
