import type { ReactNode } from 'react';
import { G } from '../../../framework';
import type { TextFieldProxy } from '../../../ui';
import { PasswordInput } from './fields';

interface FieldsProps {
  inputCtrlProxy_pwd: TextFieldProxy;
  inputCtrlProxy_pwd_once: TextFieldProxy;
}

/** Fields for a new password and its repetition. */
export const NewPasswordFields = ({ inputCtrlProxy_pwd, inputCtrlProxy_pwd_once }: FieldsProps): ReactNode => (
  <>
    <PasswordInput proxy={inputCtrlProxy_pwd} placeholder={G.LANG.password} />
    <PasswordInput proxy={inputCtrlProxy_pwd_once} placeholder={G.LANG.enter_the_password_again} />
  </>
);
