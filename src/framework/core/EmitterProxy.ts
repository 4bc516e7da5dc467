import { Emitter, type Fields } from './Emitter';
import type { Handler } from './events';

interface Subscription {
  event: string;
  handler: Handler;
  context: unknown;
  once: boolean;
}

/**
 * Stands for a record that someone else will provide: listeners stay subscribed while the target comes, changes and
 * goes. A page can listen before the input that owns the record is on screen.
 */
export class EmitterProxy<Data extends Fields = Record<string, unknown>> extends Emitter<Data> {
  static override __className = 'ke.EmitterProxy';
  /** Raised after the target has changed, so that whoever shows its data reads it again. */
  static readonly ON_TARGET = 'ON_TARGET';

  private target!: Emitter<Data> | undefined;
  private kept!: Subscription[];

  protected override construct(): void {
    this.kept = [];
    super.construct();
  }

  setTarget(target: Emitter<Data> | undefined): void {
    if (target === this.target) return;
    for (const { event, handler, context } of this.kept) this.target?.off(event, handler, context);
    this.target = target;
    for (const { event, handler, context, once } of this.kept) target?.[once ? 'once' : 'on'](event, handler, context);
    Object.defineProperty(this, 'data', { configurable: true, get: () => target?.data ?? {}, set: () => {} });
    // The target is set while a component renders: whoever else shows it may only redraw afterwards.
    queueMicrotask(() => super.emit(EmitterProxy.ON_TARGET));
  }

  override setData(part?: Partial<Data> | null): boolean {
    return this.target?.setData(part) ?? false;
  }
  override emit(event: string, ...args: unknown[]): void {
    this.target?.emit(event, ...args);
  }
  override on(event: string, handler: Handler, context?: unknown): void {
    this.keep(event, handler, context, false);
  }
  override once(event: string, handler: Handler, context?: unknown): void {
    this.keep(event, handler, context, true);
  }
  private keep(event: string, handler: Handler, context: unknown, once: boolean): void {
    if (event === EmitterProxy.ON_TARGET) return super.on(event, handler, context);
    this.kept.push({ event, handler, context, once });
    this.target?.[once ? 'once' : 'on'](event, handler, context);
  }

  override off(event: string, handler?: Handler, context?: unknown): void {
    super.off(event, handler, context);
    this.kept = this.kept.filter(
      (entry) =>
        entry.event !== event ||
        (handler !== undefined && entry.handler !== handler) ||
        (context !== undefined && entry.context !== context),
    );
    this.target?.off(event, handler, context);
  }
}
