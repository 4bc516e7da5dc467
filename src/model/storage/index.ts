import { LABELS } from '../../data/lang/labels';
import { G, ke } from '../../framework';

/** Storage errors count as missing values, so that callers need no error handling. */
async function tolerant<Result>(work: () => Promise<Result>, instead: Result): Promise<Result> {
  try {
    return await ke.keepPage(work());
  } catch {
    return instead;
  }
}

/** Shown only once at a time. */
const STORAGE_FULL = 'storageFull';

/** The app's key-value store on the device, the same as `ke.SYS.asyncLocalStorage`. */
export const LocalStorage = {
  setItem: (key: string, value: string) => tolerant(() => ke.host().storage.setItem(key, value), undefined),
  /** For what the user has written: resolves with whether it is stored, and otherwise tells them. */
  async keep(key: string, value: string): Promise<boolean> {
    try {
      await ke.keepPage(ke.host().storage.setItem(key, value));
      return true;
    } catch {
      // Stays until it has been read: a phone without space often has other news, which would replace a toast.
      ke.MSG.show({ type: 'Alert', code: STORAGE_FULL, content: LABELS.storageFull, yesText: G.LANG.i_know });
      return false;
    }
  },
  getItem: (key: string) => tolerant(() => ke.host().storage.getItem(key), null),
  removeItem: (key: string) => tolerant(() => ke.host().storage.removeItem(key), undefined),
  getAllKeys: () => tolerant(() => ke.host().storage.getAllKeys(), []),
  async multiRemove(keys: readonly string[]): Promise<void> {
    await Promise.all(keys.map((key) => LocalStorage.removeItem(key)));
  },
  clearAll: async () => LocalStorage.multiRemove(await LocalStorage.getAllKeys()),
};

/** The same with callbacks, for callers that need to know of failures. */
export const storageHelper = {
  ...ke.SYS.asyncLocalStorage,
  removeItems(keys: readonly string[], done: ke.Done = () => {}): void {
    ke.CHAIN.begin(keys, (key, next) => ke.SYS.asyncLocalStorage.removeItem(key, next)).end((error) => done(error));
  },
};
