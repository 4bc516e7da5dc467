import { activeAccount, sendCodeGraph, sendEmailCode, sendSmsV2 } from './codes';
import { loginSuccess } from './loginSuccess';
import { providers } from './providers';
import { bindings, histories, logins, passwords } from './requests';

/** All requests to the account server around a login. */
export const LoginRequest = {
  ...logins,
  ...providers,
  ...histories,
  ...passwords,
  ...bindings,
  sendCodeGraph,
  sendSmsV2,
  sendEmailCode,
  activeAccount,
  loginSuccess,
};

export { accountHistory, noteLogin } from './history';
export { LOGIN_TYPE, LoginAPI, loginTypeParam } from './tables';
