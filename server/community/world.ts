import { createHmac, randomBytes, randomUUID } from 'node:crypto';
import type { Amount } from '../../src/data/config/table';
import { DAY_MS } from '../../src/data/durations';
import type { RecordOf } from '../../src/data/records';
import { Games } from '../games';
import { Agencies } from './agencies';
import { Bans } from './bans';
import { Bonds } from './bonds';
import { Cards } from './cards';
import { Changes } from './changes';
import { Circles } from './circles';
import { Codes } from './codes';
import { Devices } from './devices';
import { Follows } from './follows';
import { GameMessages } from './gameNews';
import { Gifts } from './gifts';
import { Groups } from './groups';
import { Invitations } from './invitations';
import { gradeOf, levelOf } from './levels';
import { Matches } from './matches';
import { Messages } from './messages';
import { Notes } from './notes';
import { addressOf, type Phone } from './numbers';
import { Orders } from './orders';
import { Parties } from './parties';
import { Payouts } from './payouts';
import { meetEachOther, PEOPLE } from './people';
import { Posts } from './posts';
import { inBoth } from './reader';
import { Readings } from './readings';
import type { Report } from './reports';
import { presentSelf, signOf, tagsOf } from './selves';
import { Stages } from './stages';
import { Stars } from './stars';
import { Talks } from './talks';
import { Tasks } from './tasks';
import { TeenHours } from './teenHours';
import { Tickets } from './tickets';
import { Uploads } from './uploads';
import { type Belonging, medalsOf, receive } from './wallet';
import { type Whereabouts, whereabouts } from './whereabouts';
import type { Wishes } from './wishes';

/** One person: what the community shows of them, and what only their account knows. */
export interface Account extends Phone {
  id: number;
  /** Under this id the person writes and gets messages. */
  uid: string;
  email?: string;
  /** Sealed, as nobody needs to read it. */
  password?: string;
  username: string;
  nickname: string;
  /** 1 man, 2 woman; absent until the profile is complete. */
  sex?: number;
  birthday?: string;
  province?: string;
  city?: string;
  signature: string;
  headImage: string;
  background?: string;
  voiceSign?: { voiceUrl: string; timeLength: number };
  tagIds: number[];
  /** Of people whom the community has checked. */
  verified?: { accountType: number; accountTypeDesc: string };
  createTime: number;
  wallet: { gold: number; bean: number; dmd: number };
  /** Ranks in the partner's games, by the numbers of the games. */
  ranks?: { groupId: number; vipLevel: number }[];
  belongings: Belonging[];
  /** What raises the grade, what gifts received and gifts given are worth in all. */
  points: number;
  charm: number;
  wealth: number;
  claimedGrades: Set<number>;
  /** Their circles, as they sorted them. */
  circleOrder?: number[];
  /** When this user was last told that there is a mode for teenagers. */
  guardiansToldAt?: number;
  /** Days as "2026-12-24". */
  signedOn: Set<string>;
  /** Providers and phones that vouch for this person. */
  provenBy?: Set<string>;
  /** The identity card that the user has shown; "2" as long as their face is still to be checked. */
  card?: { realName: string; credentialsNumber: string; isRealName: string };
  /** Where their earnings are paid to. */
  payoutAccount?: string;
  /** The agency that pays this performer, and what they gave up for it. */
  orgId?: number | string;
  forfeited?: number;
  /** Until when an account that its user has deleted can come back. */
  leavesAt?: number;
  /** The account name can be changed once. */
  isRenamed?: boolean;
  /** Sees the logs of games, and chooses how they run. */
  isTester?: boolean;
  /** Keeps order for the platform. */
  isUserAdmin?: boolean;
  /** What the keepers have forbidden this user to write, and until when. */
  mute?: { banType: number; banTime: number; banEndTimeStamp: number };
  /** Set while the account is in the hands of a teenager. */
  teenagerCode?: string;
  remarks: Record<string, string>;
  /** Of the app with which they came in last. */
  packageName?: string;
  /** In which their app spoke last. */
  lang?: string;
  settings: Record<string, number>;
  wishes: Wishes;
}

interface Session {
  accountId: number;
  /**
   * The app's token of the account server, and the community's own. Whoever is shut out gets one that opens nothing: each
   * answer to it says why.
   */
  kind: 'account' | 'community' | 'shutOut';
  /** The phone that logged in. */
  device?: string;
}

const FIRST_ID = 10_001;
const NEWCOMER_GIFT = { gold: 200, bean: 0, dmd: 60 };
/** Two vouchers for an ice cream, and a frame for the first days. */
const NEWCOMER_THINGS: readonly Amount[] = [
  [3001, 2],
  [20001, 1],
];

/** Numbers and names that everybody knows: the tour's guide, who sees what testers see, and who keeps order. */
const KNOWN_LOGINS: Readonly<Record<number, Partial<Account>>> = {
  0: { phone: '13800000001', username: 'guide' },
  1: { phone: '13800000002', username: 'tester', isTester: true },
  22: { phone: '13800000003', username: 'keeper', isUserAdmin: true },
};

/** Kind of the things that are worn around the face. */
const FRAME = 2;

/** The whole state of the community, in memory. */
export class World {
  /** In which the app shows itself, as the platform decides it. */
  language?: string;
  /** Whoever opens the app sees an advertisement, and once a day the word to guardians. */
  isAnnouncing = false;
  /** What actions demand of a user, by their numbers: a phone number, a verified name. */
  demands: { mechanismOne?: number; mechanismTwo?: number }[] = [];
  readonly accounts = new Map<number, Account>();
  readonly codes = new Codes(() => this.now());
  readonly devices = new Devices();
  readonly tickets = new Tickets(() => this.now());
  readonly teenHours = new TeenHours(this);
  readonly orders = new Orders((buyer) => this.notes.tell(buyer, 'recharge_back'));
  readonly uploads = new Uploads();
  readonly reports: Report[] = [];
  readonly follows = new Follows();
  readonly gifts = new Gifts(this);
  readonly games = new Games(this);
  readonly payouts = new Payouts(this);
  readonly agencies = new Agencies(this);
  readonly gameMessages = new GameMessages(this);
  readonly tasks = new Tasks(this);
  readonly messages = new Messages(() => this.now());
  readonly talks = new Talks(this);
  readonly notes = new Notes(this);
  readonly invitations = new Invitations(this);
  readonly parties: Parties;
  readonly groups = new Groups();
  readonly stages = new Stages(this);
  readonly bans = new Bans(this);
  readonly circles: Circles;
  readonly posts: Posts;
  readonly readings = new Readings();
  readonly stars: Stars;
  readonly cards: Cards;
  readonly matches = new Matches(this);
  readonly bonds: Bonds;
  readonly changes = new Changes(this);
  private readonly sessions = new Map<string, Session>();
  private readonly secret = randomBytes(32);
  private lastTelling = 0;

  constructor(readonly now: () => number = Date.now) {
    PEOPLE.forEach(([nickname, sex, birthday, city, signature], index) => {
      const account = this.createAccount({ nickname, sex, birthday, city, signature });
      account.createTime -= (index + 4) * DAY_MS;
      account.wallet = { gold: 1000 + index * 37, bean: index * 11, dmd: 500 };
      presentSelf(inBoth(account, 'city', 'signature'), index);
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

  /** Grows with whatever is told, also over a new start: apps know by it which of two answers is the newer one. */
  nextTelling(): number {
    this.lastTelling = Math.max(this.lastTelling + 1, this.now());
    return this.lastTelling;
  }

  createAccount(given: Partial<Account> = {}): Account {
    const id = FIRST_ID + this.accounts.size;
    const account: Account = {
      id,
      uid: `u${id}`,
      username: `vimbo${id}`,
      nickname: '',
      signature: '',
      headImage: `/custom/face/200x200/${id}.svg`,
      createTime: this.now(),
      wallet: { ...NEWCOMER_GIFT },
      belongings: [],
      tagIds: [],
      points: 0,
      charm: 0,
      wealth: 0,
      claimedGrades: new Set(),
      signedOn: new Set(),
      remarks: {},
      settings: { showAge: 1, showVipBadge: 1, mainMenuVibration: 1, circleGuideShow: 1 },
      wishes: {},
      ...given,
    };
    receive(account, NEWCOMER_THINGS, this.now());
    this.accounts.set(id, account);
    return account;
  }
  /** Everybody knows the first of them. */
  get guide(): Account {
    return this.accounts.get(FIRST_ID) as Account;
  }
  /** Whether somebody has the app open; the sockets know. */
  isConnected: (accountId: number) => boolean = () => false;
  /** Nobody is in a party or a game without being here. */
  isOnline(accountId: number): boolean {
    const { voiceRoomBehave, gameUserBehaviorVo } = this.whereabouts(accountId);
    return !!voiceRoomBehave || !!gameUserBehaviorVo || this.isConnected(accountId);
  }
  /** People as lists show them to one of them. */
  people(accounts: readonly Account[], reader: Account): Record<string, RecordOf<'IAccountInfo'>> {
    const shown = (account: Account) => ({
      ...publicInfo(account),
      ...this.whereabouts(account.id),
      isOnline: Number(this.isOnline(account.id)),
      followStatus: Number(this.follows.has(reader.id, account.id)),
      remarkName: reader.remarks[account.id],
      ...this.bonds.nearness(reader.id, account.id),
    });
    return Object.fromEntries(accounts.map((account) => [account.id, shown(account)]));
  }
  /** The voice room or the game that somebody is in now. */
  whereabouts(accountId: number): Whereabouts {
    return whereabouts(this, accountId);
  }
  /** Somebody who has not left for good. */
  findWho(isMeant: (account: Account) => boolean): Account | undefined {
    const isHere = ({ leavesAt = Number.POSITIVE_INFINITY }: Account) => leavesAt > this.now();
    return [...this.accounts.values()].find((account) => isMeant(account) && isHere(account));
  }
  findByPhone(phone: string, countryCode?: string): Account | undefined {
    return this.findByAddress(addressOf(phone, countryCode));
  }
  /** By a number with its country, or by an e-mail address. */
  findByAddress(address: string): Account | undefined {
    return this.findWho(({ phone, email, countryCode }) =>
      [phone && addressOf(phone, countryCode), email].includes(address),
    );
  }
  /** The seeded ones whose names and passwords everybody has. */
  known(): Pick<Account, 'nickname' | 'username' | 'phone' | 'headImage'>[] {
    return Object.values(KNOWN_LOGINS).flatMap(({ username = '', phone = '' }) => {
      const account = this.findByPhone(phone);
      return account ? [{ nickname: account.nickname, headImage: account.headImage, username, phone }] : [];
    });
  }
  /** By what people type at a login: their name, number or address. In two countries two may have the same digits. */
  findByLogin(name: string, isMeant: (account: Account) => boolean = () => true): Account | undefined {
    return this.findWho((account) => {
      const { username, phone, email } = account;
      return [username, phone, email].includes(name) && isMeant(account);
    });
  }
  findByUid(uid: unknown): Account | undefined {
    return [...this.accounts.values()].find((account) => account.uid === uid);
  }
  follow(by: Account, whom: Account, isFollowing: boolean): void {
    const isNew = isFollowing && !this.follows.has(by.id, whom.id);
    this.follows.set(by.id, whom.id, isFollowing);
    if (isNew) this.notes.add(whom.id, 'fan', { from: by.id, status: 1 });
    this.notes.tell(whom.id, 'follow_note', { accountId: by.id, status: Number(isFollowing) });
  }
  findByName(username: string): Account | undefined {
    return this.findWho((account) => account.username === username);
  }

  startSession(account: Account, kind: Session['kind'], device?: string): string {
    const token = `${kind}-${randomUUID()}`;
    this.sessions.set(token, { accountId: account.id, kind, device });
    return token;
  }
  whoHas(token: string | undefined, kind: Session['kind']): Account | undefined {
    const session = this.sessions.get(token ?? '');
    return session?.kind === kind ? this.accounts.get(session.accountId) : undefined;
  }
  /** People of the community whom nobody is logged in as only stand there. */
  isReal({ id }: Pick<Account, 'id'>): boolean {
    return [...this.sessions.values()].some(({ accountId }) => accountId === id);
  }
  /** The app sends passwords in base 64. */
  seal(password: unknown): string {
    return createHmac('sha256', this.secret)
      .update(Buffer.from(String(password), 'base64'))
      .digest('hex');
  }
  /** Signs a login for the publishing platform; only this world can. */
  prove(openId: string, timestamp: number): string {
    return createHmac('sha256', this.secret).update(`${openId} ${timestamp}`).digest('hex');
  }
  /** Where somebody is logged in now. */
  phonesOf({ id }: Account): string[] {
    return [...this.sessions.values()].flatMap(({ accountId, device }) => (accountId === id && device ? [device] : []));
  }
  endSessions(account: Account): void {
    for (const [token, { accountId }] of this.sessions) if (accountId === account.id) this.sessions.delete(token);
  }
  /** Logs out on one phone; on others the user stays. */
  leave({ id }: Account, own: string | undefined, phone: string | undefined): void {
    for (const [token, { accountId, device }] of this.sessions) {
      if (token === own || (accountId === id && device && device === phone)) this.sessions.delete(token);
    }
  }
}

/** What somebody wears round their head, until its time is over. */
const frameOf = ({ belongings }: Account) =>
  belongings.find(({ isUse, btype, endTime }) => isUse && btype === FRAME && !(endTime && endTime < Date.now()));

/** A person as everybody sees them. */
export function publicInfo(account: Account): RecordOf<'IAccountInfo'> {
  const { id, uid, nickname, sex, headImage, background, birthday, signature, city, voiceSign } = account;
  return {
    accountId: id,
    uid,
    nickname,
    sex,
    headImage,
    background,
    birthday,
    signature,
    vostaId: String(id),
    ipCity: city,
    voiceSign,
    constellation: signOf(birthday),
    accountType: account.verified?.accountType,
    vostaLvl: levelOf(account.charm),
    wealthLvl: levelOf(account.wealth),
    grade: gradeOf(account.points),
    userBageList: medalsOf(account, Date.now()),
    // Whoever wants can hide them, and their age.
    roleVipList: account.settings.showVipBadge ? account.ranks : [],
    showAge: account.settings.showAge,
    headFrame: String(frameOf(account)?.itemId ?? ''),
  };
}

/** A person as their own app sees them. */
export function ownRecord(account: Account, token?: string): RecordOf<'IAcc'> {
  const { id, username: name, phone, email = '', createTime, wallet, points, province, city, payoutAccount } = account;
  return {
    ...publicInfo(account),
    id,
    name,
    email,
    createTime,
    registerTime: Math.floor(createTime / 1000),
    days: Math.floor((Date.now() - createTime) / DAY_MS),
    ...wallet,
    vostaness: points,
    province,
    city,
    headFramems: frameOf(account)?.endTime?.toString(),
    userTags: tagsOf(account),
    phone: phone ? addressOf(phone, account.countryCode) : '',
    // Who came by phone logs in with codes.
    isPhoneRegister: account.password ? 0 : 1,
    isUserAdmin: Number(!!account.isUserAdmin),
    teenagerModeOpen: account.teenagerCode ? 1 : 0,
    ...account.card,
    ...account.mute,
    ...(account.isTester && { whileUser: 1, isConsoleWhileUser: 1 }),
    ...account.wishes,
    thirdPartyPlatforms: [{ platform: '2', account: payoutAccount, isBind: Number(!!payoutAccount) }],
    ...(token && { token }),
  };
}
