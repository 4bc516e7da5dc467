import { AfterSync, type AsyncStorage, DyPropMgr, type Emitter, HttpNet, hear, NetMgr, OBJ, PROJ, send } from '../core';
import { G } from '../G';
import type { NotifyCtrl } from './NotifyCtrl';
import { __doGMgrBound, __doGMgrReady, __doXlsxReady, __enterApp, __initBeforeEnterApp } from './phases';

/** The part of the SDK facade that the root manager uses. */
export interface SdkFacade extends Emitter {
  sdkId: number | string;
  token?: string;
  gwNetMgr?: NetMgr;
  gsNetMgr?: NetMgr;
  storage: AsyncStorage;
  gwStorage: AsyncStorage;
  gsStorage: AsyncStorage;
}

const XLSX_LEVELS = [1, 2] as const;
const xlsxReady = new Set<number>();
let makeSdk: (() => SdkFacade) | undefined;

/** Set by the SDK layer: creates its facade. */
export function setSdkFactory(factory: () => SdkFacade): void {
  makeSdk = factory;
}

function becomeReady(target: object): void {
  __doGMgrReady(target);
  for (const level of XLSX_LEVELS) if (xlsxReady.has(level)) __doXlsxReady(target, level);
}

/**
 * Owns all data of one login: the connection to the gateway, the SDK facade, and one instance of every registered
 * controller and manager. A logout replaces it as a whole.
 */
export class GMgr extends DyPropMgr {
  static override __className = 'ke.GMgr';
  readonly isRoot!: true;
  netMgr!: NetMgr;
  sdk?: SdkFacade;
  notifyCtrl!: NotifyCtrl;
  _GwNetClass!: new () => HttpNet;
  private afterSync!: AfterSync;
  private stopHearing!: () => void;

  onBindEvents?(): void;
  onSyncData?(iface: string | undefined, args: object, data: Record<string, unknown>): void;

  protected override construct(): void {
    Object.defineProperty(this, 'isRoot', { value: true });
    this.afterSync = new AfterSync();
    super.construct();
    this.publishMembers();
    becomeReady(this);
    this._bindEvents();
  }

  private publishMembers(): void {
    initCtrlInstGetter([...(this.constructor as typeof GMgr).registrations().keys()]);
  }

  /** Creates members that were registered after this manager, and brings them to its current phase. */
  takeIn(): void {
    this.addRegistered();
    this.publishMembers();
    this.eachMember((member) => __doGMgrBound(member, this));
    this.eachMember(becomeReady);
  }

  override onAddOperMbs_b(): void {
    super.onAddOperMbs_b();
    this.netMgr = new NetMgr();
    this.sdk = makeSdk?.();
    if (!this.sdk) return;
    this.sdk.gwNetMgr = this.netMgr;
    this.sdk.gsNetMgr = this.netMgr;
    const pre = `${PROJ.reroVureId || PROJ.projName}|${this.sdk.sdkId}`;
    for (const storage of [this.sdk.storage, this.sdk.gwStorage, this.sdk.gsStorage]) storage.pre = pre;
  }

  override ctor_b(): void {
    super.ctor_b();
    this._GwNetClass = HttpNet;
    __doGMgrBound(this, this);
    this.emit('ON_AFTER_BOUND');
  }

  get gwMgr(): NetMgr {
    return this.netMgr;
  }
  get gwStorage(): AsyncStorage | undefined {
    return this.sdk?.gwStorage;
  }
  get gsStorage(): AsyncStorage | undefined {
    return this.sdk?.gsStorage;
  }

  _bindEvents(): void {
    this.stopHearing = hear({
      $xlsxReady_1: () => this.takeTables(1),
      $xlsxReady_2: () => this.takeTables(2),
    });
    if (this.sdk) this.onEmitter(this.sdk, 'ON_INITED', () => this.initGwMgrUrl());
    this.onEmitter(this.netMgr, 'G.ISyncData', (...answer: Parameters<GMgr['handleSyncData']>) =>
      this.handleSyncData(...answer),
    );
    this.onEmitter(this.notifyCtrl, 'syncDataToClient', (data: Record<string, unknown>) =>
      this.handleSyncData('', {}, data),
    );
    this.onBindEvents_b();
    this.onBindEvents?.();
    this.onBindEvents_a();
  }
  onBindEvents_b(): void {}
  onBindEvents_a(): void {}

  private takeTables(level: (typeof XLSX_LEVELS)[number]): void {
    xlsxReady.add(level);
    __doXlsxReady(this, level);
  }

  initGwMgrUrl(): void {
    const net = new this._GwNetClass();
    const port = PROJ.isHttps ? PROJ.port_ssl : PROJ.port;
    net.url = `${PROJ.isHttps ? 'https' : 'http'}://${PROJ.host}${port ? `:${port}` : ''}`;
    this.netMgr.net = net;
  }

  _initBeforeEnterApp(): void {
    __initBeforeEnterApp(this);
    this.emit('ON_INIT_BEFORE_ENTER_APP');
  }
  _doEnterApp(): void {
    __enterApp(this);
    this.emit('ON_ENTER_APP');
  }

  onSyncData_b(_iface: string, _args: object, _data: Record<string, unknown>): void {}
  onSyncData_a(_iface: string, _args: object, _data: Record<string, unknown>): void {}
  /** `_request` is the number of the answered request; notices have none. */
  handleSyncData(iface: string, args: object, data: Record<string, unknown>, _request?: number): void {
    if (OBJ.isEmpty(data)) return;
    this.onSyncData_b(iface, args, data);
    this.onSyncData?.(iface, args, data);
    this.onSyncData_a(iface, args, data);
    this.afterSync.release();
  }

  override dtor_b(): void {
    super.dtor_b();
    this.stopHearing();
    this.sdk?.destroy();
    this.netMgr.destroy();
  }
  override destroy(): void {
    super.destroy();
    this.forgetMembers();
  }

  // For code outside this repository

  get sdkStorage(): AsyncStorage | undefined {
    return this.sdk?.storage;
  }
  /** Raises the event again on the framework bus, after the next server data has reached all records. */
  registerEventAfterSync(source: Emitter, event: string, busEvent: string): void {
    this.onEmitter(source, event, this.afterSync.keep(busEvent));
  }
}

let current: GMgr | undefined;
let RootClass: typeof GMgr = GMgr;

/** Sets the class of every root manager created from now on. */
export function setGMgrClass(Root: typeof GMgr): void {
  RootClass = Root;
}

/**
 * Makes `G.<name>` read the current root manager's member of that name, or the path of "name:path": a logout replaces
 * the manager, and readers of `G` get the new one.
 */
export function initCtrlInstGetter(specs: readonly string[]): void {
  for (const spec of specs) {
    const [name = spec, path = name] = spec.split(':');
    if (Object.hasOwn(G, name)) continue;
    Object.defineProperty(G, name, {
      configurable: true,
      enumerable: true,
      get: () => (path ? OBJ.getValue(current, path) : current),
      set: () => {},
    });
  }
}

/** The new manager becomes current only when it is complete; until then the previous one is used. */
export function initGMgr(): GMgr {
  const mgr = new RootClass();
  current = mgr;
  send('initGMgr', mgr);
  return mgr;
}
export function releaseGMgr(): void {
  const mgr = current;
  current = undefined;
  mgr?.destroy();
}
export const getGMgr = (): GMgr | undefined => current;
export function onGMgrBound(mgr: GMgr): void {
  current = mgr;
}
