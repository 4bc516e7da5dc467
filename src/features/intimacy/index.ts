import { G } from '../../framework';
import { widget } from '../../ui';

export { CChatFloatIntimacyScore, CFloatIntimacyContainer } from './ball/Ball';
export { BecomeCloseFriends as CBtn_BeCloseFriends } from './friends/BecomeCloseFriends';
export { CloseFriends as CSecretFriends } from './friends/CloseFriends';
export { CDraIntimacyChooseRelation } from './invite/Chooser';
export { showChooseRelationDialog } from './invite/choose';
export { CDlgIntimacyRelationInvite } from './invite/InviteDialog';
export { CRelationInvitation_Bubble } from './letter/Bubble';
export {
  convertRelationType,
  INTIMACY_RESOURCE_DICT,
  INVITE_CARD_PRICE,
  IntimacyInviteSendPosition,
  IntimacyRecordType,
  IntimacyRelationPopupLocation,
  MIN_FREE_CONFIRM_INTIMACY_EXP,
  UNLOCK_SEAT_PRICE,
} from './pair/kinds';
export {
  getIntiamcyTaskList,
  getIntimacyRelationInfoFromCache,
  getIntimacyRelationInfoWith,
  getIntimacyRelationRecordInfo,
  getIntimacySceneSrc,
  getIntimacyTaskFromCache,
  resetIntimacyRelationCacheMap,
  resetIntimacyTaskDetailCache,
} from './pair/records';
export { CIntimacyDailyTask } from './space/DailyTasks';
export { Session_Modal_DestRelation } from './space/Dissolve';
export { CIntimacyRelationHeader, CIntimacyRelationHeader_Options } from './space/Header';
export { showIntimacyRelation } from './space/open';
export { CSession_Drawer_intimacyRecord } from './space/RecordBook';
export {
  _RelationSceneItem,
  CRelationNoteEntrace,
  CRelationScenePreview,
  CRelationScenePreview_Inner,
  CRelationScenePreview_Toggle,
} from './space/Scenes';
export { CDraIntimacyRelation } from './space/Space';
export { CRelationStatusCard } from './space/StatusCard';

export const Session_Modal_IntimacyActions = widget(() => import('./letter/LetterPage'), 'default');

export function install(): void {
  G.moduleMgr.register('Session_Modal_IntimacyActions', {
    load: () => import('./letter/LetterPage'),
    useShell: true,
    sample: () => ({
      ...{ showStatus: G.MsgStatus.InviteWaitConfirm, relationType: '1', isSelf: false },
      ...{ intimacyInviteRecordId: '0', userInfo: G.accCtrl.accountInfoCtrl.data },
    }),
  });
  G.moduleMgr.register('CInviteFriendsIntimate', { load: () => import('./friends/InviteFriends') });
}
