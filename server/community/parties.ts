import { DEFAULT_BACKGROUND } from '../../src/data/config/backgrounds';
import { GAME, PARTY_TYPES } from '../../src/data/config/parties';
import { GAME_STATUS, LOCKED } from '../../src/data/config/rooms';
import { MINUTE_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import type { RecordOf } from '../../src/data/records';
import type { PartyMessage } from '../../src/data/requests/partyMessages';
import type { Remover } from '../../src/host/contract';
import { later } from '../failures';
import type { Id } from '../ids';
import { partyCover } from '../prints/addresses';
import { Refusal } from '../router';
import type { Exactly } from '../rowTypes';
import { dayOf } from './calendar';
import type { Gift } from './gifts';
import { announceGifts, guestFace } from './partyGifts';
import { PartyNews } from './partyNews';
import { announcementFor, partyRecord } from './partyRecords';
import { seedParties } from './partySeeds';
import { EVERYBODY, give, speakingTo } from './reader';
import type { Account, World } from './world';

const {
  CONCURRENT_PROCESSING,
  ROOM_NOT_OPEN,
  VOICE_ROOM_USER_NOT_ENTER,
  ROOM_MICROPHONE_USER_EXIST,
  PARTY_SEAT_DISABLE,
  MUTED_POINT_2: SILENCED,
} = CFG_ID.c_msgCode;
const NOT_ALLOWED = 2;
const FREE = 0;
const ON_THE_WAY_MS = 10_000;
const FIRST_ROOM = 3001;
const FIRST_CODE = 600_100;
const FIRST_CHAT = 500_000;

export interface Party {
  id: number;
  code: number;
  name: string;
  ownerId: number;
  /** The spoken languages, the host's own first. */
  langs: readonly string[];
  type: number;
  gameType: number;
  gameTypeStatus: number;
  bg: number;
  /** The owner's own picture; by default one that matches the type. */
  cover: string;
  /** What the community's own parties are about. */
  look?: PartyLook;
  announce: { msg: string; showFlag: number };
  /** The party's topic or game. */
  playWay?: RecordOf<'IRoomPlayWay'>;
  /** The user on each seat; the first seat is the owner's. */
  seats: number[];
  audiences: Set<number>;
  /** Users muted by the owner, and by themselves. */
  mutedByOwner: Set<number>;
  muted: Set<number>;
  admins: Set<number>;
  /** Users whom the owner never lets in; also applies to their next parties. */
  blacklist: Set<number>;
  /** Users who were removed from this party, and by whom; they may join the next one. */
  dismissed: Map<number, Remover>;
  /** Users who have left by themselves; their other devices have to follow. */
  left: Set<number>;
  /** Users who may neither speak nor write, and until when. */
  silenced: Map<number, number>;
  /** The gift points that each user has received here on that day. */
  hearts: { day: number; of: Map<number, number> };
  /** The music that the owner plays for everybody. */
  music?: RecordOf<'IMusicPlayerInfo'>;
  /** Everybody who has joined so far, and when they last came. */
  visitors: Map<number, number>;
  openedAt: number;
  endedAt?: number;
  /** The owner's number of followers at the start. */
  fans?: number;
}

export type PartyLook = Parameters<typeof partyCover>[0];
const GAMES = Object.entries(GAME) as [keyof typeof GAME, string][];
/** Each game has a default cover of its name. */
export function coverOfType(gameType: number): string {
  const [look = 'talking'] = GAMES.find(([, id]) => id === PARTY_TYPES.rows[gameType]?.gameId) ?? [];
  return partyCover(look);
}
export const isDefaultCover = (cover: string): boolean =>
  Object.keys(PARTY_TYPES.rows).some((type) => coverOfType(Number(type)) === cover);

const BOTH = ['zh', 'en'];

/** The parties in that language; if there are none besides the reader's own, all of them. */
export function inLanguage<Room extends { langs: readonly string[]; ownerId?: Id }>(
  rooms: Room[],
  lang: unknown,
  reader: Account,
): Room[] {
  const found = rooms.filter(({ langs }) => langs.includes(String(lang)));
  return found.some(({ ownerId }) => Number(ownerId) !== reader.id) ? found : rooms;
}
/** The number of a room's text chat, and its id among all conversations. */
export const chatRoomOf = ({ id }: Pick<Party, 'id'>): number => FIRST_CHAT + id;
export const conversationOf = (room: Pick<Party, 'id'>): string => `2:${chatRoomOf(room)}`;
type Listener = (room: Party, kind: string, content: object) => void;
interface Visit {
  room: Party;
  accountId: number;
  /** Until when the phone can come back. */
  waiting?: NodeJS.Timeout;
}
/** The type of an announcement that leads to a party. */
const OPENS_PARTY = 7;
/** How long somebody without a connection keeps their place. */
const MISSED_MS = 2 * MINUTE_MS;

/** The community's voice rooms: who is in which room, and what they may do there. */
export class Parties {
  readonly rooms = new Map<number, Party>();
  /** Parties that have ended, as guests still ask for their summary. */
  private readonly ended = new Map<number, Party>();
  private opened = 0;
  private readonly listeners = new Set<Listener>();
  /** The phones on which somebody is in a party, by their logins. */
  readonly #phones = new Map<string, Visit>();
  #today = 0;
  /** Who was led to a free seat of which party, and until when it is theirs: the app takes it by itself. */
  readonly #led = new Map<number, { room: Party; until: number }>();
  /** The records of the people in each room, as its phones know them. */
  readonly #news = new PartyNews<Party>();

  constructor(private readonly world: World) {
    seedParties(world, this);
  }

  /** After a restart: all guests have lost their connection, so every party has ended. */
  resume(): void {
    for (const room of this.rooms.values()) this.end(room);
    seedParties(this.world, this);
  }

  add({ ownerId, name, gameType, langs, blacklist, cover = '', look, bg = DEFAULT_BACKGROUND }: Partial<Party>): Party {
    const id = FIRST_ROOM + this.opened++;
    const size = PARTY_TYPES.rows[gameType ?? 1]?.partySeatMax ?? 9;
    const room: Party = {
      id,
      code: FIRST_CODE + id,
      name: name ?? '',
      ownerId: ownerId ?? 0,
      type: 1,
      gameType: gameType ?? 1,
      gameTypeStatus: 0,
      bg,
      cover,
      look,
      announce: { msg: '', showFlag: 0 },
      langs: langs ?? BOTH,
      seats: [ownerId ?? 0, ...Array.from({ length: size - 1 }, () => FREE)],
      audiences: new Set(),
      mutedByOwner: new Set(),
      muted: new Set(),
      admins: new Set(),
      blacklist: new Set(blacklist),
      dismissed: new Map(),
      left: new Set(),
      silenced: new Map(),
      hearts: { day: 0, of: new Map() },
      visitors: new Map(),
      openedAt: this.world.now(),
    };
    this.rooms.set(id, room);
    return room;
  }

  onTell(listener: Listener): void {
    this.listeners.add(listener);
  }
  /** The name under which phones know the room's chat. */
  chatOf(room: Party): string {
    return `${this.world.accounts.get(room.ownerId)?.uid}-3-${chatRoomOf(room)}`;
  }
  /** Sends a message to everybody in the room. */
  tell<Given extends PartyMessage>(room: Party, kind: string, content?: Given & Exactly<Given, PartyMessage>): void {
    const told = { chatId: this.chatOf(room), roomId: room.id, asOf: this.world.nextVersion(), ...content };
    for (const listener of this.listeners) listener(room, kind, told);
  }
  /** Sends what is new in the room to everybody, without fields that depend on the reader. */
  announceState(room: Party): void {
    const record = speakingTo(EVERYBODY, () => partyRecord(this.world, room, this.world.guide));
    const { personInfo: _personal, lang: _theirs, ...rest } = record;
    const data = { ...rest, announce: announcementFor(room) };
    this.tell(room, 'ROOM_INFO_UPDATE', { data: this.#news.for(room, data) ?? { id: room.id } });
  }
  /** Called after every request: with a new day, the hearts and places in the rankings begin anew for who stayed. */
  turn(): void {
    const today = dayOf(this.world.now());
    if (today === this.#today) return;
    if (this.#today) for (const room of this.rooms.values()) this.announceState(room);
    this.#today = today;
  }
  /** Today's gift points of everybody in the room; reset at midnight. */
  heartsIn(room: Party): Map<number, number> {
    const day = dayOf(this.world.now());
    if (room.hearts.day !== day) room.hearts = { day, of: new Map() };
    return room.hearts.of;
  }
  addHearts(room: Party, gifts: readonly Pick<Gift, 'to' | 'worth'>[]): void {
    const hearts = this.heartsIn(room);
    for (const { to, worth } of gifts) hearts.set(to, (hearts.get(to) ?? 0) + worth);
  }
  receiveGifts(room: Party, from: Account, gifts: readonly Gift[]): void {
    this.addHearts(room, gifts);
    announceGifts(this.world, room, from, gifts);
    // Updates the top givers and the party's position in the rankings.
    this.announceState(room);
  }
  /** The owners of parties by the value of gifts given there, highest first; includes parties that have ended. */
  ranking(counts: (gift: Gift) => boolean): [ownerId: number, worth: number][] {
    const sums = new Map<number, number>();
    for (const gift of this.world.gifts.all) {
      const { roomId = 0 } = gift;
      const owner = (this.rooms.get(roomId) ?? this.ended.get(roomId))?.ownerId;
      if (owner && counts(gift)) sums.set(owner, (sums.get(owner) ?? 0) + gift.worth);
    }
    return [...sums].filter(([id]) => !this.world.isGone(id)).sort(([, a], [, b]) => b - a);
  }

  /** The platform's id of the room's game; empty for rooms without one. */
  gameOf({ gameType }: Party): string {
    return PARTY_TYPES.rows[gameType]?.gameId ?? '';
  }
  find(id: unknown): Party {
    const room = this.rooms.get(Number(id));
    if (!room) throw new Refusal(ROOM_NOT_OPEN);
    return room;
  }
  ownedBy(accountId: number): Party | undefined {
    return [...this.rooms.values()].find((room) => room.ownerId === accountId);
  }
  /** Includes parties that have ended. */
  lastOf(accountId: number): Party | undefined {
    return [...this.ended.values(), ...this.rooms.values()].findLast(({ ownerId }) => ownerId === accountId);
  }
  withUser(accountId: number): Party | undefined {
    return [...this.rooms.values()].find((room) => this.isInside(room, accountId));
  }
  withCode(code: number): Party | undefined {
    return [...this.rooms.values()].find((room) => room.code === code);
  }
  withChat(chatRoomId: number): Party | undefined {
    return [...this.rooms.values()].find((room) => chatRoomOf(room) === chatRoomId);
  }
  isInside({ seats, audiences }: Party, accountId: number): boolean {
    return seats.includes(accountId) || audiences.has(accountId);
  }
  /** When somebody inside joined. */
  cameAt({ ownerId, openedAt, visitors }: Party, { id }: Account): number {
    return id === ownerId ? openedAt : (visitors.get(id) ?? this.world.now());
  }
  /** Whether the owner is there. Simulated ones always are. */
  isHosted(room: Party): boolean {
    const { ownerId: id } = room;
    return !this.world.isReal({ id }) || this.isPresent(room, id);
  }
  private phonesIn(room: Party, accountId: number): string[] {
    const isThere = (visit: Visit) => visit.room === room && visit.accountId === accountId;
    return [...this.#phones].flatMap(([login, visit]) => (isThere(visit) ? [login] : []));
  }
  /** Whether a phone on which the user is in this party is connected; others say nothing about it. */
  isPresent(room: Party, accountId: number): boolean {
    return (
      this.isInside(room, accountId) &&
      this.phonesIn(room, accountId).some((login) => this.world.isConnected(accountId, login))
    );
  }
  /** Whether the user is in this party with another phone. The same one has a new login after each start. */
  isElsewhere(room: Party, { id }: Account, login = ''): boolean {
    const { logins } = this.world;
    const others = this.phonesIn(room, id).filter((other) => logins.phoneWith(other) !== logins.phoneWith(login));
    return others.some((other) => this.world.isConnected(id, other));
  }
  isSilenced({ silenced }: Party, accountId: number): boolean {
    return (silenced.get(accountId) ?? 0) > this.world.now();
  }

  /** The room, if the user is in it. Others learn whether they have left it themselves. */
  visited(id: unknown, by: Account): Party {
    const room = this.rooms.get(Number(id));
    if (!room || !this.isInside(room, by.id)) throw new Refusal(ROOM_NOT_OPEN, { hasLeft: !!room?.left.has(by.id) });
    return room;
  }
  /** The room, if the user is its owner or a helper who is there. */
  managed(id: unknown, by: Account): Party {
    const room = this.find(id);
    const isHelping = room.admins.has(by.id) && this.isInside(room, by.id);
    if (room.ownerId !== by.id && !isHelping) throw new Refusal(CONCURRENT_PROCESSING);
    return room;
  }
  owned(id: unknown, by: Account): Party {
    const room = this.find(id);
    if (room.ownerId !== by.id) throw new Refusal(CONCURRENT_PROCESSING);
    return room;
  }
  /** Owners can manage everybody else, helpers only ordinary guests. */
  checkOver(room: Party, { id }: Account, target: number): void {
    const isKeeper = target === room.ownerId || room.admins.has(target);
    const isAllowed = room.ownerId === id ? target !== id : room.admins.has(id) && !isKeeper;
    if (!isAllowed) throw new Refusal(CONCURRENT_PROCESSING);
  }

  /** Followers aren't told of a party that is for one friend. */
  open(owner: Account, settings: Partial<Party>, isForFriend = false): Party {
    const own = this.ownedBy(owner.id);
    if (own) return this.enter(own.id, owner);
    this.world.bans.checkParty(owner);
    this.moveOut(owner.id);
    this.world.tasks.did(owner.id, 'party');
    const langs = [owner.lang ?? this.world.language ?? 'en', ...BOTH];
    const { blacklist } = this.lastOf(owner.id) ?? {};
    const room = this.add({ langs: [...new Set(langs)], blacklist, ...settings, ownerId: owner.id });
    if (!isForFriend) this.tellFollowers(room, owner);
    return room;
  }
  /** Guests are asked to follow the host for this. */
  private tellFollowers(room: Party, owner: Account): void {
    const { id: roomId, name: intro } = room;
    const { notes, follows, talks } = this.world;
    const { nickname } = this.world.faceFor(EVERYBODY, owner);
    const more = { title: '', intro, type: OPENS_PARTY, roomId };
    give(more, 'title', { en: `${nickname} has started a party`, zh: `${nickname}开派对了` });
    for (const fan of this.world.whoOf(follows.fansOf(owner.id))) {
      if (talks.mayMeet(fan.id, owner.id) && this.isWelcome(room, fan.id))
        notes.add(fan.id, 'sysQgActive', { from: owner.id, more });
    }
  }
  /** Whoever is inside when the host blocks them stays until the host removes them. */
  isWelcome(room: Party, accountId: number): boolean {
    if (room.blacklist.has(accountId) || room.dismissed.has(accountId)) return false;
    return this.isInside(room, accountId) || !this.world.talks.hasBlocked(room.ownerId, accountId);
  }
  /** Whether somebody can be led to a free seat that is left by those who are on their way. */
  hasSeatFor({ id }: Account, room: Party): boolean {
    const isComing = ([guest, one]: [number, { room: Party; until: number }]) =>
      guest !== id && one.room === room && one.until > this.world.now() && room.audiences.has(guest);
    return room.seats.slice(1).filter((seat) => seat === FREE).length > [...this.#led].filter(isComing).length;
  }
  lead({ id }: Account, room: Party): void {
    this.#led.set(id, { room, until: this.world.now() + ON_THE_WAY_MS });
  }
  checkEntry(id: unknown, account: Account): Party {
    this.world.bans.checkParty(account);
    const room = this.find(id);
    if (!this.isWelcome(room, account.id)) throw new Refusal(VOICE_ROOM_USER_NOT_ENTER);
    return room;
  }
  enter(id: unknown, account: Account): Party {
    const room = this.checkEntry(id, account);
    if (this.withUser(account.id) !== room) this.moveOut(account.id);
    room.left.delete(account.id);
    room.fans ??= this.world.follows.fansOf(room.ownerId).length;
    // Whoever comes back from another page keeps their place.
    if (this.isInside(room, account.id)) return room;
    if (room.ownerId === account.id) room.seats[0] = account.id;
    else {
      room.visitors.set(account.id, this.world.now());
      room.audiences.add(account.id);
    }
    return room;
  }
  /** Going to another party: the user's own stays open, and those inside can go on talking. */
  private moveOut(accountId: number): void {
    const room = this.withUser(accountId);
    if (room) this.goAway(room, accountId);
  }
  /** The user leaves this party, by default all of them. Owners who leave their party end it for everybody. */
  leave(accountId: number, room?: Party): void {
    const isThere = (one: Party) => one.ownerId === accountId || this.isInside(one, accountId);
    for (const one of room ? [room] : [...this.rooms.values()].filter(isThere)) {
      if (one.ownerId === accountId) this.end(one);
      else this.goAway(one, accountId);
    }
  }
  /** The user's other phones follow. */
  private goAway(room: Party, accountId: number): void {
    room.left.add(accountId);
    this.evict(room, accountId);
  }
  end(room: Party): void {
    this.tell(room, 'ROOM_CLOSED');
    room.endedAt = this.world.now();
    this.ended.set(room.id, room);
    this.rooms.delete(room.id);
    // A picture that passes its review later would appear in the next party's topic.
    const owner = this.world.accounts.get(room.ownerId);
    if (owner) this.world.partyPictures.forgetTopic(owner);
    this.world.games.clearTable(room);
    for (const [login, visit] of this.#phones) if (visit.room === room) this.#phones.delete(login);
  }
  /** Includes parties that have ended. */
  recall(id: unknown): Party {
    return this.ended.get(Number(id)) ?? this.find(id);
  }
  private clearPlace(room: Party, accountId: number): void {
    room.audiences.delete(accountId);
    room.seats = room.seats.map((user) => (user === accountId ? FREE : user));
  }
  /** The user is no longer there. Unless they have `left` or aren't welcome, their phone brings them back. */
  evict(room: Party, accountId: number, isRemoved = false): void {
    this.clearPlace(room, accountId);
    for (const login of this.phonesIn(room, accountId)) this.#phones.delete(login);
    if (accountId === room.ownerId) this.pauseMusic(room);
    this.world.games.leave(room, accountId, isRemoved);
    // Also to the user's phones, which get no more messages from there afterwards.
    this.announceState(room);
    const { uid } = this.world.accounts.get(accountId) ?? {};
    if (uid) this.world.messages.exit(uid, conversationOf(room));
  }
  /** The user is in the party with the phone of this login. */
  noteVisit(room: Party, { id: accountId }: Account, login = ''): void {
    clearTimeout(this.#phones.get(login)?.waiting);
    this.#phones.set(login, { room, accountId });
    if (!this.world.isConnected(accountId, login)) this.miss(login);
  }
  /** A phone has lost its connection, or its app has ended. */
  miss(login: string): void {
    const visit = this.#phones.get(login);
    if (!visit) return;
    clearTimeout(visit.waiting);
    visit.waiting = later(MISSED_MS, () => this.evictLost(login));
  }
  /** Unless the phone is back, or the user is there with another one, they lose their place. */
  evictLost(login: string): void {
    const { room, accountId } = this.#phones.get(login) ?? {};
    if (!room || !accountId || this.world.isConnected(accountId, login)) return;
    this.#phones.delete(login);
    if (this.isInside(room, accountId) && !this.isPresent(room, accountId)) this.evict(room, accountId);
  }
  /** The music is played by the owner's phone. */
  private pauseMusic(room: Party): void {
    if (!room.music?.playStatus) return;
    room.music = { ...room.music, playStatus: false };
    this.tell(room, 'ROOM_MUSIC_UPDATE', { data: room.music });
  }
  /** Lets somebody come back who was removed or never let in. */
  forgive({ blacklist, dismissed }: Party, accountId: number): void {
    blacklist.delete(accountId);
    dismissed.delete(accountId);
  }
  /** Removes a user; everybody is told who did it. */
  remove(room: Party, by: Account, targetAccountId: number, kind = 'ROOM_KICKED'): void {
    this.checkOver(room, by, targetAccountId);
    room.admins.delete(targetAccountId);
    const accountIdStatus = Number(room.ownerId === by.id);
    const people = [by, this.world.accounts.get(targetAccountId) ?? by].map((one) => guestFace(this.world, one));
    this.tell(room, kind, { accountId: by.id, targetAccountId, accountIdStatus, people });
    this.evict(room, targetAccountId, true);
  }

  sit(room: Party, accountId: number, index: number): void {
    if (room.seats[index] === accountId) return;
    if (room.seats[index] === LOCKED) throw new Refusal(PARTY_SEAT_DISABLE);
    if (room.seats[index] !== FREE || (index === 0 && accountId !== room.ownerId))
      throw new Refusal(ROOM_MICROPHONE_USER_EXIST);
    if (this.isSilenced(room, accountId)) throw new Refusal(SILENCED);
    // Whoever takes a seat wants to speak, even if they left their last one with the microphone off.
    if (!room.seats.includes(accountId)) room.muted.delete(accountId);
    this.clearPlace(room, accountId);
    room.seats[index] = accountId;
  }
  /** Somebody leaves their seat, or is removed from it. */
  standUp(room: Party, accountId: number, isRemoved = false): void {
    if (!room.seats.includes(accountId)) return;
    this.clearPlace(room, accountId);
    room.audiences.add(accountId);
    this.world.games.leave(room, accountId, isRemoved);
  }
  /** Changes the type of the party: the owner gets the first seat, everybody else has to take a new one. */
  changeType(room: Party, gameType: number): void {
    const size = PARTY_TYPES.rows[gameType]?.partySeatMax;
    if (!size) throw new Refusal(NOT_ALLOWED);
    // They may be in another party now.
    const host = this.isInside(room, room.ownerId) ? room.ownerId : FREE;
    for (const guest of room.seats.slice(1)) if (guest > 0) room.audiences.add(guest);
    Object.assign(room, { gameType, gameTypeStatus: GAME_STATUS.idle });
    room.seats = [host, ...Array.from({ length: size - 1 }, () => FREE)];
    room.audiences.delete(room.ownerId);
    this.world.games.clearTable(room);
    this.tell(room, 'CHANGE_ROOM_TYPE', { seatInfoMap: {}, data: { roomId: room.id, gameType } });
  }
  /** Somebody may have sat down since the keeper looked: only the `guest` whom they mean loses the seat. */
  lockSeat(room: Party, by: Account, index: number, isLocked: boolean, guest?: number): void {
    const user = room.seats[index];
    if (index === 0 || user === undefined) throw new Refusal(NOT_ALLOWED);
    if (user > 0) {
      if (!isLocked) return;
      if (user !== guest) throw new Refusal(ROOM_MICROPHONE_USER_EXIST);
      this.checkOver(room, by, user);
      this.standUp(room, user, true);
    }
    room.seats[index] = isLocked ? LOCKED : FREE;
  }
}
