import { G, ke } from '../../../framework';

const SHORTEST = 6;
const LONGEST = 20;

export const PasswordCheck = (password?: string | null): boolean =>
  !!password && password.length >= SHORTEST && password.length <= LONGEST;

/** Tells the user what is wrong with a new password. */
export function AccountInfoCheck(password?: string | null, again?: string | null): boolean {
  if (PasswordCheck(password) && password === again) return true;
  ke.MSG.show(PasswordCheck(password) ? G.LANG.password_does_not_match : G.LANG.register_account_hint_1);
  return false;
}
