import type { Stage } from '../../core';
import { report } from '../report';
import { $clientInfo, $userInfo } from '../state';
import { ERR_CODE } from '../tables';
import { refreshCustServiceRed } from './customerService';
import type { DeduZaz } from './DeduZaz';

const ACCOUNT_FIELDS = { accountId: 'accountid' };
const ROLE_FIELDS = {
  ...ACCOUNT_FIELDS,
  serverId: 'serverid',
  serverIndex: 'serverindex',
  serverName: 'servername',
  roleId: 'roleid',
  roleName: 'rolename',
  roleLevel: 'rolelevel',
  vip: 'vip',
};

const take =
  (fields: Readonly<Record<string, string>>): Stage =>
  (_name, options, next) => {
    for (const [field, option] of Object.entries(fields)) {
      if (options[option]) Object.assign($userInfo, { [field]: options[option] });
    }
    next();
  };

/** Milestones of an account and its role: stored for later requests, and reported after the platform has been told. */
export function registerRoles({ api_run, takeOver }: DeduZaz): void {
  const unlessTakenOver =
    (step: Stage): Stage =>
    (name, options, next) =>
      takeOver ? next({ code: ERR_CODE.COMMON.takeOver }) : step(name, options, next);

  api_run.register('accountCreate', { before: take(ACCOUNT_FIELDS) });
  api_run.register('accountLogin', { before: unlessTakenOver(take(ACCOUNT_FIELDS)) });
  api_run.register('roleCreate', { before: take(ROLE_FIELDS) });
  api_run.register('roleLogin', { before: unlessTakenOver(take(ROLE_FIELDS)) });
  for (const kind of ['accountCreate', 'accountLogin', 'roleCreate', 'roleLogin'] as const) {
    api_run.registerFilter(kind, {
      success: (_name, options, error, result, next) => {
        // The user may have logged out before the platform answers.
        if (kind.endsWith('Login') && $clientInfo.loggedIn) refreshCustServiceRed();
        report[kind](options);
        next(error, result);
      },
    });
  }
}
