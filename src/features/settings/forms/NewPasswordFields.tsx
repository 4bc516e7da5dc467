import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { AccountInfoCheck } from '../../../model/account/passwords';
import type { TextFieldProxy } from '../../../ui';
import { type Field, NamedPassword, useField } from './fields';

interface NewPassword {
  password: Field;
  again: Field;
  isFilled: boolean;
  /** The password in the form in which it is sent; undefined if the fields now say what is wrong with it. */
  take: () => string | undefined;
}
export function useNewPassword(): NewPassword {
  const password = useField();
  const again = useField();
  const fields = { password, again };
  const take = () => {
    const isGood = AccountInfoCheck(password.text, again.text, (text, which) => fields[which].refuse(text));
    return isGood ? G.B64.encode(password.text) : undefined;
  };
  return { ...fields, isFilled: !!password.text && !!again.text, take };
}

interface FieldsProps {
  inputCtrlProxy_pwd: TextFieldProxy;
  inputCtrlProxy_pwd_once: TextFieldProxy;
}

/** Fields for a new password and its repetition. */
export const NewPasswordFields = ({ inputCtrlProxy_pwd, inputCtrlProxy_pwd_once }: FieldsProps): ReactNode => (
  <>
    <NamedPassword proxy={inputCtrlProxy_pwd} placeholder={G.LANG.password} />
    <NamedPassword proxy={inputCtrlProxy_pwd_once} placeholder={G.LANG.enter_the_password_again} />
  </>
);
