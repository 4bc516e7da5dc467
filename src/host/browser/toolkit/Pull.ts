const RESISTANCE = 0.5;
const TRIGGER = 56;
const LONGEST = 110;
/** A finger that hardly moves is pressing a row. */
const SLACK = 8;

/** A pull on the first row of a list, which reloads it when it goes far enough. */
export class Pull {
  /** How far the rows give way. */
  distance = 0;
  private from?: number;

  begin(at: number): void {
    this.from = at;
    this.distance = 0;
  }
  /** Follows the finger while the list stands at its start; scrolled lists take the movement for themselves. */
  move(at: number, isAtStart: boolean): number {
    if (this.from === undefined) return 0;
    if (!isAtStart && !this.distance) this.from = at;
    const way = (at - this.from - SLACK) * RESISTANCE;
    this.distance = Math.min(Math.max(way, 0), LONGEST);
    return this.distance;
  }
  /** Whether the list reloads. */
  end(): boolean {
    const isFarEnough = this.distance >= TRIGGER;
    this.from = undefined;
    this.distance = 0;
    return isFarEnough;
  }
}
