import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { useListener } from '../../../framework/rx';
import type { ScreenProps } from '../../../ui/screen';
import { PasswordPage } from './PasswordPage';

/** Why the password is needed. */
type Purpose = 'turnOn' | 'turnOff' | 'change';
interface Step {
  purpose: Purpose;
  /** The password entered on the previous page. */
  password?: string;
}

type Props = ScreenProps<Step>;
type Page = 'CRenderTeenagersPsw' | 'TeenagesConfirPsw' | 'CTeenagesClose';
const ask = (page: Page, step: Step) => G.moduleMgr.push(page, { param: step });
export const startStep = (purpose: Purpose): void =>
  ask(purpose === 'turnOn' ? 'CRenderTeenagersPsw' : 'CTeenagesClose', { purpose });

/** The start of the app depends on this value, whatever the reply contains. */
const setMode = (teenagerModeOpen: 0 | 1) => G.accCtrl.setData({ teenagerModeOpen });
const toReadings = () => G.moduleMgr.reset('CTeenagersSelect');
/** Whoever is at the tabs is led to the readings by this change. */
const enterMode = () => setMode(1);
/** If the app was started in this mode, the chats have to be connected first. */
export const toTabs = (): void => {
  setMode(0);
  if (!G.resumeStart()) G.moduleMgr.reset('MyHome');
};

/** The mode may have been turned off on another phone meanwhile. */
const afterChange = () => (G.accCtrl.data.teenagerModeOpen ? toReadings() : toTabs());

/** Continues only if the guardian's password is correct. */
const whenRight = (digits: string, next: () => void): void =>
  ke.waitToSee((...answered) => G.teenagerMgr.checkValue({ value: G.B64.encode(digits) }, ...answered), next);

/** Lets a guardian choose a password. */
export function NewPassword({ route }: Props): ReactNode {
  const { purpose } = route.params;
  const { set_password, activate_teen_mode, enter_new_password } = G.LANG;
  return (
    <PasswordPage
      title={purpose === 'turnOn' ? set_password : enter_new_password}
      content={purpose === 'turnOn' ? activate_teen_mode : undefined}
      onEntered={(password) => ask('TeenagesConfirPsw', { purpose, password })}
    />
  );
}

/** Asks for the password again, then sets it. */
export function ConfirmPassword({ route }: Props): ReactNode {
  const { purpose, password } = route.params;
  const confirm = (again: string) => {
    const value = G.B64.encode(again);
    if (purpose === 'turnOn') {
      ke.waitFor((...answered) => G.teenagerMgr.teenagerSwitch({ isSwitch: 1, value }, ...answered), enterMode);
    } else ke.waitFor((...answered) => G.teenagerMgr.changeValue({ step: 1, value }, ...answered), afterChange);
  };
  const { confirm_password, enter_new_password_again } = G.LANG;
  return (
    <PasswordPage
      title={purpose === 'turnOn' ? confirm_password : enter_new_password_again}
      check={(again) => (again === password ? undefined : G.LANG.password_does_not_match)}
      onEntered={confirm}
    />
  );
}

/** Asks for the password to turn off the mode or to change the password. */
export function CurrentPassword({ route }: Props): ReactNode {
  const { purpose } = route.params;
  const isLeaving = purpose === 'turnOff';
  const leave = (digits: string) =>
    ke.waitFor((...answered) => {
      G.teenagerMgr.teenagerSwitch({ isSwitch: 0, value: G.B64.encode(digits) }, ...answered);
    }, toTabs);
  const change = (digits: string) => whenRight(digits, () => ask('CRenderTeenagersPsw', { purpose }));
  return (
    <PasswordPage
      title={isLeaving ? G.LANG.turn_off_teen_mode : G.LANG.change_password}
      content={isLeaving ? G.LANG.please_enter_password : G.LANG.enter_current_password}
      canForget
      onEntered={isLeaving ? leave : change}
    />
  );
}

/** Shown when today's time is used up, or at night. */
export function LockedPage({ route }: ScreenProps<{ content?: string }>): ReactNode {
  G.useHardWareBackPress(() => {});
  // The guardian may turn the mode off on another phone.
  useListener(G.accCtrl, ['teenagerModeOpen'], (isOn?: number) => isOn || toTabs());
  const open = () => {
    G.moduleMgr.goBack();
    ke.send('TEENAGER_PAGE_UNLOCKED');
  };
  const isFront = G.useNavState();
  // The night may be over, or a new day have begun.
  const ask = () => isFront && G.taSelectionMgr.getList({ currentPage: 1, pageSize: 1 }, open, ke.quietly);
  G.useAppFront(ask);
  const unlock = (digits: string) => whenRight(digits, open);
  return (
    <PasswordPage
      title={G.LANG.please_enter_teen_mode_password}
      content={route.params.content ?? ''}
      isLocked
      canForget
      onEntered={unlock}
    />
  );
}
