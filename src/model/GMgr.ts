import type { RecordOf, SyncData } from '../data/records';
import { ORDER } from '../data/requests/wallet';
import { G, ke } from '../framework';
import { FAN_OUT } from './fanOut';
import { HttpNet } from './gateway';
import { OutdatedAnswers } from './outdatedAnswers';
import { emptyForReply } from './recordClass';

/** Requests whose replies deliver purchased goods. */
const DELIVERIES = ['gs.sdk.sendGoods', ORDER.sendItem.path];

/** The app's root manager: passes each part of a reply to the controller that owns it. */
export class GMgr extends ke.GMgr {
  static override __className = 'G.GMgr';
  private overtaken!: OutdatedAnswers;
  /** The goods that were announced last. */
  private announced?: string;

  override ctor_b(): void {
    super.ctor_b();
    this._GwNetClass = HttpNet;
    this.overtaken = new OutdatedAnswers(this);
  }

  override onBindEvents(): void {
    if (this.sdk)
      this.onEmitter(this.sdk, 'ON_LOGIN_SUCCESS', (reply: SyncData) => this.onSyncData(undefined, {}, reply));
  }

  override handleSyncData(iface: string, args: object, sync: SyncData, request?: number): void {
    const recent = this.overtaken.without(G.walletMgr.withoutOldBalances(sync, request), request);
    super.handleSyncData(iface, args, recent);
  }
  override onSyncData_b(iface: string, args: object, sync: SyncData): void {
    super.onSyncData_b(iface, args, sync);
    emptyForReply(args);
  }
  override onSyncData(iface: string | undefined, args: object, sync: SyncData): void {
    for (const [key, receiver, call = 'updateTot'] of FAN_OUT) {
      const owner: unknown = Reflect.get(this, receiver);
      // The owner's feature may not be loaded yet; then nobody reads its record either.
      if (!owner) continue;
      const method: unknown = Reflect.get(owner, call);
      if (typeof method === 'function') Reflect.apply(method, owner, [sync[key]]);
    }
    if (iface && DELIVERIES.includes(iface)) this.announceGoods(sync.orderInfo?.orderGoods ?? {}, args);
  }
  /** On a slow line the same request is sent several times before its first answer, and each answer has the same goods. */
  private announceGoods(
    goods: NonNullable<RecordOf<'IOrderInfo'>['orderGoods']>,
    { onceId = ke.genUk() }: { onceId?: string },
  ): void {
    const orders = Object.keys(goods);
    const delivery = [onceId, ...orders].join();
    if (!orders.length || delivery === this.announced) return;
    this.announced = delivery;
    ke.send('ON_SEND_GOODS_ITEMS', goods);
  }

  // For code outside this repository

  /** Server data that came with an instant message; the user's own account and tasks only change through replies. */
  syncIMData({ syncData }: { syncData?: SyncData }): void {
    if (!syncData) return;
    const { accTot: _account, taskTot: _tasks, ...rest } = syncData;
    ke.__doPhase(this, 'onSyncData', '', {}, rest);
  }
}

/** Injects made-up server data during development. */
export function testSyncData(data: SyncData): void {
  const root = ke.getGMgr();
  if (G.__DEV__ && G.testMode && root) ke.__doPhase(root, 'onSyncData', undefined, {}, data);
}
