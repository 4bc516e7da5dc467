import { G, ke } from '../../../framework';
import type { Answer } from '../../../model/account/server';
import { LoginAPI } from './tables';

/** What the account server says of a login. */
export interface LoginRecord {
  userId?: number | string;
  username?: string;
  nickname?: string;
  headImage?: string;
  unionId?: string;
  platform?: string;
  token?: string;
  /** How the user came in, as the pages name it. */
  loginType?: string;
  /** Of account logins only, encoded as the server wants it. */
  password?: string;
  /** Who to bring back, and how long that still works, when the account is about to be deleted. */
  accountId?: number | string;
  logoutTime?: number;
  accessToken?: string;
}

export const ownToken = (): string => G.accCtrl.token ?? '';

export function send<Data>(
  name: keyof typeof LoginAPI,
  body: Record<string, unknown>,
  done?: Answer<Data>,
  $headers: Record<string, string> = {},
): void {
  G.postSdkAc<Data>(LoginAPI[name], { ...body, $headers }, done);
}

/** Whether the user hears by itself that the account server has not answered. */
export const isTold = (error: unknown): boolean =>
  [ke.NO_ANSWER, ke.BAD_ANSWER].some((code) => code === ke.OBJ.getValue(error, 'code'));

/** An answer without anything in it comes as an empty record, also where a list was asked for. */
export const listOf = <Item>(answer: readonly Item[] | undefined): readonly Item[] =>
  Array.isArray(answer) ? answer : [];
