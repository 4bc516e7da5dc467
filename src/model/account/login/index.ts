import { activeAccount, sendCodeGraph, sendEmailCode, sendSmsV2 } from './codes';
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
};

export { accountHistory } from '../history';
export { noteLogin } from './noteLogin';
export { LOGIN_TYPE, LoginAPI, loginTypeParam } from './tables';
