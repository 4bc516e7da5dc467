import { CURRENCY } from '../../src/data/config/currency';
import {
  INTIMACY_LEVELS,
  INTIMACY_SEATS,
  INTIMACY_TASKS,
  MIN_FREE_CONFIRM_INTIMACY_EXP,
} from '../../src/data/config/intimacy';
import { DAY_MS, HOUR_MS, MINUTE_MS, WEEK_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import type { RecordOf } from '../../src/data/records';
import type { IntimacyNotice } from '../../src/data/requests/intimacy';
import { idAfter, isSame } from '../ids';
import { Refusal } from '../router';
import { dayOf } from './calendar';
import { pay } from './wallet';
import type { Account, World } from './world';

export const COUPLE = 1;
export const KINDS = [1, 2, 3, 4];

export const TOGETHER = {
  firstTalk: 10001,
  talk: 10002,
  play: 10003,
  voice: 10004,
  firstGift: 10005,
  gift: 10006,
} as const;
type Deed = (typeof TOGETHER)[keyof typeof TOGETHER];

/** The types of milestones; their ids begin with these numbers. */
const MILESTONE = { began: 1, level: 2, messages: 3, scene: 4, coupleDays: 5, days: 6, gift: 7 } as const;
/** Numbers of messages, and below of days, that count as milestones. */
const MESSAGES = [100, 500, 1000, 5000, 10_000];
const DAYS = [7, 30, 100, 200, 365, 500, 730, 1000];

/** Pairs that do nothing together for a week lose these points each Monday, which begins at midnight of UTC-7. */
const COOLING = 50;
const FIRST_MONDAY = 4 * DAY_MS + 7 * HOUR_MS;
const mondaysUntil = (time: number): number => Math.floor((time - FIRST_MONDAY) / WEEK_MS);

export interface Bond {
  id: number;
  people: readonly [number, number];
  points: number;
  /** The type of the relation; 0 if there is none yet. */
  type: number;
  since?: number;
  /** How often each task was completed, by day. */
  tasks: Map<string, number>;
  /** The user whose last message has no answer yet. */
  waits?: number;
  /** The last minute in which both had a seat in the same party. */
  minute?: number;
  /** The number of messages since the relation began. */
  messages?: number;
  milestones: RecordOf<'IIntimacyRecord'>[];
  /** From this time on, every Monday costs points. */
  coolsFrom: number;
}

const { INTIMACY_CHUMMY_NO_UNLOCK: OWN_SEATS_END, INTIMACY_CHUMMY_NO_UNLOCK_1: THEIR_SEATS_END } = CFG_ID.c_msgCode;

const pairOf = (a: number, b: number): readonly [number, number] => (a < b ? [a, b] : [b, a]);
const levelAt = (points: number): number =>
  Number(
    Object.entries(INTIMACY_LEVELS.rows)
      .filter(([, { intmate_Exp }]) => intmate_Exp <= points)
      .at(-1)?.[0] ?? 1,
  );
const sceneAt = (level: number): number => INTIMACY_LEVELS.rows[level]?.scenes_Exp ?? 1;

/** Relations between users: their points, types, and the limited slots that they take. */
export class Bonds {
  private readonly bonds = new Map<string, Bond>();
  private readonly unlocked = new Map<number, number>();
  constructor(private readonly world: World) {}

  of(a: number, b: number): Bond {
    const people = pairOf(a, b);
    const known = this.bonds.get(people.join('_'));
    if (known) return this.cool(known);
    const id = idAfter([...this.bonds.values()].map((bond) => bond.id));
    const coolsFrom = this.world.now() + WEEK_MS;
    const bond = { id, people, points: 0, type: 0, tasks: new Map(), milestones: [], coolsFrom };
    this.bonds.set(people.join('_'), bond);
    return bond;
  }
  /** Deducts the points for all Mondays since the last call. */
  private cool(bond: Bond): Bond {
    const now = this.world.now();
    const lost = Math.min(bond.points, COOLING * (mondaysUntil(now) - mondaysUntil(bond.coolsFrom)));
    if (lost <= 0) return bond;
    bond.points -= lost;
    bond.coolsFrom = now;
    this.say(bond, { subType: 'INTIMACY_DOWN', level: lost });
    return bond;
  }
  /** All relations of a user, the closest first; those with somebody who is gone would take up a slot for good. */
  around(accountId: number): Bond[] {
    return [...this.bonds.values()]
      .filter(({ people, points, type }) => (points || type) && people.includes(accountId))
      .filter(({ people }) => people.every((id) => !this.world.isGone(id)))
      .map((bond) => this.cool(bond))
      .sort((one, other) => other.points - one.points);
  }
  relationsOf(accountId: number): Bond[] {
    return this.around(accountId).filter(({ type }) => type);
  }

  // Slots

  seatsOf(accountId: number): number {
    const free = Object.values(INTIMACY_SEATS.rows).filter(({ diamond }) => !diamond).length;
    return free + (this.unlocked.get(accountId) ?? 0);
  }
  isFull(accountId: number): boolean {
    return this.relationsOf(accountId).length >= this.seatsOf(accountId);
  }
  /** The price of the next slot; undefined if there are no more. */
  nextSeat(accountId: number): number | undefined {
    return INTIMACY_SEATS.rows[this.seatsOf(accountId) + 1]?.diamond;
  }
  unlockSeat(payer: Account, owner: Account): void {
    const price = this.nextSeat(owner.id);
    if (price === undefined) throw new Refusal(payer === owner ? OWN_SEATS_END : THEIR_SEATS_END);
    pay(payer, [CURRENCY.diamond, price]);
    this.addSeat(owner.id);
  }
  addSeat(accountId: number): void {
    this.unlocked.set(accountId, (this.unlocked.get(accountId) ?? 0) + 1);
  }

  // Relations

  isCoupled(accountId: number): boolean {
    return this.relationsOf(accountId).some(({ type }) => type === COUPLE);
  }
  relate(one: Account, other: Account, type: number): void {
    const bond = this.of(one.id, other.id);
    Object.assign(bond, { type, since: this.world.now(), messages: 0, milestones: [] });
    this.note(bond, MILESTONE.began, type);
    this.announceChange(bond);
  }
  part(by: Account, other: Account): void {
    const bond = this.of(by.id, other.id);
    if (!bond.type) return;
    const relType = String(bond.type);
    Object.assign(bond, {
      type: 0,
      since: undefined,
      milestones: [],
      points: Math.min(bond.points, MIN_FREE_CONFIRM_INTIMACY_EXP),
    });
    this.say(bond, { subType: 'INTIMACY_RELATION_UPDATE', relType, type: 0, sendAccountId: by.id });
    this.announceChange(bond);
  }

  // Earning points

  private taskKey(task: number): string {
    return `${dayOf(this.world.now())} ${task}`;
  }
  timesToday(bond: Bond, task: number): number {
    return bond.tasks.get(this.taskKey(task)) ?? 0;
  }
  /** Adds points for an activity, up to its daily limit. */
  did(a: number, b: number, task: Deed, times = 1): void {
    const row = INTIMACY_TASKS.rows[task];
    if (!row || a === b || !this.world.accounts.has(a) || !this.world.accounts.has(b)) return;
    const bond = this.of(a, b);
    bond.coolsFrom = this.world.now() + WEEK_MS;
    const before = this.timesToday(bond, task);
    const finishCount = Math.min(before + times, row.completeCount);
    if (finishCount === before) return;
    bond.tasks.set(this.taskKey(task), finishCount);
    const level = levelAt(bond.points);
    bond.points += (finishCount - before) * row.rewards;
    this.rise(bond, level);
    const notice = { intimacyKey: bond.people.join('_'), taskId: task, finishCount };
    for (const id of bond.people) this.world.notes.tell(id, 'finish_intimacy_task', notice);
  }
  /** Counts a message that has arrived. */
  heard(from: number, to: number): void {
    const bond = this.of(from, to);
    if (!bond.type) return;
    bond.messages = (bond.messages ?? 0) + 1;
    if (MESSAGES.includes(bond.messages)) this.note(bond, MILESTONE.messages, bond.messages);
  }
  /** A message earns points only when it is answered. Phones report it until the day's task is complete. */
  wrote(from: number, to: number): void {
    const bond = this.of(from, to);
    if (bond.waits === undefined || bond.waits === from) {
      bond.waits = from;
      return;
    }
    bond.waits = undefined;
    this.did(from, to, TOGETHER.firstTalk);
    this.did(from, to, TOGETHER.talk);
  }
  /** Friends earn points for each minute on seats of the same party. */
  satTogether(by: number, seats: readonly number[]): void {
    if (!seats.includes(by)) return;
    const minute = Math.floor(this.world.now() / MINUTE_MS);
    for (const friend of this.world.talks.friendsOf(by).filter((id) => seats.includes(id))) {
      const bond = this.of(by, friend);
      if (bond.minute === minute) continue;
      bond.minute = minute;
      this.did(by, friend, TOGETHER.voice);
    }
  }
  /** Counts a game for all friends among its players. */
  playedTogether(players: readonly number[]): void {
    for (const [at, one] of players.entries()) {
      const friends = this.world.talks.friendsOf(one);
      for (const other of players.slice(at + 1)) if (friends.includes(other)) this.did(one, other, TOGETHER.play);
    }
  }
  gave(from: number, to: number, { diamonds, itemId, count }: { diamonds: number; itemId: number; count: number }) {
    if (!diamonds || from === to) return;
    this.did(from, to, TOGETHER.firstGift);
    this.did(from, to, TOGETHER.gift, diamonds);
    const bond = this.of(from, to);
    if (bond.type) this.note(bond, MILESTONE.gift, itemId, { sponsorAccountId: from, count });
  }

  private rise(bond: Bond, before: number): void {
    const level = levelAt(bond.points);
    if (level === before) return;
    const relType = bond.type ? String(bond.type) : '';
    this.say(bond, { subType: 'INTIMACY_UPGRADE', relType, level });
    if (!bond.type) return;
    this.noteOnce(bond, MILESTONE.level, level);
    if (sceneAt(level) === sceneAt(before)) return;
    this.noteOnce(bond, MILESTONE.scene, sceneAt(level));
    this.say(bond, { subType: 'INTIMACY_BG_UPGRADE', relType, level: sceneAt(level) });
  }
  /** Points that were lost can be earned again. */
  private noteOnce(bond: Bond, kind: number, value: number): void {
    if (!bond.milestones.some(({ eventId }) => isSame(eventId, `${kind}_${value}`))) this.note(bond, kind, value);
  }
  private note(bond: Bond, kind: number, value: number, more: RecordOf<'IIntimacyRecord'> = {}): void {
    bond.milestones.push({ eventId: `${kind}_${value}`, time: this.world.now(), ...more });
  }
  /** The milestones of a pair, the earliest first. */
  historyOf({ since, type, milestones }: Bond) {
    if (!since) return milestones;
    const kind = type === COUPLE ? `${MILESTONE.coupleDays}` : `${MILESTONE.days}_${type}`;
    // The day on which it began counts as day 1.
    const days = DAYS.map((day) => ({ eventId: `${kind}_${day}`, time: since + (day - 1) * DAY_MS }));
    const past = days.filter(({ time }) => time <= this.world.now());
    return [...milestones, ...past].sort((one, other) => Number(one.time) - Number(other.time));
  }
  /** Adds a notice to the conversation of the pair; a gift in a party must not begin one. */
  private say({ people }: Bond, notice: IntimacyNotice): void {
    const [one, other] = people.map((id) => this.world.accounts.get(id));
    if (one && other && this.world.talks.haveTalked(one, other))
      this.world.talks.write(one, other, 'SYSTEM_Msg', JSON.stringify(notice));
  }
  announceChange({ people, type: intimacyType }: Bond): void {
    for (const [reader, accountId] of [people, [...people].reverse()] as [number, number][]) {
      const uid = this.world.accounts.get(accountId)?.uid;
      this.world.notes.tell(reader, 'intimacy_relation_update', { accountId, uid, intimacyType });
    }
  }

  // In the format of the app

  recordFor(bond: Bond, reader: number) {
    const { id, people, points, type: intimacyType, since } = bond;
    const intimacyLvl = levelAt(points);
    return {
      accountId: people[0] === reader ? people[1] : people[0],
      intimacyId: id,
      intimacy: points,
      intimacyLvl,
      intimacyType,
      scenes: Array.from({ length: sceneAt(intimacyLvl) }, (_none, at) => at + 1),
      ...(since && {
        relationId: id,
        establishTime: since,
        establishDayCount: Math.floor((this.world.now() - since) / DAY_MS) + 1,
      }),
    };
  }
  /** The fields about closeness in a user's record, from the reader's point of view. */
  nearness(reader: number, other: number): { intimacy?: number; intimacyType?: number } {
    const { points = 0, type = 0 } = this.bonds.get(pairOf(reader, other).join('_')) ?? {};
    return { intimacy: points, intimacyType: this.world.isGone(other) ? 0 : type };
  }
  countsOf(accountId: number, relations = this.relationsOf(accountId)) {
    const countOf = (kind: number) => relations.filter(({ type }) => type === kind).length;
    return {
      intimacyPlaceCount: this.seatsOf(accountId),
      intimacyRelationCount: relations.length,
      intimacyRelationCountByTypeMap: Object.fromEntries(KINDS.map((kind) => [kind, countOf(kind)])),
    };
  }
  /** Creates an existing friendship for the start of the community. */
  remember(one: Account, other: Account, points: number, type = 0, days = 0): void {
    const bond = this.of(one.id, other.id);
    bond.points = points;
    if (!type) return;
    const since = this.world.now() - days * DAY_MS;
    const milestones: Bond['milestones'] = [
      { eventId: `${MILESTONE.began}_${type}`, time: since },
      { eventId: `${MILESTONE.level}_${levelAt(points)}`, time: since + (days / 2) * DAY_MS },
    ];
    Object.assign(bond, { type, since, milestones });
  }
}
