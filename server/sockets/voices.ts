import type { WebSocket } from 'ws';
import { EXIT } from '../../src/data/config/rooms';
import type { FromServer, Member, Signal, ToServer } from '../../src/host/browser/voice/protocol';
import type { World } from '../community/world';
import { later, soon } from '../failures';
import { MediaRoom } from '../media/MediaRoom';
import { MediaServer } from '../media/MediaServer';
import type { Connection } from './connection';

/** Users who return within this time keep their place. */
const GRACE_MS = 6000;
/** The same in the voices of a game, which itself waits as long for its players. */
const GAME_GRACE_MS = 30_000;
/** The maximum number of users for direct connections, where each speaker sends to everybody. */
const FEW = 20;
/** How many sessions of a user are remembered. */
const SESSIONS = 20;

const isRelay = ({ urls }: RTCIceServer): boolean => [urls].flat().some((url) => /^turns?:/.test(url));

type Entry = Extract<ToServer, { type: 'enter' }>;
type Passed = Extract<ToServer, { type: 'signal' }>;
type Ended = Extract<FromServer, { type: 'ended' }>;

export interface VoiceServers {
  /** ICE servers, for direct connections through closed networks. */
  iceServers?: readonly RTCIceServer[];
  /** The address of a media server, which transports the sound of parties of any size. */
  mediaServer?: string;
}

/** How the sound of a room is transported. A crowded room has to wait if the media server is down. */
type Transport = MediaRoom | 'from phone to phone' | 'not at all';

/** One session of one device. Calls that arrive while it is disconnected are stored. */
interface Guest {
  id: string;
  accountId: number;
  code: number;
  /** The login at the community, with which the session ends. */
  login: string;
  /** The transport that the device was last told to use. */
  transport?: Transport;
  /** The recordings that the device was last told to play. */
  recordings?: string;
  socket?: WebSocket;
  missed: FromServer[];
  leaving?: NodeJS.Timeout;
}

/**
 * The signalling server of voice chat. The sound itself travels between phones or over a media server; this server
 * connects users in the same room, and tells phones whom the room allows to speak.
 */
export class Voices {
  private readonly guests = new Map<string, Guest>();
  /** The ids of each user's last sessions, the newest last. */
  private readonly sessions = new Map<number, string[]>();
  /** The last state sent to everybody, by room. */
  private readonly told = new Map<number, string>();
  private readonly mediaServer?: MediaServer;
  private readonly mediaRooms = new Map<number, MediaRoom>();

  constructor(
    private readonly world: World,
    private readonly servers: VoiceServers = {},
  ) {
    const { mediaServer } = servers;
    if (mediaServer) this.mediaServer = new MediaServer(mediaServer, () => soon(() => this.updateTransports()));
    // Some events are raised shortly before the room changes.
    world.parties.onTell(({ code }) => soon(() => this.refresh(code)));
    world.groups.onChange(({ code }) => this.refresh(code));
    world.recordings.onChange((code) => this.refresh(code));
    world.logins.onEnd((login) => {
      for (const guest of this.guests.values()) if (guest.login === login) this.end(guest, EXIT.removed);
    });
  }

  closeAll(): void {
    for (const { socket } of this.guests.values()) socket?.terminate();
  }
  close(): void {
    this.mediaServer?.close();
  }

  accept(socket: WebSocket): Connection {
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
        const isPlaying = !!this.world.groups.withCode(gone.code);
        gone.leaving = later(isPlaying ? GAME_GRACE_MS : GRACE_MS, () => this.leave(gone));
      },
    };
  }

  private enter(socket: WebSocket, { id, userId, userSig, roomId }: Entry) {
    const accountId = Number(userId);
    const code = Number(roomId);
    const known = this.guests.get(id);
    const isOwn = !known || (known.accountId === accountId && known.code === code);
    const login = this.world.stages.loginOf(accountId, String(userSig));
    const isAllowed = isOwn && login !== undefined;
    if (!isAllowed || !this.isInside({ accountId, code })) {
      say(socket, isAllowed ? this.endOutside(code, accountId) : { type: 'ended', reason: EXIT.removed });
      return undefined;
    }
    // A device that comes out of a tunnel neither takes the voices from the one with which its user has gone on, nor is it
    // heard again once that one is gone.
    if (this.isReplaced(accountId, id)) {
      say(socket, { type: 'ended', reason: EXIT.elsewhere });
      return undefined;
    }
    for (const other of this.guests.values()) {
      if (other.accountId === accountId && other.id !== id) this.end(other, EXIT.elsewhere);
    }
    const guest: Guest = known ?? { id, accountId, code, login, missed: [] };
    guest.login = login;
    clearTimeout(guest.leaving);
    if (guest.socket !== socket) guest.socket?.terminate();
    guest.socket = socket;
    this.guests.set(id, guest);
    guest.transport = undefined;
    guest.recordings = undefined;
    this.refresh(code);
    for (const message of guest.missed.splice(0)) say(socket, message);
    return guest;
  }
  /** Notes a new session; an earlier one counts only while none has followed it. */
  private isReplaced(accountId: number, id: string): boolean {
    const known = this.sessions.get(accountId) ?? [];
    if (known.includes(id)) return known.at(-1) !== id;
    this.sessions.set(accountId, [...known, id].slice(-SESSIONS));
    return false;
  }
  /** After a long absence users have to enter their party again, unless it has dismissed them. */
  private endOutside(code: number, accountId: number): Ended {
    const { parties } = this.world;
    const party = parties.withCode(code);
    const isMissed = party && parties.isWelcome(party, accountId) && !party.left.has(accountId);
    return isMissed ? { type: 'ended', reason: EXIT.missed } : this.endFor(code, accountId);
  }
  private endFor(code: number, accountId: number): Ended {
    const { parties, stages } = this.world;
    const { left, dismissed } = parties.withCode(code) ?? {};
    if (left?.has(accountId)) return { type: 'ended', reason: EXIT.left };
    const reason = stages.has(code) ? EXIT.removed : EXIT.closed;
    return { type: 'ended', reason, by: dismissed?.get(accountId) };
  }
  /** Only between two devices in the same room. */
  private pass(from: Guest, { to, signal }: Passed): void {
    if (!this.isInside(from)) return;
    if (from.transport instanceof MediaRoom) return from.transport.take(from.id, to, signal);
    const other = this.guests.get(to);
    if (!other || other.code !== from.code || !this.isInside(other)) return;
    this.tell(other, { type: 'signal', from: from.id, signal });
  }
  private tell(guest: Guest, message: FromServer): void {
    if (guest.socket) say(guest.socket, message);
    else if (message.type === 'signal') guest.missed.push(message);
  }
  private end(guest: Guest, reason: number): void {
    this.tell(guest, { type: 'ended', reason });
    this.forget(guest);
  }
  /**
   * A game that is closed doesn't say goodbye; its user may have returned on another device meanwhile, or have joined
   * another group.
   */
  private leave(guest: Guest): void {
    const { accountId, code } = guest;
    this.forget(guest);
    const isBack = [...this.guests.values()].some((other) => other.accountId === accountId && other.code === code);
    const isMember = this.world.groups.withCode(code)?.members.has(accountId);
    if (isMember && !isBack) this.world.groups.leave(accountId);
  }
  private forget(guest: Guest): void {
    // The device may have begun another session under the same id.
    if (this.guests.get(guest.id) !== guest) return;
    this.drop(guest);
    this.refresh(guest.code);
  }
  private drop({ id, code }: Guest): void {
    this.guests.delete(id);
    this.mediaRooms.get(code)?.leave(id);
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
  /** Tells removed users why they have to leave, and the others who is left and who may speak. */
  private refresh(code: number): void {
    const all = [...this.guests.values()].filter((guest) => guest.code === code);
    const here = all.filter((guest) => this.isInside(guest));
    for (const guest of all) {
      if (here.includes(guest)) continue;
      this.drop(guest);
      this.tell(guest, this.endFor(code, guest.accountId));
    }
    const transport = this.transportFor(code, here.length);
    const members = this.membersOf(code).filter(({ isSeated }) => isSeated || transport === 'from phone to phone');
    const news = JSON.stringify(members);
    const isNews = news !== this.told.get(code);
    if (here.length) this.told.set(code, news);
    else this.told.delete(code);
    for (const guest of here) {
      const isCurrent = guest.transport === transport;
      if (!isCurrent) this.switchTo(guest, transport);
      if (isNews || !isCurrent) this.tell(guest, { type: 'members', members: this.seenBy(guest, members) });
    }
    if (transport instanceof MediaRoom) transport.meet(members);
    this.playTo(here, code);
  }
  /** Only friends may learn each other's network addresses, if there is another way. */
  private seenBy({ accountId }: Guest, members: readonly Member[]): readonly Member[] {
    if (!this.servers.iceServers?.some(isRelay)) return members;
    const friends = this.world.talks.friendsOf(accountId).map(String);
    return members.map((member) => ({ ...member, isStranger: !friends.includes(member.userId) }));
  }
  private playTo(guests: readonly Guest[], code: number): void {
    const recordings = this.world.recordings.forPhones(code);
    const ids = recordings.map(({ id }) => id).join();
    for (const guest of guests) {
      if (ids === (guest.recordings ?? '')) continue;
      guest.recordings = ids;
      this.tell(guest, { type: 'recordings', recordings });
    }
  }
  /** The room on the media server is created with the first guest, and closed after the last. */
  private transportFor(code: number, size: number): Transport {
    const known = this.mediaRooms.get(code);
    if (this.mediaServer?.isThere && size) {
      const room = known ?? new MediaRoom(this.mediaServer);
      this.mediaRooms.set(code, room);
      return room;
    }
    known?.close();
    this.mediaRooms.delete(code);
    return this.mediaServer && size > FEW ? 'not at all' : 'from phone to phone';
  }
  private switchTo(guest: Guest, transport: Transport): void {
    // Messages about the previous transport are useless now.
    if (guest.transport) guest.missed = [];
    guest.transport = transport;
    if (transport === 'not at all') return this.tell(guest, { type: 'crowded' });
    const { iceServers = [] } = this.servers;
    const signal = (from: string, step: Signal) => this.tell(guest, { type: 'signal', from, signal: step });
    const mediaSession = transport instanceof MediaRoom ? transport.enter(guest.id, signal) : undefined;
    this.tell(guest, { type: 'entered', iceServers, mediaSession });
  }
  /** The media server has become available or gone down. */
  private updateTransports(): void {
    for (const code of new Set([...this.guests.values()].map((guest) => guest.code))) this.refresh(code);
  }
}

const say = (socket: WebSocket, message: FromServer): void => socket.send(JSON.stringify(message));
