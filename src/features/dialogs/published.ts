/** Names by which code outside this repository reads this folder from `G`. */
export { StackedButtons as CMsgDlg_004_Confirm_Btn, TitleAndText as CMsgDlg_Warp_Content } from './bodies';
export { PlayTimeLeft as Anti_Addiction_002, PlayTimeOver as Anti_Addiction } from './protection';
export {
  DialogCard as MsgDlgShellWithAnim_002,
  DialogShell as MsgDlgShell,
  ProgressShell as MsgDlgShellWithAnim_003,
  ToastShell as MsgDlgShellWithAnim_001,
} from './shells';
