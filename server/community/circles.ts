import { SYSTEM_NOTICE } from '../../src/data/config/notices';
import { DAY_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import { later } from '../failures';
import { idAfter } from '../ids';
import { type CircleLook, circleCover, circleSign } from '../prints/addresses';
import { DENIED, Refusal } from '../router';
import { GameCircle } from './gameCircle';
import { EVERYBODY, give, inBothLanguages } from './reader';
import { decent, inLanguageOf, tidied, type Words } from './words';
import type { Account, World } from './world';

export interface NameEntry {
  language: string;
  name: string;
  langName?: string;
}
export interface Circle {
  circleId: number;
  /** In the reader's language, if the owner has given one. */
  name: string;
  names?: readonly NameEntry[];
  title: string;
  icon: string;
  /** The picture at the top of its page. */
  background?: string;
  catalogId: number;
  ownerId: number;
  /** Users who manage it together with the owner. */
  helperIds?: Set<number>;
  createTime: number;
  fans: Set<number>;
  /** All users who ever joined, including former members. */
  everybody: Set<number>;
}
export interface Topic {
  gambitId: number;
  gambitName: string;
  gambitTypeName?: string;
  creatorId?: number;
  followers: Set<number>;
}

/** What an application can change, by the app's numbers; the first is a new circle. */
const APPLIES_FOR = ['circleId', 'nameInfo', 'icon', 'catalogId', 'title'] as const;
type Change = 'name' | 'icon' | 'catalogId' | 'title';
const CHANGES: Readonly<Record<number, Change>> = { 1: 'name', 2: 'icon', 3: 'catalogId', 4: 'title' };
const WORDS = 4;
const PENDING = 1;
const PASSED = 2;
const REFUSED = 3;
const REVIEW_MS = 20_000;
const MONTH_MS = 30 * DAY_MS;
/** What the owner is told, by what the application was for. */
const TOLD_REFUSED = [
  SYSTEM_NOTICE.circleRefused,
  SYSTEM_NOTICE.circleNameRefused,
  SYSTEM_NOTICE.circleIconRefused,
  SYSTEM_NOTICE.circleCatalogRefused,
  SYSTEM_NOTICE.circleTitleRefused,
];
const TOLD_PASSED = [
  SYSTEM_NOTICE.circlePassed,
  SYSTEM_NOTICE.circleNamePassed,
  SYSTEM_NOTICE.circleIconPassed,
  SYSTEM_NOTICE.circleCatalogPassed,
  SYSTEM_NOTICE.circleTitlePassed,
];

interface Application {
  id: number;
  accountId: number;
  circleId?: number;
  type: number;
  status: number;
  date: number;
  auditTime?: number;
  reason?: string;
  nameInfo: NameEntry[];
  name: string;
  icon: string;
  catalogId: number;
  title: string;
}

const TOO_SHORT = { zh: '请用一句话介绍这个圈子', en: 'Say in a sentence what the circle is about' };
const TAKEN = { zh: '这个名字刚刚被别的圈子用了', en: 'Another circle has taken this name in the meantime' };
const SHORTEST = 4;
/** Chinese characters count twice, as two of them already make a name. */
const lengthOf = (words: string): number => words.length + (words.match(/\p{Script=Han}/gu)?.length ?? 0);

const { CIRCLE_EXIST, DAYS_CREATE_ONCE, UNDER_REVIEW } = CFG_ID.c_msgCode;
/** Error codes for repeating a change, by the result of the first one. */
const SAME_AGAIN: Readonly<Record<number, number>> = { [PENDING]: 307, [REFUSED]: 308 };
const {
  BLOCKED_BY_RECEIVER,
  CIRCLE_USER_NOT_FOLLOW,
  CIRCLE_USER_HAD_OUT,
  CIRCLE_NOT_EXIST,
  CIRCLE_AUDIT_NOT_EXIST,
  CIRCLE_NOT_MINE,
} = CFG_ID.c_msgCode;

export const CATALOGS = ['Life', 'Music', 'Animals', 'Travel', 'Games'].map((name, index) =>
  inBothLanguages({ id: index + 1, catalogId: index + 1, name }, 'name'),
);
const SEEDS: readonly (readonly [name: string, title: string, catalogId: number, look: CircleLook])[] = [
  ['Eat This Today', 'Food worth a detour', 1, 'food'],
  ['Cloud Watchers', 'Skies of all cities', 4, 'skies'],
  ['Cat Research Lab', 'Serious research on cats', 3, 'cats'],
  ['Bedroom Musicians', 'Songs that were never finished', 2, 'songs'],
  ['Weekend Away', 'Two days, one backpack', 4, 'trips'],
  ['Castle of Riddles', 'Who has the crown tonight?', 5, 'riddles'],
  // Small ones without any posts yet.
  ['Sourdough Friends', 'Starters, loaves and crumbs', 1, 'bread'],
  ['Early to Bed', 'Lights off before midnight', 1, 'sleep'],
  ['One Chord Wonders', 'Play it again, slower', 2, 'chords'],
  ['Bench Birders', 'Small wings, long lenses', 3, 'birds'],
  ['Night Trains', 'Sleepers and their timetables', 4, 'trains'],
  ['Board Game Night', 'Rules are read aloud', 5, 'boards'],
];
/** The circle that the guide helps to manage. */
const HELPED = 1;
const TOPIC_SEEDS: readonly (readonly [name: string, tag?: string])[] = [
  ['Snapshots', '推荐'],
  ['Song of the day', '热议'],
  ['Midnight thoughts'],
  ['First snow', '活动'],
  ['Small talk'],
  ['Little joys'],
  ['Coffee first'],
  ['Good news'],
];

const changeIn = ({ type, nameInfo, ...one }: Application): string => {
  const field = CHANGES[type] ?? 'name';
  const names = nameInfo.map(({ language, name }) => `${language} ${name}`);
  return `${type} ${field === 'name' ? names : one[field]}`;
};

/** Whether a circle, or an application for one, has the name in any language. */
const isCalled = (
  one: { name: string; names?: readonly NameEntry[]; nameInfo?: readonly NameEntry[] },
  name: string,
): boolean => one.name === name || !!(one.names ?? one.nameInfo)?.some((entry) => entry.name === name);

/** Titles are either plain text or a list with one for each language. */
export const textOf = (title: unknown): string =>
  Array.isArray(title) ? String((title as NameEntry[])[0]?.name ?? '') : String(title ?? '');

/** What others will read of an application, as it may appear. */
const decentIn = ({ nameInfo, title, ...given }: Partial<Application>): Partial<Application> => ({
  ...given,
  ...(nameInfo && { nameInfo: nameInfo.map((entry) => ({ ...entry, name: decent(entry.name) })) }),
  ...(title && { title: decent(textOf(title)) }),
});

/** Circles of users with a common interest, and topics across all circles. */
export class Circles {
  readonly circles: Circle[] = [];
  readonly topics: Topic[] = [];
  /** Additional data of a game's official circle. */
  readonly game: GameCircle;
  private readonly applications: Application[] = [];

  constructor(private readonly world: World) {
    this.game = new GameCircle(world);
    const [, ...people] = world.accounts.values();
    for (const [index, [name, title, catalogId, look]] of SEEDS.entries()) {
      const owner = people[(index * 4) % people.length] ?? world.guide;
      const circle = this.found(owner, { name, title, catalogId, icon: circleSign(look) });
      circle.background = circleCover(look);
      inBothLanguages(circle, 'name', 'title');
      circle.createTime -= (SEEDS.length - index) * MONTH_MS;
      for (const { id } of people.filter((_, at) => at % (index + 2) === 0)) circle.fans.add(id);
      if (index !== HELPED) continue;
      circle.helperIds = new Set([world.guide.id]);
      circle.fans.add(world.guide.id);
    }
    for (const [name, tag] of TOPIC_SEEDS) inBothLanguages(this.topic(name, undefined, tag), 'gambitName');
  }

  private found(owner: Account, given: Pick<Circle, 'name' | 'names' | 'title' | 'catalogId' | 'icon'>): Circle {
    const { name, names, title, catalogId, icon } = given;
    const circle = {
      circleId: idAfter(this.circles.map(({ circleId }) => circleId)),
      name,
      names,
      title,
      catalogId,
      icon,
      ownerId: owner.id,
      createTime: this.world.now(),
      fans: new Set([owner.id]),
      everybody: new Set([owner.id]),
    };
    if (names?.length) give(circle, 'name', names);
    this.circles.push(circle);
    return circle;
  }
  find(id: unknown): Circle | undefined {
    return this.circles.find(({ circleId }) => circleId === Number(id));
  }
  need(id: unknown): Circle {
    const circle = this.find(id);
    if (!circle) throw new Refusal(CIRCLE_NOT_EXIST);
    return circle;
  }
  owned(id: unknown, by: Account): Circle {
    const circle = this.need(id);
    if (circle.ownerId !== by.id) throw new Refusal(CIRCLE_NOT_MINE);
    return circle;
  }
  followedBy(accountId: number): Circle[] {
    return this.circles.filter(({ fans }) => fans.has(accountId));
  }
  /** The members who still have an account: the owner, then whoever came last. */
  membersOf({ ownerId, fans }: Circle): Account[] {
    const [owner, others] = [fans.has(ownerId) ? [ownerId] : [], [...fans].filter((id) => id !== ownerId)];
    return this.world.whoOf([...owner, ...others.reverse()]);
  }
  /** Ends all that somebody was in a circle. False if they weren't in it. */
  private dismiss({ fans, helperIds }: Circle, accountId: number): boolean {
    if (!fans.delete(accountId)) return false;
    helperIds?.delete(accountId);
    return true;
  }
  /** Whom the owner has blocked can stay, but writes nothing there, and doesn't come back after having left. */
  checkWelcome(id: unknown, guest: Account): void {
    const circle = this.find(id);
    if (circle && this.world.talks.hasBlocked(circle.ownerId, guest.id)) throw new Refusal(BLOCKED_BY_RECEIVER);
  }
  /** Adds a member; returns their number, and whether they join for the first time. */
  join(id: unknown, guest: Account): { isFirst: number; number: number; name: string } {
    const circle = this.need(id);
    const { fans, everybody, name, ownerId, circleId } = circle;
    const { id: accountId } = guest;
    const isFirst = Number(!everybody.has(accountId));
    if (!fans.has(accountId)) {
      this.checkWelcome(id, guest);
      const more = { relId: circleId, relName: name, element: this.world.faceFor(EVERYBODY, accountId).nickname };
      this.world.notes.add(ownerId, 'sys', { from: accountId, status: SYSTEM_NOTICE.newFanOfCircle, more });
    }
    fans.add(accountId);
    everybody.add(accountId);
    return { isFirst, number: this.membersOf(circle).length, name };
  }
  quit(id: unknown, { id: accountId }: Account): void {
    const circle = this.need(id);
    if (circle.ownerId === accountId) throw new Refusal(DENIED);
    if (!this.dismiss(circle, accountId)) throw new Refusal(CIRCLE_USER_HAD_OUT);
  }
  remove(id: unknown, fan: unknown, by: Account): void {
    const circle = this.owned(id, by);
    if (Number(fan) === by.id || !this.dismiss(circle, Number(fan))) throw new Refusal(CIRCLE_USER_NOT_FOLLOW);
  }

  /** Whether another circle uses the name in any language, or has applied for it in an application that isn't `mine`. */
  private isTaken(name: string, own?: Circle, mine: (one: Application) => boolean = () => false): boolean {
    const isOther = (one: Application): boolean => !mine(one) && (!own || one.circleId !== own.circleId);
    return (
      this.circles.some((circle) => circle !== own && isCalled(circle, name)) ||
      this.applications.some((one) => one.status === PENDING && isOther(one) && isCalled(one, name))
    );
  }
  /** Owners may enter the names again that their circles have, or for which they have applied. */
  checkName(entered: string, { id }: Account): void {
    const name = tidied(entered);
    const own = this.circles.find((circle) => circle.ownerId === id && isCalled(circle, name));
    if (this.isTaken(name, own, ({ accountId }) => accountId === id)) throw new Refusal(CIRCLE_EXIST);
  }
  /** Users can have one open application, and found one circle a month. */
  checkFounder({ id }: Account): void {
    this.review();
    const isTheirs = (one: Application): boolean => one.accountId === id && !one.circleId && one.status === PENDING;
    if (this.applications.some(isTheirs)) throw new Refusal(UNDER_REVIEW);
    const since = this.world.now() - MONTH_MS;
    if (this.circles.some(({ ownerId, createTime }) => ownerId === id && createTime > since)) {
      throw new Refusal(DAYS_CREATE_ONCE);
    }
  }
  /** Applies for a new circle or a change to one; it takes effect after a review. */
  apply(by: Account, entered: Partial<Application>): void {
    const given = decentIn(entered);
    const circle = given.circleId ? this.owned(given.circleId, by) : undefined;
    if (!circle) this.checkFounder(by);
    if (given.nameInfo?.some(({ name }) => this.isTaken(name, circle))) throw new Refusal(CIRCLE_EXIST);
    const name = given.nameInfo?.[0]?.name;
    const { icon = '', catalogId = 1, title = '' } = { ...circle, ...given };
    const application: Application = {
      id: idAfter(this.applications.map(({ id }) => id)),
      accountId: by.id,
      circleId: circle?.circleId,
      type: circle ? APPLIES_FOR.findLastIndex((field) => given[field]) : 0,
      status: PENDING,
      date: this.world.now(),
      nameInfo: given.nameInfo ?? [],
      name: name ?? circle?.name ?? '',
      icon,
      catalogId: Number(catalogId),
      title: String(title),
    };
    const change = changeIn(application);
    const same =
      circle && this.applications.find((one) => one.circleId === circle.circleId && changeIn(one) === change);
    const refusal = same && SAME_AGAIN[same.status];
    if (refusal) throw new Refusal(refusal);
    this.applications.unshift(application);
    this.reviewInTime();
  }
  /** Repeats an application with changed texts or pictures. */
  applyAgain(by: Account, id: unknown, entered: Partial<Application>): void {
    const { nameInfo, icon, catalogId, title } = decentIn(entered);
    const isMeant = (one: Application) => one.id === Number(id) && one.accountId === by.id && one.status === REFUSED;
    const refused = this.applications.find(isMeant);
    if (!refused) throw new Refusal(CIRCLE_AUDIT_NOT_EXIST);
    // Another circle of theirs may have been approved meanwhile.
    if (!refused.circleId) this.checkFounder(by);
    const changes = { nameInfo, name: nameInfo?.[0]?.name, icon, catalogId, title };
    for (const [field, value] of Object.entries(changes)) if (value) Object.assign(refused, { [field]: value });
    Object.assign(refused, { status: PENDING, date: this.world.now() });
    this.reviewInTime();
  }
  /** The applicant is notified of the result. Also called after a restart. */
  reviewInTime(): void {
    later(REVIEW_MS + 1, () => this.review());
  }
  applicationsOf({ id }: Account): Application[] {
    this.review();
    return this.applications.filter(({ accountId }) => accountId === id);
  }
  /** The simulated review is quick and lenient, but the name must say what the circle is about. */
  review(): void {
    // The earliest first: of two changes to the same thing, the later one holds.
    for (const application of [...this.applications].reverse().sort((one, other) => one.date - other.date)) {
      const { accountId, status, date, circleId, nameInfo, name, title, type } = application;
      const [owner] = this.world.whoOf([accountId]);
      if (!owner || status !== PENDING || this.world.now() - date < REVIEW_MS) continue;
      const words = circleId ? title : title || name;
      const needsWords = !circleId || type === WORDS;
      if (needsWords && lengthOf(words) < SHORTEST) this.refuse(application, owner, TOO_SHORT);
      else if (nameInfo.some((one) => this.isTaken(one.name, this.find(circleId), (other) => other === application))) {
        this.refuse(application, owner, TAKEN);
      } else this.pass(application, owner);
    }
  }
  private refuse(application: Application, owner: Account, why: Words<string>): void {
    const { accountId, name, type } = application;
    const reason = inLanguageOf(owner, why);
    Object.assign(application, { status: REFUSED, auditTime: this.world.now(), reason });
    const more = { relName: name, reason };
    this.world.notes.add(accountId, 'sys', { status: TOLD_REFUSED[type], more });
  }
  private pass(application: Application, owner: Account): void {
    const { accountId, circleId, name, type } = application;
    Object.assign(application, { status: PASSED, auditTime: this.world.now() });
    const circle = this.find(circleId);
    const changed = CHANGES[type];
    // Another change to the circle may have been approved meanwhile.
    if (circle && changed) Object.assign(circle, { [changed]: application[changed] });
    const names = application.nameInfo;
    if (circle && changed === 'name') {
      circle.names = names;
      give(circle, 'name', names);
    }
    const more = { relId: (circle ?? this.found(owner, { ...application, names })).circleId, relName: name };
    this.world.notes.add(accountId, 'sys', { status: TOLD_PASSED[type], more });
  }

  /** Finds a topic, or creates it when the first post uses it. */
  topic(name: string, creator?: Account, gambitTypeName?: string): Topic {
    const known = this.topics.find(({ gambitName }) => gambitName === name);
    if (known) return known;
    const topic = {
      gambitId: idAfter(this.topics.map(({ gambitId }) => gambitId)),
      gambitName: name,
      gambitTypeName,
      creatorId: creator?.id,
      followers: new Set<number>(),
    };
    this.topics.push(topic);
    return topic;
  }
}
