import type { ConfigTable } from '../../src/data/config/table';
import { DAILY_TASKS, GROWTH_TASKS, type Task } from '../../src/data/config/tasks';
import { DAY_MS } from '../../src/data/durations';
import type { World } from './world';

/** How often something must be done for a task to count; once where nothing is said. */
const TIMES: Readonly<Record<string, number>> = { comment: 3, like: 5, follow: 5 };

/** What people do that tasks ask for, by kind of task and its id. */
export type Deed = 'post' | 'comment' | 'like' | 'gift' | 'stay' | 'party' | 'talk' | 'voice' | 'profile' | 'follow';
const DAILY: Readonly<Partial<Record<Deed, number>>> = {
  post: 1,
  comment: 2,
  like: 3,
  gift: 4,
  stay: 5,
  party: 6,
  talk: 7,
  voice: 8,
};
const GROWTH: Readonly<Partial<Record<Deed, number>>> = { profile: 1, follow: 5 };

type Kind = 'daily' | 'growth' | 'box';

/** What everybody has done today and ever, and which rewards they have taken. */
export class Tasks {
  private readonly done = new Map<string, number>();
  private readonly claimed = new Set<string>();
  constructor(private readonly world: World) {}

  private get today(): number {
    return Math.floor(this.world.now() / DAY_MS);
  }
  get endOfDay(): number {
    return (this.today + 1) * DAY_MS;
  }
  private key(accountId: number, kind: Kind, id: number): string {
    return [accountId, kind, id, kind === 'growth' ? 'ever' : this.today].join(' ');
  }

  did(accountId: number, deed: Deed): void {
    for (const [kind, ids] of [
      ['daily', DAILY],
      ['growth', GROWTH],
    ] as const) {
      const id = ids[deed];
      if (!id) continue;
      const key = this.key(accountId, kind, id);
      const before = this.status(accountId, kind, id);
      this.done.set(key, (this.done.get(key) ?? 0) + 1);
      const status = this.status(accountId, kind, id);
      if (status === before) continue;
      const redNum = this.unclaimed(accountId);
      this.world.notes.tell(accountId, 'task_complete', { taskType: `${kind}Task`, taskId: id, status, redNum });
    }
  }

  /** 0 still to do, 1 done and to be claimed, 2 claimed. */
  private status(accountId: number, kind: 'daily' | 'growth', id: number): 0 | 1 | 2 {
    const key = this.key(accountId, kind, id);
    if (this.claimed.has(key)) return 2;
    const [deed = ''] = Object.entries(kind === 'daily' ? DAILY : GROWTH).find(([, task]) => task === id) ?? [];
    return (this.done.get(key) ?? 0) >= (TIMES[deed] ?? 1) ? 1 : 0;
  }
  list(accountId: number, kind: 'daily' | 'growth'): { id: number; status: 0 | 1 | 2 }[] {
    const { rows }: ConfigTable<Task, object> = kind === 'daily' ? DAILY_TASKS : GROWTH_TASKS;
    return Object.keys(rows).map((id) => ({ id: Number(id), status: this.status(accountId, kind, Number(id)) }));
  }

  /** Rewards that wait to be taken. */
  unclaimed(accountId: number): number {
    const all = [...this.list(accountId, 'daily'), ...this.list(accountId, 'growth')];
    return all.filter(({ status }) => status === 1).length;
  }

  /** Points of today: ten for each finished task. */
  points(accountId: number): number {
    return this.list(accountId, 'daily').filter(({ status }) => status).length * 10;
  }
  boxes(accountId: number): { id: number; actNumber: number; status: 0 | 1 | 2 }[] {
    const actNumber = this.points(accountId);
    return (DAILY_TASKS.single?.$activeValues ?? []).map((id) => {
      const isOpen = this.claimed.has(this.key(accountId, 'box', id));
      return { id, actNumber, status: isOpen ? 2 : actNumber >= id ? 1 : 0 };
    });
  }
  /** True once for each reward that is earned. */
  claim(accountId: number, kind: Kind, id: number): boolean {
    const rewards = kind === 'box' ? this.boxes(accountId) : this.list(accountId, kind);
    if (rewards.find((reward) => reward.id === id)?.status !== 1) return false;
    this.claimed.add(this.key(accountId, kind, id));
    return true;
  }
}
