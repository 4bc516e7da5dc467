/*
 * Lets the app supply its own components for the SDK's dialog types. Each exported function takes
 * a component and registers it, passing on just the fields chosen for that type plus the button
 * that leaves it.
 */
import type { Options } from '../state';
import { uiMgr } from '../UIMgr';

/** A dialog of the app; showing it returns a handle to close it. */
interface DialogComponent {
  show(options: Options): { close(): void };
}
type Register = (component: DialogComponent) => void;

const only =
  (...fields: readonly string[]) =>
  (options: Options): Options =>
    Object.fromEntries(fields.map((field) => [field, options[field]]));

/** Provides the SDK with a dialog of one type; the button that leaves it also closes it. */
const lend =
  (type: string, shown: (options: Options) => Options, leave = 'cancel'): Register =>
  (component) => {
    // Holds the latest handle only; closing before the first show does nothing.
    let open: { close(): void } | undefined;
    const close = () => open?.close();
    uiMgr.registerUI(type, {
      open(options) {
        // The SDK's handler runs first, then the dialog closes. A close by the SDK itself doesn't
        // call this handler.
        const left = options[leave];
        const onLeave = () => {
          if (typeof left === 'function') left();
          close();
        };
        open = component.show({ ...shown(options), [leave]: onLeave });
      },
      close,
    });
  };

export const registerPackageUrlDownloadDlg = lend('game_downloadDlg', (options) => ({
  ...only('download', 'contactCustomer')(options),
  type: 0,
  channelUserName: options.user_name ?? '',
  channelPassword: options.password ?? '',
}));
export const registerShowPayUrlDlg = lend('game_showPayUrlDlg', only('payUrl', 'alreadyPaid'));
export const registerBindEmailDlg = lend('game_bindEmailDlg', only('send', 'bind'));
export const registerBindPhoneDlg = lend('game_bindPhoneDlg', only('send', 'bind'));
/**
 * The certification form names its leave handler onCancel instead of cancel.
 */
export const registerCertificationDlg = lend('game_certificationDlg', only('onOk'), 'onCancel');
export const registerBirthDateDlg = lend('game_birthDatadlg', only('onOk'), 'onCancel');
