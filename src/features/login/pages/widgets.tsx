import { type ReactNode, useEffect } from 'react';
import { ke } from '../../../framework';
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

/** The loading indicator as a dialog of one tray; "KE_CLOSE_LOADING" takes it away. */
export function LoadingDialog({ panel }: { panel: Dlg }): ReactNode {
  useEffect(() => {
    const close = () => panel.close();
    ke.keOn('KE_CLOSE_LOADING', close);
    return () => ke.keOff('KE_CLOSE_LOADING', close);
  }, [panel]);
  return <LoadingIndicator />;
}
LoadingDialog.show = (props: { tray?: Tray<Panel> } = {}): Dlg => {
  return openDialog(LoadingDialog, props, { tray: props.tray });
};
