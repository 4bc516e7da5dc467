import {
  type AsyncStorage,
  clearTimeout,
  DATE,
  genUk,
  hear,
  isError,
  LOG,
  type NetMgr,
  NO_ANSWER,
  setTimeout,
  type Timer,
} from '../core';
import { TOOL } from '../publishingSdk';

const log = LOG.create('ke.SDK');
/** Delays in seconds between requests for paid goods; after the last one it gives up. */
const WAITS_S = [2, 2, 2, 2, 2, 4, 4, 4, 4, 4, 5, 10, 20, 30, 60, 600, 1800, 3610];
const SOON_S = 2;
const ORDER_LASTS_MS = 86_400_000;
/** After a login, until the app can show what has arrived. */
const CHECK_MS = 2000;

/** What this layer reads of the reply to `ORDER.sendItem`. */
export interface Delivered {
  orderNoList?: (string | number)[];
}

/**
 * Polls the server for goods until every paid order has been delivered. Orders that may have been paid are also stored,
 * so that polling continues after a restart and the next login.
 */
export class Delivery {
  private readonly pending = new Set<string>();
  private readonly delivered = new Set<string>();
  /** Paid orders whose numbers this phone doesn't know. */
  private unknown = 0;
  /** When each order was created, in ms, by number. */
  private opened: Record<string, number> = {};
  private account = '';
  private step = 0;
  private timer?: Timer;
  private isOver = false;
  /**
   * The id of a request whose answer was lost: it may have contained goods, and the server repeats it for the same id.
   */
  private onceId?: string;
  private readonly ignoreStore = hear({
    PURCHASE_REPORTED: ({ order }) => {
      // The phone may have forgotten its order.
      if (!this.pending.has(String(order))) this.unknown++;
      if (this.account) this.start(false, [], true);
    },
  });

  constructor(
    private readonly storage: AsyncStorage,
    private readonly net: () => NetMgr | undefined,
    private readonly onGoods: (reply: Delivered) => void,
  ) {}

  /** `once` stops after the first answer; `force` also asks when no order is open. */
  start(once = false, orders: readonly (string | number)[] = [], force = false): void {
    if (this.isOver) return;
    this.stop();
    this.step = 0;
    for (const order of orders.map(String)) if (!this.delivered.has(order)) this.pending.add(order);
    if (this.pending.size || force) this.wait(once);
  }
  /** The server has announced goods. The buyer's phone may be about to ask: it has to come before the user's others. */
  fetch(): void {
    const isDueSoon = this.timer && (WAITS_S[this.step - 1] ?? 0) <= SOON_S;
    if (!isDueSoon) this.start(!this.pending.size, [], true);
  }
  stop(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  end(): void {
    this.isOver = true;
    this.ignoreStore();
    this.stop();
  }

  private wait(once: boolean): void {
    const seconds = WAITS_S[once ? 0 : this.step++];
    this.timer = undefined;
    if (seconds === undefined) {
      this.unknown = 0;
      return log.log('stop interval');
    }
    this.timer = setTimeout(() => {
      this.wait(once);
      this.ask((isWhole) => {
        if (once || isWhole) this.stop();
      });
    }, seconds * 1000);
  }

  private ask(done: (isWhole: boolean) => void): void {
    this.onceId ??= genUk();
    const { onceId } = this;
    this.net()?.requestWithErr<Delivered>(
      'gs.sdk.sendGoods',
      { onceId },
      (reply) => {
        // On a slow line, a late answer must not end the next request's id.
        if (this.onceId === onceId) this.onceId = undefined;
        const orders = (reply.orderNoList ?? []).map(String).filter((order) => !this.delivered.has(order));
        for (const order of orders) {
          this.delivered.add(order);
          if (!this.pending.delete(order) && this.unknown) this.unknown--;
        }
        this.close(...orders);
        if (orders.length) this.onGoods(reply);
        done(orders.length > 0 && this.pending.size + this.unknown === 0);
      },
      (error) => {
        log.warn('sendGoods', error);
        // A refusal is an answer too.
        if (Number(error.code) < NO_ANSWER) done(false);
      },
    );
  }

  /**
   * Continues with the orders that this account had not received when the app was closed. Others may have been paid on
   * another phone, or before the app was installed anew, so the server is always asked once.
   */
  resume(account: string | number): void {
    this.account = String(account);
    this.storage.getItem(this.key, (error, text) => {
      const known = (isError(error) ? undefined : TOOL.jsonParse(text ?? '')) as Record<string, number> | undefined;
      const fresh = Object.entries(known || {}).filter(([, ms]) => DATE.now() - ms < ORDER_LASTS_MS);
      if (fresh.length) {
        this.opened = { ...Object.fromEntries(fresh), ...this.opened };
        this.save();
      }
      const orders = fresh.map(([order]) => order);
      if (orders.length || this.pending.size || this.unknown) return this.start(false, orders, true);
      if (this.isOver || this.timer) return;
      this.timer = setTimeout(() => {
        this.timer = undefined;
        this.ask(() => {});
      }, CHECK_MS);
    });
  }
  open(order: string | number): void {
    this.opened[order] = DATE.now();
    this.save();
  }
  /** Removes orders that need no delivery any more. */
  close(...orders: readonly (string | number)[]): void {
    const known = orders.filter((order) => order in this.opened);
    for (const order of known) delete this.opened[order];
    if (known.length) this.save();
  }
  private get key(): string {
    return `|orders|${this.account}`;
  }
  private save(): void {
    this.storage.setItem(this.key, JSON.stringify(this.opened));
  }
}
