/** Names by which code outside this repository reads this folder from `G`. */
export { AreaCodePicker as CDraChooseAreaCode } from '../../ui/binding/AreaCodePicker';
export { BindPhone as CDraBindPhone } from '../../ui/binding/BindPhone';
export { bindByEmail as _bindByEmail, bindByPhone as _bindByPhone } from '../../ui/binding/bind';
export { startLogin } from './login';
export { AccountSetting as CLoginAccountSetting } from './pages/AccountSetting';
export { AgreementTick as CLoginPhoneAgreement } from './pages/Agreement';
export { closeDrawer as onPress_Close, passwordHelp as CModalCLoginPhoneForgotPwd } from './pages/forgotPassword';
export { TypeList as CLoginPhoneTypeList } from './pages/TypeList';
export { AccountInput as CAccountInput, LoadingDialog as CDlgLoading } from './pages/widgets';
export { loginAsLaunched as loginWithoutGame } from './session/loginAsLaunched';
export { endFailedLogin as _goLogout } from './session/logout';
export { checkNickName } from './session/service';
