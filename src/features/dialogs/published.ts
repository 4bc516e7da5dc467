/** Names by which code outside this repository reads this folder from `G`. */

export { storePackageByChannel } from '../../ui/community/stores';
export {
  StackedButtons as CMsgDlg_004_Confirm_Btn,
  TitleAndText as CMsgDlg_Warp_Content,
} from '../../ui/dialogs/bodies';
export {
  DialogCard as MsgDlgShellWithAnim_002,
  DialogShell as MsgDlgShell,
  ProgressShell as MsgDlgShellWithAnim_003,
  ToastShell as MsgDlgShellWithAnim_001,
} from '../../ui/dialogs/shells';
export { toast } from '../../ui/dialogs/tools';
export {
  PhoneTakenDialog as MsgDlg_BindGameAccount,
  RecoverPasswordDialog as MsgDlg_Password,
} from './account/choices';
export { PictureCheckDialog as MsgDlg_CodeVerGraph } from './account/PictureCheckDialog';
export {
  BannedUserDialog as MsgDlg_16_BlackUserLogin,
  ConfirmDialog as MsgDlg_002_Confirm,
  OkFirstDialog as MsgDlg_003_Confirm,
  PermissionDialog as MsgDlg_005_Permission,
  StackedDialog as MsgDlg_004_Confirm,
  TextDialog as MsgDlg_014_Confirm,
} from './confirms';
export { ConsentDialog as MsgDlg_UserAgreement, NotificationsDialog as MsgDlg_Notify } from './consent';
export {
  PlayTimeLeft as Anti_Addiction_002,
  PlayTimeLeftDialog as MsgDlg_Anti_Addiction_002,
  PlayTimeOver as Anti_Addiction,
  PlayTimeOverDialog as MsgDlg_Anti_Addiction,
  RealNameDialog as MsgDlg_GameAuthentication,
  TeenModeDialog as MsgDlg_AdolescentModel,
} from './protection';
export { RestartDialog as MsgDlg_015_HotReload } from './RestartDialog';
export { ProgressToast as MsgDlg_001_Toast_Loading, Toast as MsgDlg_001_Toast } from './toasts';
