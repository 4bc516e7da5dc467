/** Names by which code outside this repository reads this folder from `G`. */

export { PasswordCheck } from '../../model/account/passwords';
export { PageHeader as CTeenagersHeader } from '../../ui';
export { AccountRow as CUserAccSafeItem, AccountRow as CUserAccSafeItemContainer } from '../../ui/kit/AccountRow';
export { WebFrame as KEWebView } from '../../ui/web/WebFrame';
export { jumpToAppStore, jumpToDownloadLink } from './about/stores';
export { VersionControl } from './about/VersionControl';
export { gameApi } from './accountService/base';
export { bindingApi as gameApi_bind, userApi as gameApi_user } from './accountService/users';
export {
  CentreMenu as CMine_Menu,
  EarningsMark as RenderMenu_NewOrDot,
  EntryCell as RenderMenu,
  EntryGrid as CMine_Centerbox,
} from './centre/Entries';
export { CentreHeader as CMine_Header } from './centre/Header';
export { CentreContent as CMine_Center_Inner, MineCentre as CMine_Center } from './centre/MineCentre';
export { FormPage as CUserFormPage } from './forms/FormPage';
export { NewPasswordFields as InputPsw } from './forms/NewPasswordFields';
export {
  AccountDeletedDialog as MsgDlg_LogoutAccount_002,
  ConfirmDeletionDialog as MsgDlg_LogoutAccount,
  DeletionAgreementDialog as MsgDlg_AccLogoutIntro,
} from './safety/deletion';
export { DigitBoxes as _CRenderInput } from './teenagers/DigitBoxes';
export {
  ForgotLink as _CbtnType_002,
  Heading as _CtitleType_001,
  Heading as _CtitleType_002,
  Heading as _CtitleType_003,
} from './teenagers/pieces';
export { doActivity } from './web/activity';
