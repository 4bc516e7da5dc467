/*
 * Gathers the message dialogs and modals behind one entry point and makes them known to the
 * framework. A message names a type, the table turns it into a dialog class, and the registered
 * function creates a new dialog for that message. Importing this module exports the classes but
 * registers nothing from the table; that takes a call of install.
 */
import { ke } from '../../framework';
import { type MsgDlg, msgDlgMgr } from '../../framework/rx';
import { MsgDlg_BindGameAccount, MsgDlg_Password } from './account/choices';
import { MsgDlg_AccLogoutIntro, MsgDlg_LogoutAccount, MsgDlg_LogoutAccount_002 } from './account/deletion';
import { MsgDlg_CodeVerGraph } from './account/PictureCheckDialog';
import {
  MsgDlg_16_BlackUserLogin,
  MsgDlg_002_Confirm,
  MsgDlg_003_Confirm,
  MsgDlg_004_Confirm,
  MsgDlg_005_Permission,
  MsgDlg_014_Confirm,
} from './confirms';
import { MsgDlg_Notify, MsgDlg_UserAgreement } from './consent';
import { installModals } from './modals';
import {
  MsgDlg_AdolescentModel,
  MsgDlg_Anti_Addiction,
  MsgDlg_Anti_Addiction_002,
  MsgDlg_GameAuthentication,
} from './protection';
import { MsgDlg_015_HotReload } from './RestartDialog';
import { MsgDlg_001_Toast, MsgDlg_001_Toast_Loading } from './toasts';
import { MsgDlg_022_Alert, MsgDlg_Alert, MsgDlg_Notice } from './tools';

export { CMsgDlg_004_Confirm_Btn, CMsgDlg_Warp_Content } from './bodies';
export { ModalHost, modal, registerModal } from './modals';
export { Anti_Addiction, Anti_Addiction_002 } from './protection';
export { sheets } from './sheets';
export { MsgDlgShell, MsgDlgShellWithAnim_001, MsgDlgShellWithAnim_002, MsgDlgShellWithAnim_003 } from './shells';
export { storePackageByChannel } from './storePages';
export { Tools, toast } from './tools';
/**
 * These classes are imported above instead of being re-exported directly, because the table below
 * needs them as values too.
 */
export {
  MsgDlg_16_BlackUserLogin,
  MsgDlg_001_Toast,
  MsgDlg_001_Toast_Loading,
  MsgDlg_002_Confirm,
  MsgDlg_003_Confirm,
  MsgDlg_004_Confirm,
  MsgDlg_005_Permission,
  MsgDlg_014_Confirm,
  MsgDlg_015_HotReload,
  MsgDlg_AccLogoutIntro,
  MsgDlg_AdolescentModel,
  MsgDlg_Anti_Addiction,
  MsgDlg_Anti_Addiction_002,
  MsgDlg_BindGameAccount,
  MsgDlg_CodeVerGraph,
  MsgDlg_GameAuthentication,
  MsgDlg_LogoutAccount,
  MsgDlg_LogoutAccount_002,
  MsgDlg_Notify,
  MsgDlg_Password,
  MsgDlg_UserAgreement,
};

/** The dialogs by the number or name under which messages ask for them. */
const DIALOGS: Readonly<Record<string, new (msg: ke.Msg) => MsgDlg>> = {
  1: MsgDlg_001_Toast,
  2: MsgDlg_002_Confirm,
  3: MsgDlg_003_Confirm,
  4: MsgDlg_004_Confirm,
  5: MsgDlg_005_Permission,
  14: MsgDlg_014_Confirm,
  15: MsgDlg_015_HotReload,
  16: MsgDlg_16_BlackUserLogin,
  22: MsgDlg_022_Alert,
  Toast_Loading: MsgDlg_001_Toast_Loading,
  Alert: MsgDlg_Alert,
  Notice: MsgDlg_Notice,
  CodeGraph: MsgDlg_CodeVerGraph,
  BindGameAccount: MsgDlg_BindGameAccount,
  Password: MsgDlg_Password,
  AccLogoutIntro: MsgDlg_AccLogoutIntro,
  LogoutAccount: MsgDlg_LogoutAccount,
  LogoutAccount_Success: MsgDlg_LogoutAccount_002,
  UserAgreement: MsgDlg_UserAgreement,
  NotifyDlg: MsgDlg_Notify,
  GameAuthentication: MsgDlg_GameAuthentication,
  Anti_Addiction: MsgDlg_Anti_Addiction,
  Anti_Addiction_002: MsgDlg_Anti_Addiction_002,
  AdolescentModel: MsgDlg_AdolescentModel,
};

/**
 * The interceptor compares codes as text, so 7 and '7' count as the same code. It looks through
 * the dialogs that are open at that moment, so a code can appear again once its dialog is gone.
 */
export function install(): void {
  // Object.entries gives the keys as strings, so the numbered dialogs are registered as '1', '2'
  // and so on.
  for (const [type, Dialog] of Object.entries(DIALOGS)) ke.MSG.register(type, (msg) => new Dialog(msg));
  // 1 is the key of the toast in the table, so renumbering the toast means changing this line too.
  ke.MSG.setDefaultType(1);
  // The same code is not shown twice at a time; plain texts are.
  msgDlgMgr.interceptor = ({ code }, open) =>
    code !== undefined && open.some(({ msg }) => String(msg.code) === String(code));
  installModals();
}
