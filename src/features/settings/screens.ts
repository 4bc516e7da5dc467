import { PARTNER_GAME } from '../../data/config/partnerGame';
import { G, ke } from '../../framework';
import type { ScreenTable } from '../../ui/screen';

/** Selects one screen from a module with several. */
const part =
  <Module, Name extends keyof Module>(load: () => Promise<Module>, name: Name) =>
  async (): Promise<{ default: Module[Name] }> => ({ default: (await load())[name] });

const bindings = () => import('./safety/bindings');
const proofs = () => import('./safety/proofs');
const newPasswords = () => import('./safety/newPasswords');
const findPassword = () => import('./recovery/findPassword');
const teenagerPasswords = () => import('./teenagers/passwords');

const PATIENCE_MS = 1500;
/** Updates the state of the teenager mode before its page opens; if that fails, the known state is used. */
function refreshTeenagerMode(next: () => void): void {
  let isOpen = false;
  const goOn = () => {
    ke.clearTimeout(timer);
    if (!isOpen) next();
    isOpen = true;
  };
  // A late answer still updates the page.
  const timer = ke.setTimeout(goOn, PATIENCE_MS);
  G.dataInfoCtrl.teenagerSwitch({ type: 0 }, goOn, ke.regardless(goOn));
}

/** Parameters with passwords or functions must not be part of the navigation state. */
const SECRET = { useShell: true };
const GUARDED = { ...SECRET, isForTeenagers: true };

export const screens = {
  CPagCMine_Center: { load: part(() => import('./centre/MineCentre'), 'MineCentre') },
  Setting: { load: () => import('./SettingPage'), onBefore: refreshTeenagerMode },
  About: { load: () => import('./about/About') },
  UserAgreement: { load: () => import('./about/UserAgreement') },
  PrivacyPolicy: { load: () => import('./about/PrivacyPolicy') },
  LicenseInfo: { load: () => import('./about/LicenseInfo') },
  BrowseSetting: { load: () => import('./preferences/BrowseSetting') },
  PrivacySetting: { load: () => import('./preferences/PrivacySetting') },
  GeneralSetting: { load: () => import('./preferences/GeneralSetting') },
  ChooseLang: { load: () => import('./preferences/ChooseLang') },
  CPageWhiteList: {
    load: () => import('./preferences/TesterPage'),
    onBefore(next, closeLoading) {
      closeLoading();
      G.partyJudge({ appId: PARTNER_GAME }, () => next());
    },
  },

  Service: { isForTeenagers: true, load: () => import('./web/Service') },
  CommonWebView: {
    isForTeenagers: true,
    load: () => import('./web/CommonWebView'),
    sample: () => ({ title: 'About', html: '<p>A text that the app holds already.</p>' }),
  },
  RechargeAgreement: {
    load: () => import('./web/RechargeAgreement'),
    routeOptions: { gestureEnabled: false },
    useShell: true,
  },

  Account: { ...SECRET, load: () => import('./safety/AccountSafety') },
  ChangeAccWay: { ...SECRET, load: () => import('./safety/ChangeWay') },
  AccountEdit: { ...SECRET, load: () => import('./safety/AccountEdit') },
  CPageUserBindPhone: { ...SECRET, load: part(bindings, 'BindPhone') },
  CPageUserBindEmail: { ...SECRET, load: part(bindings, 'BindEmail') },
  CPageUserUnbindPhone: { ...SECRET, load: part(proofs, 'UnbindPhone') },
  CPageUserUnbindEmail: { ...SECRET, load: part(proofs, 'UnbindEmail') },
  CPageUserVerifyPhone: { ...SECRET, load: part(proofs, 'VerifyPhone') },
  CPageUserPhoneCgePsw: { ...SECRET, load: part(proofs, 'ProvePhoneForPassword') },
  CPageUserEmailCgePsw: { ...SECRET, load: part(proofs, 'ProveEmailForPassword') },
  CPageUserPhoneCgePsw_002: { ...SECRET, load: part(newPasswords, 'NewPasswordByPhone') },
  CPageUserEmailCgePsw_002: { ...SECRET, load: part(newPasswords, 'NewPasswordByEmail') },
  ResetPwd: { ...SECRET, load: part(newPasswords, 'ChangePassword') },
  CPageAccountCreat: { ...SECRET, load: () => import('./recovery/CreateAccount') },
  FindPwdOnPhone: { ...SECRET, load: part(findPassword, 'FindPasswordByPhone') },
  FindPwdOnEmail: { ...SECRET, load: part(findPassword, 'FindPasswordByEmail') },
  EmailVerification: { ...SECRET, load: part(findPassword, 'FindPasswordByEmail') },

  CTeenagersOpen: { ...GUARDED, load: () => import('./teenagers/TeenagerMode') },
  CRenderTeenagersPsw: { ...GUARDED, load: part(teenagerPasswords, 'NewPassword') },
  TeenagesConfirPsw: { ...GUARDED, load: part(teenagerPasswords, 'ConfirmPassword') },
  CTeenagesClose: { ...GUARDED, load: part(teenagerPasswords, 'CurrentPassword') },
  RetrievePassword: { ...GUARDED, load: () => import('./teenagers/RetrievePassword') },
  CTeenagersDarkMode: {
    isForTeenagers: true,
    load: part(teenagerPasswords, 'LockedPage'),
    routeOptions: { gestureEnabled: false },
  },
  CTeenagersSelect: {
    isForTeenagers: true,
    load: () => import('./teenagers/Readings'),
    onBefore(next) {
      ke.send('ON_SOULCARD_CLOSE', { from: 0 });
      next();
    },
  },
} satisfies ScreenTable;
