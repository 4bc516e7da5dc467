/** Names by which code outside this repository reads this folder from `G`. */

export { INVITE_CARD_PRICE, MIN_FREE_CONFIRM_INTIMACY_EXP, UNLOCK_SEAT_PRICE } from '../../data/config/intimacy';
export { FloatingBall as CFloatIntimacyContainer, ScoreBall as CChatFloatIntimacyScore } from './ball/Ball';
export { BecomeCloseFriends as CBtn_BeCloseFriends } from './friends/BecomeCloseFriends';
export { CloseFriends as CSecretFriends } from './friends/CloseFriends';
export { RelationChooser as CDraIntimacyChooseRelation } from './invite/Chooser';
export { showChooseRelationDialog } from './invite/choose';
export { RelationInvitation as CDlgIntimacyRelationInvite } from './invite/InviteDialog';
export { InvitationBubble as CRelationInvitation_Bubble } from './letter/Bubble';
export {
  convertRelationType,
  INTIMACY_RESOURCE_DICT,
  IntimacyInviteSendPosition,
  IntimacyRecordType,
  IntimacyRelationPopupLocation,
} from './pair/kinds';
export { getIntiamcyTaskList, getIntimacyRelationRecordInfo, getIntimacySceneSrc } from './pair/records';
export { RelationshipDialog as CChat_Realationshio_dlg } from './RelationshipDialog';
export { DailyTasks as CIntimacyDailyTask } from './space/DailyTasks';
export { DissolveDialog as Session_Modal_DestRelation } from './space/Dissolve';
export {
  HeaderOptions as CIntimacyRelationHeader_Options,
  SpaceHeader as CIntimacyRelationHeader,
} from './space/Header';
export { showIntimacyRelation } from './space/open';
export { RecordBookPanel as CSession_Drawer_intimacyRecord } from './space/RecordBook';
export {
  RecordBookDoor as CRelationNoteEntrace,
  SceneItem as _RelationSceneItem,
  SceneList as CRelationScenePreview_Inner,
  Scenes as CRelationScenePreview,
  SceneToggle as CRelationScenePreview_Toggle,
} from './space/Scenes';
export { SpaceDrawer as CDraIntimacyRelation } from './space/Space';
export { StatusCard as CRelationStatusCard } from './space/StatusCard';
