type Work<Result> = () => Promise<Result>;

/** Runs a limited number of tasks at a time; simultaneous requests for the same task share its result. */
export class TaskMgr {
  private readonly open = new Map<string, Promise<unknown>>();
  private readonly waiting: (() => void)[] = [];
  private running = 0;

  /** `limit` 0 means no limit. */
  constructor(public limit: number) {}

  run<Result>(key: string, work: Work<Result>): Promise<Result> {
    const known = this.open.get(key) as Promise<Result> | undefined;
    if (known) return known;
    const task = this.inTurn(work).finally(() => this.open.delete(key));
    this.open.set(key, task);
    return task;
  }

  private async inTurn<Result>(work: Work<Result>): Promise<Result> {
    while (this.limit && this.running >= this.limit) await new Promise<void>((free) => this.waiting.push(free));
    this.running++;
    try {
      return await work();
    } finally {
      this.running--;
      this.waiting.shift()?.();
    }
  }
}
