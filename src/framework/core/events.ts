/** Any function may listen; it gets the event's arguments unchanged. */
export type Handler = (...args: never[]) => unknown;

interface Entry {
  handler: Handler;
  context: unknown;
  once: boolean;
}

type Report = (event: string, error: unknown) => void;
let report: Report = () => {};

/** Errors of listeners are reported here and don't stop the other listeners. */
export function onListenerError(next: Report): void {
  report = next;
}

/** Listeners by event name. The list is copied on change, so listeners may come and go during an `emit`. */
export class Listeners {
  private readonly entries = new Map<string, readonly Entry[]>();

  get count(): number {
    let count = 0;
    for (const list of this.entries.values()) count += list.length;
    return count;
  }

  has(event: string): boolean {
    return this.entries.has(event);
  }

  add(event: string, handler: Handler, context: unknown, once = false): void {
    this.entries.set(event, [...(this.entries.get(event) ?? []), { handler, context, once }]);
  }

  /** Removes the listeners that match all given arguments. */
  remove(event: string | undefined, handler?: Handler, context?: unknown): void {
    const events = event === undefined ? [...this.entries.keys()] : [event];
    for (const name of events) {
      const kept = (this.entries.get(name) ?? []).filter(
        (entry) =>
          (handler !== undefined && entry.handler !== handler) || (context !== undefined && entry.context !== context),
      );
      if (kept.length) this.entries.set(name, kept);
      else this.entries.delete(name);
    }
  }

  emit(event: string, args: readonly unknown[]): void {
    const list = this.entries.get(event);
    if (!list) return;
    for (const entry of list) {
      if (entry.once) this.drop(event, entry);
      try {
        Reflect.apply(entry.handler, entry.context, args);
      } catch (error) {
        report(event, error);
      }
    }
  }

  private drop(event: string, entry: Entry): void {
    const kept = (this.entries.get(event) ?? []).filter((other) => other !== entry);
    if (kept.length) this.entries.set(event, kept);
    else this.entries.delete(event);
  }
}
