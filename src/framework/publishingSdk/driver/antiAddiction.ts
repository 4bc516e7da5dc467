import { clearTimeout, isError, setTimeout, type Timer } from '../../core';
import { getOption, isOn } from '../options';
import { $clientInfo, type Options } from '../state';
import { TOOL } from '../TOOL';
import { uiMgr } from '../UIMgr';
import type { DeduZaz } from './DeduZaz';

const VERSION = 3;
const NEEDS_CERTIFICATION = 10001;
const CLOSABLE = 10005;
const REVIEW_ENVS = ['aud-ver', 'aud-aos'];
/** After these notices the certification dialog can be closed again. */
const MILD_NOTICES = ['health_antiTime_enter', 'health_antiDone'];

function noticeFor(layerType: unknown): string | undefined {
  const isReview = REVIEW_ENVS.includes(String(getOption('env')));
  const notices: Readonly<Record<string, string | false>> = {
    health_antiTime_enter: isReview && 'antiHealthTime',
    health_antiDone: !isReview && 'antiHealthTime',
    health_antiTime: 'antiHealthTime',
    game_noticeNew: 'antiGameNotice',
  };
  return notices[String(layerType)] || undefined;
}

/** Asks the server, at intervals that the server sets, whether the user must be told to take a break. */
export class AntiAddiction {
  /** The server's last code, which is sent back to it; 0 once its notice has closed. */
  private code: string | number = 0;
  private timer?: Timer;
  constructor(private readonly driver: DeduZaz) {}

  stop(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  ask(): void {
    this.stop();
    if (!isOn('newEnthrall') || !$clientInfo.loggedIn) return;
    const question = { enthrallCode: this.code, version: VERSION, sdkVersion: $clientInfo.SDK_VERSION };
    TOOL.newSend('enthrall', question, (error, reply) => {
      if (!Object.keys(reply).length) return;
      const { dateFlag, msgCode, callback, nextTime } = reply;
      this.code = `${dateFlag}_${msgCode}`;
      if (callback !== 'immediately') return;
      const goesOn = isError(error) || this.act(reply);
      if (goesOn && Number(nextTime)) this.timer = setTimeout(() => this.ask(), Number(nextTime));
    });
  }

  /** Shows the server's notice, if any; false when no further request is needed. */
  private act({ msgCode, force = false, nextTime, data = {} }: Options & { data?: Options }): boolean {
    if (Number(msgCode) === NEEDS_CERTIFICATION) {
      this.driver.run('certification', { onceMore: 0, force });
      return false;
    }
    const kind = noticeFor(data.layerType);
    if (!kind) return false;
    const hideClose = force === true && Number(msgCode) !== CLOSABLE;
    const notice = uiMgr.tryOpenUI(`certification_${kind}`, {
      hideClose,
      ...(kind === 'antiHealthTime' && data.value !== undefined && { nowTime: data.value }),
      onOk: (close?: () => void) => {
        const isMild = MILD_NOTICES.includes(String(data.layerType));
        if (hideClose) this.driver.run('certification', { onceMore: 1, force: isMild ? false : force });
        close?.();
      },
    });
    if (Number(nextTime)) {
      setTimeout(() => {
        this.code = 0;
        notice?.close?.();
      }, Number(nextTime));
    }
    return true;
  }
}
