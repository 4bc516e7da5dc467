import { ke } from '../../framework';

const SETTLE_MS = 500;
const TYPES = ['chat', 'anonymousChat', 'system', 'followUpdate', 'task', 'level', 'mineMarkers'] as const;

/** What the message tab and the app's icon count as unread. */
export const UNREAD_MESSAGES: readonly (typeof TYPES)[number][] = ['chat', 'system', 'anonymousChat'];

interface Counted {
  count: number;
}

/** The unread count of one type; quick changes are combined. */
export class RedDotCounter extends ke.Emitter<Counted> {
  static override __className = 'G.CRedDotCounter';
  static readonly ON_UPDATE = 'ON_UPDATE';
  private settling?: ke.Timer;

  constructor(
    readonly redDotType: string,
    count = 0,
  ) {
    super();
    this.setData({ count });
  }

  update(type: string, count: number): void {
    if (type !== this.redDotType) return;
    ke.clearTimeout(this.settling);
    this.settling = ke.setTimeout(() => {
      this.setData({ count });
      this.emit(RedDotCounter.ON_UPDATE, { redDotType: type });
    }, SETTLE_MS);
  }
  clear(): void {
    ke.clearTimeout(this.settling);
    this.setData({ count: 0 });
  }
  override dtor_b(): void {
    ke.clearTimeout(this.settling);
    super.dtor_b();
  }
}

interface Sum {
  types: readonly string[];
  total: ke.Emitter<Counted>;
}

/** The counters of all red dots, and sums of several counters. */
export class RedDotMgr {
  observers: RedDotCounter[] = [];
  /** Keyed by the sorted names of their types. */
  countsOb = new Map<string, Sum>();

  constructor() {
    for (const type of TYPES) this.register(new RedDotCounter(type));
  }

  getCtrl(type: string): RedDotCounter | undefined {
    return this.observers.find(({ redDotType }) => redDotType === type);
  }
  register(counter: RedDotCounter): void {
    if (this.getCtrl(counter.redDotType)) return;
    counter.on(RedDotCounter.ON_UPDATE, () => this.refreshSums(counter.redDotType));
    this.observers.push(counter);
  }
  notify(type: string, count: number): void {
    this.getCtrl(type)?.update(type, count);
  }
  setCount(type: string, count: number): void {
    this.notify(type, count);
  }

  /** One shared sum for each set of types, in any order. */
  getAllCountsCtrl(types: readonly string[]): ke.Emitter<Counted> {
    const key = [...types].sort().join('');
    const known = this.countsOb.get(key);
    if (known) return known.total;
    const sum = { types: [...types], total: new ke.Emitter<Counted>() };
    this.countsOb.set(key, sum);
    this.refresh(sum);
    return sum.total;
  }
  /** Resets the counts for the next user. */
  clear(): void {
    for (const counter of this.observers) counter.clear();
    for (const sum of this.countsOb.values()) this.refresh(sum);
  }

  private refreshSums(type: string): void {
    for (const sum of this.countsOb.values()) if (sum.types.includes(type)) this.refresh(sum);
  }
  private refresh({ types, total }: Sum): void {
    total.setData({ count: types.reduce((count, type) => count + (this.getCtrl(type)?.data.count ?? 0), 0) });
  }

  // For code outside this repository

  remove(counter: RedDotCounter): void {
    this.observers = this.observers.filter((other) => other !== counter);
  }
  destroy(): void {
    for (const counter of this.observers) counter.destroy();
    for (const { total } of this.countsOb.values()) total.destroy();
    this.observers = [];
    this.countsOb.clear();
  }
}

export const redDotMgr = new RedDotMgr();
