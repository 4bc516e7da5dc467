import { ke } from '../framework';
import { log } from './globals';

/** The phone's clipboard. */
export const Clipboard = {
  setString(text: string): void {
    ke.host()
      .clipboard.write(text)
      .catch((error: unknown) => log.warn('Nothing was copied', error));
  },
  getString: (): Promise<string> => ke.host().clipboard.read(),
};
