/*
 * Builds five identity fields from the user state and the open_id setting; an empty value or the
 * initial 0 becomes 'unknown'.
 */
import { getOption } from './options';
import { $userInfo, type Options } from './state';

/** The player's data in heartbeats and analytics events. */
export function playerFields(): Options {
  const { accountId, roleId, roleName, serverId } = $userInfo;
  return {
    _openid: getOption('open_id') || 'unknown',
    _account_id: accountId || 'unknown',
    _role_id: roleId || 'unknown',
    _role_name: roleName || 'unknown',
    _server_id: serverId || 'unknown',
  };
}
