const SLACK = 4;

/** A horizontal swipe on a row that can scroll that way scrolls the row instead of changing the tab around it. */
export class Sideways {
  private from?: { x: number; y: number };
  private isOwn = false;

  constructor(private readonly row: Pick<HTMLElement, 'scrollLeft' | 'scrollWidth' | 'clientWidth'>) {}

  begin(x: number, y: number): void {
    this.from = { x, y };
    this.isOwn = false;
  }
  /** Whether the row handles the swipe; the first movements decide. */
  keeps(x: number, y: number): boolean {
    if (!this.from) return this.isOwn;
    const [way, height] = [x - this.from.x, y - this.from.y];
    if (Math.hypot(way, height) < SLACK) return false;
    this.from = undefined;
    const { scrollLeft, scrollWidth, clientWidth } = this.row;
    const left = way > 0 ? scrollLeft : scrollWidth - clientWidth - scrollLeft;
    this.isOwn = Math.abs(way) > Math.abs(height) && left > 1;
    return this.isOwn;
  }
}
