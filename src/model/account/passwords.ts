import { G, ke } from '../../framework';

const SHORTEST = 6;
const LONGEST = 20;

export const PasswordCheck = (password?: string | null): boolean =>
  !!password && password.length >= SHORTEST && password.length <= LONGEST;

type Tell = (text: string, which: 'password' | 'again') => void;

/** Shows the user what is wrong with a new password or its repetition. */
export function AccountInfoCheck(
  password?: string | null,
  again?: string | null,
  tell: Tell = (text) => void ke.MSG.show(text),
): boolean {
  if (!PasswordCheck(password)) tell(G.LANG.register_account_hint_1, 'password');
  else if (password !== again) tell(G.LANG.password_does_not_match, 'again');
  else return true;
  return false;
}
