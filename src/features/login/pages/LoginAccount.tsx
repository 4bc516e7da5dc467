import type { ReactNode } from 'react';
import { AccountForm } from './AccountForm';
import { LoginGround } from './look';

/** The login by name and password, as a separate page. */
const LoginAccount = (): ReactNode => (
  <LoginGround>
    <AccountForm />
  </LoginGround>
);
export default LoginAccount;
