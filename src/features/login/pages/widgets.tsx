import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { type Dlg, type Panel, type StyleInput, Text, type Tray } from '../../../framework/rx';
import { ButtonShell, transformSize as du, LoadingIndicator, TextField, type TextFieldProxy } from '../../../ui';
import { openDialog } from '../../../ui/panels';

const START_S = 61;
const SECOND_MS = 1000;

/** Asks for a code; "beginCountDown" on the code's field starts the wait for the next one. */
export function VerifyCode({ proxy, onPress }: { proxy: TextFieldProxy; onPress: () => void }): ReactNode {
  const [left, setLeft] = useState(START_S);
  const [isCounting, count] = useState(false);
  useEffect(() => {
    const begin = () => count(true);
    proxy.on('beginCountDown', begin);
    return () => proxy.off('beginCountDown', begin);
  }, [proxy]);
  useEffect(() => {
    if (!isCounting) return;
    const timer = ke.setTimeout(() => {
      if (left > 1) return setLeft(left - 1);
      setLeft(START_S);
      count(false);
    }, SECOND_MS);
    return () => ke.clearTimeout(timer);
  }, [isCounting, left]);
  return (
    <ButtonShell aria-disabled={isCounting} onPress={isCounting ? undefined : onPress}>
      <Text style={{ fontSize: du(28), color: '#6B7DFF' }}>
        {left < START_S ? `${left}s` : G.LANG.get_confirmation_code}
      </Text>
    </ButtonShell>
  );
}

export interface AccountInputProps {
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
