import { G, ke } from '../../framework';
import type { MsgDlg } from '../../framework/rx';

/** Fills a template; placeholders without a value are removed. */
const filled = (text: string | undefined, values: object = {}): string =>
  ke.STR.placeholder(text ?? '', values as Record<string, unknown>).replace(/\$\{[^}]*\}/g, '');

/** The texts of a dialog: its message row combined with the values of the message. */
export function wordingOf({ content, msg }: Pick<MsgDlg, 'content' | 'msg'>) {
  const fill = (text?: string) => filled(text, msg.param);
  // Messages without a row still have buttons.
  const { btn_ok, btn_cancel } = content ?? { btn_ok: G.LANG.confirm, btn_cancel: G.LANG.cancel };
  return {
    title: fill(content?.title),
    text: filled(msg.getDisplayMsg()),
    subText: fill(content?.subText),
    ok: fill(btn_ok),
    cancel: fill(btn_cancel),
  };
}
