import { type ReactNode, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { G, ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import { Button, du, TextField, type TextFieldProps, type TextFieldProxy } from '../../../ui';

export interface Field {
  proxy: TextFieldProxy;
  text: string;
  /** What is wrong with it, as the input says. */
  note?: string;
  /** Says below the input what is wrong with it. */
  refuse: (note: string) => void;
}

/** One input of a form; the form is drawn again with every letter. */
export function useField(): Field {
  const [proxy] = useState<TextFieldProxy>(() => new ke.EmitterProxy());
  useData(proxy, ['value', 'note']);
  const { value, note } = proxy.data;
  return { proxy, note, text: value ?? '', refuse: (note) => void proxy.setData({ note }) };
}

export const FormInput = (props: TextFieldProps): ReactNode => (
  <TextField
    autoCapitalize="none"
    inputStyle="CLoginPhoneChangePsw-font-size-30"
    style={{ height: du(96), marginBottom: du(16) }}
    {...props}
  />
);

interface PasswordInputProps {
  proxy: TextFieldProxy;
  placeholder: string;
  /** The password that is in use now: a phone may fill it in. */
  isCurrent?: boolean;
  style?: TextFieldProps['style'];
}
export const PasswordInput = ({ isCurrent, ...input }: PasswordInputProps): ReactNode => (
  <FormInput
    {...input}
    pwdMode
    autoComplete={isCurrent ? 'current-password' : 'new-password'}
    textContentType={isCurrent ? 'password' : 'newPassword'}
  />
);

interface SubmitProps {
  title: string;
  isReady: boolean;
  /** Stands on a colourful ground. */
  isBright?: boolean;
  /** Until what it started has ended, a second press does nothing. */
  onPress: () => void | Promise<void>;
}
export function Submit({ title, isReady, isBright, onPress }: SubmitProps): ReactNode {
  const isBusy = useRef(false);
  const submit = async () => {
    if (isBusy.current) return;
    isBusy.current = true;
    Keyboard.dismiss();
    const hideLoading = ke.showLoading();
    try {
      await onPress();
    } catch (error) {
      // The request has told why.
      G.log.info('Nothing was submitted', error);
    } finally {
      hideLoading();
      isBusy.current = false;
    }
  };
  const button = { title, disabled: !isReady, onPress: () => void submit() };
  if (isBright) return <Button {...button} style={BRIGHT} />;
  return <Button look="answer" {...button} style={{ height: du(92), marginTop: du(80) }} />;
}
const BRIGHT = { width: '100%', height: du(108), marginTop: du(14) } as const;
