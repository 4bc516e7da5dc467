import { CFG_ID } from '../data/messages';
import { G, ke } from '../framework';

const { NEED_LOGIN } = CFG_ID.c_msgCode;
/** A teenager's daily time is used up, or it is night. */
const GUARDED: readonly unknown[] = [18_000, 18_001];

let endedToken: string | undefined;
/**
 * For whoever ends this login and explains it: requests that fail by it say nothing more, not even those that are answered
 * before the one that ends it. If that fails, the returned function takes it back.
 */
export const noteEndOfLogin = (): (() => void) => {
  endedToken = G.acInfo.token;
  return () => {
    endedToken = undefined;
  };
};

/**
 * Handles error codes that lock the user out of the whole app, whatever the request was. Their messages lead to the
 * solution, so they are shown even where a page handles other errors itself. Returns true if the user has been told.
 */
export function handleLockout(code: unknown, token: string | undefined): boolean {
  if (GUARDED.includes(Number(code))) {
    ke.MSG.show(Number(code));
    return true;
  }
  if (Number(code) !== NEED_LOGIN) return false;
  // A late reply to the last user's request must not end the next one's login.
  const isCurrent = token === (G.acInfo.token ?? '');
  // Shown once per login, however many requests fail.
  if (isCurrent && token !== endedToken) ke.MSG.show(NEED_LOGIN);
  if (isCurrent) endedToken = token;
  // The login page opens, where nothing that the caller would say is in place.
  ke.muteAnswer();
  return isCurrent;
}
