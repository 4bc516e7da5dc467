import { anyOf } from '../anyOf';
import { every } from '../failures';
import { guests, TRAITS } from './guests';

interface Player {
  id: number;
  name: string;
  face?: string;
  isRobot?: boolean;
}
/** The latest message; the page adds the words. */
interface Said {
  what: 'begun' | 'asked' | 'one more' | 'found' | 'missed';
  by?: Pick<Player, 'id' | 'name'>;
  trait?: number;
  isTrue?: boolean;
  /** The guest whom a player has accused. */
  accused?: number;
}
export type Watcher = (state: object) => void;
/** What a player does: asks about a trait, accuses a guest, or begins the next night. */
export interface Act {
  act?: string;
  trait?: number;
  guest?: number;
}

export const PLACES = 8;
/** From how many questions the players can choose. */
const OFFERED = 3;
/** How often simulated players ask; the final decision is left to real ones. */
const ROBOT_MS = 9000;
/** How many questions are answered: fewer in later nights. */
const patienceOn = (night: number): number => (night < 3 ? 5 : night < 6 ? 4 : 3);
const isQuestion = (place: number | null): place is number => place !== null;

/** One hall of the castle; all its players look for the same thief. */
export class Hall {
  private readonly players: Player[] = [];
  private readonly watchers = new Map<Watcher, number>();
  private readonly robots: NodeJS.Timeout;
  private night = 1;
  private thief = 0;
  private left = 0;
  /** How many questions were bought; the next night begins with those that nobody could ask. */
  private bought = 0;
  private asked: number[] = [];
  /** In the places where players see them; a place stays empty when there is nothing more to ask. */
  private offered: (number | null)[] = [];
  private said: Said = { what: 'begun' };

  constructor(
    readonly id: number,
    /** Whether the players have voice chat. */
    readonly hasVoice = true,
  ) {
    this.begin();
    this.robots = every(ROBOT_MS, () => this.askAsRobot());
  }

  get size(): number {
    return this.players.length;
  }
  get isFull(): boolean {
    return this.size >= PLACES;
  }
  get isOver(): boolean {
    return this.said.what === 'found' || this.said.what === 'missed';
  }
  get isEmpty(): boolean {
    return !this.players.some(({ isRobot }) => !isRobot);
  }
  get playerIds(): number[] {
    return this.players.map(({ id }) => id);
  }
  /** Whose hall it is in lists: the player who has been there longest. */
  get ownerId(): number | undefined {
    return this.players[0]?.id;
  }
  has(id: number): boolean {
    return this.playerIds.includes(id);
  }

  enter(player: Player): void {
    const at = this.playerIds.indexOf(player.id);
    // A simulated player who now plays on a phone is no longer simulated.
    this.players.splice(at < 0 ? this.size : at, 1, player);
    this.tell();
  }
  leave(id: number): void {
    if (!this.has(id)) return;
    this.players.splice(this.playerIds.indexOf(id), 1);
    this.tell();
  }
  close(): void {
    clearInterval(this.robots);
  }

  watch(id: number, watcher: Watcher): () => void {
    this.watchers.set(watcher, id);
    watcher(this.view());
    return () => this.watchers.delete(watcher);
  }
  isWatchedBy(id: number): boolean {
    return [...this.watchers.values()].includes(id);
  }
  private view(): object {
    const { id, hasVoice, night, left, asked, offered, said, thief } = this;
    return {
      id,
      hasVoice,
      night,
      left,
      offered,
      said,
      isEveryTraitKnown: asked.length === TRAITS.length,
      players: this.players.map(({ isRobot, ...player }) => player),
      out: guests.flatMap((_guest, index) => (this.isPossible(index) ? [] : [index])),
      ...(this.isOver && { thief }),
    };
  }
  private tell(): void {
    for (const watcher of this.watchers.keys()) watcher(this.view());
  }

  private holds(guest: number, trait: number): boolean {
    return guests[guest]?.marks[trait] === '1';
  }
  private isPossible(guest: number): boolean {
    return this.asked.every((trait) => this.holds(guest, trait) === this.holds(this.thief, trait));
  }

  private begin(): void {
    this.bought = Math.min(this.bought, this.left);
    const left = patienceOn(this.night) + this.bought;
    Object.assign(this, { thief: anyOf([...guests.keys()]) ?? 0, left, asked: [] });
    this.said = { what: 'begun' };
    this.offer();
  }
  /** Replaces only what was asked: the other questions keep their places, so that nobody presses the wrong one. */
  private offer(): void {
    const known = [...this.asked, ...this.offered];
    const fresh = TRAITS.map((_trait, index) => index).filter((trait) => !known.includes(trait));
    fresh.sort(() => Math.random() - 0.5);
    const kept = this.offered.map((trait) =>
      trait !== null && this.asked.includes(trait) ? (fresh.shift() ?? null) : trait,
    );
    const offered = [...kept, ...fresh].slice(0, this.left && OFFERED);
    this.offered = offered.some(isQuestion) ? offered : [];
  }

  /** Returns the number of the night if it was won. */
  act(id: number, { act, trait, guest }: Act): number | undefined {
    const by = this.players.find((player) => player.id === id);
    if (!by) return undefined;
    if (act === 'ask' && this.offered.includes(Number(trait))) this.ask(by, Number(trait));
    if (act === 'next' && this.isOver) {
      this.night = this.said.what === 'found' ? this.night + 1 : 1;
      this.begin();
    }
    // Another player's question may have ruled the guest out a moment ago.
    const mayAccuse = !this.isOver && !!guests[Number(guest)] && this.isPossible(Number(guest));
    const won = act === 'accuse' && mayAccuse ? this.accuse(by, Number(guest)) : undefined;
    this.tell();
    return won;
  }
  private ask(by: Player, trait: number): void {
    this.asked.push(trait);
    this.left--;
    this.said = { what: 'asked', by, trait, isTrue: this.holds(this.thief, trait) };
    this.offer();
  }
  private accuse(by: Player, guest: number): number | undefined {
    const isRight = guest === this.thief;
    this.said = { what: isRight ? 'found' : 'missed', by, accused: guest };
    this.offered = [];
    return isRight ? this.night : undefined;
  }
  /** Allows one more question after somebody has paid. */
  answerOnceMore(id: number): void {
    this.bought++;
    this.left++;
    if (this.isOver) return;
    this.said = { what: 'one more', by: this.players.find((player) => player.id === id) };
    this.offer();
    this.tell();
  }

  private askAsRobot(): void {
    const robot = anyOf(this.players.filter(({ isRobot }) => isRobot));
    const question = anyOf(this.offered.filter(isQuestion));
    if (!robot || question === undefined || !this.watchers.size || this.left < 2 || this.isOver) return;
    this.ask(robot, question);
    this.tell();
  }
}
