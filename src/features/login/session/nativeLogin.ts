import { ke } from '../../../framework';

/** The keys of the SDK's waiting requests for a login result. */
const waiting = new Set<string>();
/** A login result that nobody has requested yet. */
let unclaimed: object | undefined;

const answer = (uk: string, data: object): void => ke.SYS.native.receive({ uk, data });

/** Called when a login begins, as an earlier result may belong to another user. */
export function forgetFinishedLogin(): void {
  unclaimed = undefined;
}

/** Answers the SDK's request "kesuLogin" with the result of the app's own login pages. */
export function answerNativeLogin(): void {
  ke.SYS.native.registerSender('request', 'kesuLogin', (_type, _name, { uk = '' }) => {
    if (!unclaimed) return void waiting.add(uk);
    const login = unclaimed;
    unclaimed = undefined;
    answer(uk, login);
  });
}
/** Passes the result of the login pages to the SDK, now or when it asks. */
export function passLoginToSdk(login: object): void {
  const keys = [...waiting];
  waiting.clear();
  if (!keys.length) unclaimed = login;
  for (const uk of keys) answer(uk, login);
}
