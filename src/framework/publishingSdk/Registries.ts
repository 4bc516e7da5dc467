import { Api, type ApiOptions, Class, type Done } from '../core';
import { HAS_REDIRECTS } from './redirects';
import { ERR_CODE } from './tables';

const ALWAYS_THERE = ['init', 'login', 'pay'];

/** A registry of operations with the method names that this SDK uses. */
export class SdkApi extends Api {
  override ctor_b(): void {
    super.ctor_b();
    this.setRedirectOfRun('openCustomerService', 'openCustService');
    for (const [from, to] of Object.entries(HAS_REDIRECTS)) this.setRedirectOfHas(from, to);
  }
  override _hasDefault(name: string): boolean {
    return ALWAYS_THERE.includes(name);
  }
  override _runDefault(name: string, _options: ApiOptions, done: Done): void {
    done({ code: ERR_CODE.COMMON.runApi_Unrealized, msg: `please register handler for  api [${name}]` });
  }
}

/** The five registries that the manager, the driver and the adapter each have. */
export class BaseApiClass extends Class {
  static override __className = 'deduzaz.BaseApiClass';
  api_has!: SdkApi;
  api_isOpened!: SdkApi;
  api_isEnabled!: SdkApi;
  api_run!: SdkApi;
  api_query!: SdkApi;

  override ctor_b(): void {
    super.ctor_b();
    for (const name of ['api_has', 'api_isOpened', 'api_isEnabled', 'api_run', 'api_query'] as const)
      this[name] = new SdkApi();
    this.api_run.setHasProxy(this.api_isEnabled);
    this.api_query.setHasProxy(this.api_isEnabled);
  }

  has(name: string): boolean {
    return this.api_has.has(name);
  }
  isOpened(name: string): boolean {
    return this.api_isOpened.has(name);
  }
  isEnabled(name: string): boolean {
    return this.api_isEnabled.has(name);
  }
  run(name: string, options?: ApiOptions, done?: Done, context?: unknown): void {
    this.api_run.run(name, options, done, context);
  }
  query(name: string, options?: ApiOptions, done?: Done, context?: unknown): void {
    this.api_query.run(name, options, done, context);
  }
}
