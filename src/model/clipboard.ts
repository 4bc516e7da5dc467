import { ke } from '../framework';
import { log } from './globals';

/** The phone's clipboard. */
export const Clipboard = {
  /** Resolves with whether it was copied: browsers may refuse. */
  async setString(text: string): Promise<boolean> {
    try {
      await ke.host().clipboard.write(text);
      return true;
    } catch (error) {
      log.warn('Nothing was copied', error);
      return false;
    }
  },
  getString: (): Promise<string> => ke.host().clipboard.read(),
};
