import { G } from '../../framework';
import { MsgStatus } from '../../model/social/chatKinds';
import { widget } from '../../ui';
import type { ScreenTable } from '../../ui/screen';

export { BecomeCloseFriends } from './friends/BecomeCloseFriends';
export { CloseFriends } from './friends/CloseFriends';
export {
  getIntimacyRelationInfoFromCache,
  getIntimacyRelationInfoWith,
  getIntimacyTaskFromCache,
  resetIntimacyRelationCacheMap,
  resetIntimacyTaskDetailCache,
} from './pair/records';
export * from './published';
export { RelationshipDialog } from './RelationshipDialog';

export const Session_Modal_IntimacyActions = widget(() => import('./letter/LetterPage'), 'default');

export const screens = {
  Session_Modal_IntimacyActions: {
    load: () => import('./letter/LetterPage'),
    useShell: true,
    sample: () => ({
      showStatus: MsgStatus.InviteWaitConfirm,
      relationType: '1',
      isSelf: false,
      intimacyInviteRecordId: '0',
      userInfo: G.accCtrl.accountInfoCtrl.data,
    }),
  },
  CInviteFriendsIntimate: { load: () => import('./friends/InviteFriends') },
} satisfies ScreenTable;
