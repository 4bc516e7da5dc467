import { G, ke } from '../framework';

/** Copies a text for other apps, and says so once it is there. */
export async function copyText(text?: string | number | null, said: string | number = G.LANG.copied): Promise<void> {
  if (text && (await G.Clipboard.setString(String(text)))) ke.MSG.show(said);
}
