import type { ReactNode } from 'react';
import { G } from '../../../framework';
import type { TextFieldProxy } from '../../../ui';
import { PasswordInput } from './fields';

interface FieldsProps {
  inputCtrlProxy_pwd: TextFieldProxy;
  inputCtrlProxy_pwd_once: TextFieldProxy;
}

/** A new password, and the same again. */
export const NewPasswordFields = ({ inputCtrlProxy_pwd, inputCtrlProxy_pwd_once }: FieldsProps): ReactNode => (
  <>
    <PasswordInput proxy={inputCtrlProxy_pwd} placeholder={G.LANG.password} />
    <PasswordInput proxy={inputCtrlProxy_pwd_once} placeholder={G.LANG.enter_the_password_again} />
  </>
);
