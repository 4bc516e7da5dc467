import type { ReactNode } from 'react';
import { ke } from '../../framework';
import { du, MsgDlg, type StyleInput, Text, View } from '../../framework/rx';
import { GREY_800 } from '../colours';
import { CSTYLE } from '../sheets/common';
import { ButtonPair } from './bodies';
import { DialogShell } from './shells';

interface AlertOptions {
  title?: string;
  titleStyle?: StyleInput;
  content?: ReactNode;
  contentStyle?: StyleInput;
  yesText?: string;
  yesTextStyle?: StyleInput;
  noText?: string;
  noTextStyle?: StyleInput;
  /** Returning false from the button's handler keeps the alert open. */
  confirm?: () => unknown;
  cancel?: () => unknown;
}

/** A custom question with one or two buttons. */
export class AlertDialog<Given extends object = AlertOptions> extends MsgDlg<Given> {
  static __className = 'G.MsgDlg_Alert';
  protected get options(): AlertOptions {
    return this.given;
  }
  private answer(handler?: () => unknown): void {
    if (handler?.() !== false) this.close();
  }

  override _render(): ReactNode {
    const { title, titleStyle, content, contentStyle, yesText, yesTextStyle, noText, noTextStyle } = this.options;
    const refuse = () => this.answer(this.options.cancel);
    return (
      <DialogShell
        label={title ?? (typeof content === 'string' ? content : undefined)}
        back={noText ? refuse : undefined}
      >
        <View style="MsgDlg_universal_Content">
          {!!title && <Text style={['MsgDlg_002_Confirm_title_text', titleStyle]}>{title}</Text>}
          {typeof content === 'string' ? (
            <Text style={[CSTYLE.FS_28, CONTENT, contentStyle]}>{content}</Text>
          ) : (
            <View style={contentStyle}>{content}</View>
          )}
          <View style={{ height: du(48) }} />
          <ButtonPair
            cancel={noText}
            cancelStyle={noTextStyle}
            ok={yesText}
            okStyle={yesTextStyle}
            doCancel={refuse}
            doOk={() => this.answer(this.options.confirm)}
          />
        </View>
      </DialogShell>
    );
  }
}
const CONTENT = { textAlign: 'center', color: GREY_800, lineHeight: du(42) } as const;

/**
 * A centred toast that calls back when it disappears, or at once without a text. Use `ke.MSG.show(text)` inside the
 * app.
 */
export function toast(text?: string, done?: () => void): void {
  if (text) ke.MSG.show({ type: 'Notice', msg: text }, () => done?.());
  else done?.();
}

export const Tools = {
  KeMsg: toast,
  /** `comfirm` is the published spelling, for callers from outside the app's code. */
  KeAlert: ({ comfirm, ...options }: AlertOptions & { comfirm?: () => unknown }): { close(): void } =>
    ke.MSG.show({ confirm: comfirm, ...options, type: 'Alert' }),
};

const DARK = { color: GREY_800, fontSize: 15 } as const;

/** The same alert for messages that refer to it by number. */
export class NumberedAlert extends AlertDialog {
  static override __className = 'G.MsgDlg_022_Alert';
  protected override get options(): AlertOptions {
    const { content, yesText, noText, confirm, cancel } = this.given;
    // Its colour follows from the button's.
    const yesTextStyle = { fontSize: DARK.fontSize, fontWeight: 'bold' } as const;
    const noTextStyle = { ...DARK, fontWeight: 'normal' } as const;
    const contentStyle = { ...DARK, fontWeight: 'bold', textAlign: 'center', marginVertical: 15 } as const;
    return { content, contentStyle, yesText, yesTextStyle, noText, noTextStyle, confirm, cancel };
  }
}
