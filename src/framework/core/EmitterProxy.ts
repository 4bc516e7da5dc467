import { Emitter, type Fields } from './Emitter';
import type { Handler } from './events';

/**
 * Stands in for a record that is provided later: listeners stay subscribed while the target appears, changes and
 * disappears. A page can listen before the input that owns the record is on screen.
 */
export class EmitterProxy<Data extends Fields = Record<string, unknown>> extends Emitter<Data> {
  static override __className = 'ke.EmitterProxy';
  /** Raised after the target has changed, so that components that show its data read it again. */
  static readonly ON_TARGET = 'ON_TARGET';

  private target!: Emitter<Data> | undefined;
  /** The events that the target forwards to the listeners here. */
  private forwarded!: Set<string>;

  protected override construct(): void {
    this.forwarded = new Set();
    Object.defineProperties(this, {
      data: { get: () => this.target?.data ?? {}, set: () => {} },
      eventCount: { get: () => this.target?.eventCount ?? 0, set: () => {} },
    });
    super.construct();
  }

  setTarget(target: Emitter<Data> | undefined): void {
    if (target === this.target) return;
    this.target?.offCtx(this);
    this.target = target;
    for (const event of this.forwarded) this.forward(event);
    // The target is set while a component renders; other components may redraw only afterwards.
    queueMicrotask(() => super.emit(EmitterProxy.ON_TARGET));
  }

  private forward(event: string): void {
    this.target?.on(event, (...args: unknown[]) => super.emit(event, ...args), this);
  }

  protected override listen(event: string, handler: Handler, context: unknown, once: boolean): void {
    super.listen(event, handler, context, once);
    if (event === EmitterProxy.ON_TARGET || this.forwarded.has(event)) return;
    this.forwarded.add(event);
    this.forward(event);
  }

  override setData(part?: Partial<Data> | null): boolean {
    return this.target?.setData(part) ?? false;
  }
  override emit(event: string, ...args: unknown[]): void {
    this.target?.emit(event, ...args);
  }

  override dtor_b(): void {
    super.dtor_b();
    this.target?.offCtx(this);
    this.target = undefined;
  }
}
