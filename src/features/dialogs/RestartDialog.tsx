import type { ReactNode } from 'react';
import { G, ke } from '../../framework';
import { MsgDlg } from '../../framework/rx';
import { restartApp } from '../../ui/device/restart';
import { DialogShell } from '../../ui/dialogs/shells';
import { wordingOf } from '../../ui/dialogs/wording';
import { RESTART_CARD, RestartPanel } from './RestartPanel';

/** Tells the user that the app has to be restarted. */
export class RestartDialog extends MsgDlg {
  static __className = 'G.MsgDlg_015_HotReload';
  override get outlivesLogin(): boolean {
    return true;
  }
  private readonly restart = () => {
    ke.send('RESTART_AGREED');
    restartApp();
    this.doOk();
  };

  override _render(): ReactNode {
    const { text } = wordingOf(this);
    const button = this.content?.btn_ok || G.LANG.restart_app;
    return (
      <DialogShell label={G.LANG.restart_app} subStyle={RESTART_CARD}>
        <RestartPanel text={text || G.LANG.hotReloadTip} button={button} restart={this.restart} />
      </DialogShell>
    );
  }
}
