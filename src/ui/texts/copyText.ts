import { LABELS } from '../../data/lang/labels';
import { G, ke } from '../../framework';

/** Copies a text to the clipboard and tells the user; `null` leaves the success message to the caller. */
export async function copyText(
  text?: string | number | null,
  said: string | number | null = G.LANG.copied,
): Promise<boolean> {
  if (!text) return false;
  const isCopied = await G.Clipboard.setString(String(text));
  if (!isCopied) ke.MSG.show(LABELS.notCopied);
  else if (said !== null) ke.MSG.show(said);
  return isCopied;
}
