import { G, type ke } from '../../framework';
import { answerNativeLogin } from './session/nativeLogin';

export * from './account';
export { handOverLogin } from './account/handOver';
export { CLoginPhoneAgreement } from './pages/Agreement';
export { CModalCLoginPhoneForgotPwd } from './pages/forgotPassword';
export { CLoginPhoneTypeList } from './pages/TypeList';
export { _goLogout, goLogout } from './session/logout';
export { checkNickName, givePushId } from './session/service';
export { loginWithoutGame, startLogin } from './session/startLogin';
export { magameCommonSwitch, partyCommonSwitch } from './session/userInfo';

/** The messages of the login that runs; made anew at every login. */
export const CImMgr: ke.IM.IMMgr | undefined = undefined;

export function install(): void {
  answerNativeLogin();
  G.moduleMgr.register('LoginPhone', {
    load: () => import('./pages/LoginPhone'),
    routeOptions: { gestureEnabled: false },
    useShell: true,
  });
}
