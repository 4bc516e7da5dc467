/**
 * Base of everything with construction hooks. The hooks run inside this constructor, before a subclass's own field
 * initialisers would: subclasses set their values in `ctor_b` and only declare their fields.
 */
export class Class {
  /** The full name for logs and instance names; release builds shorten the real class names. */
  static __className = 'ke.Class';
  destroyed!: boolean;
  ctor?(): void;

  constructor() {
    this.destroyed = false;
    this.construct();
  }

  protected construct(): void {
    this.ctor_b();
    this.ctor?.();
  }

  ctor_b(): void {}
  dtor_b(): void {}

  get className(): string {
    return (this.constructor as typeof Class).__className;
  }
  get _hasDtored(): boolean {
    return this.destroyed;
  }

  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    this.dtor_b();
  }
  doDtor(): void {
    this.destroy();
  }
}
