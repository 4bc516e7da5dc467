import { bus } from './bus';
import type { Handler } from './events';

/** Events that are raised again on the framework bus once the next server data has reached all its owners. */
export class AfterSync {
  private queued = new Map<string, [unknown, unknown]>();

  /** The listener that keeps the last event under that name. */
  keep(busEvent: string): Handler {
    return ((first: unknown, second: unknown) => this.queued.set(busEvent, [first, second])) as Handler;
  }
  release(): void {
    const { queued } = this;
    this.queued = new Map();
    for (const [event, pair] of queued) bus.emit(event, pair);
  }
}
