import type { ReactNode } from 'react';
import { G, ke } from '../../framework';
import { Image, MsgDlg, Text, useAnnouncement, useData, View } from '../../framework/rx';
import { AnimationAdapter, du } from '../../ui';
import { ProgressShell, TOAST_WIDTH, ToastShell } from '../../ui/dialogs/shells';
import { wordingOf } from '../../ui/dialogs/wording';
import { evenWidth, signsIn } from './evenWidth';

const [SHORTEST_MS, LONGEST_MS] = [2500, 9000];
/** The time to notice a toast, and to read a letter or a sign. */
const [GLANCE_MS, LETTER_MS, SIGN_MS] = [1000, 55, 160];
function readingMs(text: string): number {
  const signs = signsIn(text);
  return ke.NUM.clamp(GLANCE_MS + LETTER_MS * (text.length - signs) + SIGN_MS * signs, SHORTEST_MS, LONGEST_MS);
}

/** Also if the refused request was made on another page. */
function openLockPage(content: string): void {
  if (G.moduleMgr.activeScreenName === 'CTeenagersDarkMode') return;
  ke.allowAnywhere();
  G.moduleMgr.push('CTeenagersDarkMode', { param: { content } });
}
const silent = () => {};

/** Codes with an additional action. Even if such a toast is not shown, the same code is blocked for its duration. */
const REACTIONS: Readonly<Record<string, { isShown?: boolean; react: () => void }>> = {
  10: {
    isShown: true,
    react() {
      G.biCommunity?.event('logout', { logout_type: '登录过期' });
      ke.send('LOGIN_EXPIRE');
    },
  },
  18000: { react: () => openLockPage(G.LANG.time_limit_reached) },
  18001: { react: () => openLockPage(G.LANG.not_used_time) },
  90004: { react: silent },
  90006: { react: silent },
  999998: { react: silent },
  999999: { react: silent },
};

/** Only one toast is visible at a time. */
let newest: Toast | undefined;

export class Toast extends MsgDlg {
  static __className = 'G.MsgDlg_001_Toast';
  override get outlivesLogin(): boolean {
    return true;
  }
  override show(): void {
    if (!this.isSilent) newest = this;
    super.show();
    ke.setTimeout(() => this.end(), this.ms);
    // Not in the render function, as a toast may render many times.
    this.reaction?.react();
  }
  protected end(): void {
    this.close();
  }
  private get ms(): number {
    return readingMs(wordingOf(this).text ?? '');
  }
  protected get isCentred(): boolean {
    return false;
  }
  private get reaction() {
    return REACTIONS[String(this.msg.code ?? '')];
  }
  private get isSilent(): boolean {
    return !!this.reaction && !this.reaction.isShown;
  }
  override _render(): ReactNode {
    if (newest !== this) return null;
    const { text = '' } = wordingOf(this);
    const maxWidth = evenWidth(text, TOAST_WIDTH / TEXT.fontSize) * TEXT.fontSize;
    return (
      <ToastShell text={text} isCentred={this.isCentred} ms={this.ms}>
        <Text textBreakStrategy="balanced" lineBreakStrategyIOS="push-out" style={[TEXT, { maxWidth }]}>
          {text}
        </Text>
      </ToastShell>
    );
  }
}

/** The same in the middle of the screen; calls back when it disappears. */
export class ShortNotice extends Toast {
  static override __className = 'G.MsgDlg_Notice';
  protected override end(): void {
    this.doOk();
  }
  protected override get isCentred(): boolean {
    return true;
  }
}

export interface Progress {
  msg: string;
  operStatus: 'idle' | 'success' | 'fail';
}
const RESULTS = { success: 'common_clearingsucceeded', fail: 'common_clearingfailed' } as const;

function ProgressBox({ ctrl }: { ctrl?: ke.Emitter<Progress> }): ReactNode {
  useData(ctrl, ['msg', 'operStatus']);
  const { msg = '', operStatus = 'idle' } = ctrl?.data ?? {};
  useAnnouncement(msg);
  return (
    <View style={PROGRESS}>
      {operStatus === 'idle' ? (
        <AnimationAdapter source="dy/animation/loading/common_clearing.pag" style={ICON} />
      ) : (
        <Image source={RESULTS[operStatus]} resizeMode="contain" style={ICON} />
      )}
      <Text style={[TEXT, { marginTop: du(40) }]}>{msg}</Text>
    </View>
  );
}

/** Stays until it is closed by its caller, and shows the state that was passed to it. */
export class ProgressToast extends MsgDlg<{ ctrl?: ke.Emitter<Progress> }> {
  static __className = 'G.MsgDlg_001_Toast_Loading';
  override get outlivesLogin(): boolean {
    return true;
  }

  override _render(): ReactNode {
    return (
      <ProgressShell>
        <ProgressBox ctrl={this.given.ctrl} />
      </ProgressShell>
    );
  }

  // For code outside this repository

  closeDlg(): void {
    this.close();
  }
}

const TEXT = {
  color: '#FFF',
  fontSize: 15,
  lineHeight: 21,
  textAlign: 'center',
} as const;
const ICON = { width: du(80), height: du(80) };
const PROGRESS = {
  width: du(248),
  height: du(248),
  paddingVertical: du(50),
  alignItems: 'center',
  justifyContent: 'center',
} as const;
