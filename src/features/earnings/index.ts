import { G } from '../../framework';
import { formFamily, promptFamily, resultFamily, statementFamily } from './sheets';

export { maskPayoutAccount } from './account';
export { CWithdrawAccBindAlipay } from './CWithdrawAccBindAlipay';
export { CWithdrawCertification } from './identity/CWithdrawCertification';
export { CWithdrawGoRealName } from './identity/CWithdrawGoRealName';
export { CWithdrawStatement } from './identity/CWithdrawStatement';
export { canCheckFaces, checkUserRealName, onPress_Recognition, verifyFace } from './identity/faceCheck';

export const sheets = {
  _CWithdrawVerified: formFamily.register,
  _CWithdrawVerifiedResult: resultFamily.register,
  _CWithdrawStatement: statementFamily.register,
  _CWithdrawGoRealName: promptFamily.register,
};

export function install(): void {
  const { moduleMgr } = G;
  moduleMgr.register('CPagCWithdrawVerified', {
    load: () => import('./identity/CWithdrawVerified'),
    sample: () => ({ isOpenParty: false }),
  });
  // Names and numbers of identity cards must not travel in the navigation state.
  moduleMgr.register('CPageWithdrawVerifiedResult', {
    load: () => import('./identity/CWithdrawVerifiedResult'),
    useShell: true,
    onBefore: (next) => next(),
    sample: () => ({ isSuccess: true, realName: '王小明', credentialsNumber: '11010119900307123X' }),
  });
  moduleMgr.register('CPagCWithdrawBindPayment', { load: () => import('./payout'), sample: () => ({ isBind: 0 }) });
}
