import { ke } from '../../framework';

/** The local store for callers that want to know of its failures. */
export const storageHelper = {
  getItem: (...args: Parameters<ke.CallbackStorage['getItem']>): void => ke.SYS.asyncLocalStorage.getItem(...args),
  setItem: (...args: Parameters<ke.CallbackStorage['setItem']>): void => ke.SYS.asyncLocalStorage.setItem(...args),
  removeItem: (...args: Parameters<ke.CallbackStorage['removeItem']>): void =>
    ke.SYS.asyncLocalStorage.removeItem(...args),
  /** One after another; stops at the first failure. */
  removeItems(keys: readonly string[], done: ke.Done = () => {}): void {
    ke.CHAIN.begin(keys, (key, next) => ke.SYS.asyncLocalStorage.removeItem(key, next)).end((error) => done(error));
  },
};
