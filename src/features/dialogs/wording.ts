import { G, ke } from '../../framework';
import type { MsgDlg } from '../../framework/rx';

/** Fills a text; a placeholder that nobody gave a value for leaves nothing behind. */
const filled = (text: string | undefined, values: object = {}): string =>
  ke.STR.placeholder(text ?? '', values as Record<string, unknown>).replace(/\$\{[^}]*\}/g, '');

/** What a dialog says, its message row and the values given with the message put together. */
export function wordingOf({ content, msg }: Pick<MsgDlg, 'content' | 'msg'>) {
  const fill = (text?: string) => filled(text, msg.param);
  // A message without a row still has buttons.
  const { btn_ok, btn_cancel } = content ?? { btn_ok: G.LANG.confirm, btn_cancel: G.LANG.cancel };
  return {
    title: fill(content?.title),
    text: filled(msg.getDisplayMsg()),
    subText: fill(content?.subText),
    ok: fill(btn_ok),
    cancel: fill(btn_cancel),
  };
}
