import { createHmac, randomBytes, randomUUID } from 'node:crypto';
import { NEWCOMER_GIFT } from '../../src/data/config/currency';
import type { Amount } from '../../src/data/config/table';
import { DAY_MS, HOUR_MS } from '../../src/data/durations';
import type { PartyMessage } from '../../src/data/requests/partyMessages';
import { Games } from '../games';
import { idAfter } from '../ids';
import {
  type Audience,
  type Face,
  faceFor,
  idOf,
  isHiddenFrom,
  type PublicRecord,
  recordFor,
  type Who,
} from './accountRecords';
import { Agencies } from './agencies';
import { Bans } from './bans';
import { Bonds } from './bonds';
import { type Day, type Days, dayOf } from './calendar';
import { Cards } from './cards';
import { Changes } from './changes';
import { Circles } from './circles';
import { Codes } from './codes';
import { renewLanternWeek } from './columnSeeds';
import { Contributions } from './contributions';
import { Daily } from './daily';
import { Devices } from './devices';
import { Follows } from './follows';
import { GameMessages } from './gameNews';
import { Gifts } from './gifts';
import { Groups } from './groups';
import { Guesses } from './guesses';
import { Invitations } from './invitations';
import { Logins } from './logins';
import { Masks } from './masks';
import { Matches } from './matches';
import { Messages } from './messages';
import { Notes } from './notes';
import { addressOf, isOneOf, type Phone } from './numbers';
import { OnceOnly } from './onceOnly';
import { Orders } from './orders';
import { PagedLists } from './pagedLists';
import { Parties, type Party } from './parties';
import { PartyPictures } from './partyPictures';
import { Payouts } from './payouts';
import { meetEachOther, PEOPLE } from './people';
import { translate } from './phrasebook';
import { Plays } from './plays';
import { Posts } from './posts';
import type { Preferences } from './preferences';
import { resumeReviews } from './profileReviews';
import { presentSelf } from './profiles';
import { Rankings } from './rankings';
import { EVERYBODY, inBothLanguages } from './reader';
import { Recordings } from './recordings';
import type { Report } from './reports';
import { Stages } from './stages';
import { Stars } from './stars';
import { Talks } from './talks';
import { Tasks } from './tasks';
import { TeenHours } from './teenHours';
import { Tickets } from './tickets';
import { Uploads } from './uploads';
import { type Belonging, receive } from './wallet';
import { type Whereabouts, whereabouts } from './whereabouts';

const EVENT_DAYS = 7;

/** What users show of themselves. Only `accountRecords.ts` gives it to others, so nothing else has it by its type. */
export interface Profile {
  nickname: string;
  birthday?: string;
  province?: string;
  city?: string;
  signature: string;
  headImage: string;
  background?: string;
  voiceSign?: { voiceUrl: string; timeLength: number };
}
export type Person = Account & Profile;
/** A user, without their profile. */
export interface Account extends Phone {
  id: number;
  /** The id under which the user sends and receives messages. */
  uid: string;
  /** Only a carrier has named the number, and every app can speak as the simulated one; a code proves it. */
  isPhoneClaimed?: boolean;
  email?: string;
  /** Hashed. */
  password?: string;
  username: string;
  /** 1 man, 2 woman; undefined until the profile is complete. */
  sex?: number;
  inReview?: Partial<Pick<Profile, 'headImage' | 'background' | 'voiceSign'>>;
  tagIds: number[];
  /** Set for verified accounts. */
  verified?: { accountType: number; accountTypeDesc: string };
  createTime: number;
  /** When the user's app was last connected or disconnected. */
  seenAt?: number;
  wallet: { gold: number; bean: number; dmd: number };
  /** Diamonds that the user has bought and not yet passed on: only gifts of that worth can be paid out. */
  bought?: number;
  /** Ranks in the partner's games, by the games' numbers. */
  ranks?: { groupId: number; vipLevel: number }[];
  belongings: Belonging[];
  /** Points for the grade, and the total value of gifts received and given. */
  points: number;
  charm: number;
  wealth: number;
  claimedGrades: Set<number>;
  /** The user's circles in their chosen order. */
  circleOrder?: number[];
  /** Registrations are counted once. */
  hasEntered?: boolean;
  /** When this user was last told about the teenager mode. */
  guardiansToldAt?: number;
  /** Days as "2026-12-24". */
  signedOn: Set<string>;
  /** Login providers and phones that can identify this user. */
  provenBy?: Set<string>;
  /** The user's identity card; "2" until their face has been checked. */
  card?: { realName: string; credentialsNumber: string; isRealName: string };
  /** The account to which earnings are paid. */
  payoutAccount?: string;
  /** The agency that pays this performer, and the earnings that they gave up for it. */
  orgId?: number | string;
  forfeited?: number;
  /** Until when a deleted account can be restored. */
  leavesAt?: number;
  /** The account name can be changed only once. */
  isRenamed?: boolean;
  /** Can see the logs of games and choose their runtime. */
  isTester?: boolean;
  /** An administrator of the platform. */
  isUserAdmin?: boolean;
  /** What the user is banned from writing, and until when. */
  mute?: { banType: number; banTime: number; banEndTimeStamp: number };
  /** The guardian's password while the teenager mode is on. */
  teenagerCode?: string;
  remarks: Record<string, string>;
  /** The package of the app used for the last login. */
  packageName?: string;
  /** The language of the user's app. */
  lang?: string;
  settings: Record<string, number>;
  preferences: Preferences;
}

const FIRST_ID = 10_001;
/** Two ice cream vouchers, and an avatar frame for the first days. */
const NEWCOMER_THINGS: readonly Amount[] = [
  [3001, 2],
  [20001, 1],
];

/** The accounts of the README: the guide, the tester and the administrator. */
const KNOWN_LOGINS: Readonly<Record<number, Partial<Account>>> = {
  0: { phone: '13800000001', username: 'guide' },
  1: { phone: '13800000002', username: 'tester', isTester: true },
  22: { phone: '13800000003', username: 'keeper', isUserAdmin: true },
};

/** What was said in a party before a user came. */
export interface EarlierLine {
  saidAt: number;
  line: PartyMessage;
}

/** The whole state of the community, in memory. */
export class World {
  /** Phones drop what they have stored of another community. */
  readonly id = randomUUID();
  /** Overrides the language of the app, as the platform can do. */
  language?: string;
  /** Shows an advertisement at every start of the app, and the notice about the teenager mode once a day. */
  isAnnouncing = false;
  private readonly firstDay: Day;
  /** What users must have before certain actions: a phone number, a verified name. */
  demands: { mechanismOne?: number; mechanismTwo?: number }[] = [];
  readonly accounts = new Map<number, Account>();
  readonly logins = new Logins(this.accounts, () => this.now());
  readonly codes = new Codes(() => this.now());
  readonly guesses = new Guesses(() => this.now());
  readonly devices = new Devices();
  readonly tickets = new Tickets(() => this.now(), this.logins);
  readonly teenHours = new TeenHours(this);
  readonly orders = new Orders(
    (buyer) => this.notes.tell(buyer, 'recharge_back'),
    (buyer) => this.accounts.get(buyer),
  );
  readonly uploads = new Uploads(this);
  readonly reports: Report[] = [];
  readonly follows = new Follows();
  readonly gifts = new Gifts(this);
  readonly games = new Games(this);
  readonly plays = new Plays(this);
  readonly payouts = new Payouts(this);
  readonly agencies = new Agencies(this);
  readonly faceChecks = new Daily<'check'>(() => this.now());
  readonly gameMessages = new GameMessages(this);
  readonly tasks = new Tasks(this);
  readonly messages = new Messages(() => this.now());
  readonly talks = new Talks(this);
  readonly masks = new Masks(this);
  readonly notes = new Notes(this);
  readonly invitations = new Invitations(this);
  readonly parties: Parties;
  readonly partyPictures = new PartyPictures(this);
  readonly contributions = new Contributions(this);
  readonly groups = new Groups();
  readonly stages = new Stages(this);
  readonly recordings = new Recordings(this);
  readonly bans = new Bans(this);
  readonly circles: Circles;
  readonly posts: Posts;
  readonly pagedLists = new PagedLists();
  readonly stars: Stars;
  readonly cards: Cards;
  readonly matches = new Matches(this);
  readonly bonds: Bonds;
  readonly rankings = new Rankings(this);
  readonly changes = new Changes(this);
  readonly onceOnly = new OnceOnly();
  /** What replies remember between requests, by its name. */
  readonly remembered = new Map<string, object>();
  /** How long the review of a new photo or voice takes. */
  reviewMs = 0;
  private readonly secret = randomBytes(32);
  private lastVersion = 0;

  constructor(readonly now: () => number = Date.now) {
    this.firstDay = dayOf(now());
    PEOPLE.forEach(([nickname, sex, birthday, city, signature], index) => {
      // Profiles store the Chinese names of places; the app shows them in the reader's language.
      const account = this.createAccount({ nickname, sex, birthday, city: translate(city, 'zh'), signature });
      account.createTime -= (index + 4) * DAY_MS;
      account.wallet = { gold: 1000 + index * 37, bean: index * 11, dmd: 500 };
      presentSelf(inBothLanguages(account, 'signature'), index);
      const login = KNOWN_LOGINS[index];
      if (login) Object.assign(account, login, { password: this.seal(btoa(`${login.username}123`)) });
    });
    this.parties = new Parties(this);
    this.circles = new Circles(this);
    this.posts = new Posts(this);
    this.stars = new Stars(this);
    this.cards = new Cards(this);
    this.bonds = new Bonds(this);
    meetEachOther(this);
    this.games.castle.settle();
    this.changes.look();
  }

  /** After a restart: parties and games have ended, and what was under review goes on. */
  resume(): void {
    this.messages.resume();
    this.parties.resume();
    this.partyPictures.resume();
    this.circles.reviewInTime();
    this.payouts.resume();
    resumeReviews(this);
    renewLanternWeek(this);
    this.changes.look();
  }

  /** The community's event begins anew every seven days. */
  get eventDays(): Days {
    const today = dayOf(this.now());
    const begin = today - ((today - this.firstDay) % EVENT_DAYS);
    return [begin, begin + EVENT_DAYS - 1];
  }

  /**
   * A number that grows with every answer and notice, also across restarts; apps use it to tell which of two answers is
   * newer.
   */
  nextVersion(): number {
    this.lastVersion = Math.max(this.lastVersion + 1, this.now());
    return this.lastVersion;
  }

  createAccount(given: Partial<Person> = {}): Person {
    const id = idAfter(this.accounts.keys(), FIRST_ID);
    const account: Person = {
      id,
      // On a phone that still knows another community, its messages don't become those of a namesake here.
      uid: `u${id}c${this.id.slice(0, 8)}`,
      username: `vimbo${id}`,
      nickname: '',
      signature: '',
      headImage: `/custom/face/200x200/${given.sex ? '' : 'any'}${id}.svg`,
      createTime: this.now(),
      // The gold is the reward for completing the profile.
      wallet: { ...NEWCOMER_GIFT, gold: given.sex ? NEWCOMER_GIFT.gold : 0 },
      belongings: [],
      tagIds: [],
      points: 0,
      charm: 0,
      wealth: 0,
      claimedGrades: new Set(),
      signedOn: new Set(),
      remarks: {},
      settings: { showAge: 1, showVipBadge: 1, mainMenuVibration: 1, circleGuideShow: 1 },
      preferences: {},
      ...given,
    };
    receive(account, NEWCOMER_THINGS, this.now());
    this.accounts.set(id, account);
    return account;
  }
  /** The first user, who knows everybody. */
  get guide(): Account {
    return this.accounts.get(FIRST_ID) as Account;
  }
  /** Whether somebody's app is connected, on any phone or on that of one login; set by the sockets. */
  isConnected: (accountId: number, login?: string) => boolean = () => false;
  /** Whether changes can be stored; otherwise only those who change nothing get an answer. Set by the memory. */
  canStore: () => boolean = () => true;
  /** What was said in a party before this user came; set by the simulation. */
  earlierLines: (room: Party, reader: Account) => EarlierLine[] = () => [];
  /** Leaves parties and games if the user is offline. */
  isOnline(accountId: number, reader: Audience): boolean {
    if (isHiddenFrom(this, reader, accountId)) return false;
    const { voiceRoomBehave, gameUserBehaviorVo } = this.whereabouts(accountId, reader);
    return !!voiceRoomBehave || !!gameUserBehaviorVo || this.isConnected(accountId);
  }
  /** When somebody was last here, as far as the reader may know it; simulated users at different times. */
  lastSeen(account: Account, reader: Audience): number | undefined {
    if (isHiddenFrom(this, reader, account.id)) return undefined;
    if (this.isOnline(account.id, reader)) return this.now();
    return this.isReal(account) ? (account.seenAt ?? account.createTime) : this.now() - (account.id % 5) * HOUR_MS;
  }
  /** The records of users in a list for one of them. */
  people(accounts: readonly Account[], reader: Account) {
    const shown = (account: Account) => ({
      ...this.infoFor(reader, account),
      isOnline: Number(this.isOnline(account.id, reader)),
      followStatus: this.follows.relation(reader.id, account.id),
      remarkName: reader.remarks[account.id],
      ...this.bonds.nearness(reader.id, account.id),
    });
    return Object.fromEntries(accounts.map((account) => [account.id, shown(account)]));
  }
  /** The record of somebody as far as the reader may know it, with the room where they are. */
  infoFor(reader: Audience, who: Who): PublicRecord {
    return { ...this.recordFor(reader, who), ...this.whereabouts(idOf(who), reader) };
  }
  /** The same without the room; in anonymous chats the reader knows only a mask. */
  recordFor(reader: Audience, who: Who, isMasked?: boolean): PublicRecord {
    return recordFor(this, reader, who, isMasked);
  }
  /** Only their name and picture. */
  faceFor(reader: Audience, who: Who, isMasked?: boolean): Face {
    return faceFor(this, reader, who, isMasked);
  }
  /** The voice room or game that a user is in now, as far as the reader may know it. */
  whereabouts(accountId: number, reader: Audience): Whereabouts {
    return whereabouts(this, accountId, reader);
  }
  /** Finds a user whose account has not been deleted. */
  findWho(isMeant: (account: Account) => boolean, isHere = true): Account | undefined {
    return [...this.accounts.values()].find((account) => isMeant(account) && this.isHere(account) === isHere);
  }
  /** False once a deleted account can no longer be restored. */
  isHere({ leavesAt = Number.POSITIVE_INFINITY }: Account): boolean {
    return leavesAt > this.now();
  }
  /** Whether somebody can't come back: their account is deleted for good, or banned from the community. */
  isGone(id: number): boolean {
    const [account] = this.whoOf([id]);
    return !account || this.bans.isShutOut(account);
  }
  /** Those of these users whose account has not been deleted for good. */
  whoOf(ids: readonly number[]): Account[] {
    return ids.flatMap((id) => this.accounts.get(id) ?? []).filter((account) => this.isHere(account));
  }
  findByPhone(phone: string, countryCode?: string): Account | undefined {
    return this.findByAddress(addressOf(phone, countryCode));
  }
  /** Finds a user by phone number with country code, or by e-mail address. */
  findByAddress(address: string): Account | undefined {
    return this.findWho(({ phone, email, countryCode }) =>
      isOneOf([phone && addressOf(phone, countryCode), email], address),
    );
  }
  /** The public test accounts. */
  known(): Pick<Person, 'nickname' | 'username' | 'phone' | 'headImage'>[] {
    return Object.values(KNOWN_LOGINS).flatMap(({ username = '', phone = '' }) => {
      const account = this.findByPhone(phone);
      if (!account) return [];
      const { nickname, headImage } = this.faceFor(EVERYBODY, account);
      return [{ nickname, headImage, username, phone }];
    });
  }
  /** Finds a user by login name, phone number or address. The same number may exist in two countries. */
  findByLogin(name: string, isMeant: (account: Account) => boolean = () => true, isHere = true): Account | undefined {
    return this.findWho((account) => {
      const { username, phone, email, countryCode } = account;
      // With or without the country code.
      const numbers = [addressOf(name, countryCode), name.replace(/[+\s]/g, '')];
      const isNumber = !!phone && numbers.includes(addressOf(phone, countryCode));
      return (isNumber || isOneOf([username, email], name)) && isMeant(account);
    }, isHere);
  }
  findByUid(uid: unknown): Account | undefined {
    return [...this.accounts.values()].find((account) => account.uid === uid);
  }
  follow(by: Account, whom: Account, isFollowing: boolean): void {
    const isNew = isFollowing && !this.follows.has(by.id, whom.id);
    this.follows.set(by.id, whom.id, isFollowing);
    if (isNew) this.notes.add(whom.id, 'fan', { from: by.id, status: 1 });
    this.notes.tell(whom.id, 'follow_note', { accountId: by.id, status: Number(isFollowing) });
    // The user's other phones may show the same person.
    const status = Number(this.follows.has(whom.id, by.id));
    const followStatus = this.follows.relation(by.id, whom.id);
    this.notes.tell(by.id, 'follow_note', { accountId: whom.id, status, followStatus });
  }
  findByName(username: string): Account | undefined {
    return this.findWho((account) => account.username === username);
  }

  /** Whether somebody has ever logged in as this user; otherwise the user is simulated. */
  isReal({ id }: Pick<Account, 'id'>): boolean {
    return this.logins.hasSeen(id);
  }
  /** Hashes a password, which the app sends as Base64. */
  seal(password: unknown): string {
    return createHmac('sha256', this.secret)
      .update(Buffer.from(String(password), 'base64'))
      .digest('hex');
  }
  /** A code for this text that nobody else can make. */
  sign(text: string): string {
    return createHmac('sha256', this.secret).update(text).digest('hex');
  }
  /** A signature that proves a login to the publishing platform, and says on which phone it was. */
  prove(openId: string, timestamp: number, phone = ''): string {
    return `${this.sign(`${openId} ${timestamp} ${phone}`)}.${phone}`;
  }
  /** The phone of such a signature; undefined if it is not genuine. */
  provedPhone(openId: string, timestamp: number, signature = ''): string | undefined {
    const phone = signature.slice(signature.indexOf('.') + 1);
    return signature === this.prove(openId, timestamp, phone) ? phone : undefined;
  }
}
