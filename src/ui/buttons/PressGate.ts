/** Lets a press through only when the last one that passed is more than the window away, in either direction of the clock. */
export class PressGate {
  private last?: number;

  pass(windowMs: number, now: number): boolean {
    if (this.last !== undefined && Math.abs(now - this.last) <= windowMs) return false;
    this.last = now;
    return true;
  }
}
