import { G, ke } from '../framework';

export const LOGIN_EXPIRED = 10;
/** The day's time of a teenager is used up, or it is night. */
const GUARDED: readonly unknown[] = [18_000, 18_001];

let endedToken: string | undefined;

/**
 * Some refusals keep the user out of the whole app, whatever was asked for. Their messages lead to what opens it again, so
 * they show also where a page has words of its own for what failed. True when the user knows.
 */
export function tellShutOut(code: unknown, token: string | undefined): boolean {
  if (GUARDED.includes(Number(code))) {
    ke.MSG.show(Number(code));
    return true;
  }
  // A late reply to the last user's request must not end the next one's login.
  if (Number(code) !== LOGIN_EXPIRED || token !== (G.acInfo.token ?? '')) return false;
  // Once a login, however many requests find out.
  if (token !== endedToken) ke.MSG.show(LOGIN_EXPIRED);
  endedToken = token;
  return true;
}
