import type { ScreenTable } from '../../ui/screen';
import { answerNativeLogin } from './session/sdk';

export * from './account';
export { loginWithToken } from './account/loginWithToken';
export { AreaCodePicker } from './binding/AreaCodePicker';
export { BindPhone } from './binding/BindPhone';
export { bindByEmail, bindByPhone } from './binding/bind';
export { handOverLogin } from './login';
export * from './published';
export { loginAsLaunched } from './session/loginAsLaunched';
export { endFailedLogin, goLogout } from './session/logout';
export { givePushId } from './session/service';

const entrance = { routeOptions: { gestureEnabled: false, animation: 'fade_from_right' }, useShell: true } as const;
export const screens = {
  LoginPre: { load: () => import('./pages/LoginPre'), ...entrance },
  LoginPhone: { load: () => import('./pages/LoginPhone'), ...entrance },
  CLoginAccount: { load: () => import('./pages/LoginAccount') },
} satisfies ScreenTable;

export const install = answerNativeLogin;
