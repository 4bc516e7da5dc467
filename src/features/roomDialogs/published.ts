/** Names by which code outside this repository reads this folder from `G`. */

export { AnnouncementDialog as MsgDlg_Party_Announcement } from './Announcement';
export { OpenPartyDialog as MsgDlg_OpenParty } from './OpenParty';
export { TopicCardDialog as MsgDlg_Party_Play } from './TopicCard';
