import type { ScreenTable } from '../../ui/screen';
import { answerNativeLogin } from './session/nativeLogin';

export * from './account';
export { handOverLogin } from './account/handOver';
export { loginWithToken } from './account/loginWithToken';
export { AreaCodePicker } from './binding/AreaCodePicker';
export { BindPhone } from './binding/BindPhone';
export { bindByEmail, bindByPhone } from './binding/bind';
export * from './published';
export { endFailedLogin, goLogout } from './session/logout';
export { checkNickName, givePushId } from './session/service';
export { loginAsLaunched, startLogin } from './session/startLogin';

const entrance = { routeOptions: { gestureEnabled: false, animation: 'fade_from_bottom' }, useShell: true } as const;
export const screens = {
  LoginPre: { load: () => import('./pages/LoginPre'), ...entrance },
  LoginPhone: { load: () => import('./pages/LoginPhone'), ...entrance },
  CLoginAccount: { load: () => import('./pages/LoginAccount') },
} satisfies ScreenTable;

export const install = answerNativeLogin;
