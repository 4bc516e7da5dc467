const RESISTANCE = 0.5;
const TRIGGER = 56;
const LONGEST = 110;
/** A finger that moves less than this is pressing a row. */
const SLACK = 8;

/** Pull to refresh: a pull on the first row of a list reloads it if it goes far enough. */
export class Pull {
  /** How far the rows have moved. */
  distance = 0;
  private from?: number;

  begin(at: number): void {
    this.from = at;
    this.distance = 0;
  }
  /** Follows the finger while the list is at its start; otherwise the list scrolls. */
  move(at: number, isAtStart: boolean): number {
    if (this.from === undefined) return 0;
    if (!isAtStart && !this.distance) this.from = at;
    const way = (at - this.from - SLACK) * RESISTANCE;
    this.distance = Math.min(Math.max(way, 0), LONGEST);
    return this.distance;
  }
  /** Ends the pull; returns whether the list should reload. */
  end(): boolean {
    const isFarEnough = this.distance >= TRIGGER;
    this.from = undefined;
    this.distance = 0;
    return isFarEnough;
  }
}
