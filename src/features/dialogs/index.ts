import { ke } from '../../framework';
import { type MsgDlg, msgDlgMgr } from '../../framework/rx';
import { AlertDialog, NumberedAlert } from '../../ui/dialogs/tools';
import { PhoneTakenDialog, RecoverPasswordDialog } from './account/choices';
import { PictureCheckDialog } from './account/PictureCheckDialog';
import {
  BannedUserDialog,
  ConfirmDialog,
  OkFirstDialog,
  PermissionDialog,
  StackedDialog,
  TextDialog,
} from './confirms';
import { ConsentDialog, NotificationsDialog } from './consent';
import { AgeDialog, PlayTimeLeftDialog, PlayTimeOverDialog, RealNameDialog, TeenModeDialog } from './protection';
import { RestartDialog } from './RestartDialog';
import { ProgressToast, ShortNotice, Toast } from './toasts';

export { ModalHost, modals } from './modals';
export * from './published';
export { sheets } from './sheets';

/** The dialogs by the number or name that messages use. */
const DIALOGS: Readonly<Record<string, new (msg: ke.Msg) => MsgDlg>> = {
  1: Toast,
  2: ConfirmDialog,
  3: OkFirstDialog,
  4: StackedDialog,
  5: PermissionDialog,
  14: TextDialog,
  15: RestartDialog,
  16: BannedUserDialog,
  22: NumberedAlert,
  23: AgeDialog,
  Toast_Loading: ProgressToast,
  Alert: AlertDialog,
  Notice: ShortNotice,
  CodeGraph: PictureCheckDialog,
  BindGameAccount: PhoneTakenDialog,
  Password: RecoverPasswordDialog,
  UserAgreement: ConsentDialog,
  NotifyDlg: NotificationsDialog,
  GameAuthentication: RealNameDialog,
  Anti_Addiction: PlayTimeOverDialog,
  Anti_Addiction_002: PlayTimeLeftDialog,
  AdolescentModel: TeenModeDialog,
};

export function install(): void {
  for (const [type, Dialog] of Object.entries(DIALOGS)) ke.MSG.register(type, (msg) => new Dialog(msg));
  ke.MSG.setDefaultType(1);
  // The same code is shown only once at a time; plain texts may be repeated.
  msgDlgMgr.interceptor = ({ code }, open) =>
    code !== undefined && open.some(({ msg }) => String(msg.code) === String(code));
}
