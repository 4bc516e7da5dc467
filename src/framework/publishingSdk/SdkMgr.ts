import type { Stage } from '../core';
import type { DeduZaz } from './driver/DeduZaz';
import { BaseApiClass } from './Registries';
import { $clientInfo, $userInfo, emitter, log } from './state';
import { ERR_CODE } from './tables';

/** Operations that are available even before there is a driver. */
const ALLOWED = ['init', 'getNetworkType', 'resetSession1', 'jumpToAppStore'];
const UNGATED = ['openCustService', 'openCustomerService', 'setCache', 'getCache', 'getNetworkType'];
const NEED_LOGIN = ['pay', 'disposeAccount', 'bindPhone', 'certification', 'bindEmail'];
const QUERIES_WITHOUT_LOGIN = ['languages'];

const { COMMON, INIT } = ERR_CODE;
const NOT_READY = { code: COMMON.uninitialized, msg: '未初始化' };
const NOT_LOGGED_IN = { code: COMMON.token_Not_Exist, msg: '未登录' };
const NO_DRIVER = { code: COMMON.driver_Not_Exist };

const isLoggedIn = (): boolean => $clientInfo.loggedIn && !!$userInfo.accountInfo;

/** Checks calls before they reach the driver: which operations are allowed, and when. */
export class SdkMgr extends BaseApiClass {
  static override __className = 'deduzaz.SdkMgr';
  private driver?: DeduZaz;
  private hostsKnown!: boolean;

  override ctor_b(): void {
    super.ctor_b();
    this.hostsKnown = false;
    this.api_has.registerHas(
      '*',
      this.unlessAllowed((driver, name) => driver.has(name)),
    );
    this.api_isOpened.registerHas(
      '*',
      this.unlessAllowed((driver, name) => driver.isOpened(name)),
    );
    this.api_isEnabled.registerHas(
      '*',
      this.unlessAllowed((driver, name) => driver.isEnabled(name)),
    );

    this.api_run.register('*', { before: this.runGate, all: this.onDriver('run') });
    this.api_run.register('init', { before: this.initGate });
    this.api_query.register('*', { before: this.queryGate, all: this.onDriver('query') });
    this.api_query.register('networkType', {
      before: (_name, _options, next) => this.whenDriven('$queryNetworkType', next),
    });

    this.api_run.registerFilter('*', {
      success: (name, options, error, result, next) => {
        next(error, result ?? {});
        this.driver?.after(name, options, result);
      },
      finally: (name, _options, error, result, next) => {
        log.log(`sdk run 接口回调${name}`, error ?? result);
        next(error, result);
      },
    });
    this.api_query.registerFilter('*', {
      success: (_name, _options, error, result, next) => next(error, result ?? {}),
    });
  }

  getDriver(): DeduZaz | undefined {
    return this.driver;
  }
  /** Sets the driver and runs the calls that waited for it. */
  setDriver(driver: DeduZaz): void {
    this.driver = driver;
    for (const event of ['$init', '$queryNetworkType', '$tagCustEvent']) emitter.emit(event, null);
  }
  setHostsKnown(): void {
    this.hostsKnown = true;
  }

  private unlessAllowed(ask: (driver: DeduZaz, name: string) => boolean): (name: string) => boolean {
    return (name) => ALLOWED.includes(name) || (!!this.driver && ask(this.driver, name));
  }
  private onDriver(kind: 'run' | 'query'): Stage {
    return (name, options, done) => {
      if (this.driver) this.driver[kind](name, options, done);
      else done(NO_DRIVER);
    };
  }
  private whenDriven(event: string, next: () => void): void {
    if (this.driver) next();
    else emitter.once(event, () => next());
  }

  private get runGate(): Stage {
    return (name, options, next) => {
      log.log(`sdk run 接口调用${name}`, options);
      if (UNGATED.includes(name)) next();
      else if (!$clientInfo.initialized) next(NOT_READY);
      else if (!this.driver) next(NO_DRIVER);
      else next(NEED_LOGIN.includes(name) && !isLoggedIn() ? NOT_LOGGED_IN : undefined);
    };
  }
  private get initGate(): Stage {
    return (_name, _options, next) => {
      if ($clientInfo.initialized) return next({ code: INIT.initialized, msg: '已初始化' });
      if (this.hostsKnown && this.driver) return next();
      log.warn(`init waits: hosts ${this.hostsKnown}, driver ${!!this.driver}`);
      emitter.once('$init', () => next());
    };
  }
  private get queryGate(): Stage {
    return (name, options, next) => {
      log.log(`sdk query 接口调用${name}`, options);
      if (!$clientInfo.initialized) next(NOT_READY);
      else if (!this.driver) next({ ...NO_DRIVER, msg: '驱动未加载成功' });
      else next(QUERIES_WITHOUT_LOGIN.includes(name) || isLoggedIn() ? undefined : NOT_LOGGED_IN);
    };
  }
}

export const sdkMgr = new SdkMgr();
