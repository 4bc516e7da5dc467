/*
 * Reports account and role events to the host and names the user to the attribution service before
 * each of them. `REPORTS` holds the plain reports, and `MILESTONES` wraps every one so that
 * `setAdjustParam` runs first with the same options. Success means that the report was sent; a
 * role with missing data is refused instead.
 */
import { DATE, type Stage } from '../../core';
import { $clientInfo } from '../state';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import { setAdjustParam } from './attribution';

const { param } = ERR_CODE.COMMON;

/** Milestones of the account and its role, reported to the host without waiting for an answer. */
const REPORTS: Readonly<Record<string, Stage>> = {
  accountCreate: (_name, { accountid }, done) => {
    TOOL.nativeRequest('kesuAccountCreate', { accountId: accountid });
    done();
  },
  accountLogin: (_name, _options, done) => {
    TOOL.nativeRequest('kesuAccountLogin', {});
    done();
  },
  roleCreate: (_name, { roleid, rolename, servername }, done) => {
    // The level of a new role is fixed at 0, while id, name and server have to come from the
    // caller.
    const role = { roleId: roleid, roleName: rolename, roleServer: servername, roleLevel: 0 };
    if (TOOL.isExistUndefined(role)) return done({ code: param });
    TOOL.nativeRequest('kesuRoleCreate', role);
    done();
  },
  roleLogin: (_name, options, done) => {
    // The empty defaults keep these two optional; left undefined, they would make the check below
    // refuse the role.
    const { createTime, serverIndex = '', vip = '' } = options;
    // The host gets whole seconds as text: 1,700,000,000,400 ms becomes "1700000000". Without a
    // `createTime` the current time is used.
    const seconds = Math.round(new Date((createTime as number | undefined) ?? DATE.now()).getTime() / 1000);
    const role = {
      roleName: options.rolename,
      roleServer: options.servername,
      roleLevel: options.rolelevel,
      roleId: options.roleid,
      serverId: options.serverid,
      gameId: $clientInfo.gameId,
      channelId: $clientInfo.channelId,
      createTime: String(seconds),
      sdkOpenId: TOOL.getOption('open_id'),
      serverIndex,
      vipLevel: vip,
    };
    if (TOOL.isExistUndefined(role)) return done({ code: param });
    TOOL.nativeRequest('kesuRoleLogin', role);
    done();
  },
};

/** The same, after telling the host's attribution service which user they belong to. */
export const MILESTONES: Readonly<Record<string, Stage>> = Object.fromEntries(
  Object.entries(REPORTS).map(([name, report]) => {
    const stage: Stage = (_name, options, done) => {
      // Has to come before the report, so that the event is counted for the right user. It also
      // runs when the report then refuses the options.
      setAdjustParam(options);
      report(name, options, done);
    };
    return [name, stage];
  }),
);
