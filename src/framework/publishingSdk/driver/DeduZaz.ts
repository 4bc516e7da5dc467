import { DATE, type Done, isError } from '../../core';
import { BaseAdapter } from '../adapter/BaseAdapter';
import { getAppInfo } from '../appInfo';
import { getOption } from '../options';
import { BaseApiClass } from '../Registries';
import { $clientInfo, $URL_HOST, $userInfo, type AccountInfo, log, type Options } from '../state';
import { type Operation, TOOL } from '../TOOL';
import { registerAgreement } from './agreement';
import { registerBindings } from './bindings';
import { registerCertification } from './certification';
import { registerCustomerService } from './customerService';
import { registerExtras } from './extras';
import { registerInit } from './init';
import { isLoginFresh, registerLogin } from './login';
import { registerPayment } from './payment';
import { registerRoles } from './roles';
import { registerShareAndVideo } from './shareAndVideo';

const PENDING_CHECK_LASTS_MS = 300_000;
const ALWAYS_ENABLED = ['oldCertification', 'newCertification', 'setCache', 'getCache', 'jumpToAppStore'];
/** Queries whose last answer is cached until an operation invalidates it. */
const CACHED = ['certification', 'bindPhone'];
const OLD_AFTER: Readonly<Record<string, string>> = { showAppAgreement: 'appAgreement' };

type BeforeLogout = (next: (error?: unknown) => void) => void;

/** The driver: registers the SDK's operations and passes platform-specific ones to its adapter. */
export class DeduZaz extends BaseApiClass {
  static override __className = 'deduzaz.DeduZaz';
  adapter!: BaseAdapter;
  /**
   * The driver's own implementations, used where its adapter has none; those of queries are named "query_" and the
   * query.
   */
  operations!: Record<string, Operation>;
  /**
   * Functions that decide by name whether an operation is available, instead of the server's switch and the phone's
   * list.
   */
  offers!: Record<string, () => boolean>;
  /** Another program controls the SDK: this one only reports. */
  takeOver!: boolean;
  logoutList!: Map<string, BeforeLogout>;
  private answers!: Map<string, { result: Options; time: number }>;

  /** Each driver creates the adapter of its platform. */
  _createAdapter(): BaseAdapter {
    return new BaseAdapter();
  }

  override ctor_b(): void {
    super.ctor_b();
    this.answers = new Map();
    this.logoutList = new Map();
    this.operations = {};
    this.offers = {};
    this.adapter = this._createAdapter();
    this.adapter.sdk = this;
    this.takeOver = !!getOption('takeOver');

    this.api_has.registerHas('*', (name) => this.adapter.has(name));
    this.api_has.registerHas('custService', true);
    this.api_isOpened.registerHas('*', (name) => this.adapter.isOpened(name));
    this.api_isEnabled.registerHas('*', (name) => ALWAYS_ENABLED.includes(name) || this.adapter.isEnabled(name));
    this.api_run.register('*', { default: (name, options, done) => this.runOnAdapter(name, options, done) });
    this.api_query.register('*', { default: (name, options, done) => this.askAdapter(name, options, done) });
    for (const register of [
      registerInit,
      registerLogin,
      registerRoles,
      registerPayment,
      registerCertification,
      registerAgreement,
      registerCustomerService,
      registerBindings,
      registerShareAndVideo,
      registerExtras,
    ]) {
      register(this);
    }
  }

  runOnAdapter(name: string, options: Options, done: Done): void {
    this.adapter.run(name, options, (error, result) => {
      if (!isError(error)) this.forget(OLD_AFTER[name] ?? name);
      done(error, result);
    });
  }
  private askAdapter(name: string, options: Options, done: Done): void {
    const kept = this.answers.get(name);
    const isPending = name === 'certification' && Number(kept?.result.status) === 2;
    const isOld = isPending && DATE.now() - (kept?.time ?? 0) > PENDING_CHECK_LASTS_MS;
    if (kept && !isOld) return done(undefined, { ...kept.result });
    this.adapter.query(name, options, (error, result = {}) => {
      if (!isError(error) && CACHED.includes(name))
        this.answers.set(name, { result: result as Options, time: DATE.now() });
      done(error, result);
    });
  }
  /** Clears the cached answer of one query, or of all. */
  forget(query?: string): void {
    if (query) this.answers.delete(query);
    else this.answers.clear();
  }

  /** Runs after an operation has succeeded and its callback has run. */
  after(_name: string, _options: Options, _result: unknown): void {}
  /** The server has new messages for the user's inbox. */
  sendStationLetterRedDot(_redPoint: unknown): void {}

  getInitData(): Options {
    const wanted = {
      area: getOption('area'),
      appVersion: getOption('appVersion'),
      gameVersion: getOption('gameVersion'),
    };
    const packageId = Number(getOption('packageId'));
    $clientInfo.env ||= String(getOption('env'));
    return {
      gameid: TOOL.getGameID(),
      channelid: TOOL.getChannelId(),
      ...(Number(getOption('maintain')) === 1 && { maintain: 1 }),
      ...($clientInfo.env && { env: $clientInfo.env }),
      ...(packageId && { packageId }),
      ...Object.fromEntries(Object.entries(wanted).filter(([, value]) => value)),
    };
  }
  getAppInfo(): Options {
    return getAppInfo();
  }
  getAccountInfo(): AccountInfo | undefined {
    if ($userInfo.accountInfo && isLoginFresh()) return $userInfo.accountInfo;
    log.error('user Not logged in');
    return undefined;
  }
  getLoginData(): { token: string | number } {
    return { token: getOption('token') };
  }
  getTodayMin(): number {
    return $userInfo.todayMin;
  }

  onBeforeLogout(hook: BeforeLogout): string {
    const id = TOOL.createRandomId();
    this.logoutList.set(id, hook);
    return id;
  }
  offBeforeLogout(id: string): boolean {
    return this.logoutList.delete(id);
  }

  // For code outside this repository

  /** The address at which the server describes a package before it starts. */
  static getPackageInitUrl(packageName: string): string {
    return `${$URL_HOST.API_HOST}/pack/init/packageName/${packageName}`;
  }
}
