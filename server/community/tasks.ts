import { CURRENCY } from '../../src/data/config/currency';
import type { ConfigTable } from '../../src/data/config/table';
import { DAILY_TASKS, GROWTH_TASKS, type Task } from '../../src/data/config/tasks';
import { CFG_ID } from '../../src/data/messages';
import { Refusal } from '../router';
import { ownProfile } from './accountRecords';
import { beginOf, dayOf } from './calendar';
import { CARD } from './cards';
import { isMinor } from './orders';
import { hasToppedUp } from './wallet';
import type { Account, World } from './world';

const { TASK_REWARD_HAS_BEEN_RECEIVED: TAKEN, TASK_REWARD_CONDITIONS_ARE_NOT_MET: NOT_DONE } = CFG_ID.c_msgCode;

/** Actions that count for the daily tasks. */
export type DailyAction = 'post' | 'comment' | 'like' | 'gift' | 'stay' | 'party' | 'talk' | 'voice';
const DAILY: Readonly<Record<DailyAction, number>> = {
  post: 1,
  comment: 2,
  like: 3,
  gift: 4,
  stay: 5,
  party: 6,
  talk: 7,
  voice: 8,
};
/** The conditions of the growth tasks. */
const GROWTH: Readonly<Record<number, (account: Account, world: World) => boolean>> = {
  1: (me) => [ownProfile(me)].every(({ birthday, city, signature }) => !!birthday && !!city && !!signature),
  2: (me) => !!ownProfile(me).voiceSign,
  3: ({ tagIds }) => tagIds.length >= 3,
  4: ({ id }, { circles }) => circles.followedBy(id).length >= 3,
  5: ({ id }, { follows }) => follows.friendsOf(id).length >= 5,
  6: ({ id }, { cards }) => cards.of(id)?.status === CARD.live,
  7: hasToppedUp,
};

type Kind = 'daily' | 'growth' | 'box';

/** What everybody has done today and in total, and which rewards they have claimed. */
export class Tasks {
  private readonly completed = new Set<string>();
  private readonly claimed = new Set<string>();
  private readonly told = new Set<string>();
  constructor(private readonly world: World) {}

  private get today(): number {
    return dayOf(this.world.now());
  }
  get endOfDay(): number {
    return beginOf(this.today + 1);
  }
  private key(accountId: number, kind: Kind, id: number): string {
    return [accountId, kind, id, kind === 'growth' ? 'ever' : this.today].join(' ');
  }

  /** Once is enough: the list of tasks has no place for a progress. */
  did(accountId: number, action: DailyAction): void {
    this.completed.add(this.key(accountId, 'daily', DAILY[action]));
  }
  /** Notifies a user of the tasks that they have completed since the last call. */
  look(accountId: number): void {
    for (const kind of ['daily', 'growth'] as const) {
      for (const { id, status } of this.list(accountId, kind)) {
        const key = this.key(accountId, kind, id);
        if (status !== 1 || this.told.has(key)) continue;
        this.told.add(key);
        const redNum = this.unclaimed(accountId);
        this.world.notes.tell(accountId, 'task_complete', { taskType: `${kind}Task`, taskId: id, status, redNum });
      }
    }
  }

  /** 0 to do, 1 done but not claimed, 2 claimed. */
  private status(accountId: number, kind: 'daily' | 'growth', id: number): 0 | 1 | 2 {
    const key = this.key(accountId, kind, id);
    if (this.claimed.has(key)) return 2;
    if (kind === 'growth') {
      const account = this.world.accounts.get(accountId);
      return account && GROWTH[id]?.(account, this.world) ? 1 : 0;
    }
    return this.completed.has(key) ? 1 : 0;
  }
  list(accountId: number, kind: 'daily' | 'growth'): { id: number; status: 0 | 1 | 2 }[] {
    const { rows }: ConfigTable<Task, object> = kind === 'daily' ? DAILY_TASKS : GROWTH_TASKS;
    const account = this.world.accounts.get(accountId);
    const isTooYoung = !!account && isMinor(account, this.world.now());
    // Minors can't host a party.
    const ids = Object.keys(rows)
      .map(Number)
      .filter((id) => !isTooYoung || kind !== 'daily' || id !== DAILY.party);
    return ids.map((id) => ({ id, status: this.status(accountId, kind, id) }));
  }

  /** The number of rewards that can be claimed. */
  unclaimed(accountId: number): number {
    const all = [...this.list(accountId, 'daily'), ...this.list(accountId, 'growth'), ...this.boxes(accountId)];
    return all.filter(({ status }) => status === 1).length;
  }

  /** The points of all tasks that were completed today, whether or not they are claimed. */
  points(accountId: number): number {
    const done = this.list(accountId, 'daily').filter(({ status }) => status);
    const rewards = done.flatMap(({ id }) => DAILY_TASKS.rows[id]?.rewards ?? []);
    return rewards.reduce((sum, [item, count]) => sum + (item === CURRENCY.points ? count : 0), 0);
  }
  boxes(accountId: number): { id: number; actNumber: number; status: 0 | 1 | 2 }[] {
    const actNumber = this.points(accountId);
    return (DAILY_TASKS.single?.$activeValues ?? []).map((id) => {
      const isOpen = this.claimed.has(this.key(accountId, 'box', id));
      return { id, actNumber, status: isOpen ? 2 : actNumber >= id ? 1 : 0 };
    });
  }
  /** Each earned reward can be claimed once. */
  claim(accountId: number, kind: Kind, id: number): void {
    const rewards = kind === 'box' ? this.boxes(accountId) : this.list(accountId, kind);
    const status = rewards.find((reward) => reward.id === id)?.status;
    if (status !== 1) throw new Refusal(status ? TAKEN : NOT_DONE);
    this.claimed.add(this.key(accountId, kind, id));
  }
}
