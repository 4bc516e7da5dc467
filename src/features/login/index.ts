import { LoginRequest } from '../../model/account/login';
import type { ScreenTable } from '../../ui/screen';
import { loginSuccess } from './login';
import { goLogout } from './session/logout';
import { answerNativeLogin } from './session/sdk';

export * from '../../model/account/login';
export { BindPhone } from '../../ui/binding/BindPhone';
export { bindByEmail, bindByPhone } from '../../ui/binding/bind';
export { givePushId } from '../../ui/device/pushId';
export { handOverLogin } from './login';
export * from './published';
export { loginAsLaunched } from './session/loginAsLaunched';
export { loginWithToken } from './session/loginWithToken';
export { endFailedLogin } from './session/logout';

export const entrances = { goLogout };

const entrance = { routeOptions: { gestureEnabled: false, animation: 'fade_from_right' }, useShell: true } as const;
export const screens = {
  LoginPre: { load: () => import('./pages/LoginPre'), ...entrance },
  LoginPhone: { load: () => import('./pages/LoginPhone'), ...entrance },
  CLoginAccount: { load: () => import('./pages/LoginAccount') },
} satisfies ScreenTable;

export function install(): void {
  answerNativeLogin();
  // Code outside this repository completes its own logins by it.
  Object.assign(LoginRequest, { loginSuccess });
}
