import type { ReactNode } from 'react';
import { AccountForm } from './AccountForm';
import { LoginGround } from './look';

/** Login by name and password, as a page of its own. */
const LoginAccount = (): ReactNode => (
  <LoginGround>
    <AccountForm />
  </LoginGround>
);
export default LoginAccount;
