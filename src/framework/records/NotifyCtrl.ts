/*
 * Decodes each 'common' notice from the connection and hands it first to the controller set for
 * the part of its name before the dot, then to listeners of the full name.
 */
import { DS } from '../core';
import { BaseCtrl } from './BaseCtrl';
import type { GMgr } from './GMgr';

interface Notice {
  $evt?: { name: string; data?: unknown; extId?: string | number };
}

/** Receives the server's notices and passes each to its module and to the listeners of its name. */
export class NotifyCtrl extends BaseCtrl {
  static override __className = 'ke.NotifyCtrl';
  private modules!: Map<string, BaseCtrl & { notifyExtId?: string | number }>;

  override ctor_b(): void {
    super.ctor_b();
    this.modules = new Map();
  }

  override onGMgrReady_b(mgr: GMgr): void {
    super.onGMgrReady_b(mgr);
    mgr.netMgr.onNotify('common', (notice?: Notice) => this.take(notice));
  }

  private take(notice?: Notice): void {
    if (!notice?.$evt) return;
    const { name, extId } = notice.$evt;
    const data = DS.deCode(notice.$evt.data ?? {}, 'G.ISyncData');
    // 'shop.open' looks up the module 'shop'; a name without a dot is only emitted.
    const dot = name.indexOf('.');
    const ctrl = dot < 0 ? undefined : this.modules.get(name.slice(0, dot));
    // Without an `extId` the module gets the notice in any case; otherwise 7 and '7' match, as
    // both become strings.
    if (ctrl && (!extId || String(ctrl.notifyExtId) === String(extId))) ctrl.doNotify(name, data);
    this.emit(name, data);
  }

  // For code outside this repository

  setModule(module: string, ctrl: BaseCtrl): void {
    this.modules.set(module, ctrl);
  }
}
