import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { MsgDlg, TapGuard, Text, View } from '../../../framework/rx';
import { ButtonShell, du, getStatusBarHeight } from '../../../ui';
import { TOAST } from '../../../ui/panels/toast';

const SHOWN_MS = 4000;
const PAGE = 'GradeCenter';

/** Shown briefly at the top; a press opens the page about the new level. */
export class LevelUp extends MsgDlg<{ text: string }> {
  static __className = 'G.MsgDlg_LevelUp';

  override show(): void {
    super.show();
    const { moduleMgr } = G;
    // It would lie over the page to which it leads.
    const look = () => moduleMgr.activeScreenName === PAGE && this.close();
    moduleMgr.on('FRONT_CHANGED', look);
    look();
    ke.setTimeout(() => {
      moduleMgr.off('FRONT_CHANGED', look);
      this.close();
    }, SHOWN_MS);
  }
  private open(): void {
    this.close();
    ke.send('UNCOVER_PAGE');
    G.moduleMgr.push(PAGE);
  }
  override _render(): ReactNode {
    const { text } = this.given;
    return (
      // Nothing opens over a running game.
      <View pointerEvents={G.isMiniAppOpen && !G.isMiniAppFloating ? 'none' : 'box-none'} style={LAYER}>
        <ButtonShell style={TOAST} onPress={() => this.open()}>
          <Text role="alert" style={{ color: '#FFF', fontSize: du(28), lineHeight: du(40), textAlign: 'center' }}>
            {text}
          </Text>
        </ButtonShell>
        <TapGuard />
      </View>
    );
  }
}
/** Below the banner about gifts, as gifts raise levels. */
const TOP = getStatusBarHeight() + du(270);
const LAYER = { position: 'absolute', top: TOP, left: du(40), right: du(40), alignItems: 'center' } as const;
