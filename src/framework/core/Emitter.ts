import { Class } from './Class';
import { type Handler, Listeners } from './events';

export type Fields = object;
export type Change = [now: unknown, before: unknown];
export type Changes = Record<string, Change>;

/** Listens to one field and gets its new and old value. */
type FieldHandler<Data extends Fields, Key extends keyof Data> = (
  now: Data[Key],
  before: Data[Key] | undefined,
) => unknown;

interface Subscribable {
  on(event: string, handler: Handler, context?: unknown): void;
  once(event: string, handler: Handler, context?: unknown): void;
  off(event: string, handler?: Handler, context?: unknown): void;
}

function hasFields(part: object | null | undefined): boolean {
  for (const _key in part) return true;
  return false;
}

const accessors = new Map<string, PropertyDescriptor>();
/** Shared by all classes that have a field of that name: there are thousands, and creating them delays the start. */
function accessorOf(key: string): PropertyDescriptor {
  const known = accessors.get(key);
  if (known) return known;
  const made: PropertyDescriptor = {
    configurable: true,
    get(this: Emitter) {
      return this.data[key];
    },
    set(this: Emitter, value: unknown) {
      this.setData({ [key]: value });
    },
  };
  accessors.set(key, made);
  return made;
}

/** A record that notifies its listeners of changes: one event for each changed field, and `ON_DATA` for all of them. */
export class Emitter<Data extends Fields = Record<string, unknown>> extends Class {
  static override __className = 'ke.Emitter';
  static readonly ON_DATA = 'ON_DATA';

  data!: Partial<Data>;
  /** Counts the events of this record, so that a component that starts to listen knows whether it has missed any. */
  eventCount!: number;
  /** Keeps the data readable after the end, for screens that still show it. */
  dontDelDataWhenDtor!: boolean;
  /** Created for the first listener, as most records of a long list never have one. */
  private listeners?: Listeners;
  private subscriptions?: { source: Subscribable; event: string; handler: Handler }[];

  protected override construct(): void {
    this.data = {};
    this.eventCount = 0;
    super.construct();
  }

  /** Gives a class an accessor for each field; an assignment calls `setData` for that field. */
  static genGsList(keys: readonly string[], _flag?: boolean): void {
    for (const key of keys) Object.defineProperty(this.prototype, key, accessorOf(key));
  }

  /**
   * Merges everything first, then notifies. An object counts as changed even when it is the same one: controllers
   * change a nested record in place and store it again to announce that.
   */
  setData(part?: Partial<Data> | null): boolean {
    const current = this.data as Record<string, unknown>;
    const { listeners } = this;
    this.eventCount++;
    if (!listeners) {
      Object.assign(current, part);
      return hasFields(part);
    }
    const isWatched = listeners.has(Emitter.ON_DATA);
    let changes: [string, Change][] | undefined;
    let given = false;
    for (const key in part) {
      given = true;
      const now: unknown = part[key];
      const before = current[key];
      current[key] = now;
      if (now === before && (typeof now !== 'object' || now === null)) continue;
      // Most fields change without a listener; they should cost no more than the assignment.
      if (!isWatched && !listeners.has(key)) continue;
      changes ??= [];
      changes.push([key, [now, before]]);
    }
    if (!changes) return given;
    for (const [key, change] of changes) listeners.emit(key, change);
    if (isWatched) listeners.emit(Emitter.ON_DATA, [Object.fromEntries(changes)]);
    return true;
  }

  on<Key extends keyof Data & string>(event: Key, handler: FieldHandler<Data, Key>, context?: unknown): void;
  on(event: string, handler: Handler, context?: unknown): void;
  on(event: string, handler: Handler, context?: unknown): void {
    this.listen(event, handler, context, false);
  }
  once<Key extends keyof Data & string>(event: Key, handler: FieldHandler<Data, Key>, context?: unknown): void;
  once(event: string, handler: Handler, context?: unknown): void;
  once(event: string, handler: Handler, context?: unknown): void {
    this.listen(event, handler, context, true);
  }
  protected listen(event: string, handler: Handler, context: unknown, once: boolean): void {
    this.listeners ??= new Listeners();
    this.listeners.add(event, handler, context, once);
  }
  off(event: string, handler?: Handler, context?: unknown): void {
    this.listeners?.remove(event, handler, context);
  }
  offCtx(context: unknown): void {
    this.listeners?.remove(undefined, undefined, context);
  }
  emit(event: string, ...args: unknown[]): void {
    this.eventCount++;
    this.listeners?.emit(event, args);
  }

  /** Listens to another object until this one is destroyed. */
  onEmitter(source: Subscribable, event: string, handler: Handler): void {
    this.subscribe(source, 'on', event, handler);
  }
  private subscribe(source: Subscribable, kind: 'on' | 'once', event: string, handler: Handler): void {
    source[kind](event, handler, this);
    this.subscriptions ??= [];
    this.subscriptions.push({ source, event, handler });
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    for (const { source, event, handler } of this.subscriptions ?? []) source.off(event, handler, this);
    this.subscriptions = undefined;
    this.listeners?.remove(undefined);
    if (!this.dontDelDataWhenDtor) this.data = {};
  }

  // For code outside this repository

  get listenerCount(): number {
    return this.listeners?.count ?? 0;
  }
  offAll(event?: string): void {
    this.listeners?.remove(event);
  }
  wrapEmitter(source: Subscribable): {
    on(event: string, handler: Handler): void;
    once(event: string, handler: Handler): void;
  } {
    return {
      on: (event, handler) => this.subscribe(source, 'on', event, handler),
      once: (event, handler) => this.subscribe(source, 'once', event, handler),
    };
  }
}
