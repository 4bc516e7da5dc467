import { G, ke } from '../../framework';
import { accountRowSheet } from './safety/sheet';

export { jumpToAppStore, jumpToDownloadLink } from './about/stores';
export { VersionControl } from './about/VersionControl';
export { gameApi_bind, gameApi_user } from './accountService/users';
export { CMine_Centerbox, CMine_Menu, RenderMenu } from './centre/Entries';
export { CMine_Header } from './centre/Header';
export { CMine_Center, CMine_Center_Inner } from './centre/MineCentre';
export { UserInfoService } from './centre/userInfoService';
export { CUserFormPage } from './forms/CUserFormPage';
export { InputPsw } from './forms/InputPsw';
export { getAntiAddictionTime, partyJudge } from './gates/games';
export {
  CheckIsAdult,
  CheckRealNameAuthentication,
  checkPartyIsDisabled,
  versionFeatureNotSupport,
} from './gates/realName';
export { checkNameIsFormat, SwitchValue } from './gates/rules';
export { AccountInfoCheck, PasswordCheck } from './recovery/checks';
export { CDraActionSheet } from './safety/CDraActionSheet';
export { CUserAccSafeItem, CUserAccSafeItem as CUserAccSafeItemContainer } from './safety/CUserAccSafeItem';
export { doActivity } from './web/activity';
export { KEWebView } from './web/KEWebView';

type Load = Parameters<typeof G.moduleMgr.register>[1]['load'];

const SCREENS: Readonly<Record<string, Load>> = {
  About: () => import('./about/About'),
  UserAgreement: () => import('./about/UserAgreement'),
  Service: () => import('./web/Service'),
  PrivacyPolicy: () => import('./about/PrivacyPolicy'),
  LicenseInfo: () => import('./about/LicenseInfo'),
  BrowseSetting: () => import('./preferences/BrowseSetting'),
  PrivacySetting: () => import('./preferences/PrivacySetting'),
  GeneralSetting: () => import('./preferences/GeneralSetting'),
  ChooseLang: () => import('./preferences/ChooseLang'),
};

export const sheets = { CUserPhone: accountRowSheet };

/** The page opens with what the server says of the teenager mode now, or with what is known when it can't say. */
function refreshTeenagerMode(next: () => void): void {
  const goOn = () => next();
  G.dataInfoCtrl.teenagerSwitch({ type: 0 }, goOn, goOn);
}

/** Their parameters hold passwords and functions, which must not travel in the navigation state. */
const ACCOUNT_SCREENS: Readonly<Record<string, Load>> = {
  Account: () => import('./safety/AccountSafety'),
  ChangeAccWay: () => import('./safety/ChangeWay'),
  AccountEdit: () => import('./safety/AccountEdit'),
  CPageUserBindPhone: async () => ({ default: (await import('./safety/bindings')).BindPhone }),
  CPageUserBindEmail: async () => ({ default: (await import('./safety/bindings')).BindEmail }),
  CPageUserUnbindPhone: async () => ({ default: (await import('./safety/proofs')).UnbindPhone }),
  CPageUserUnbindEmail: async () => ({ default: (await import('./safety/proofs')).UnbindEmail }),
  CPageUserPhoneCgePsw: async () => ({ default: (await import('./safety/proofs')).ProvePhoneForPassword }),
  CPageUserEmailCgePsw: async () => ({ default: (await import('./safety/proofs')).ProveEmailForPassword }),
  CPageUserVerifyPhone: async () => ({ default: (await import('./safety/proofs')).VerifyPhone }),
  CPageUserPhoneCgePsw_002: async () => ({ default: (await import('./safety/newPasswords')).NewPasswordByPhone }),
  CPageUserEmailCgePsw_002: async () => ({ default: (await import('./safety/newPasswords')).NewPasswordByEmail }),
  CPageAccountCreat: () => import('./recovery/CreateAccount'),
  FindPwdOnPhone: async () => ({ default: (await import('./recovery/findPassword')).FindPasswordByPhone }),
  FindPwdOnEmail: async () => ({ default: (await import('./recovery/findPassword')).FindPasswordByEmail }),
  CTeenagersOpen: () => import('./teenagers/TeenagerMode'),
  CRenderTeenagersPsw: async () => ({ default: (await import('./teenagers/passwords')).NewPassword }),
  TeenagesConfirPsw: async () => ({ default: (await import('./teenagers/passwords')).ConfirmPassword }),
  CTeenagesClose: async () => ({ default: (await import('./teenagers/passwords')).CurrentPassword }),
  RetrievePassword: () => import('./teenagers/RetrievePassword'),
  ResetPwd: async () => ({ default: (await import('./safety/newPasswords')).ChangePassword }),
};

export function install(): void {
  G.moduleMgr.register('CommonWebView', {
    load: () => import('./web/CommonWebView'),
    sample: () => ({ title: 'About', html: '<p>A text that the app holds already.</p>' }),
  });
  G.moduleMgr.register('RechargeAgreement', {
    load: () => import('./web/RechargeAgreement'),
    routeOptions: { gestureEnabled: false },
    useShell: true,
  });
  G.moduleMgr.register('CTeenagersDarkMode', {
    load: async () => ({ default: (await import('./teenagers/passwords')).LockedPage }),
    routeOptions: { gestureEnabled: false },
  });
  G.moduleMgr.register('CTeenagersSelect', {
    load: () => import('./teenagers/Readings'),
    onBefore(next) {
      ke.emitter.emit('ON_SOULCARD_CLOSE', { from: 0 });
      next();
    },
  });
  for (const [name, load] of Object.entries(ACCOUNT_SCREENS)) G.moduleMgr.register(name, { load, useShell: true });
  for (const [name, load] of Object.entries(SCREENS)) G.moduleMgr.register(name, { load });
  G.moduleMgr.register('Setting', { load: () => import('./SettingPage'), onBefore: refreshTeenagerMode });
}
