/*
 * Shows a notice with a single button, which leaves the room, restarts the app and then confirms
 * the dialog.
 */
import type { ReactNode } from 'react';
import { G } from '../../framework';
import { MsgDlg, Text, View } from '../../framework/rx';
import { CBtn_gradient, transformSize as du } from '../../ui';
import { leaveRoom, restartApp } from './restart';
import { MsgDlgShell } from './shells';
import { wordingOf } from './wording';

/** The notice that only a restart helps. */
export class MsgDlg_015_HotReload extends MsgDlg {
  static __className = 'G.MsgDlg_015_HotReload';
  /**
   * An arrow property keeps this when it is passed as onPress. The room is left first, as a
   * restart may cut off whatever follows it.
   */
  private readonly restart = () => {
    leaveRoom();
    restartApp();
    this.doOk();
  };

  override _render(): ReactNode {
    // An empty text or button title falls back to the wording of the current language, just like a
    // missing one.
    const { text, ok } = wordingOf(this);
    return (
      <MsgDlgShell label={G.LANG.reminder} subStyle={{ width: du(542), borderRadius: du(20), alignItems: 'center' }}>
        <View style={{ padding: du(48), alignItems: 'center' }}>
          <Text style={TEXT}>{text || G.LANG.hotReloadTip}</Text>
          <CBtn_gradient
            colors={['#FFDF3E', '#FFDF3E']}
            title={ok || G.LANG.restart_app}
            titleStyle={{ color: 'black', fontSize: du(32) }}
            style={{ width: du(306), height: du(80) }}
            onPress={this.restart}
          />
        </View>
      </MsgDlgShell>
    );
  }
}
const TEXT = { fontSize: du(27), lineHeight: du(42), textAlign: 'center', marginVertical: du(40) } as const;
