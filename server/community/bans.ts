import { DAY_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import { DENIED, Refusal } from '../router';
import { checkAge } from './wallet';
import type { Account, World } from './world';

const { PARTY_BAN_NOTICE_1: NO_PARTY, COMMENT_PERMISSION_CLOSED_NOTICE: NO_WORDS } = CFG_ID.c_msgCode;

/** What can be banned besides parties. The account's record reports both as the digits of one number. */
const KINDS = { chat: '2', community: '0' } as const;
type Kind = keyof typeof KINDS;

/** The date as the app shows it, which doesn't convert it to the phone's time: "2026-12-24 19:30:00 GMT+8". */
const readable = (time: number): string => new Date(time).toLocaleString('sv-SE', { timeZoneName: 'short' });

/** Users whom administrators have banned: from parties for a day, or from the whole community. */
export class Bans {
  private readonly ofParties = new Map<number, number>();
  private readonly ofEverything = new Set<number>();
  /** Banned phones, as users could otherwise come back with another account. */
  private readonly phones = new Set<string>();
  constructor(private readonly world: World) {}

  private until(id: number): number | undefined {
    const end = this.ofParties.get(id) ?? 0;
    return end > this.world.now() ? end : undefined;
  }
  /** Whether somebody is banned from chatting, or from posting publicly. */
  isMuted({ mute }: Account, kind: Kind): boolean {
    return !!mute && mute.banEndTimeStamp > this.world.now() && String(mute.banType).includes(KINDS[kind]);
  }
  /** Whether the user is banned from anything. */
  isPunished(account: Account): boolean {
    const { isBanPvt, isBanCommunity, isBanParty } = this.of(account);
    return [isBanPvt, isBanCommunity, isBanParty].some(Boolean);
  }
  of(account: Account) {
    const { id, isUserAdmin } = account;
    const partyTime = this.until(id);
    return {
      isBanPvt: Number(this.isMuted(account, 'chat')),
      isBanCommunity: Number(this.isMuted(account, 'community')),
      isSuperAdmin: Number(!!isUserAdmin),
      isBanUser: Number(this.ofEverything.has(id)),
      isBanParty: Number(!!partyTime),
      partyTime,
    };
  }
  checkParty(account: Account): void {
    checkAge(account);
    const end = this.until(account.id);
    if (end) throw new Refusal(NO_PARTY, { releasetime_1: readable(end) });
  }
  /** Whether the user may write in chats. In the teenager mode, one can only read, also on a phone that hasn't noticed it. */
  mayChat(account: Account): boolean {
    return !account.teenagerCode && !this.isMuted(account, 'chat');
  }
  checkWords(account: Account): void {
    checkAge(account);
    if (!this.isMuted(account, 'community')) return;
    throw new Refusal(NO_WORDS, { releasetime_4: readable(account.mute?.banEndTimeStamp ?? 0) });
  }
  isShutOut({ id, isUserAdmin }: Account, phone = ''): boolean {
    return this.ofEverything.has(id) || (this.phones.has(phone) && !isUserAdmin);
  }

  private target(by: Account, id: unknown): Account {
    const account = this.world.accounts.get(Number(id));
    if (!by.isUserAdmin || !account || account.isUserAdmin) throw new Refusal(DENIED);
    return account;
  }
  /** Removes the user from their party at once; a host's own party ends for everybody. */
  shutOutOfParties(by: Account, id: unknown): void {
    const account = this.target(by, id);
    const end = this.world.now() + DAY_MS;
    this.ofParties.set(account.id, end);
    const { parties } = this.world;
    const data = { accountId: account.id, endTime: readable(end) };
    const own = parties.ownedBy(account.id);
    if (own) {
      parties.tell(own, 'ROOM_ADMIN_ISBAN', { data });
      parties.end(own);
    }
    const room = parties.withUser(account.id);
    if (!room) return;
    parties.tell(room, 'ROOM_USER_ISBAN', { data });
    parties.tell(room, 'ROOM_ADD_BLACK', { accountId: by.id, targetAccountId: account.id });
    parties.evict(room, account.id, true);
  }
  /** Bans for one day; an earlier ban then ends at the same time. */
  mute(by: Account, id: unknown, kind: Kind): void {
    const account = this.target(by, id);
    const now = this.world.now();
    const all = (['chat', 'community'] as const).filter((one) => one === kind || this.isMuted(account, one));
    const banType = Number(all.map((one) => KINDS[one]).join(''));
    account.mute = { banType, banTime: now, banEndTimeStamp: now + DAY_MS };
    this.world.notes.tell(account.id, 'update_user_ban', account.mute);
  }
  shutOut(by: Account, id: unknown): void {
    const account = this.target(by, id);
    this.shutOutOfParties(by, id);
    this.ofEverything.add(account.id);
    for (const phone of this.world.logins.phonesOf(account)) this.phones.add(phone);
    this.world.notes.tell(account.id, 'user_blacklist', {});
    this.world.logins.endAll(account);
  }
}
