type Work<Result> = () => Promise<Result>;

/** Runs so many tasks at a time; whoever asks for a task that is on its way gets the same outcome. */
export class TaskMgr {
  private readonly open = new Map<string, Promise<unknown>>();
  private readonly waiting: (() => void)[] = [];
  private running = 0;

  /** `limit` 0 lets all run at once. */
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
