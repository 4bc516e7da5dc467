import { frozen } from './frozen';

/** Indexes from..to; a single number is a range of one. */
export type Range = number[];

export interface Message {
  id: string;
  /** The sender's uid. */
  from: string;
  data: object;
  cms: number;
  sms: number;
  idx: number;
  /** Visible only to its sender. */
  isHidden: boolean;
  /** When it was last changed, in ms. */
  changedAt?: number;
}

/** The state of a conversation for one of its users. */
export interface RoomState {
  id: string;
  redCount: number;
  /** The indexes that this user has deleted. */
  delSections: Range[];
}

interface Room {
  id: string;
  members: Set<string>;
  /** By their ids, in the order of their indexes. */
  messages: Map<string, Message>;
  deleted: Map<string, Set<number>>;
  unread: Map<string, number>;
}

/** A phone on which a conversation is open. Its user reads new messages at once. */
interface Opened {
  uid: string;
  /** It only sends something, such as a gift from a post: the user sees no messages. */
  isVisit: boolean;
}

const PAIRED = ['1', '7'];

export const typeOf = (id: string): string => id.split(':')[0] ?? '';
export const peopleOf = (id: string): string[] => (id.split(':')[1] ?? '').split(',');

/** The conversation of a message id; it is the same for both users of a pair. */
export function roomIdOf(id: string): string {
  const people = peopleOf(id);
  return `${typeOf(id)}:${PAIRED.includes(typeOf(id)) ? people.sort().join(',') : people[0]}`;
}

const ascending = (a: number, b: number): number => a - b;
function rangesOf(indexes: readonly number[]): Range[] {
  const ranges: Range[] = [];
  for (const index of indexes) {
    const last = ranges.at(-1);
    if (last && (last[1] ?? last[0]) === index - 1) last[1] = index;
    else ranges.push([index]);
  }
  return ranges;
}
const isIn = (ranges: readonly Range[], index: number): boolean =>
  ranges.some(([from = 0, to = from]) => from <= index && index <= to);

/** The star that an answer belongs to: together they are one unread message. */
const isAnswered = (data: unknown): boolean =>
  (data as { contents?: { type?: string }[] } | undefined)?.contents?.[0]?.type === 'STAR_MSG';

/** All conversations: their messages in order, and who has read or deleted which. */
export class Messages {
  private readonly rooms = new Map<string, Room>();
  /** By conversation and phone. */
  readonly #open = new Map<string, Map<unknown, Opened>>();
  private readonly listeners = new Set<(message: Message) => void>();
  private readonly watchers = new Set<(uid: string, state: RoomState) => void>();
  constructor(private readonly now: () => number) {}

  private room(id: string): Room {
    const known = this.rooms.get(id);
    if (known) return known;
    const room: Room = {
      id,
      members: new Set(PAIRED.includes(typeOf(id)) ? peopleOf(id) : []),
      messages: new Map(),
      deleted: new Map(),
      unread: new Map(),
    };
    this.rooms.set(id, room);
    return room;
  }

  /** After a restart: what was said in parties and games has ended with them. */
  resume(): void {
    for (const id of this.rooms.keys()) if (!PAIRED.includes(typeOf(id))) this.rooms.delete(id);
  }
  private phonesIn(roomId: string): Map<unknown, Opened> {
    const phones = this.#open.get(roomId) ?? new Map<unknown, Opened>();
    this.#open.set(roomId, phones);
    return phones;
  }

  /** Only the two users of a conversation may read it. */
  mayRead(uid: string, roomId: string): boolean {
    return !PAIRED.includes(typeOf(roomId)) || peopleOf(roomId).includes(uid);
  }
  find(id: string): Message | undefined {
    return this.rooms.get(roomIdOf(id))?.messages.get(id);
  }
  hasAny(roomId: string): boolean {
    return !!this.rooms.get(roomId)?.messages.size;
  }
  isInside(uid: string, roomId: string): boolean {
    return [...this.phonesIn(roomId).values()].some((phone) => phone.uid === uid);
  }

  private visibleTo(uid: string, { messages, deleted }: Room): Message[] {
    const isGone = ({ idx }: Message) => !!deleted.get(uid)?.has(idx);
    return [...messages.values()].filter((one) => (!one.isHidden || one.from === uid) && !isGone(one));
  }

  /** Assigns an index to a message; the same message sent again keeps its index. */
  post(
    from: string,
    { id, data, cms, isHidden }: Pick<Message, 'id' | 'data' | 'cms' | 'isHidden'>,
  ): { message: Message; isNew: boolean } {
    const room = this.room(roomIdOf(id));
    const known = room.messages.get(id);
    if (known) return { message: known, isNew: false };
    const message = frozen({ id, from, data, cms, isHidden, sms: this.now(), idx: room.messages.size + 1 });
    room.messages.set(id, message);
    for (const uid of this.readersOf(message)) {
      if (uid !== from && !isAnswered(data)) room.unread.set(uid, (room.unread.get(uid) ?? 0) + 1);
    }
    return { message, isNew: true };
  }
  /** Sends a message on behalf of somebody; both users get it at once. */
  write(from: string, id: string, data: object, isHidden = false): void {
    const { message } = this.post(from, { id, data, cms: this.now(), isHidden });
    for (const listener of this.listeners) listener(message);
  }
  /**
   * Updates the state of a message, for example to "opened"; false if it already has that state. The text below it may
   * change too.
   */
  mark(uid: string, id: string, param: Readonly<Record<string, unknown>>, footer?: object): boolean {
    const room = this.room(roomIdOf(id));
    const message = room.messages.get(id);
    if (!message || !room.members.has(uid)) return false;
    const data = message.data as { param?: Record<string, unknown>; footer?: object };
    const marks = data.param ?? {};
    if (Object.entries(param).every(([name, value]) => marks[name] === value)) return false;
    const changed = { ...data, param: { ...marks, ...param }, footer: { ...data.footer, ...footer } };
    const marked = frozen({ ...message, data: changed, changedAt: this.now() });
    room.messages.set(id, marked);
    for (const listener of this.listeners) listener(marked);
    return true;
  }
  onChange(listener: (message: Message) => void): void {
    this.listeners.add(listener);
  }
  readersOf(message: Message): string[] {
    const { id, members } = this.room(roomIdOf(message.id));
    const inside = [...this.phonesIn(id).values()].map(({ uid }) => uid);
    return [...(members.size ? members : new Set(inside))].filter((uid) => !message.isHidden || uid === message.from);
  }

  /** Subscribes to changes in what a user has read or deleted, which their other phones need to know. */
  onState(watcher: (uid: string, state: RoomState) => void): void {
    this.watchers.add(watcher);
  }
  private announceState(uid: string, room: Room): void {
    for (const watcher of this.watchers) watcher(uid, this.stateOf(uid, room));
  }
  private stateOf(uid: string, { id, unread, deleted }: Room): RoomState {
    return { id, redCount: unread.get(uid) ?? 0, delSections: rangesOf([...(deleted.get(uid) ?? [])].sort(ascending)) };
  }
  private markRead(uid: string, room: Room): void {
    if (room.unread.delete(uid)) this.announceState(uid, room);
  }

  /** Registers a phone that has opened the conversation. */
  enter(
    uid: string,
    roomId: string,
    { isVisit = false, phone = uid }: { isVisit?: boolean; phone?: unknown } = {},
  ): { maxIndex: number; sections: Range[]; delSections: Range[] } {
    const room = this.room(roomId);
    this.phonesIn(roomId).set(phone, { uid, isVisit });
    if (!isVisit) this.markRead(uid, room);
    const visible = this.visibleTo(uid, room);
    const maxIndex = room.messages.size;
    // An empty list of sections would mean "all".
    if (maxIndex && !visible.length) return { maxIndex, sections: [], delSections: [[0, maxIndex]] };
    const { delSections } = this.stateOf(uid, room);
    return { maxIndex, sections: rangesOf(visible.map(({ idx }) => idx)), delSections };
  }
  /** Removes one phone, or all phones of a user. */
  exit(who: unknown, roomId?: string): void {
    for (const phones of roomId ? [this.phonesIn(roomId)] : this.#open.values()) {
      for (const [phone, { uid }] of phones) if (who === phone || who === uid) phones.delete(phone);
    }
  }

  history(uid: string, roomId: string, sections: readonly Range[]): Message[] {
    const room = this.room(roomId);
    return this.visibleTo(uid, room).filter(({ idx }) => isIn(sections, idx));
  }
  /** Deletes messages for this user only. */
  delete(uid: string, roomId: string, ids: readonly string[], sections: readonly Range[]): Range[] {
    const room = this.room(roomId);
    const deleted = room.deleted.get(uid) ?? new Set();
    room.deleted.set(uid, deleted);
    for (const { id, idx } of room.messages.values()) if (ids.includes(id) || isIn(sections, idx)) deleted.add(idx);
    this.announceState(uid, room);
    return rangesOf([...deleted].sort(ascending));
  }

  /**
   * The number of unread messages when the latest has arrived. A phone whose connection was already dead has read
   * nothing.
   */
  unread(uid: string, roomId: string): number {
    const room = this.room(roomId);
    const isReading = [...this.phonesIn(roomId).values()].some((phone) => phone.uid === uid && !phone.isVisit);
    if (isReading) this.markRead(uid, room);
    return room.unread.get(uid) ?? 0;
  }
  /** A user's conversations, each with its latest message. */
  of(uid: string): { id: string; redCount: number; lastMsg?: Message }[] {
    return this.newsFor(uid).filter(({ lastMsg }) => lastMsg);
  }
  /** What a phone has missed since it was last connected, including changes to older messages. */
  newsFor(uid: string, since = Number.POSITIVE_INFINITY): (RoomState & { lastMsg?: Message; changed: Message[] })[] {
    const rooms = [...this.rooms.values()].filter(({ members, messages }) => members.has(uid) && messages.size);
    return rooms.map((room) => {
      const visible = this.visibleTo(uid, room);
      const changed = visible.filter(({ changedAt = 0 }) => changedAt >= since);
      return { ...this.stateOf(uid, room), lastMsg: visible.at(-1), changed };
    });
  }
}
