import { PARTNER_GAME } from '../../data/config/partnerGame';
import { G, ke } from '../../framework';
import type { Screen } from '../../ui/screen';

type Load = () => Promise<{ default: Screen }>;

/** One of the screens that a module holds. */
const part =
  <Name extends string>(load: () => Promise<Record<Name, Screen>>, name: Name): Load =>
  async () => ({ default: (await load())[name] });

const bindings = () => import('./safety/bindings');
const proofs = () => import('./safety/proofs');
const newPasswords = () => import('./safety/newPasswords');
const findPassword = () => import('./recovery/findPassword');
const teenagerPasswords = () => import('./teenagers/passwords');

const PLAIN: Readonly<Record<string, Load>> = {
  CPagCMine_Center: part(() => import('./centre/MineCentre'), 'MineCentre'),
  About: () => import('./about/About'),
  UserAgreement: () => import('./about/UserAgreement'),
  PrivacyPolicy: () => import('./about/PrivacyPolicy'),
  LicenseInfo: () => import('./about/LicenseInfo'),
  BrowseSetting: () => import('./preferences/BrowseSetting'),
  PrivacySetting: () => import('./preferences/PrivacySetting'),
  GeneralSetting: () => import('./preferences/GeneralSetting'),
  ChooseLang: () => import('./preferences/ChooseLang'),
  Service: () => import('./web/Service'),
};

/** Their parameters hold passwords and functions, which must not travel in the navigation state. */
const SHELLED: Readonly<Record<string, Load>> = {
  Account: () => import('./safety/AccountSafety'),
  ChangeAccWay: () => import('./safety/ChangeWay'),
  AccountEdit: () => import('./safety/AccountEdit'),
  CPageUserBindPhone: part(bindings, 'BindPhone'),
  CPageUserBindEmail: part(bindings, 'BindEmail'),
  CPageUserUnbindPhone: part(proofs, 'UnbindPhone'),
  CPageUserUnbindEmail: part(proofs, 'UnbindEmail'),
  CPageUserVerifyPhone: part(proofs, 'VerifyPhone'),
  CPageUserPhoneCgePsw: part(proofs, 'ProvePhoneForPassword'),
  CPageUserEmailCgePsw: part(proofs, 'ProveEmailForPassword'),
  CPageUserPhoneCgePsw_002: part(newPasswords, 'NewPasswordByPhone'),
  CPageUserEmailCgePsw_002: part(newPasswords, 'NewPasswordByEmail'),
  ResetPwd: part(newPasswords, 'ChangePassword'),
  CPageAccountCreat: () => import('./recovery/CreateAccount'),
  FindPwdOnPhone: part(findPassword, 'FindPasswordByPhone'),
  FindPwdOnEmail: part(findPassword, 'FindPasswordByEmail'),
  EmailVerification: part(findPassword, 'FindPasswordByEmail'),
  CTeenagersOpen: () => import('./teenagers/TeenagerMode'),
  CRenderTeenagersPsw: part(teenagerPasswords, 'NewPassword'),
  TeenagesConfirPsw: part(teenagerPasswords, 'ConfirmPassword'),
  CTeenagesClose: part(teenagerPasswords, 'CurrentPassword'),
  RetrievePassword: () => import('./teenagers/RetrievePassword'),
};

const PATIENCE_MS = 1500;
/** The page opens with what the server says of the teenager mode now, or with what is known when it can't say. */
function refreshTeenagerMode(next: () => void): void {
  let isOpen = false;
  const goOn = () => {
    ke.clearTimeout(timer);
    if (!isOpen) next();
    isOpen = true;
  };
  // It follows an answer that comes later, too.
  const timer = ke.setTimeout(goOn, PATIENCE_MS);
  G.dataInfoCtrl.teenagerSwitch({ type: 0 }, goOn, ke.regardless(goOn));
}

export function installScreens(): void {
  const { moduleMgr } = G;
  for (const [name, load] of Object.entries(PLAIN)) moduleMgr.register(name, { load });
  for (const [name, load] of Object.entries(SHELLED)) moduleMgr.register(name, { load, useShell: true });
  moduleMgr.register('Setting', { load: () => import('./SettingPage'), onBefore: refreshTeenagerMode });
  moduleMgr.register('CPageWhiteList', {
    load: () => import('./preferences/TesterPage'),
    onBefore(next, closeLoading) {
      closeLoading();
      G.partyJudge({ appId: PARTNER_GAME }, () => next());
    },
  });
  moduleMgr.register('CommonWebView', {
    load: () => import('./web/CommonWebView'),
    sample: () => ({ title: 'About', html: '<p>A text that the app holds already.</p>' }),
  });
  moduleMgr.register('RechargeAgreement', {
    load: () => import('./web/RechargeAgreement'),
    routeOptions: { gestureEnabled: false },
    useShell: true,
  });
  moduleMgr.register('CTeenagersDarkMode', {
    load: part(teenagerPasswords, 'LockedPage'),
    routeOptions: { gestureEnabled: false },
  });
  moduleMgr.register('CTeenagersSelect', {
    load: () => import('./teenagers/Readings'),
    onBefore(next) {
      ke.send('ON_SOULCARD_CLOSE', { from: 0 });
      next();
    },
  });
}
