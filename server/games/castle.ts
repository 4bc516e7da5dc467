import { createDecipheriv, createHash, randomBytes, randomUUID } from 'node:crypto';
import { SEX } from '../../src/data/config/sex';
import { MINUTE_MS } from '../../src/data/durations';
import type { RecordOf } from '../../src/data/records';
import { ownProfile } from '../community/accountRecords';
import { Issued } from '../community/issued';
import { EVERYBODY, inBothLanguages } from '../community/reader';
import { inLanguageOf } from '../community/words';
import type { Account, World } from '../community/world';
import { later } from '../failures';
import { partyCover } from '../prints/addresses';
import { found, Refusal } from '../router';
import { CastleNews, NEWS } from './castleNews';
import { guests, portraitOf } from './guests';
import { type Act, Hall, PLACES, type Watcher } from './Hall';

const STALE_MS = 60_000;
/** Players who return within this time keep their place: restarting the app and joining again takes that long. */
const GRACE_MS = 30_000;
/** For how long a lone player who has lost the connection can go on with the same night. */
const KEPT_MS = 15 * MINUTE_MS;
const FIRST_HALL = 7001;
type Look = Parameters<typeof partyCover>[0];
/** Simulated players, by hall; the first of each has opened it. */
const REGULARS: readonly { ids: readonly number[]; hasVoice: boolean; title: string; look: Look }[] = [
  { ids: [10_020, 10_021], hasVoice: true, title: 'Behind the door', look: 'key' },
  { ids: [10_022], hasVoice: false, title: 'Keep the lamp burning', look: 'castle' },
  { ids: [10_023, 10_024], hasVoice: true, title: 'A crown for tonight', look: 'crown' },
];
/** The types of these rooms in users' records. */
const [VOICE_ROOM, MUTE_ROOM] = [11, 10];

const asPlayer = (world: World, account: Account) => {
  const { accountId: id, nickname: name, headImage: face } = world.faceFor(EVERYBODY, account);
  return { id, name, face };
};

interface Keys {
  appKey: string;
  appEncryptKey: string;
}
interface Proof {
  content: string;
  ms: number;
  sign: string;
}
/** Where a player wants to go: to a friend, to a certain hall, to any ("1") or to a new one ("2"). */
interface Wish {
  joinType?: string;
  joinValue?: string;
  jumpType?: string;
  shareArg?: { roomId?: number } | null;
}
interface Visit {
  hall: number;
  /** The requested hall is full or has closed. */
  missed?: 'full' | 'gone';
}

/** The castle's own server: the app tells it who is playing, and it assigns everybody to a hall. */
export class Castle {
  /** Shared with each player's app, which proves with them who is playing. */
  private readonly appKeys: Issued<Keys>;
  /** With them, the page acts for its player. */
  private readonly tickets: Issued<string>;
  readonly guests = guests;
  readonly portraitOf = portraitOf;
  readonly news = new CastleNews();
  readonly halls = new Map<number, Hall>();
  /** The halls of lone players who have lost the connection. */
  private readonly kept = new Map<number, Hall>();
  /** The title and picture of some halls. */
  readonly signs = new WeakMap<Hall, { title: string; cover: string }>();
  private lastHall = FIRST_HALL - 1;
  private readonly best = new Map<number, number>();
  /** Players whose friends haven't heard yet how far they have come. */
  private readonly unheard = new Set<number>();
  /** The open pages of players, with the login of the phone on which each is. */
  private readonly pages = new Set<{ hall: Hall; id: number; login: string }>();
  /** Who has invited a player last, until that player opens the game. */
  private readonly hosts = new Map<number, number>();
  /** Players who have paid for another question, but had left their hall. */
  private readonly owed = new Set<number>();

  constructor(
    private readonly appId: string,
    private readonly world: World,
  ) {
    const { logins } = world;
    this.appKeys = new Issued(logins, () => ({
      appKey: randomUUID(),
      appEncryptKey: randomBytes(8).toString('hex'),
    }));
    this.tickets = new Issued(logins, randomUUID);
  }

  /** Places the simulated players in their halls. */
  settle(): void {
    for (const { ids, hasVoice, title, look } of REGULARS) {
      const [owner, ...others] = ids.flatMap((id) => this.world.accounts.get(id) ?? []);
      if (!owner) continue;
      const hall = this.open(hasVoice);
      this.signs.set(hall, inBothLanguages({ title, cover: partyCover(look) }, 'title'));
      for (const account of [owner, ...others]) hall.enter({ ...asPlayer(this.world, account), isRobot: true });
    }
  }

  keysFor(login: string): Keys {
    return this.appKeys.to(login);
  }

  enter({ content, ms, sign, wish = {} }: Proof & { wish?: Wish }): Visit & { nick: string; ticket: string } {
    const signOf = ({ appKey }: Keys) =>
      createHash('md5').update(`${this.appId}|${appKey}|content=${content}&ms=${ms}`).digest('hex');
    const login = this.appKeys.loginWith((keys) => signOf(keys) === sign);
    if (!login || Math.abs(this.world.now() - ms) > STALE_MS) throw new Refusal(1);
    const cipher = createDecipheriv('aes-128-ecb', this.keysFor(login).appEncryptKey, null);
    const user = JSON.parse(cipher.update(content, 'base64', 'utf8') + cipher.final('utf8')) as { id: string };
    const account = this.world.logins.whoHas(login, 'community');
    if (account?.id !== Number(user.id)) throw new Refusal(1);
    return { ...this.lead(account, wish), nick: ownProfile(account).nickname, ticket: this.tickets.to(login) };
  }
  loginOf(ticket: unknown): string {
    return found(
      this.tickets.loginWith((own) => own === ticket),
      1,
    );
  }
  private visitor(ticket: unknown): Account {
    return found(this.world.logins.whoHas(this.loginOf(ticket), 'community'), 1);
  }

  /** Moves a player to another hall. */
  move({ ticket, wish }: { ticket: string; wish: Wish }): Visit {
    return this.lead(this.visitor(ticket), wish);
  }
  private lead(account: Account, { joinType, joinValue, jumpType, shareArg }: Wish): Visit {
    const own = this.hallOf(account.id) ?? this.reopen(account.id);
    const halls = [...this.halls.values()];
    const asked = joinType === '2' ? Number(joinValue) : shareArg?.roomId;
    const isLed = asked !== undefined || joinType === '1';
    // The app's message about an invitation only opens the game.
    const host = isLed || jumpType ? undefined : this.hosts.get(account.id);
    this.hosts.delete(account.id);
    const friend = joinType === '1' ? Number(joinValue) : host;
    const wished = friend === undefined ? this.halls.get(Number(asked)) : this.hallOf(friend);
    const mayMeet = ({ playerIds }: Hall) => !playerIds.some((id) => this.world.talks.areApart(id, account.id));
    const open = halls
      .filter((hall) => hall !== own && this.isOpenTo(hall, account) && mayMeet(hall))
      .sort((a, b) => b.size - a.size);
    const isThere = wished && (wished === own || this.isOpenTo(wished, account));
    const hall = (isThere && wished) || (jumpType === '1' && open[0]) || (jumpType !== '2' && own) || this.open();
    if (own && own !== hall) this.dismiss(own, account.id);
    hall.enter(asPlayer(this.world, account));
    if (this.owed.delete(account.id)) hall.answerOnceMore(account.id);
    return { hall: hall.id, ...(isLed && !isThere && { missed: wished ? 'full' : 'gone' }) };
  }
  /** Players talk with each other, so those of whom one has blocked the other never share a hall. */
  private isOpenTo(hall: Hall, { id }: Account): boolean {
    return !hall.isFull && hall.playerIds.every((player) => this.world.talks.shieldStatus(player, id, false) === 0);
  }
  private open(hasVoice?: boolean): Hall {
    const hall = new Hall(++this.lastHall, hasVoice);
    this.halls.set(hall.id, hall);
    return hall;
  }
  private reopen(id: number): Hall | undefined {
    const hall = this.kept.get(id);
    this.kept.delete(id);
    if (hall) this.halls.set(hall.id, hall);
    return hall;
  }
  private lose(hall: Hall, id: number): void {
    this.dismiss(hall, id);
    if (hall.size) return;
    this.kept.set(id, hall);
    later(KEPT_MS, () => this.kept.get(id) === hall && this.kept.delete(id));
  }
  hallOf(id: number): Hall | undefined {
    return [...this.halls.values()].find((hall) => hall.has(id));
  }
  /** Whether a user may talk with that group of players: those of a hall have its number. */
  mayTalk(id: number, groupId: unknown): boolean {
    return !(Number(groupId) >= FIRST_HALL) || !!this.halls.get(Number(groupId))?.has(id);
  }
  /** A player who closes the game on one phone, named by its login, may go on with it on another. */
  leave(id: number, login?: string): void {
    const hall = this.hallOf(id);
    const isElsewhere = [...this.pages].some((page) => page.hall === hall && page.id === id && page.login !== login);
    if (hall && !(login && isElsewhere)) this.dismiss(hall, id);
  }
  private dismiss(hall: Hall, id: number): void {
    hall.leave(id);
    this.spread(id);
    this.world.groups.leave(id);
    if (hall.size) return;
    hall.close();
    this.halls.delete(hall.id);
  }

  /** Sends every change to the player; a player who stays away leaves the hall. */
  watch(ticket: unknown, watcher: Watcher): () => void {
    const { id } = this.visitor(ticket);
    const hall = this.hallOf(id);
    if (!hall) throw new Refusal(1);
    const page = { hall, id, login: this.loginOf(ticket) };
    this.pages.add(page);
    const stop = hall.watch(id, (state) => watcher({ ...state, me: id, best: this.bestOf(id) }));
    return () => {
      stop();
      this.pages.delete(page);
      later(GRACE_MS, () => hall.has(id) && !hall.isWatchedBy(id) && this.lose(hall, id));
    };
  }
  act({ ticket, ...act }: Act & { ticket: string }): void {
    const { id } = this.visitor(ticket);
    const hall = this.hallOf(id);
    if (!hall) return;
    const wasOver = hall.isOver;
    const night = hall.act(id, act);
    // All players of the hall win or lose together.
    for (const each of hall.playerIds) {
      if (hall.isOver && !wasOver) this.world.plays.note(each, !!night);
      if (night) this.remember(each, night + 1);
    }
  }
  private remember(id: number, night: number): void {
    if (night <= this.bestOf(id)) return;
    this.best.set(id, night);
    this.unheard.add(id);
  }
  /** Simulated players make progress without playing. */
  advance(id: number): void {
    this.remember(id, this.bestOf(id) + 1);
    this.spread(id);
  }
  /** Tells a player's friends how far they have come: once, as a good evening has many nights. */
  private spread(id: number): void {
    const player = this.world.accounts.get(id);
    if (!player || !this.unheard.delete(id)) return;
    for (const friend of this.world.talks.friendsOf(id)) {
      this.tell(friend, NEWS.newNight, player, this.bestOf(id));
    }
  }
  noteInvitation(from: Account, to: Account): void {
    this.hosts.set(to.id, from.id);
    this.tell(to.id, NEWS.invitation, from);
  }
  private tell(to: number, kind: number, { id }: Account, night?: number): void {
    if (this.world.talks.hasBlocked(to, id)) return;
    const reader = this.world.accounts.get(to);
    const title = reader && this.world.isReal(reader) && this.news.titleFor(reader, kind);
    if (!title) return;
    const words = inLanguageOf(reader, { en: { who: 'Player', what: 'Night' }, zh: { who: '玩家', what: '夜晚' } });
    const lines = { [words.who]: this.world.faceFor(reader, id).nickname, ...(night && { [words.what]: night }) };
    this.world.gameMessages.write(reader, this.appId, title, lines);
  }
  private bestOf(id: number): number {
    return this.best.get(id) ?? 1;
  }
  /** Delivers the question at once, as the player's phone may never learn that the payment succeeded. */
  notePayment(id: number): void {
    const hall = this.hallOf(id);
    if (hall) hall.answerOnceMore(id);
    else this.owed.add(id);
  }

  /** The game's status in lists of users. */
  behaviourOf(id: number): RecordOf<'IGameUserBehaviorVo'> | undefined {
    const hall = this.hallOf(id);
    if (!hall) return undefined;
    const roomType = hall.hasVoice ? VOICE_ROOM : MUTE_ROOM;
    const game = { accountId: id, appId: this.appId, gameUserId: id, status: 2 };
    return { ...game, roomType, roomUserCount: hall.size, gameRoomId: hall.id };
  }

  /** The halls in the format of the app, without those of players who have blocked the reader. */
  rooms(reader: Account): (RecordOf<'IMaGameDetail'> & { id: number })[] {
    const hasBlocked = (player: number) => this.world.talks.hasBlocked(player, reader.id);
    return [...this.halls.values()].flatMap((hall) => {
      const owner = this.world.accounts.get(hall.ownerId ?? 0);
      if (!owner || hall.playerIds.some(hasBlocked)) return [];
      const { id: ownerId, sex: ownerSex } = owner;
      const { nickname: ownerNickname, headImage: ownerHeadImg } = this.world.faceFor(EVERYBODY, owner);
      const manCount = hall.playerIds.filter((id) => this.world.accounts.get(id)?.sex === SEX.man).length;
      return {
        id: hall.id,
        roomId: hall.id,
        ownerId,
        ownerNickname,
        ownerHeadImg,
        ownerSex,
        name: ownerNickname,
        ownerLvl: this.bestOf(ownerId),
        type: hall.hasVoice ? 2 : 1,
        status: Number(hall.isFull),
        curUserCount: hall.size,
        maxUserCount: PLACES,
        manCount,
        womanCount: hall.size - manCount,
      };
    });
  }
}
