import { type ReactNode, useContext, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { G, ke } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import { Button, du, OnEnter, TextField, type TextFieldProps, type TextFieldProxy } from '../../../ui';
import { useBusy } from '../../../ui/buttons/useBusy';
import { DIVIDER, GREY_550 } from '../../../ui/colours';

export interface Field {
  proxy: TextFieldProxy;
  text: string;
  /** The error message below the field. */
  note?: string;
  /** Shows an error message below the field. */
  refuse: (note: string) => void;
}

/** The state of one field; the form renders again with every change. */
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
    style={{ height: du(96), borderBottomWidth: du(1), borderBottomColor: DIVIDER }}
    {...props}
  />
);

/** For a code field among the others of a form, which have no space between them. */
export const IN_CARD = { marginTop: 0 } as const;

interface PasswordInputProps {
  proxy: TextFieldProxy;
  placeholder: string;
  /** The current password, which the phone may fill in. */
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

/** Dots don't tell which password they are, so its name stays above them. */
export function NamedPassword(props: PasswordInputProps): ReactNode {
  const { proxy, placeholder } = props;
  useData(proxy, ['value']);
  return (
    <View>
      <PasswordInput {...props} />
      {!!proxy.data.value && (
        <Text aria-hidden style={NAME}>
          {placeholder}
        </Text>
      )}
    </View>
  );
}
const NAME = { position: 'absolute', top: 0, left: 0, fontSize: du(20), color: GREY_550 } as const;

interface SubmitProps {
  title: string;
  isReady: boolean;
  /** For use on a colourful background. */
  isBright?: boolean;
  /** The screen is blocked until the returned promise has settled, or a question opens. */
  onPress: () => void | Promise<void>;
}
export function Submit({ title, isReady, isBright, onPress }: SubmitProps): ReactNode {
  const { isBusy, begin } = useBusy({ blocksScreen: true });
  const send = async () => {
    try {
      await onPress();
    } catch (error) {
      // The user has already been told the reason.
      G.log.info('The form was not submitted', error);
    }
  };
  const submit = () => {
    if (isBusy) return;
    Keyboard.dismiss();
    begin(send());
  };
  const onEnter = useContext(OnEnter);
  useEffect(() => {
    if (onEnter) onEnter.current = isReady ? submit : undefined;
  });
  const button = { title, disabled: !isReady, onPress: submit };
  if (isBright) return <Button {...button} style={BRIGHT} />;
  return <Button look="answer" {...button} style={{ height: du(92), marginTop: du(80) }} />;
}
const BRIGHT = { width: '100%', height: du(108), marginTop: du(14) } as const;
