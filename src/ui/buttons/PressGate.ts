/**
 * Throttles presses: accepts one only if the last accepted press is further away than the window, even if the clock was
 * changed.
 */
export class PressGate {
  private last?: number;

  pass(windowMs: number, now: number): boolean {
    if (this.last !== undefined && Math.abs(now - this.last) <= windowMs) return false;
    this.last = now;
    return true;
  }
}
