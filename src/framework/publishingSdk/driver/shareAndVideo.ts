import { isError, type Stage } from '../../core';
import { getOption } from '../options';
import { report } from '../report';
import { $clientInfo, $share, type Options } from '../state';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import type { DeduZaz } from './DeduZaz';

const channel = () => getOption('cl_channel');

/** Counts shares and rewarded videos, when they start and when they end. */
export function registerShareAndVideo(driver: DeduZaz): void {
  const { api_run, operations, offers } = driver;
  const count = (event: string, { tag }: Options, more: Options = {}): void => {
    if (tag) driver.run('sendBI', { event, tag_id: tag, ...more });
  };

  const beforeShare: Stage = (_name, options, next) => {
    count('share_click', options);
    Object.assign(options, { show: true, token: getOption('token') });
    next();
  };
  for (const name of ['share', 'triggerSharing', 'invite']) {
    api_run.register(name, { before: beforeShare });
    api_run.registerFilter(name, {
      success: (_name, options, error, result, next) => {
        count('share_success', options);
        const { shareId, equipment_type } = options;
        report.share({ channel_id: channel(), share_id: shareId, equipment_type });
        next(error, result);
      },
    });
  }
  offers.invite = () => !!(getOption('Bhinvite') || getOption('invite'));
  operations.query_shareMode = (options, done) =>
    TOOL.newSend('queryShareMode', options, (error, { shareModeMapping, ...reply }) => {
      $share.shareModeMapping = (shareModeMapping ?? {}) as Record<string, string>;
      const knowsNone = !reply.shareModes && !shareModeMapping;
      done({ ...reply, status: isError(error) || knowsNone ? 0 : 1 });
    });

  const reportPlayback = (options: Options): void => {
    report.videoPlay(options);
    TOOL.newSend('playVideo', { ...options, open_id: getOption('open_id') });
  };
  const reportVideoOpened = (options: Options): void => {
    if (!options.tag) return;
    report.videoPullUp({ tag: options.tag, channel_id: $clientInfo.channelId || channel() });
    count('video_pull_up', options, { is_success: true });
  };
  api_run.register('playVideo', {
    before: (_name, options, next) => {
      count('video_click', options);
      options.status = false;
      reportPlayback(options);
      next();
    },
  });
  api_run.registerFilter('playVideo', {
    success: (_name, options, error, result, next) => {
      options.status = true;
      reportPlayback(options);
      reportVideoOpened(options);
      count('video_award', options, { is_success: true });
      next(error, result);
    },
    failure: (_name, options, error, result, next) => {
      if ((error as { code?: number }).code === ERR_CODE.COMMON.cancel) reportVideoOpened(options);
      next(error, result);
    },
  });
}
