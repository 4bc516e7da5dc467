import { G, ke } from '../../../framework';
import type { AccountAnswer, AccountBody, LeavingAccount, Login } from '../../../framework/requests/account';
import { refusalOf } from '../refusals';
import { type AccountReply, type Answer, limitNotice } from '../server';
import { LoginAPI } from './tables';

/** The account server's data about a login or, if it was refused, about an account that can still be restored. */
export interface LoginRecord extends Login, Partial<LeavingAccount> {
  /** The login method, by the names of the pages. */
  loginType?: string;
  /** Only for logins by name, in the server's encoding. */
  password?: string;
  accessToken?: string;
}

export const ownToken = (): string => G.accCtrl.token ?? '';

type Paths = typeof LoginAPI;
export function send<Name extends keyof Paths>(
  name: Name,
  body: Record<string, unknown> & AccountBody<Paths[Name]>,
  done?: Answer<AccountAnswer<Paths[Name]>>,
  $headers: Record<string, string> = {},
  timeout?: number,
): void {
  G.postSdkAc<Paths[Name]>(LoginAPI[name], { ...body, $headers }, done, timeout);
}

/** Whether the user is told automatically that the account server hasn't answered. */
export const isTold = (error: unknown): boolean =>
  [ke.NO_ANSWER, ke.BAD_ANSWER].some((code) => code === ke.OBJ.getValue(error, 'code'));

/** Why a login was refused; undefined if the request itself has told the user. */
export function refusalToTell(error: unknown, reply?: AccountReply): string | undefined {
  if (!reply) return isTold(error) ? undefined : G.LANG.network_error_please_try_again;
  return limitNotice(reply) ? undefined : refusalOf(reply);
}

/** Shows why a request about the account was refused. */
export function showFailure(error: unknown, reply?: AccountReply): void {
  if (!isTold(error)) ke.MSG.show(reply?.msg ?? G.LANG.network_error_please_try_again);
}

/** An empty answer arrives as an empty record, even if a list was requested. */
export const listOf = <Item>(answer: readonly Item[] | undefined): readonly Item[] =>
  Array.isArray(answer) ? answer : [];
