import { G, ke } from '../../../framework';
import type { Field } from './fields';

const SHOW_RESULT_MS = 1000;

/**
 * The code is used up, so it is cleared while the user reads the result. If the user has already left the page, nothing
 * happens.
 */
export function goBackSoon(code: Field, then?: () => void): void {
  const page = G.moduleMgr.activeScreenName;
  code.proxy.setData({ value: '' });
  ke.setTimeout(() => {
    then?.();
    if (G.moduleMgr.activeScreenName === page) G.moduleMgr.goBack();
  }, SHOW_RESULT_MS);
}
