import { ke } from '../../framework';
import { AccountDeletedDialog, ConfirmDeletionDialog, DeletionAgreementDialog } from './safety/deletion';
import { accountRowSheet } from './safety/sheet';

export { AccountInfoCheck } from '../../model/account/passwords';
export { UserInfoService } from '../../model/account/userInfoService';
export { AccountRow } from '../../ui/kit/AccountRow';
export { Reachable } from '../../ui/web/Reachable';
export { WebFrame } from '../../ui/web/WebFrame';
export { userApi } from './accountService/users';
export { MineCentre } from './centre/MineCentre';
export * from './published';
export { screens } from './screens';

/** The dialogs of the steps in which an account is deleted. */
export function install(): void {
  ke.MSG.register('AccLogoutIntro', (msg) => new DeletionAgreementDialog(msg));
  ke.MSG.register('LogoutAccount', (msg) => new ConfirmDeletionDialog(msg));
  ke.MSG.register('LogoutAccount_Success', (msg) => new AccountDeletedDialog(msg));
}

export const sheets = [accountRowSheet];
