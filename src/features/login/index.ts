import type { ScreenTable } from '../../ui/screen';
import { answerNativeLogin } from './session/nativeLogin';

export * from './account';
export { handOverLogin } from './account/handOver';
export { loginWithToken } from './account/loginWithToken';
export { AreaCodePicker as CDraChooseAreaCode } from './binding/AreaCodePicker';
export { BindPhone as CDraBindPhone } from './binding/BindPhone';
export { bindByEmail as _bindByEmail, bindByPhone as _bindByPhone } from './binding/bind';
export { AccountSetting as CLoginAccountSetting } from './pages/AccountSetting';
export { AgreementTick as CLoginPhoneAgreement } from './pages/Agreement';
export { closeDrawer as onPress_Close, passwordHelp as CModalCLoginPhoneForgotPwd } from './pages/forgotPassword';
export { TypeList as CLoginPhoneTypeList } from './pages/TypeList';
export { AccountInput as CAccountInput, LoadingDialog as CDlgLoading } from './pages/widgets';
export { endFailedLogin as _goLogout, goLogout } from './session/logout';
export { checkNickName, givePushId } from './session/service';
export { loginAsLaunched as loginWithoutGame, startLogin } from './session/startLogin';

const entrance = { routeOptions: { gestureEnabled: false, animation: 'fade_from_bottom' }, useShell: true } as const;
export const screens = {
  LoginPre: { load: () => import('./pages/LoginPre'), ...entrance },
  LoginPhone: { load: () => import('./pages/LoginPhone'), ...entrance },
  CLoginAccount: { load: () => import('./pages/LoginAccount') },
} satisfies ScreenTable;

export const install = answerNativeLogin;
