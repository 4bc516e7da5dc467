import { ke } from '../../framework';
import { MsgDlg_Party_Announcement } from './Announcement';
import { MsgDlg_OpenParty } from './OpenParty';
import { MsgDlg_Party_Play } from './TopicCard';

export { MsgDlg_OpenParty, MsgDlg_Party_Announcement, MsgDlg_Party_Play };

/** The dialogs of voice rooms, by the names under which messages ask for them. */
export function install(): void {
  ke.MSG.register('PartyAnnouncement', (msg) => new MsgDlg_Party_Announcement(msg));
  ke.MSG.register('PartyPlay', (msg) => new MsgDlg_Party_Play(msg));
  ke.MSG.register('OpenParty', (msg) => new MsgDlg_OpenParty(msg));
}
