import type { ReactNode } from 'react';
import { CFG_ID } from '../../data/messages';
import { G } from '../../framework';
import { MsgDlg, type StyleInput, Text, View } from '../../framework/rx';
import { Button, du } from '../../ui';
import { ButtonPair, DialogText, StackedButtons, TitleAndText } from '../../ui/dialogs/bodies';
import { DialogShell } from '../../ui/dialogs/shells';
import { wordingOf } from '../../ui/dialogs/wording';

/** A card with a question or an important message. */
abstract class CardDialog extends MsgDlg {
  protected readonly ok = () => this.doOk();
  protected readonly cancel = () => this.doCancel();
  /** Closes the dialog without an answer when the area outside is touched. */
  protected get beside(): (() => void) | undefined {
    return () => this.close();
  }
  protected get box(): StyleInput {
    return 'MsgDlg_universal_Content';
  }
  protected abstract buttons(): ReactNode;
  protected body(): ReactNode {
    return <TitleAndText content={this.content} msg={this.msg} />;
  }

  override _render(): ReactNode {
    const { title, text } = wordingOf(this);
    return (
      <DialogShell close={this.beside} label={title || text}>
        <View style={this.box}>
          {this.body()}
          {this.buttons()}
        </View>
      </DialogShell>
    );
  }
}

export class ConfirmDialog extends CardDialog {
  static __className = 'G.MsgDlg_002_Confirm';
  protected override buttons(): ReactNode {
    const { ok, cancel } = wordingOf(this);
    return <ButtonPair ok={ok} cancel={cancel} doOk={this.ok} doCancel={this.cancel} />;
  }
}

export class OkFirstDialog extends CardDialog {
  static __className = 'G.MsgDlg_003_Confirm';
  protected override get beside(): (() => void) | undefined {
    const mustAnswer = Number(this.msg.code) === CFG_ID.c_msgCode.TOKEN_RECONNECTION_FAILED;
    return mustAnswer ? undefined : super.beside;
  }
  protected override buttons(): ReactNode {
    const { ok, cancel } = wordingOf(this);
    return <ButtonPair okFirst ok={ok} cancel={cancel} doOk={this.ok} doCancel={this.cancel} />;
  }
}

export class StackedDialog extends CardDialog {
  static __className = 'G.MsgDlg_004_Confirm';
  protected override get beside(): undefined {
    return undefined;
  }
  protected override buttons(): ReactNode {
    const { ok, cancel } = wordingOf(this);
    const row = { btn_ok: ok, btn_cancel: cancel };
    return <StackedButtons content={row} doOk={this.ok} doCancel={this.cancel} />;
  }
}

/** Asks for a permission and explains why it is needed. */
export class PermissionDialog extends StackedDialog {
  static override __className = 'G.MsgDlg_005_Permission';
  protected override get box(): StyleInput {
    return 'MsgDlg_005_Content';
  }
  protected override body(): ReactNode {
    const { title, text, subText } = wordingOf(this);
    return (
      <>
        <Text style="MsgDlg_005_title_Style">{title}</Text>
        <Text style="MsgDlg_005_Content_title_Style">{text}</Text>
        <Text style="MsgDlg_005_Content_Style">{subText}</Text>
      </>
    );
  }
}

export class TextDialog extends CardDialog {
  static __className = 'G.MsgDlg_014_Confirm';
  protected override body(): ReactNode {
    return (
      <View style="MsgDlg_002_Confirm_Box">
        <DialogText>{wordingOf(this).text}</DialogText>
      </View>
    );
  }
  protected override buttons(): ReactNode {
    return <Button look="answer" title={wordingOf(this).ok} style={{ height: du(92) }} onPress={this.ok} />;
  }
}

export class BannedUserDialog extends ConfirmDialog {
  static override __className = 'G.MsgDlg_16_BlackUserLogin';
  override get outlivesLogin(): boolean {
    return true;
  }
  override doOk(...args: unknown[]): void {
    super.doOk(...args);
    G.moduleMgr.push('Service');
  }
}
