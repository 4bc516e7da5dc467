import { type GameName, PARTY_GAMES } from '../../src/data/config/parties';
import { Drawing } from './drawing/rules';
import { FiveInARow } from './fiveInARow/rules';

/** A player. */
export interface Seat {
  id: number;
  name: string;
  isReady: boolean;
  isRobot?: boolean;
}
export interface Game {
  /** The state of the game from the point of view of a player or spectator. */
  view(id: number): object;
  /** Returns whether anything may have changed, or only what has, if the whole state would be too large. */
  move(id: number, move: object): object | boolean;
  /** Players who were removed haven't given up: they keep what they have won so far. */
  leave(id: number, isRemoved?: boolean): void;
  /** Whether a chat message would reveal the solution. */
  isTold?(text: string): boolean;
  /** The player whose turn it is. */
  readonly player?: number;
  /** Set when the game is over; may be empty. */
  winners?: number[];
}
export interface Rules {
  new (seats: readonly Seat[], changed: (change?: object) => void): Game;
  /** How many players it needs: two or more, as the app lets nobody start alone. */
  readonly fewest: number;
}

/** Games that only other servers have. */
type Elsewhere = 'undercover' | 'flyingChess' | 'bubbles';
export type GameHere = Exclude<GameName, Elsewhere>;
/** The games that can be played here, by the names of their folders. */
export const GAMES: Readonly<Record<GameHere, Rules>> = { drawing: Drawing, fiveInARow: FiveInARow };
/** A game by its id on the platform; undefined if it can't be played here. */
export const gameHere = (id: unknown): GameHere | undefined =>
  (Object.keys(GAMES) as GameHere[]).find((name) => PARTY_GAMES[name].id === id);
