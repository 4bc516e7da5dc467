import type { ReactNode } from 'react';
import type { Dlg, Panel, StyleInput, Tray } from '../../../framework/rx';
import { LoadingIndicator, TextField, type TextFieldProxy } from '../../../ui';
import { openDialog } from '../../../ui/panels';

interface AccountInputProps {
  proxy?: TextFieldProxy;
  value?: string;
  defaultValue?: string;
  placeholder?: string;
  style?: StyleInput;
  pwdMode?: boolean;
  disShowBtnClear?: boolean;
}
/** The one-line field of the kit, with a text to begin with. */
export const AccountInput = ({ value, defaultValue, disShowBtnClear, ...field }: AccountInputProps): ReactNode => (
  <TextField {...field} value={value ?? defaultValue} disClear={disShowBtnClear} />
);

/** The loading indicator as a dialog of one tray. */
export const LoadingDialog = (): ReactNode => <LoadingIndicator />;
LoadingDialog.show = (props: { tray?: Tray<Panel> } = {}): Dlg => {
  return openDialog(LoadingDialog, props, { tray: props.tray });
};
