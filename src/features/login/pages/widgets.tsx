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
/** The kit's single-line field, with an initial text. */
export const AccountInput = ({ value, defaultValue, disShowBtnClear, ...field }: AccountInputProps): ReactNode => (
  <TextField {...field} value={value ?? defaultValue} disClear={disShowBtnClear} />
);

/** The loading indicator as a dialog in a single tray. */
export const LoadingDialog = (): ReactNode => <LoadingIndicator />;
LoadingDialog.show = (props: { tray?: Tray<Panel> } = {}): Dlg => {
  return openDialog(LoadingDialog, props, { tray: props.tray });
};
