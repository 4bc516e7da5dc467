import { bus } from './bus';
import type { Handler } from './events';

/** Raises events again on the framework bus, after the next server data has reached all records. */
export class AfterSync {
  private queued = new Map<string, [unknown, unknown]>();

  /** A listener that remembers the last event under that name. */
  keep(busEvent: string): Handler {
    return ((first: unknown, second: unknown) => this.queued.set(busEvent, [first, second])) as Handler;
  }
  release(): void {
    const { queued } = this;
    this.queued = new Map();
    for (const [event, pair] of queued) bus.emit(event, pair);
  }
}
