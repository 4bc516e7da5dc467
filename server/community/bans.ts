import { CFG_ID } from '../../src/data/messages';
import type { RecordOf } from '../../src/data/records';
import { DENIED, Refusal } from '../router';
import type { Account, World } from './world';

const { PARTY_BAN_NOTICE_1: NO_PARTY, BANNED_USER_LOGIN: NO_LOGIN } = CFG_ID.c_msgCode;
const DAY_MS = 86_400_000;

/** As people read it here: "2026-12-24 19:30:00". */
const readable = (time: number): string => new Date(time).toLocaleString('sv-SE');

/** Whom the platform's administrators have shut out: of parties for a day, or of the whole community. */
export class Bans {
  private readonly ofParties = new Map<number, number>();
  private readonly ofEverything = new Set<number>();
  constructor(private readonly world: World) {}

  private until(id: number): number | undefined {
    const end = this.ofParties.get(id) ?? 0;
    return end > this.world.now() ? end : undefined;
  }
  of({ id, isUserAdmin }: Account): RecordOf<'ISuperAdminInfo'> {
    const partyTime = this.until(id);
    return {
      ...{ isSuperAdmin: Number(!!isUserAdmin), isBanUser: Number(this.ofEverything.has(id)) },
      ...{ isBanParty: Number(!!partyTime), partyTime },
    };
  }
  checkParty({ id }: Account): void {
    const end = this.until(id);
    if (end) throw new Refusal(NO_PARTY, { releasetime_1: readable(end) });
  }
  checkLogin({ id }: Account): void {
    if (this.ofEverything.has(id)) throw new Refusal(NO_LOGIN);
  }

  private target(by: Account, id: unknown): Account {
    const account = this.world.accounts.get(Number(id));
    if (!by.isUserAdmin || !account || account.isUserAdmin) throw new Refusal(DENIED);
    return account;
  }
  /** Whoever is in a party has to go at once; a host's own party ends for everybody. */
  shutOutOfParties(by: Account, id: unknown): void {
    const account = this.target(by, id);
    const end = this.world.now() + DAY_MS;
    this.ofParties.set(account.id, end);
    const { parties } = this.world;
    const data = { accountId: account.id, endTime: readable(end) };
    const own = parties.ownedBy(account.id);
    if (own) {
      parties.tell(own, 'ROOM_ADMIN_ISBAN', { data });
      parties.dismiss(own.id, account);
    }
    const room = parties.withUser(account.id);
    if (!room) return;
    parties.tell(room, 'ROOM_USER_ISBAN', { data });
    parties.tell(room, 'ROOM_ADD_BLACK', { accountId: by.id, targetAccountId: account.id });
    parties.leave(room, account.id);
    parties.tellState(room);
  }
  shutOut(by: Account, id: unknown): void {
    const account = this.target(by, id);
    this.shutOutOfParties(by, id);
    this.ofEverything.add(account.id);
    this.world.endSessions(account);
  }
}
