/*
 * Sends a regular beat with the player's data while the user is logged in, and takes the online
 * time and red point from the replies. Starting again replaces the old timer, and a missing or
 * zero step means no beats.
 */
import { clearInterval, isError, setInterval, type Timer } from '../../core';
import { getOption, isOn } from '../options';
import { playerFields } from '../player';
import { $clientInfo, $userInfo } from '../state';
import { TOOL } from '../TOOL';

const A_MINUTE_MS = 60_000;

/** Tells the publishing server that the user is still active, and learns today's total time. */
export class Heartbeat {
  private timer?: Timer;
  constructor(private readonly onRedPoint: (redPoint: unknown) => void) {}

  start(): void {
    this.stop();
    const step = Number(getOption('timeStep'));
    if (!isOn('heartbeat') || !step) return;
    $userInfo.timeStep = step;
    // The first beat comes after one full step: a step of 5 waits 300000 ms.
    this.timer = setInterval(() => this.beat(step), step * A_MINUTE_MS);
  }
  private stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private beat(timeStep: number): void {
    // A logout is noticed at the next beat, which ends the timer; a later login needs a new start.
    if (!$clientInfo.loggedIn) return this.stop();
    const { serverIndex, roleLevel, vip } = $userInfo;
    const beat = {
      timeStep,
      serverIndex,
      env: $clientInfo.env || getOption('env'),
      packageId: getOption('packageId'),
      ...playerFields(),
      _role_lvl: roleLevel,
      _role_vip: vip,
    };
    TOOL.newSend('heartbeat', beat, (error, { data, redPoint }) => {
      if (isError(error)) return;
      if (data?.userOnlineTime) $userInfo.todayMin = Number(data.userOnlineTime);
      if (getOption('pushMsg') && redPoint) this.onRedPoint(redPoint);
    });
  }
}
