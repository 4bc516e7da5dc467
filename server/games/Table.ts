import { PARTY_GAMES } from '../../src/data/config/parties';
import { GAMES, type Game, type GameHere, type Rules, type Seat } from './rules';

/** Error codes of the platform. */
export const REFUSED = {
  gone: 100200,
  full: 100202,
  isIn: 100203,
  notCaptain: 100502,
  unready: 100503,
  few: 100504,
} as const;

const ROBOT = { id: -1, name: 'House robot', isReady: true, isRobot: true };

type Watcher = (state: object) => void;

/** The game in one room: its players, spectators and state. */
export class Table {
  private seats: Seat[];
  private captain?: number;
  private game?: Game;
  private readonly watchers = new Map<Watcher, number>();
  private lastPlayer?: number;
  /** Who has begun the last game. */
  private lastFirst?: number;
  private wasRunning = false;
  /** The names of the game's players, also of those who have left. */
  private names: Readonly<Record<number, string>> = {};
  /** Who has seen the result of the last game; others see it when they come back. */
  private readonly informed = new Set<number>();
  /** Whom a keeper of the party has removed from the game. */
  private readonly removed = new Set<number>();

  /** Simulated hosts play as robots; the first of them manages the table. */
  private readonly hosts: readonly Seat[];

  private readonly rules: Rules;
  /** How many can play. */
  private readonly most: number;

  constructor(
    private readonly name: GameHere,
    hosts: readonly Pick<Seat, 'id' | 'name'>[] = [],
    /** Notifies a player who isn't watching that it is their turn. */
    private readonly call: (id: number) => void = () => {},
    private readonly end: () => void = () => {},
    /** The owner of the party, who manages the table whenever they play. */
    private readonly ownerId?: number,
    /** Whether somebody can start the game: other guests have no button for it. */
    private readonly isHosted: () => boolean = () => true,
  ) {
    this.rules = GAMES[name];
    this.most = PARTY_GAMES[name].seats;
    this.hosts = hosts.slice(0, this.most - 1).map(({ id, name }) => ({ ...ROBOT, id, name }));
    this.seats = [...this.hosts];
    this.captain = hosts[0]?.id;
  }

  watch(id: number, watcher: Watcher): () => void {
    this.watchers.set(watcher, id);
    watcher(this.stateFor(id));
    return () => this.watchers.delete(watcher);
  }
  isWatchedBy(id: number): boolean {
    return [...this.watchers.values()].includes(id);
  }
  private stateFor(id: number): object {
    const { seats, captain, game, names, most } = this;
    const robot = seats.length < this.rules.fewest;
    const isInformed = this.informed.has(id);
    const result = { winners: game?.winners, isInformed };
    return {
      me: id,
      gameId: PARTY_GAMES[this.name].id,
      seats,
      names,
      removed: [...this.removed],
      captain,
      most,
      robot,
      ...result,
      game: game?.view(id),
    };
  }
  private readonly tell = (change?: object): void => {
    for (const [watcher, id] of this.watchers) watcher(change ? { change } : this.stateFor(id));
    const player = this.isRunning ? this.game?.player : undefined;
    if (player !== undefined && player !== this.lastPlayer && !this.isWatchedBy(player)) this.call(player);
    this.lastPlayer = player;
    if (this.wasRunning && !this.isRunning) this.end();
    this.wasRunning = this.isRunning;
  };

  get isRunning(): boolean {
    return !!this.game && !this.game.winners;
  }

  isTold(text: string): boolean {
    return this.isRunning && !!this.game?.isTold?.(text);
  }

  /** Handles a player's action; returns an error code if it is refused. */
  act(id: number, name: string, { act, ...data }: { act?: string; isOn?: boolean; uid?: unknown }): number | undefined {
    if (act === 'move') {
      const change = this.game?.move(id, data);
      if (change) this.tell(change === true ? undefined : change);
      return undefined;
    }
    const seat = this.seats.find((one) => one.id === id);
    const refusal = this.run(id, name, String(act), data, seat);
    if (!refusal) this.tell();
    return refusal;
  }
  private run(
    id: number,
    name: string,
    act: string,
    data: { isOn?: boolean; uid?: unknown },
    seat: Seat | undefined,
  ): number | undefined {
    const isCaptain = this.captain === undefined || this.captain === id;
    switch (act) {
      case 'in':
        if (!data.isOn) return this.leave(id);
        if (seat) return REFUSED.isIn;
        if (this.isRunning) return REFUSED.full;
        // The house robot only stands in for somebody.
        this.seats = this.seats.filter((one) => one.id !== ROBOT.id);
        if (this.seats.length >= this.most) return REFUSED.full;
        this.seats.push({ id, name, isReady: false });
        return undefined;
      case 'ready':
        if (seat && !this.isRunning) seat.isReady = !!data.isOn;
        if (data.isOn) this.startAlone();
        return undefined;
      case 'informed':
        this.informed.add(id);
        return undefined;
      case 'captain':
        if (seat && (id === this.ownerId || this.captain === undefined)) this.captain = id;
        return undefined;
      case 'robot':
        if (this.seats.length < this.rules.fewest) this.seats.push({ ...ROBOT });
        return undefined;
      case 'kick':
        if (this.captain === id) this.leave(Number(data.uid), true);
        return undefined;
      case 'start':
        return isCaptain ? this.start() : REFUSED.notCaptain;
      case 'end':
        if (this.captain === id) this.close();
    }
    return undefined;
  }

  /** A table that a robot manages starts as soon as possible, and one without a host once everybody is ready. */
  private startAlone(): void {
    const isAwaited = this.isHosted() || this.seats.some(({ isReady }) => !isReady);
    if (!isAwaited || this.seats.some((one) => one.isRobot && one.id === this.captain)) this.start();
  }
  private start(): number | undefined {
    if (this.isRunning) return undefined;
    // The game doesn't wait for players who have left without saying so.
    for (const { id, isReady } of this.seats) if (!isReady && !this.isWatchedBy(id)) this.leave(id);
    if (this.seats.length < this.rules.fewest) return REFUSED.few;
    if (this.seats.some(({ isReady }) => !isReady)) return REFUSED.unready;
    const [first, ...others] = this.seats;
    const inTurn = first && first.id === this.lastFirst ? [...others, first] : [...this.seats];
    this.lastFirst = inTurn[0]?.id;
    this.game = new this.rules(inTurn, this.tell);
    this.names = Object.fromEntries(this.seats.map((seat) => [seat.id, seat.name]));
    this.informed.clear();
    this.removed.clear();
    // Players have to confirm the next game.
    for (const seat of this.seats) seat.isReady = !!seat.isRobot;
    return undefined;
  }
  /** Ends the game without a result. */
  close(): void {
    for (const { id } of this.seats) this.game?.leave(id);
    this.game = undefined;
  }
  leave(id: number, isRemoved = false): undefined {
    if (!this.seats.some((seat) => seat.id === id)) return;
    if (isRemoved) this.removed.add(id);
    if (this.isRunning) {
      this.game?.leave(id, isRemoved);
      // Otherwise a host who is about to lose would win by removing the other one.
      if (isRemoved && !this.isRunning) this.game = undefined;
    }
    this.seats = this.seats.filter((seat) => seat.id !== id);
    if (this.captain === id) this.captain = undefined;
    // Robots don't play alone; those that manage the table wait for the next guest.
    if (this.seats.every(({ isRobot }) => isRobot)) {
      this.seats = [...this.hosts];
      this.game = undefined;
    }
    this.tell();
  }
  /** The others may have been waiting for a host who is gone now. */
  goOn(): void {
    if (this.isHosted() || this.isRunning) return;
    this.startAlone();
    if (this.isRunning) this.tell();
  }
}
