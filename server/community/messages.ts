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
  /** The phones on which the conversation is open, with their users, who read new messages at once. */
  inside: Map<unknown, string>;
  /** Those of them that only send something, such as a gift from a post: their users see no messages. */
  visits: Set<unknown>;
  messages: Message[];
  byId: Map<string, Message>;
  deleted: Map<string, Set<number>>;
  unread: Map<string, number>;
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
const hasInside = ({ inside }: Room, uid: string): boolean => [...inside.values()].includes(uid);
const isIn = (ranges: readonly Range[], index: number): boolean =>
  ranges.some(([from = 0, to = from]) => from <= index && index <= to);

/** The star that an answer belongs to: together they are one unread message. */
const isAnswered = (data: unknown): boolean =>
  (data as { contents?: { type?: string }[] } | undefined)?.contents?.[0]?.type === 'STAR_MSG';

/** All conversations: their messages in order, and who has read or deleted which. */
export class Messages {
  private readonly rooms = new Map<string, Room>();
  private readonly listeners = new Set<(message: Message) => void>();
  private readonly watchers = new Set<(uid: string, state: RoomState) => void>();
  constructor(private readonly now: () => number) {}

  private room(id: string): Room {
    const known = this.rooms.get(id);
    if (known) return known;
    const room: Room = {
      id,
      members: new Set(PAIRED.includes(typeOf(id)) ? peopleOf(id) : []),
      inside: new Map(),
      visits: new Set(),
      messages: [],
      byId: new Map(),
      deleted: new Map(),
      unread: new Map(),
    };
    this.rooms.set(id, room);
    return room;
  }

  /** Only the two users of a conversation may read it. */
  mayRead(uid: string, roomId: string): boolean {
    return !PAIRED.includes(typeOf(roomId)) || peopleOf(roomId).includes(uid);
  }
  hasAny(roomId: string): boolean {
    return !!this.rooms.get(roomId)?.messages.length;
  }
  isInside(uid: string, roomId: string): boolean {
    return hasInside(this.room(roomId), uid);
  }

  private sees(uid: string, room: Room, { from, idx, isHidden }: Message): boolean {
    return (!isHidden || from === uid) && !room.deleted.get(uid)?.has(idx);
  }

  /** Assigns an index to a message; the same message sent again keeps its index. */
  post(
    from: string,
    { id, data, cms, isHidden }: Pick<Message, 'id' | 'data' | 'cms' | 'isHidden'>,
  ): { message: Message; isNew: boolean } {
    const room = this.room(roomIdOf(id));
    const known = room.byId.get(id);
    if (known) return { message: known, isNew: false };
    const message = { id, from, data, cms, isHidden, sms: this.now(), idx: room.messages.length + 1 };
    room.messages.push(message);
    room.byId.set(id, message);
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
    const message = room.byId.get(id);
    if (!message || !room.members.has(uid)) return false;
    const data = message.data as { param?: Record<string, unknown>; footer?: object };
    const marks = data.param ?? {};
    if (Object.entries(param).every(([name, value]) => marks[name] === value)) return false;
    message.data = { ...data, param: { ...marks, ...param }, footer: { ...data.footer, ...footer } };
    message.changedAt = this.now();
    for (const listener of this.listeners) listener(message);
    return true;
  }
  onChange(listener: (message: Message) => void): void {
    this.listeners.add(listener);
  }
  readersOf(message: Message): string[] {
    const { members, inside } = this.room(roomIdOf(message.id));
    return [...(members.size ? members : new Set(inside.values()))].filter(
      (uid) => !message.isHidden || uid === message.from,
    );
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
    room.inside.set(phone, uid);
    if (isVisit) room.visits.add(phone);
    else {
      room.visits.delete(phone);
      this.markRead(uid, room);
    }
    const visible = room.messages.filter((message) => this.sees(uid, room, message));
    const maxIndex = room.messages.length;
    // An empty list of sections would mean "all".
    if (maxIndex && !visible.length) return { maxIndex, sections: [], delSections: [[0, maxIndex]] };
    const { delSections } = this.stateOf(uid, room);
    return { maxIndex, sections: rangesOf(visible.map(({ idx }) => idx)), delSections };
  }
  /** Removes one phone, or all phones of a user. */
  exit(who: unknown, roomId?: string): void {
    for (const { inside, visits } of roomId ? [this.room(roomId)] : this.rooms.values()) {
      for (const [phone, uid] of inside) {
        if (who !== phone && who !== uid) continue;
        inside.delete(phone);
        visits.delete(phone);
      }
    }
  }

  history(uid: string, roomId: string, sections: readonly Range[]): Message[] {
    const room = this.room(roomId);
    return room.messages.filter((message) => isIn(sections, message.idx) && this.sees(uid, room, message));
  }
  /** Deletes messages for this user only. */
  delete(uid: string, roomId: string, ids: readonly string[], sections: readonly Range[]): Range[] {
    const room = this.room(roomId);
    const deleted = room.deleted.get(uid) ?? new Set();
    room.deleted.set(uid, deleted);
    for (const { id, idx } of room.messages) if (ids.includes(id) || isIn(sections, idx)) deleted.add(idx);
    this.announceState(uid, room);
    return rangesOf([...deleted].sort(ascending));
  }

  /**
   * The number of unread messages when the latest has arrived. A phone whose connection was already dead has read
   * nothing.
   */
  unread(uid: string, roomId: string): number {
    const room = this.room(roomId);
    if ([...room.inside].some(([phone, reader]) => reader === uid && !room.visits.has(phone))) this.markRead(uid, room);
    return room.unread.get(uid) ?? 0;
  }
  /** A user's conversations, each with its latest message. */
  of(uid: string): { id: string; redCount: number; lastMsg?: Message }[] {
    return this.newsFor(uid).filter(({ lastMsg }) => lastMsg);
  }
  /** What a phone has missed since it was last connected, including changes to older messages. */
  newsFor(uid: string, since = Number.POSITIVE_INFINITY): (RoomState & { lastMsg?: Message; changed: Message[] })[] {
    const rooms = [...this.rooms.values()].filter(({ members, messages }) => members.has(uid) && messages.length);
    return rooms.map((room) => ({
      ...this.stateOf(uid, room),
      lastMsg: room.messages.findLast((message) => this.sees(uid, room, message)),
      changed: room.messages.filter((message) => (message.changedAt ?? 0) >= since && this.sees(uid, room, message)),
    }));
  }
}
