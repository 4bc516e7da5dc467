import { type Done, isError } from '../../core';
import { getOption } from '../options';
import { report } from '../report';
import { $clientInfo, $userInfo, type Options } from '../state';
import { clearTagProcess, tagProcess } from '../stepLog';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import type { DeduZaz } from './DeduZaz';

const TAKEN_OVER = ERR_CODE.COMMON.takeOver;
const STEP = 'sdk:init';

export function registerInit(driver: DeduZaz): void {
  const { api_run } = driver;
  api_run.register('init', {
    before: (_name, options, next) => {
      $userInfo.USER_PARAMS = {};
      Object.assign($clientInfo, { deepLinkData: {}, biFilterEvent: [] });
      driver.forget();
      if (driver.takeOver) return next({ code: TAKEN_OVER });
      if (options.gameVersion) {
        $clientInfo.gameVersion = String(options.gameVersion);
        $clientInfo.equipmentInfo.gameVersion = options.gameVersion;
      }
      if (options.gameId) $clientInfo.gameId = String(options.gameId);
      next();
    },
    default: (_name, options, done) => {
      if ($clientInfo.env) options.mode = $clientInfo.env;
      tagProcess(STEP, 'baseInit');
      TOOL.webOldReportLog();
      driver.adapter.run('init', options, done);
    },
  });
  api_run.registerFilter('init', {
    success: (_name, _options, _error, result, next) => {
      const { url, userParams } = (result ?? {}) as { url?: string; userParams?: Options };
      if (url) $clientInfo.GAME_URL = url;
      clearTagProcess(STEP);
      if (userParams && Object.keys(userParams).length) takeParams(userParams);
      queryInitParams((error) => next(error, {}));
    },
    failure: (_name, _options, error, _result, next) => {
      // Whatever went wrong, the user must still be able to reach customer service.
      $userInfo.USER_PARAMS = { custService: 1 };
      next(error);
    },
    finally: (_name, options, error, result, next) => {
      report.init();
      const failed = isError(error) && (error as { code?: number }).code !== TAKEN_OVER;
      if (!failed) $clientInfo.initialized = true;
      $clientInfo.env = String(getOption('env') || $clientInfo.env);
      next(failed ? error : undefined, result);
      if (options.session0Info) reportSession0(options.session0Info);
    },
  });
  api_run.register('resetSession1', {
    default: (_name, _options, done) => {
      const change = TOOL.renewSession1();
      if (!change) return done(undefined, { status: 0 });
      TOOL.newSend('resetSession1', { oldSession1: change.old, newSession1: change.now }, (error, { status }) =>
        done(undefined, { status: !isError(error) && status === 1 ? 1 : 0 }),
      );
    },
  });
  driver.operations.init = (_options, done) => done({ status: 1 });
}

function queryInitParams(done: Done): void {
  const uuid = getOption('uuid');
  if (!uuid || Object.keys($userInfo.USER_PARAMS).length) return done();
  TOOL.newSend('queryInitParams', { uuid }, (error, { data, msg }) => {
    if (!isError(error) && data) takeParams(data);
    done(isError(error) ? error : !data && msg ? { msg } : undefined);
  });
}

function takeParams({ bi_filter_event, ...params }: Options): void {
  $clientInfo.biFilterEvent = (bi_filter_event as string[] | undefined) ?? [];
  $userInfo.USER_PARAMS = params;
}

function reportSession0(info: unknown): void {
  const session0 = $clientInfo.session0 || TOOL.uuid(32);
  const session0Info = typeof info === 'object' ? JSON.stringify(info) : info;
  TOOL.newSend(
    'reportSession0',
    { session0, session0Info },
    (error) => {
      if (!isError(error)) $clientInfo.session0 = session0;
    },
    { attempts: 2 },
  );
}
