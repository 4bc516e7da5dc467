import type { WebSocket } from 'ws';
import type { FromServer, Member, ToServer } from '../../src/host/browser/voice/protocol';
import type { World } from '../community/world';
import { later, soon } from '../failures';
import type { Visitor } from './door';

/** Whoever comes back within this time was not away. */
const GRACE_MS = 6000;
const REASON = { removed: 1, closed: 2, elsewhere: 3 } as const;

type Entry = Extract<ToServer, { type: 'enter' }>;
type Passed = Extract<ToServer, { type: 'signal' }>;

/** One stay of one device. Calls that come while its line is broken wait for it. */
interface Guest {
  id: string;
  accountId: number;
  code: number;
  socket?: WebSocket;
  missed: FromServer[];
  leaving?: NodeJS.Timeout;
}

/**
 * The go-between of voices. They go from phone to phone; here phones find each other, if their users are in one room,
 * and hear whom the room lets speak.
 */
export class Voices {
  private readonly guests = new Map<string, Guest>();
  /** By room, what everybody there was told last. */
  private readonly told = new Map<number, string>();

  constructor(
    private readonly world: World,
    private readonly helpers: readonly RTCIceServer[] = [],
  ) {
    // A room tells of some changes shortly before they are made.
    world.parties.onTell(({ code }) => soon(() => this.refresh(code)));
    world.groups.onChange(({ code }) => this.refresh(code));
  }

  closeAll(): void {
    for (const { socket } of this.guests.values()) socket?.terminate();
  }

  accept(socket: WebSocket): Visitor {
    let guest: Guest | undefined;
    return {
      hear: (message) => {
        if (message.type === 'ping') return say(socket, { type: 'pong' });
        if (message.type === 'enter') guest = this.enter(socket, message as Entry);
        if (message.type === 'signal' && guest && this.guests.has(guest.id)) this.pass(guest, message as Passed);
      },
      leave: () => {
        if (!guest || guest.socket !== socket) return;
        const gone = guest;
        gone.socket = undefined;
        gone.leaving = later(GRACE_MS, () => this.leave(gone));
      },
    };
  }

  private enter(socket: WebSocket, { id, userId, userSig, roomId }: Entry) {
    const accountId = Number(userId);
    const code = Number(roomId);
    const known = this.guests.get(id);
    const isOwn = !known || (known.accountId === accountId && known.code === code);
    if (!isOwn || !this.world.stages.isSigned(accountId, String(userSig)) || !this.isInside({ accountId, code })) {
      say(socket, { type: 'ended', reason: REASON.removed });
      return undefined;
    }
    for (const other of this.guests.values()) {
      if (other.accountId === accountId && other.id !== id) this.end(other, REASON.elsewhere);
    }
    const guest: Guest = known ?? { id, accountId, code, missed: [] };
    clearTimeout(guest.leaving);
    if (guest.socket !== socket) guest.socket?.terminate();
    guest.socket = socket;
    this.guests.set(id, guest);
    say(socket, { type: 'entered', helpers: this.helpers });
    say(socket, { type: 'members', members: this.membersOf(code) });
    for (const message of guest.missed.splice(0)) say(socket, message);
    this.refresh(code);
    return guest;
  }
  /** Only between two who are in one room. */
  private pass(from: Guest, { to, signal }: Passed): void {
    const other = this.guests.get(to);
    if (!other || other.code !== from.code || !this.isInside(from) || !this.isInside(other)) return;
    this.tell(other, { type: 'signal', from: from.id, signal });
  }
  private tell(guest: Guest, message: FromServer): void {
    if (guest.socket) say(guest.socket, message);
    else if (message.type === 'signal') guest.missed.push(message);
  }
  private end(guest: Guest, reason: number): void {
    this.tell(guest, { type: 'ended', reason });
    this.forget(guest.id);
  }
  /** A game that was closed says no good-bye; its user may have come back meanwhile, with another device. */
  private leave({ id, accountId, code }: Guest): void {
    this.forget(id);
    const isBack = [...this.guests.values()].some((other) => other.accountId === accountId && other.code === code);
    if (this.world.groups.withCode(code) && !isBack) this.world.groups.leave(accountId);
  }
  private forget(id: string): void {
    const guest = this.guests.get(id);
    this.guests.delete(id);
    if (guest) this.refresh(guest.code);
  }

  private isInside({ code, accountId }: Pick<Guest, 'code' | 'accountId'>): boolean {
    return !!this.world.stages.placeOf(code, accountId);
  }
  private membersOf(code: number): Member[] {
    return [...this.guests.values()].flatMap(({ id, accountId, ...guest }) => {
      const place = guest.code === code && this.world.stages.placeOf(code, accountId);
      return place ? { id, userId: String(accountId), ...place } : [];
    });
  }
  /** Who has to go hears so; the others hear who is left, and who may speak. */
  private refresh(code: number): void {
    const here = [...this.guests.values()].filter((guest) => guest.code === code);
    for (const guest of here) {
      if (this.isInside(guest)) continue;
      this.guests.delete(guest.id);
      this.tell(guest, { type: 'ended', reason: this.world.stages.has(code) ? REASON.removed : REASON.closed });
    }
    const members = this.membersOf(code);
    const news = JSON.stringify(members);
    if (news === this.told.get(code)) return;
    if (members.length) this.told.set(code, news);
    else this.told.delete(code);
    for (const guest of here) if (this.guests.has(guest.id)) this.tell(guest, { type: 'members', members });
  }
}

const say = (socket: WebSocket, message: FromServer): void => socket.send(JSON.stringify(message));
