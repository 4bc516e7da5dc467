import { later } from '../../failures';
import type { Game, Seat } from '../rules';

export const SIZE = 13;
const WINS = 5;
const DIRECTIONS = [
  [1, 0],
  [0, 1],
  [1, 1],
  [1, -1],
] as const;
const ROBOT_MS = 700;
const TURN_MS = 60_000;

/** Two players take turns placing stones; five in a row win. Whoever lets the time run out has lost. */
export class FiveInARow implements Game {
  static readonly fewest = 2;
  private readonly stones: number[] = Array(SIZE * SIZE).fill(0);
  private turn = 0;
  private last = -1;
  private endsAt = 0;
  private timer?: NodeJS.Timeout;
  /** Who has let the time run out. */
  private late?: number;
  winners?: number[];

  constructor(
    private readonly seats: readonly Seat[],
    private readonly changed: () => void,
  ) {
    this.startTurn();
  }

  get player(): number | undefined {
    return this.seats[this.turn]?.id;
  }
  view(): object {
    const { stones, last, player: turn, endsAt, late } = this;
    const time = { leftMs: endsAt - Date.now(), turnMs: TURN_MS };
    return { size: SIZE, stones, last, turn, first: this.seats[0]?.id, late, ...time };
  }

  move(id: number, { at }: { at?: unknown }): true {
    const place = Number(at);
    if (this.winners || this.player !== id || this.stones[place] !== 0) return true;
    this.stones[place] = this.turn + 1;
    this.last = place;
    if (this.rowThrough(place, this.turn + 1) >= WINS) this.winners = [id];
    else if (!this.stones.includes(0)) this.winners = [];
    this.turn = 1 - this.turn;
    this.startTurn();
    return true;
  }
  private startTurn(): void {
    clearTimeout(this.timer);
    if (this.winners) return;
    this.endsAt = Date.now() + TURN_MS;
    this.timer = later(TURN_MS, () => {
      this.late = this.player;
      if (this.late !== undefined) this.leave(this.late);
      this.changed();
    });
    this.moveRobot();
  }
  leave(id: number): void {
    clearTimeout(this.timer);
    this.winners ??= this.seats.filter((seat) => seat.id !== id).map((seat) => seat.id);
  }

  /** The longest row through this place for this colour. */
  private rowThrough(place: number, colour: number): number {
    const [x, y] = [place % SIZE, Math.floor(place / SIZE)];
    const count = (dx: number, dy: number): number => {
      let length = 0;
      for (let step = 1; ; step++) {
        const [column, row] = [x + dx * step, y + dy * step];
        const isInside = column >= 0 && row >= 0 && column < SIZE && row < SIZE;
        if (!isInside || this.stones[row * SIZE + column] !== colour) return length;
        length++;
      }
    };
    return Math.max(...DIRECTIONS.map(([dx, dy]) => 1 + count(dx, dy) + count(-dx, -dy)));
  }

  private moveRobot(): void {
    const seat = this.seats[this.turn];
    if (!seat?.isRobot) return;
    later(ROBOT_MS, () => {
      this.move(seat.id, { at: this.bestPlace(this.turn + 1) });
      this.changed();
    });
  }
  /** Wins if possible, else blocks the opponent, else builds the longest row near the centre. */
  private bestPlace(own: number): number {
    const centre = (SIZE - 1) / 2;
    const worth = (place: number): number => {
      const far = Math.hypot((place % SIZE) - centre, Math.floor(place / SIZE) - centre);
      return 4 ** this.rowThrough(place, own) * 1.2 + 4 ** this.rowThrough(place, 3 - own) - far / 4;
    };
    // Chance decides between places that are about as good; otherwise the same moves would win every game.
    const free = this.stones.flatMap((stone, place) => (stone ? [] : [{ place, worth: worth(place) + Math.random() }]));
    return free.reduce((best, one) => (one.worth > best.worth ? one : best)).place;
  }
}
