import { G } from '../../framework';
import { widget } from '../../ui';
import type { ScreenTable } from '../../ui/screen';

export { INVITE_CARD_PRICE, MIN_FREE_CONFIRM_INTIMACY_EXP, UNLOCK_SEAT_PRICE } from '../../data/config/intimacy';
export { BecomeCloseFriends } from './friends/BecomeCloseFriends';
export { CloseFriends } from './friends/CloseFriends';
export { showChooseRelationDialog } from './invite/choose';
export {
  convertRelationType,
  INTIMACY_RESOURCE_DICT,
  IntimacyInviteSendPosition,
  IntimacyRecordType,
  IntimacyRelationPopupLocation,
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
export * from './published';
export { showIntimacyRelation } from './space/open';

export const Session_Modal_IntimacyActions = widget(() => import('./letter/LetterPage'), 'default');

export const screens = {
  Session_Modal_IntimacyActions: {
    load: () => import('./letter/LetterPage'),
    useShell: true,
    sample: () => ({
      showStatus: G.MsgStatus.InviteWaitConfirm,
      relationType: '1',
      isSelf: false,
      intimacyInviteRecordId: '0',
      userInfo: G.accCtrl.accountInfoCtrl.data,
    }),
  },
  CInviteFriendsIntimate: { load: () => import('./friends/InviteFriends') },
} satisfies ScreenTable;
