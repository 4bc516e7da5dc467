/*
 * Answers whether an operation is switched on, present and usable, and supplies fallbacks for
 * running and querying it. Three wildcard checks feed one another: mayUse combines the switch with
 * isThere, which asks plugins, the account SDK and the host's function list. Operations without
 * their own registration go to the driver's table through onDriver, and defaultCall turns their
 * status into an error or a result.
 */
import { AB, type Done, type Stage } from '../../core';
import { getAppInfo } from '../appInfo';
import type { DeduZaz } from '../driver/DeduZaz';
import { getOption, isOn } from '../options';
import { BaseApiClass } from '../Registries';
import { account } from '../state';
import type { Operation } from '../TOOL';
import { ERR_CODE } from '../tables';
import { QUERIES, RUNS } from './readyMade';
import { ALWAYS_ON, NATIVE, SWITCH_NAMES } from './switches';

const { COMMON } = ERR_CODE;
/** Operations that have another name in the host's list of functions. */
const HOST_NAMES: Readonly<Record<string, string>> = { screenshot: 'screenShot', setLanguage: 'setLang' };

/** Decides which operations this game and this phone support, and runs those that don't depend on the platform. */
export class BaseAdapter extends BaseApiClass {
  static override __className = 'deduzaz.BaseAdapter';
  sdk!: DeduZaz;
  /** The adapter's own operations, which the server can't switch off. */
  _internalUseList!: readonly string[];

  override ctor_b(): void {
    super.ctor_b();
    this._internalUseList = [];
    this.api_isOpened.registerHas('*', (name) => ALWAYS_ON.has(name) || isOn(SWITCH_NAMES[name] ?? name));
    this.api_has.registerHas('*', (name) => this.isThere(name));
    this.api_isEnabled.registerHas('*', (name) => this.mayUse(name));
    this.api_run.register('*', { default: this.onDriver('', COMMON.runApi_Unrealized, 'api') });
    // Queries share the driver's table with runs; the prefix keeps them apart, so a query for 'x'
    // looks up 'query_x'.
    this.api_query.register('*', { default: this.onDriver('query_', COMMON.queryApi_Unrealized, 'query') });
    for (const [name, stage] of Object.entries(QUERIES)) this.api_query.register(name, { default: stage });
    for (const [name, stage] of Object.entries(RUNS)) this.api_run.register(name, { default: stage });
  }

  private isThere(name: string): boolean {
    if (ALWAYS_ON.has(name)) return true;
    const { name: ability, plugin } = NATIVE[name] ?? { name };
    // The plugin is asked only while nativeAbSwitch is on. If it declines, the account SDK and the
    // host can still provide the ability.
    if (plugin && getOption('nativeAbSwitch') && AB.mgr.getPlugin(plugin).isEnabled(ability)) return true;
    return !!account.sdk?.isEnabled(ability) || this._hasFunctionParameters(HOST_NAMES[name] ?? name);
  }
  private mayUse(name: string): boolean {
    // The driver's own answer is final, even when it is false; the internal list and the switches
    // are then not consulted.
    const offered = this.sdk.offers[name];
    if (offered) return offered();
    return this._internalUseList.includes(name) || (this.isOpened(name) && this.has(name));
  }
  /** Whether the host lists the function as supported. */
  _hasFunctionParameters(name: string): boolean {
    const { functionParameters } = getAppInfo();
    return !!functionParameters?.includes(name);
  }

  private onDriver(prefix: string, code: number, kind: string): Stage {
    return (name, options, done) => {
      const operation = this.sdk.operations[prefix + name];
      if (operation) this.defaultCall(prefix + name, operation, options, done);
      else done({ code, msg: `please register handler ${kind} [${name}]` });
    };
  }
  defaultCall(name: string, operation: Operation, options: Record<string, unknown>, done: Done): void {
    operation(options, ({ status, ...result }) => {
      // Status 0 becomes an error and 1 is stripped from the result. Any other status stays
      // visible: { status: 2, id: 5 } arrives unchanged.
      if (Number(status) === 0) done({ code: COMMON.fail, msg: `${name}_请求返回fail` });
      else done(undefined, Number(status) === 1 ? result : { status, ...result });
    });
  }
}
