import { DyPropMgr, type Fields, genUk, type Handler, type NetMgr, OBJ, type OnError, type OnOk } from '../core';
import type { GMgr } from './GMgr';

interface Row<Sent extends object, Reply> {
  path: string;
  /** After a lost answer the request is repeated, and the server carries it out only once. */
  once?: string;
  types: { sent: Sent; reply: Reply };
}

/** Holds one record of server data and sends the requests that concern it; belongs to one root manager. */
export class BaseCtrl<Data extends Fields = Record<string, unknown>> extends DyPropMgr<Data> {
  static override __className = 'ke.BaseCtrl';

  gMgr?: GMgr;
  hasGMgrReady?: boolean;
  /** The manager whose member this controller is. */
  _mgr?: BaseCtrl;
  /** Prefix of every interface name. */
  _ifacePre!: string;
  _notifyModule?: string;
  _notifyExtIdKey?: string;

  judgeNotify?(name: string, data: unknown): boolean;
  onNotify?(name: string, data: unknown): void;

  /** Defines a read-only property that reads a path of the root manager: "name" or "name:path". */
  static initGetterByGMgr(spec: string): void {
    const [name = spec, path = name] = spec.split(':');
    Object.defineProperty(this.prototype, name, {
      configurable: true,
      get(this: BaseCtrl) {
        return OBJ.getValue(this.gMgr, path);
      },
    });
  }
  static initGetterListByGMgr(specs: readonly string[]): void {
    for (const spec of specs) this.initGetterByGMgr(spec);
  }

  override ctor_b(): void {
    super.ctor_b();
    this._ifacePre = '';
    this.dontDelDataWhenDtor = true;
  }

  get netMgr(): NetMgr | undefined {
    return this.gMgr?.gwMgr;
  }

  request<Value = unknown>(iface: string, args?: object | null, onOk?: OnOk<Value>, onError?: OnError): void {
    this.netMgr?.request(this._ifacePre + iface, args, onOk, onError);
  }

  /** Sends a request with the types of its row. */
  ask<Sent extends object, Reply>(
    { path, once }: Row<Sent, Reply>,
    sent: NoInfer<Sent>,
    onOk?: OnOk<Reply>,
    onError?: OnError,
  ): void {
    this.request(path, once ? { ...sent, onceId: genUk() } : sent, onOk, onError);
  }

  onGMgrBound_b(_mgr: GMgr): void {}
  onGMgrBound_a(mgr: GMgr): void {
    const { notifyCtrl } = mgr;
    if (!notifyCtrl || !this._notifyModule) return;
    this.onEmitter(notifyCtrl, this._notifyModule, (extId: unknown, name: string, data: unknown) => {
      const own: unknown = this._notifyExtIdKey && Reflect.get(this, this._notifyExtIdKey);
      if (!extId || !this._notifyExtIdKey || String(own) === String(extId)) this.emit(name, data);
    });
  }
  onGMgrReady_b(_mgr: GMgr): void {}
  onGMgrReady_a(_mgr: GMgr): void {}
  onInitBeforeEnterApp_b(_mgr: GMgr): void {}
  onInitBeforeEnterApp_a(_mgr: GMgr): void {}
  onEnterApp_b(_mgr: GMgr): void {}
  onEnterApp_a(_mgr: GMgr): void {}

  doNotify(name: string, data: unknown): void {
    if (this.judgeNotify && !this.judgeNotify(name, data)) return;
    this.onNotify_b(name, data);
    this.onNotify?.(name, data);
    this.emit(name, data);
    this.onNotify_a(name, data);
  }
  onNotify_b(_name: string, _data: unknown): void {}
  onNotify_a(_name: string, _data: unknown): void {}

  // For code outside this repository

  requestWithErr<Value = unknown>(iface: string, args?: object | null, onOk?: OnOk<Value>, onError?: OnError): void {
    this.netMgr?.requestWithErr(this._ifacePre + iface, args, onOk, onError);
  }
  wait<Value = unknown>(iface: string, args?: object | null, onOk?: OnOk<Value>, onError?: OnError): void {
    this.netMgr?.wait(this._ifacePre + iface, args, onOk, onError);
  }
  waitWithErr<Value = unknown>(iface: string, args?: object | null, onOk?: OnOk<Value>, onError?: OnError): void {
    this.netMgr?.waitWithErr(this._ifacePre + iface, args, onOk, onError);
  }
  /** Listens to the server's notices of that full name. */
  onN(event: string, handler: Handler): void {
    if (this.gMgr?.notifyCtrl) this.onEmitter(this.gMgr.notifyCtrl, event, handler);
  }
}
