import { ke } from '../../../framework';

/** Requests of the SDK for the next finished login, by their keys. */
const waiting = new Set<string>();
/** A login that finished before anybody asked. */
let unclaimed: object | undefined;

const answer = (uk: string, data: object): void => ke.SYS.native.receive({ uk, data });

/** Called when a login begins: what an earlier one left behind belongs to another user. */
export function forgetFinishedLogin(): void {
  unclaimed = undefined;
}

/** The app answers the SDK's "kesuLogin" itself, with the login that its own pages have finished. */
export function answerNativeLogin(): void {
  ke.SYS.native.registerSender('request', 'kesuLogin', (_type, _name, { uk = '' }) => {
    if (!unclaimed) return void waiting.add(uk);
    const login = unclaimed;
    unclaimed = undefined;
    answer(uk, login);
  });
}
/** The login pages have one: it goes to whoever has asked, else to the first who will. */
export function giveFinishedLogin(login: object): void {
  const keys = [...waiting];
  waiting.clear();
  if (!keys.length) unclaimed = login;
  for (const uk of keys) answer(uk, login);
}
