import { clearInterval, isError, setInterval, type Timer } from '../core';
import { getOption, isOn } from './options';
import { $clientInfo, $userInfo } from './state';
import { TOOL } from './TOOL';

const A_MINUTE_MS = 60_000;

/** Tells the publishing server that the user is still here, and learns how long they have been today. */
export class Heartbeat {
  private timer?: Timer;

  start(): void {
    this.stop();
    const step = Number(getOption('timeStep'));
    if (!isOn('heartbeat') || !step) return;
    $userInfo.timeStep = step;
    this.timer = setInterval(() => this.beat(step), step * A_MINUTE_MS);
  }
  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private beat(timeStep: number): void {
    const { serverIndex, accountId, roleId, roleName, serverId, roleLevel, vip } = $userInfo;
    const report = {
      timeStep,
      serverIndex,
      env: $clientInfo.env || getOption('env'),
      packageId: getOption('packageId'),
      _openid: getOption('open_id') || 'unknown',
      _account_id: accountId || 'unknown',
      _role_id: roleId || 'unknown',
      _role_name: roleName || 'unknown',
      _server_id: serverId || 'unknown',
      _role_lvl: roleLevel,
      _role_vip: vip,
    };
    TOOL.newSend('heartbeat', report, (error, { data }) => {
      if (!isError(error) && data?.userOnlineTime) $userInfo.todayMin = Number(data.userOnlineTime);
    });
  }
}
